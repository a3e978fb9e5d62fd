using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;

namespace GoldenApples.Levels.Missions.Coffin;

/// <summary>He lies down like a count and goes up like a rocket.</summary>
internal static class CoffinCinematics
{
    private static readonly Vector3 Bed = new(-14.7f, 0.34f, -41.9f), Beside = new(-15.75f, 0.1f, -42), Ridge = new(-13.75f, 6.2f, -43);

    /// <summary>What shines up from the bottom of the pool, and out of the coffin.</summary>
    public static readonly ParticleStyle Glow = new()
    {
        Shape = ParticleShape.Soft, Rate = 60, Loops = true, Life = new(0.5f, 1.1f), Speed = new(1, 2.6f), Spread = 25, Room = new Vector3(0.5f, 0, 1.5f),
        Size = new(0.35f, 0.05f), Start = Color.Hex("#b8ff9a"), End = Color.Hex("#3fdc5a").WithAlpha(0), Shines = true,
    };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var neighbour = scene.AddActor("Neighbour", Beside, Bed);
        var (far, near) = (scene.AddView(new Vector3(-11, 2.2f, -39.7f), Bed + new Vector3(0.6f, 0.5f, 0)), scene.AddView(new Vector3(-12, 1.7f, -40), Bed + new Vector3(0.7f, 0.8f, 0)));
        var look = scene.AddView(far.Position, far.Position + far.Forward);
        var cutscene = new Cutscene("CoffinIntro", 7)
            .Shown(0, 7, neighbour)
            .Clip(0, neighbour, "Greed", 3.6f)
            .Clip(3.6f, neighbour, "Yawn")
            .Cue(0.3f, () => speakers?.Play("NeighborChuckle", Beside))
            .Cue(3.7f, () => speakers?.Play("NeighborYawn", Beside))
            .Shot(0, look, fieldOfView: 60)
            .Move(look, Ease.InOutSine, (0, far), (5, near));
        return scene.Create("CoffinIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true });
    }

    /// <summary>Count down.</summary>
    public static BaseCinematic LiftOff(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var coffin = scene.Require(CoffinPlaces.Coffin);
        var neighbour = scene.AddActor("Neighbour", coffin.ToWorldPoint(new Vector3(0, 0.16f, 0)), coffin.ToWorldPoint(new Vector3(0, 0.16f, 1)));
        neighbour.SetParent(coffin);
        var glow = coffin.AddFire(Glow);
        var roof = scene.AddView(Ridge, Ridge + Vector3.UnitZ);
        var blast = roof.AddBlast();
        var (lies, floats) = (At(Bed, 0), At(Bed + new Vector3(0, 0.9f, 0), 0));
        var (leaves, climbs) = (At(Ridge - new Vector3(0, 1.4f, 0), 0), At(new Vector3(-12, 14, -41), 25));
        // Before the moon.
        var (from, moon) = (new Vector3(-14, 1.7f, -33), scene.Runtime.Single<Stage>().Atmosphere.SunDirection);
        var (middle, aside) = (from + (moon * 17), Vector3.Normalize(Vector3.Cross(Vector3.UnitY, moon)));
        var (comes, goes) = (scene.AddView(middle - (aside * 9) - new Vector3(0, 1.6f, 0), middle), scene.AddView(middle + (aside * 9) + new Vector3(0, 1.6f, 0), middle + (aside * 30)));
        var inside = scene.AddView(new Vector3(-11.5f, 1.9f, -41.3f), Bed + new Vector3(0, 0.6f, -0.2f));
        var yard = scene.AddView(new Vector3(-4.6f, 1.6f, -35.6f), new Vector3(-12.4f, 7.4f, -42.6f));
        var sky = scene.AddView(from, middle);
        var cutscene = new Cutscene("CoffinLiftOff", 12.5f)
            .Shown(0, 12.5f, neighbour)
            .Shot(0, inside, fieldOfView: 60)
            .Clip(0, neighbour, "Asleep", 7)
            .Cue(0.3f, () => speakers?.Play("NeighborSnore", Bed))
            .Cue(1.8f, glow.Play)
            .Cue(1.8f, () => speakers?.Play("GravityGunGrab", Bed))
            .Cue(3.4f, () => speakers?.Play("UfoHum", Bed))
            .Move(coffin, Ease.InOutSine, (0, lies), (2.2f, lies), (4.6f, floats), (5, floats), (5.001f, leaves), (5.8f, leaves), (8.2f, climbs), (8.201f, comes), (12.5f, goes))
            .Shot(5, yard, fieldOfView: 58)
            .Cue(5.7f, blast)
            .Cue(5.7f, () => speakers?.Play("ExplosiveBomb", Ridge))
            .Clip(7, neighbour, "Sit")
            .Shot(8.2f, sky, fieldOfView: 38)
            .Cue(8.6f, () => speakers?.Play("NeighborLost", middle));
        return scene.Create("CoffinLiftOff").Add(new BaseCinematic(cutscene) { EndsOpen = true });

        SceneObject At(Vector3 place, float turn)
        {
            var mark = scene.Create("View");
            mark.Place(place, Turn.Yaw(turn) * coffin.Rotation);
            return mark;
        }
    }
}
