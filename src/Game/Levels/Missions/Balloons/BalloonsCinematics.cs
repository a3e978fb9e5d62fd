using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using GoldenApples.Shooter;

namespace GoldenApples.Levels.Missions.Balloons;

/// <summary>A train comes, and a train leaves.</summary>
internal static class BalloonsCinematics
{
    // The middle of the track that leads east, and what stands on a wagon.
    private const float Track = 1.25f;
    private const float WagonFloor = 0.68f;

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var (scene, player) = Open(infrastructure);
        var (start, end) = (player.Object.Position, new Vector3(-21, 0, Track));
        var boy = scene.AddActor("Player", new Vector3(0.4f, 0.26f, 3.4f), new Vector3(-9, 0, Track));
        var (low, high) = (scene.AddView(new Vector3(7.4f, 0.5f, 2.9f), new Vector3(-6, 1.6f, 0.6f)), scene.AddView(new Vector3(6.6f, 0.9f, 3.1f), new Vector3(-5, 1.7f, 0.8f)));
        var (far, near) = (scene.AddView(new Vector3(-10.5f, 4.4f, -3.6f), new Vector3(-1, 1, 1.6f)), scene.AddView(new Vector3(-5.4f, 2.7f, -2.6f), new Vector3(0, 1.2f, 2.3f)));
        var (first, second) = (scene.AddView(low.Position, low.Position + low.Forward), scene.AddView(far.Position, far.Position + far.Forward));
        var cutscene = new Cutscene("BalloonsIntro", 7)
            .Shown(0, 7, boy)
            .Cue(0, () =>
            {
                player.Jump(end);
                player.IsMovementAllowed = true;
            })
            .Cue(0.7f, () => Say(scene, "TrainWhistle", player.Object.Position))
            .Cue(4.6f, () => player.IsMovementAllowed = false)
            .Clip(0, boy, "Idle")
            .Move(first, Ease.InOutSine, (0, low), (3.3f, high))
            .Shot(0, first, fieldOfView: 50)
            .Move(second, Ease.InOutSine, (3.2f, far), (7, near))
            .Shot(3.3f, second, fieldOfView: 52)
            .Clip(5, boy, "Happy");
        return scene.Create("BalloonsIntro").Add(new BaseCinematic(cutscene)
        {
            BeginsDark = true,
            Ending = () =>
            {
                player.IsMovementAllowed = false;
                player.Jump(start);
            },
        });
    }

    /// <summary>The whole town after one train.</summary>
    public static BaseCinematic Escape(QuestInfrastructure infrastructure)
    {
        var (scene, player) = Open(infrastructure);
        var boy = AddPassenger(scene, player);
        string[] names = ["Neighbour", "Policeman", "MrCao", "Brancy", "Mery"];
        SceneObject[] mob = [.. names.Select(who => scene.AddActor(who, default, Vector3.UnitX))];
        var side = scene.AddView(new Vector3(-6, 1.5f, 5.2f), new Vector3(-16, 1.5f, 1));
        var (from, to) = (scene.AddView(side.Position, new Vector3(-19, 1.4f, 1.2f)), scene.AddView(new Vector3(-5.5f, 1.6f, 5.2f), new Vector3(1, 1.3f, 1.2f)));
        var back = scene.AddView(new Vector3(20.5f, 1.9f, 0.1f), new Vector3(8, 1.5f, 1.2f));
        var cutscene = new Cutscene("BalloonsEscape", 8)
            .Shown(0, 8, [boy, .. mob])
            .Cue(0, () =>
            {
                player.Jump(new Vector3(-19, 0, Track));
                player.IsMovementAllowed = true;
            })
            .Cue(0.3f, () => Say(scene, "TrainWhistle", player.Object.Position))
            .Clip(0, boy, "Happy")
            .Move(side, Ease.InOutSine, (0, from), (4.2f, to))
            .Shot(0, side, fieldOfView: 56)
            .Cue(1.2f, () => Say(scene, "NeighborAngryRuk", mob[0].Position))
            .Cue(2.6f, () => Say(scene, "PoliceWhistle", mob[1].Position))
            .Shot(4.3f, back, fieldOfView: 50)
            .Clip(5.9f, boy, "ThrowThing")
            .Cue(6.5f, () => Say(scene, "ThrowOut", boy.Position))
            .Cue(7, () => player.Weapon.Splash(back.ToWorldPoint(new Vector3(0, -0.1f, 1.1f))));
        for (var i = 0; i < mob.Length; i++)
        {
            var (x, z) = (-23.5f - (i * 1.1f), Track - 0.6f - (i * 2 % 5 * 0.85f));
            cutscene.Clip(0, mob[i], "Run").Move(
                mob[i], Ease.Linear, (0, scene.AddView(new Vector3(x, -0.1f, z), new Vector3(60, -0.1f, z))), (8, scene.AddView(new Vector3(x + 37, -0.1f, z), new Vector3(60, -0.1f, z))));
        }

        return scene.Create("BalloonsEscape").Add(new BaseCinematic(cutscene) { EndsOpen = true, ObjectsToHide = Townsfolk(scene) });
    }

    /// <summary>Who has no more time gets it back, all at once.</summary>
    public static BaseCinematic Revenge(QuestInfrastructure infrastructure)
    {
        var (scene, player) = Open(infrastructure);
        var boy = AddPassenger(scene, player);
        var stop = new Vector3(-1.6f, 0, Track);
        (string Who, Vector3 Place)[] crowd = [("Brancy", new(-4.2f, -0.1f, -1.8f)), ("Neighbour", new(-1.4f, -0.1f, -2.4f)), ("Mery", new(1.3f, -0.1f, -1.9f))];
        SceneObject[] mob = [.. crowd.Select(one => scene.AddActor(one.Who, one.Place, stop))];
        var (from, to) = (scene.AddView(new Vector3(4.4f, 2.6f, 3.4f), stop + new Vector3(0, 1.4f, -0.6f)), scene.AddView(new Vector3(2.6f, 2.3f, 3), stop + new Vector3(0, 1.6f, -0.3f)));
        var view = scene.AddView(from.Position, from.Position + from.Forward);
        var cutscene = new Cutscene("BalloonsRevenge", 5.6f)
            .Shown(0, 5.6f, [boy, .. mob])
            .Cue(0, () =>
            {
                player.IsMovementAllowed = false;
                player.Jump(stop);
            })
            .Move(view, Ease.InOutSine, (0, from), (5.6f, to))
            .Shot(0, view, fieldOfView: 52)
            .Clip(0, boy, "Wonder")
            .Clip(1.5f, boy, "Drenched")
            .Clip(3.7f, boy, "Sad");
        for (var i = 0; i < mob.Length; i++)
        {
            var (thrower, throws) = (mob[i], 0.4f + (i * 0.5f));
            cutscene.Clip(0, thrower, "Idle").Clip(throws, thrower, "ThrowThing").Clip(throws + 1.2f, thrower, "Happy")
                .Cue(throws + 0.55f, () => Say(scene, "ThrowOut", thrower.Position))
                .Cue(throws + 0.95f, () => player.Weapon.Splash(boy.Position + new Vector3(0, 1.2f, -0.2f)));
        }

        return scene.Create("BalloonsRevenge").Add(new BaseCinematic(cutscene) { EndsOpen = true, ObjectsToHide = Townsfolk(scene) });
    }

    private static (Scene Scene, PlayerBoss Player) Open(QuestInfrastructure infrastructure) =>
        (infrastructure.Scene, infrastructure.Scene.OfType<PlayerBoss>().First());

    private static SceneObject AddPassenger(Scene scene, PlayerBoss player)
    {
        // He looks back at whoever is behind him.
        var boy = scene.AddActor("Player", default, -Vector3.UnitZ);
        boy.SetParent(player.Object, keepWorldPose: false);
        (boy.LocalPosition, boy.LocalRotation) = (new Vector3(0, WagonFloor, 0), Turn.Yaw(180));
        return boy;
    }

    private static IReadOnlyList<SceneObject> Townsfolk(Scene scene) => [.. scene.OfType<Npc>().Select(static npc => npc.Object)];

    private static void Say(Scene scene, string sound, Vector3 at) => scene.Runtime.Find<Speakers>()?.Play(sound, at);
}
