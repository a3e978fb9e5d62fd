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
            foreach (var digit in Part<LockCode>(play, line.Words[2]).Code)
            {
                play.Input.Type((char)('0' + digit));
                play.Frame();
            }

            play.Do("click AcceptCode");
        });
        steps.Add("try every TAG", "Walks to everything with this tag, opens it and shuts it again.", TryEvery);
        steps.Expect("locked LOCK", "A lock holds.", (play, line) => Part<LockBase>(play, line.Words[2]).IsLocked ? null : "it is open");
        steps.Expect("unlocked LOCK", "A lock was opened.", (play, line) => Part<LockBase>(play, line.Words[2]).IsLocked ? "it is locked" : null);
        steps.Expect("open DOOR", "A door, drawer or lid stands open.", (play, line) => State(play, line) is var state && state == "open" ? null : $"it is {state}");
        steps.Expect("shut DOOR", "A door, drawer or lid is shut.", (play, line) => State(play, line) is var state && state == "shut" ? null : $"it is {state}");
        steps.Expect("broken PANE", "A pane is gone.", (play, line) => Part<BrokenGlass>(play, line.Words[2]).isBroken ? null : "it is whole");
        steps.Expect("whole PANE", "A pane is there.", (play, line) => Part<BrokenGlass>(play, line.Words[2]).isBroken ? "it is broken" : null);
    }

    private static void TryEvery(Play play, Line line)
    {
        var (walker, troubles) = (new Walker(play), new List<string>());
        foreach (var door in play.Scene.Roots.SelectMany(o => o.GetAllBelow<DoorBase>()).Where(d => d.Object.Tag == line.Words[2]).ToArray())
        {
            var was = door.IsOpened;
            try
            {
                var middle = door.Object.Require<Collider>().WorldCenter;
                walker.Walk(middle + (door.Object.Forward * (door is DoorRegular ? 1.6f : 1.1f)), 0.25f);
                foreach (var opens in (bool[])[!was, was])
                {
                    for (var tries = 0; tries < 3 && door.IsOpened != opens; tries++)
                    {
                        // At its front first: what is higher may hide its middle. An open door before it is shut by that.
                        var box = door.Object.Require<BoxCollider>();
                        walker.Look(door.Object.ToWorldPoint(box.Center + new Vector3(0, 0, tries == 1 ? 0 : box.Size.Z / 2)));
                        play.Wait(0.1f);
                        play.Hands.Use();
                        play.Wait(1.6f);
                    }

                    if (door.IsOpened != opens || door.IsProcessOpen)
                    {
                        throw new PlayException($"it doesn't {(opens ? "open" : "shut")}");
                    }
                }
            }
            catch (PlayException trouble)
            {
                troubles.Add($"{door.Object.Name}: {trouble.Message}");
            }
        }

        if (troubles.Count > 0)
        {
            throw new PlayException(string.Join("\n    ", troubles));
        }
    }

    private static string State(Play play, Line line) => Part<DoorBase>(play, line.Words[2]) switch
    {
        { IsProcessOpen: true } => "moving",
        { IsOpened: true } => "open",
        _ => "shut",
    };

    private static T Part<T>(Play play, string name)
        where T : Component =>
        BodySteps.Find(play, name)?.Get<T>() ?? throw new PlayException($"'{name}' is no {typeof(T).Name}");
}
