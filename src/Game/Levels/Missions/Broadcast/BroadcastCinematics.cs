using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;

namespace GoldenApples.Levels.Missions.Broadcast;

/// <summary>A hungry van, a look through somebody's kitchen window, and the song that the whole town will hum.</summary>
internal static class BroadcastCinematics
{
    private static readonly Vector3 Van = new(-7, 1, 3), Reporter = new(-9.9f, 0, 1.2f), Viewer = new(-9, 0, 6);

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var brancy = scene.AddActor("Brancy", Reporter, Viewer);
        var (near, far) = (scene.AddView(Van + new Vector3(-4.6f, 0.7f, 2.9f), Van + new Vector3(-1.2f, 0.1f, -1.4f)), scene.AddView(Van + new Vector3(-5.5f, 1.6f, 4.5f), Van + new Vector3(2, 0.6f, 0)));
        var street = scene.AddView(near.Position, near.Position + near.Forward);
        var house = scene.AddView(new Vector3(-9, 3.2f, 0), new Vector3(-1, 4.6f, -20));
        var cutscene = new Cutscene("BroadcastIntro", 6)
            .Shown(0, 6, brancy)
            .Move(street, Ease.InOutSine, (0, near), (3.2f, far))
            .Shot(0, street, fieldOfView: 50)
            .Clip(0, brancy, "Talk")
            .Shot(3.4f, house, fieldOfView: 48)
            .Cue(3.5f, () => speakers?.Play("BathSong", new Vector3(-3, 2, -20)));
        return scene.Create("BroadcastIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true, ObjectsToHide = [.. Everybody(scene)] });
    }

    /// <summary>There it lies, on the kitchen table.</summary>
    public static BaseCinematic Spy(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        Vector3 eyes = new(-3.4f, 1.6f, -45), disc = new(-4.3f, 1.1f, -29.8f);
        var (far, near) = (scene.AddView(eyes, disc), scene.AddView(new Vector3(-3.45f, 1.75f, -32.2f), disc));
        var look = scene.AddView(far.Position, far.Position + far.Forward);
        var cutscene = new Cutscene("BroadcastSpy", 4.5f)
            .Shot(0, look, fieldOfView: 22)
            .Move(look, Ease.InOutCubic, (0, far), (0.8f, far), (2.6f, near));
        return scene.Create("BroadcastSpy").Add(new BaseCinematic(cutscene));
    }

    /// <summary>The town's new favourite song.</summary>
    public static BaseCinematic OnAir(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var brancy = scene.AddActor("Brancy", Reporter, Viewer);
        Vector3 gate = new(0, 0, -8.2f);
        var neighbour = scene.AddActor("Neighbour", gate, Van);
        var van = scene.AddView(Van + new Vector3(-4.6f, 0.7f, 2.9f), Van + new Vector3(-1.2f, 0.3f, -1.4f));
        var shame = scene.AddView(new Vector3(-2.2f, 1.75f, -4.2f), gate + new Vector3(0, 1.5f, 0));
        var cutscene = new Cutscene("BroadcastOnAir", 7)
            .Shown(0, 7, brancy, neighbour)
            .Shot(0, van, fieldOfView: 50)
            .Cue(0.2f, () => speakers?.Play("BathSong", Van))
            .Clip(0, brancy, "Happy")
            .Shot(3.4f, shame, fieldOfView: 44)
            .Clip(0, neighbour, "Listen")
            .Clip(4.6f, neighbour, "GiveUp");
        return scene.Create("BroadcastOnAir").Add(new BaseCinematic(cutscene) { EndsOpen = true, ObjectsToHide = [.. Everybody(scene)] });
    }

    /// <summary>Brancy acts in person.</summary>
    private static IEnumerable<SceneObject> Everybody(Scene scene) => scene.Find(Enemies.TownCast.Brancy.Name) is { } brancy ? [brancy] : [];
}
