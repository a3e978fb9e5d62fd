/*
 * Registers the steps for doors, locks, levers and panes. Part fetches the component that a step
 * needs from a named object and fails if it isn't there; the expectations then just read its
 * state. The step unlock changes doors directly, while the others work by keys, looks and the
 * player's hands, as a player would. TryEvery goes through all doors with a tag and lets Try work
 * each one, gathering the troubles so that a single run reports them all.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.World;

namespace Playtest;

/// <summary>Steps about doors, locks and panes.</summary>
internal static class HouseSteps
{
    public static void Add(StepBook steps)
    {
        steps.Add("unlock [DOOR]", "Takes the lock off a door, or every lock there is, for plays about something else.", (play, line) =>
        {
            // A named door is sought in all loaded scenes, but without a name only the doors of
            // play.Scene are unlocked.
            var doors = line.Words.Count > 1
                ? [Part<DoorBase>(play, line.Words[1])]
                : play.Scene.Roots.SelectMany(o => o.GetAllBelow<DoorBase>()).ToArray();
            foreach (var door in doors)
            {
                door.ForceUnlock();
            }

            play.Frame();
        });
        steps.Add("enter code LOCK", "Types the digits that open a lock into its keypad, and accepts them.", (play, line) =>
        {
            // Code holds digits as numbers, so 7 becomes '0' + 7 = '7'. Each gets a frame of its
            // own. Nothing here opens the keypad; that is left to earlier steps.
            foreach (var digit in Part<LockCode>(play, line.Words[2]).Code)
            {
                play.Input.Type((char)('0' + digit));
                play.Frame();
            }

            play.Do("click AcceptCode");
        });
        steps.Add("pull levers", "Pulls up every lever that points down, from where the player stands.", (play, _) =>
        {
            // The list is fixed before the first pull, because pulling changes turnOn, which the
            // filter reads.
            foreach (var lever in play.Scene.OfType<Leverage>().Where(static lever => !lever.turnOn).ToArray())
            {
                // Looks the lever up again by name, so levers need names of their own.
                play.Do($"look {lever.Object.Name}");
                play.Wait(0.2f);
                play.Do("use");
                play.Wait(0.8f);
            }
        });
        steps.Add("try every TAG but=NAMES", "Walks to everything with this tag, opens it and shuts it again.", TryEvery);
        steps.Expect("locked LOCK", "A lock holds.", (play, line) => Part<LockBase>(play, line.Words[2]).IsLocked ? null : "it is open");
        steps.Expect("unlocked LOCK", "A lock was opened.", (play, line) => Part<LockBase>(play, line.Words[2]).IsLocked ? "it is locked" : null);
        // A door in motion is "moving" and fails both this and the next expectation, so a script
        // must wait until it rests.
        steps.Expect("open DOOR", "A door, drawer or lid stands open.", (play, line) => State(play, line) is var state && state == "open" ? null : $"it is {state}");
        steps.Expect("shut DOOR", "A door, drawer or lid is shut.", (play, line) => State(play, line) is var state && state == "shut" ? null : $"it is {state}");
        steps.Expect("broken PANE", "A pane is gone.", (play, line) => Part<BrokenGlass>(play, line.Words[2]).isBroken ? null : "it is whole");
        steps.Expect("whole PANE", "A pane is there.", (play, line) => Part<BrokenGlass>(play, line.Words[2]).isBroken ? "it is broken" : null);
    }

    private static void TryEvery(Play play, Line line)
    {
        // Names are split at commas only, so a space after one would become part of the name.
        var (troubles, others) = (new List<string>(), line.Option("but", "").Split(','));
        var doors = play.Scene.Roots.SelectMany(o => o.GetAllBelow<DoorBase>()).Where(d => d.Object.Tag == line.Words[2]).ToArray();
        foreach (var door in doors.Where(d => !others.Contains(d.Object.Name)))
        {
            // Only a second failure counts. Try starts from whatever state it finds, so the first
            // attempt may leave the door open or shut.
            if (Try(play, door) is { } trouble)
            {
                // Somebody who lives here may have been in the way.
                play.Wait(8);
                trouble = Try(play, door);
                if (trouble is not null)
                {
                    troubles.Add($"{door.Object.Name}: {trouble}");
                }
            }
        }

        if (troubles.Count > 0)
        {
            throw new PlayException(string.Join("\n    ", troubles));
        }
    }

    /// <summary>Opens it and shuts it again, or the other way round. Tells what went wrong.</summary>
    private static string? Try(Play play, DoorBase door)
    {
        var (walker, box) = (new Walker(play), door.Object.Require<BoxCollider>());
        // Taken before anything moves: the opened door carries its centre and front along, but the
        // player must come back to the same spot.
        var before = door.Object.ToWorldPoint(box.Center);
        var ahead = door.Object.Forward;
        try
        {
            // A regular door gets more room, 1.6 m with a closer stop, than drawers and lids with
            // 1.1 m.
            walker.Walk(before + (ahead * (door is DoorRegular ? 1.6f : 1.1f)), door is DoorRegular ? 0.25f : 0.5f);
            // Two rounds, each turning the state round: shut, open, shut, or open, shut, open. A
            // door that passes ends as it began.
            for (var times = 0; times < 2; times++)
            {
                var was = door.IsOpened;
                // Up to three uses a round, ending at the first that turns IsOpened.
                for (var tries = 0; tries < 3 && door.IsOpened == was; tries++)
                {
                    if (tries == 2)
                    {
                        // The last try is made from 1 m before the door.
                        walker.Walk(before + ahead, 0.5f);
                    }

                    // At its front first: what is higher may hide its middle. An open door before it is shut by that.
                    walker.Look(door.Object.ToWorldPoint(box.Center + new Vector3(0, 0, tries == 0 ? box.Size.Z / 2 : 0)));
                    play.Wait(0.1f);
                    play.Hands.Use();
                    play.Wait(1.6f);
                }

                // A door that has turned its state but still moves after the wait fails too.
                if (door.IsOpened == was || door.IsProcessOpen)
                {
                    return $"it doesn't {(was ? "shut" : "open")}";
                }
            }

            return null;
        }
        catch (PlayException trouble)
        {
            // A walk or look that fails becomes this door's trouble, so TryEvery can go on to the
            // next.
            return trouble.Message;
        }
    }

    /// <summary>
    /// Motion is asked first, since a moving door may count as opened already.
    /// </summary>
    private static string State(Play play, Line line) => Part<DoorBase>(play, line.Words[2]) switch
    {
        { IsProcessOpen: true } => "moving",
        { IsOpened: true } => "open",
        _ => "shut",
    };

    /// <summary>
    /// A missing object and one without the component fail with the same words.
    /// </summary>
    private static T Part<T>(Play play, string name)
        where T : Component =>
        BodySteps.Find(play, name)?.Get<T>() ?? throw new PlayException($"'{name}' is no {typeof(T).Name}");
}
