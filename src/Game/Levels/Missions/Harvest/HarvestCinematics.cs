using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Racing;

namespace GoldenApples.Levels.Missions.Harvest;

/// <summary>A man, a field, and something large behind him.</summary>
internal static class HarvestCinematics
{
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var (scene, vehicle, place) = Start(infrastructure);
        var speakers = scene.Runtime.Find<Speakers>();
        var neighbour = scene.AddActor("Neighbour", place(0, 9, 0), place(0, 30, 0));
        var (drum, behind) = (scene.AddView(place(2.6f, 6.4f, 0.8f), place(0, 0, 1.5f)), scene.AddView(place(0, -7.8f, 4.8f), place(0, 9, 1)));
        var view = scene.AddView(drum.Position, drum.Position + drum.Forward);
        var cutscene = new Cutscene("HarvestIntro", 6.6f)
            .Shown(0, 3, neighbour)
            .Clip(0, neighbour, "Greed")
            .Cue(0.3f, () => speakers?.Play("NeighborChuckle", neighbour.Position))
            .Clip(1.7f, neighbour, "Gasp")
            .Cue(1.7f, () => speakers?.Play("TractorStart", vehicle.Position))
            .Shot(0, scene.AddView(place(1.5f, 13.2f, 1.5f), place(-0.4f, 6, 1.3f)), fieldOfView: 54)
            .Shot(3, view, fieldOfView: 60)
            .Move(view, Ease.InOutSine, (0, drum), (4, drum), (6.5f, behind));
        return scene.Create("HarvestIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true, EndsOpen = true });
    }

    /// <summary>The harvester does with him what it does with everything.</summary>
    public static BaseCinematic Bale(QuestInfrastructure infrastructure)
    {
        var (scene, vehicle, place) = Start(infrastructure);
        var speakers = scene.Runtime.Find<Speakers>();
        var (harvester, bale) = (scene.AddProp("Harvester", place(0, 2, 0)), scene.AddProp("HayBale", place(0, -4.4f, 0.62f)));
        harvester.Rotation = vehicle.Rotation;
        bale.LocalScale = new Vector3(1.7f);
        var (neighbour, boy) = (scene.AddActor("Neighbour", place(0, -4.4f, -0.25f), place(3, -9, 0)), scene.AddActor("Player", place(1.9f, -3.3f, 0), place(1, -8, 0)));
        var cutscene = new Cutscene("HarvestBale", 5.5f)
            .Shown(0, 5.5f, harvester, bale, neighbour, boy)
            .Clip(0, neighbour, "Angry")
            .Clip(0, boy, "Happy")
            .Cue(0.2f, () => speakers?.Play("KnockWood", bale.Position))
            .Cue(0.6f, () => speakers?.Play("NeighborAngryRuk", bale.Position))
            .Shot(0, scene.AddView(place(1.9f, -9.4f, 1.9f), place(0.5f, -3.6f, 0.9f)), fieldOfView: 54);
        return scene.Create("HarvestBale").Add(new BaseCinematic(cutscene) { EndsOpen = true, ObjectsToHide = [vehicle.Parent!] });
    }

    /// <summary>He has got away, and lets everybody know.</summary>
    public static BaseCinematic Mockery(QuestInfrastructure infrastructure)
    {
        var (scene, vehicle, place) = Start(infrastructure);
        var speakers = scene.Runtime.Find<Speakers>();
        var harvester = scene.AddProp("Harvester", place(0, 0, -0.2f));
        harvester.Rotation = vehicle.Rotation * Turn.Euler(7, 0, 9);
        var (neighbour, boy) = (scene.AddActor("Neighbour", place(-0.6f, 6.2f, 0), place(1.4f, 12, 0)), scene.AddActor("Player", place(1.7f, 3.7f, 0), place(0.8f, 9, 0)));
        var cutscene = new Cutscene("HarvestMockery", 5)
            .Shown(0, 5, harvester, neighbour, boy)
            .Clip(0, neighbour, "Happy")
            .Clip(0, boy, "Sad")
            .Cue(0.2f, () => speakers?.Play("NeighborChuckle", neighbour.Position))
            .Shot(0, scene.AddView(place(1.9f, 11, 1.8f), place(0, 4, 1)), fieldOfView: 54);
        return scene.Create("HarvestMockery").Add(new BaseCinematic(cutscene) { EndsOpen = true, ObjectsToHide = [vehicle.Parent!] });
    }

    /// <returns>Also places around the start: metres to the right, ahead and up.</returns>
    private static (Scene Scene, SceneObject Vehicle, Func<float, float, float, Vector3> Place) Start(QuestInfrastructure infrastructure)
    {
        var vehicle = infrastructure.Scene.OfType<VehicleView>().First();
        var lane = vehicle.Data.Lanes[1];
        var (start, ahead) = (lane.PointAt(6), Vector3.Normalize(lane.AheadAt(6) with { Y = 0 }));
        var right = Vector3.Cross(ahead, Vector3.UnitY);
        return (infrastructure.Scene, vehicle.Object, (x, y, up) => start + (right * x) + (ahead * y) + new Vector3(0, up, 0));
    }
}
