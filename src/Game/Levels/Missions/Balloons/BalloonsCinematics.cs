/*
 * Builds the opening, the success film and the fail film of the balloon mission. Each public
 * method makes a Film with a name and a length, takes the scene's first PlayerBoss as the train,
 * chains shots, clips, sounds and cues by their time, and returns what film.Add gives back. The
 * cues move the very train that the player rides, through Send, and the opening puts it back when
 * it ends. A PlayerBoss must already be in the scene, because First throws when there is none.
 */
using System.Numerics;
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using GoldenApples.Shooter;
using static GoldenApples.Levels.Missions.Balloons.BalloonsPlaces;

namespace GoldenApples.Levels.Missions.Balloons;

/// <summary>A train comes, and a train leaves.</summary>
internal static class BalloonsCinematics
{
    // What stands on a wagon.
    private const float WagonFloor = 0.68f;

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BalloonsIntro", 7);
        var train = film.Scene.OfType<PlayerBoss>().First();
        // Read while the film is being built, before a cue has moved the train, so that Ending can
        // bring it back to this spot.
        var start = train.Object.Position;
        var boy = film.Actor("Player", WaitingSpot);
        // The train is let go at 0 and halted at 4.6. That falls into the second shot, shortly
        // before the boy cheers at 5.
        film.Shot(0, WheelsView, of: train.Object)
            .Ride(0, 3.3f, WheelsHighView)
            .Cue(0, () => Send(train, film.Find(TrainComes)), 4.6f, () => train.IsMovementAllowed = false)
            .Say(0.7f, train.Object, "TrainWhistle");
        film.Shot(3.3f, TrainView, of: boy)
            .Ride(3.3f, 7, TrainNearView)
            .Clip(0, boy, "Idle")
            .Clip(5, boy, "Happy");
        return film.Add(new BaseCinematic(film.Cutscene)
        {
            BeginsDark = true,
            Ending = () =>
            {
                // Switched off here too, so that the train stands still at its start even if the
                // cue at 4.6 has not run.
                train.IsMovementAllowed = false;
                train.Jump(start);
            },
        });
    }

    /// <summary>The whole town after one train.</summary>
    public static BaseCinematic Escape(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BalloonsEscape", 8);
        var train = film.Scene.OfType<PlayerBoss>().First();
        var boy = AddPassenger(film, train);
        // The order counts: further down mob[0] shouts as the neighbour and mob[1] whistles as the
        // policeman.
        SceneObject[] mob = [.. ((string[])["Neighbour", "Policeman", "MrCao", "Brancy", "Mery"]).Select(who => film.Actor(who))];
        // For the five runners i * 2 % 5 gives 0, 2, 4, 1, 3, which puts them 0.6, 2.3, 4, 1.45
        // and 3.15 to the side and from 4.5 to 8.9 back. A sixth runner would get the first one's
        // lane again.
        for (var i = 0; i < mob.Length; i++)
        {
            // Behind each other, and none in another's steps.
            var behind = new Vector3((i * 2 % 5 * 0.85f) + 0.6f, -0.1f, -4.5f - (i * 1.1f));
            // Everyone covers the same 37 units in the same 8, the length of the film, so the gaps
            // between them stay as they are.
            film.Clip(0, mob[i], "Run").Walk(mob[i], (0, film.Beside(EscapeStart, behind)), (8, film.Beside(EscapeStart, behind + new Vector3(0, 0, 37))));
        }

        film.Shot(0, EscapeView, of: boy)
            .Ride(0, 4.2f, EscapePassingView)
            .Cue(0, () => Send(train, film.Find(EscapeStart)))
            .Clip(0, boy, "Happy").Say(0.3f, boy, "TrainWhistle")
            .Say(1.2f, mob[0], "NeighborAngryRuk").Say(2.6f, mob[1], "PoliceWhistle");
        film.Shot(4.3f, EscapeBehindView, of: boy)
            .Clip(5.9f, boy, "ThrowThing").Say(6.5f, boy, "ThrowOut")
            .Cue(7, () => train.Weapon.Splash(film.Find(EscapeBehindView).ToWorldPoint(new(0, -0.1f, 1.1f))));
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true, ObjectsToHide = Townsfolk(film) });
    }

    /// <summary>Who has no more time gets it back, all at once.</summary>
    public static BaseCinematic Revenge(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BalloonsRevenge", 5.6f);
        var train = film.Scene.OfType<PlayerBoss>().First();
        var boy = AddPassenger(film, train);
        film.Shot(0, RevengeView, of: boy)
            .Ride(0, 5.6f, RevengeNearView)
            .Cue(0, () => Send(train, film.Find(TrainStart), moving: false))
            .Clip(0, boy, "Wonder")
            .Clip(1.5f, boy, "Drenched")
            .Clip(3.7f, boy, "Sad");
        // The throws begin at 0.4, 0.9 and 1.4, and each splash comes 0.95 later, at 1.35, 1.85
        // and 2.35. The boy's position is read only when the splash cue runs, after the cue at 0
        // has taken the train to TrainStart.
        var throws = 0.4f;
        foreach (var (who, spot) in ((string, string)[])[("Brancy", RevengeBrancy), ("Neighbour", RevengeNeighbour), ("Mery", RevengeMery)])
        {
            var thrower = film.Actor(who, spot);
            film.Clip(0, thrower, "Idle").Clip(throws, thrower, "ThrowThing").Clip(throws + 1.2f, thrower, "Happy")
                .Say(throws + 0.55f, thrower, "ThrowOut")
                .Cue(throws + 0.95f, () => train.Weapon.Splash(boy.Position + new Vector3(0, 1.2f, -0.2f)));
            throws += 0.5f;
        }

        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true, ObjectsToHide = Townsfolk(film) });
    }

    /// <summary>
    /// Only the marker's X and Z count, since Y is set to 0. The train is moved first and then let
    /// go or held, so it never drives on from its old place.
    /// </summary>
    private static void Send(PlayerBoss train, SceneObject from, bool moving = true)
    {
        train.Jump(from.Position with { Y = 0 });
        train.IsMovementAllowed = moving;
    }

    /// <summary>He looks back at whoever is behind him.</summary>
    private static SceneObject AddPassenger(Film film, PlayerBoss train)
    {
        var boy = film.Actor("Player");
        film.Put(boy, on: train.Object, new(0, WagonFloor, 0), Turn.Yaw(180));
        return boy;
    }

    /// <summary>
    /// Lists whoever is in the scene while the film is being built; an Npc added later is not in
    /// it.
    /// </summary>
    private static IReadOnlyList<SceneObject> Townsfolk(Film film) => [.. film.Scene.OfType<Npc>().Select(static npc => npc.Object)];
}
