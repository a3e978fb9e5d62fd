using Engine;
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
        steps.Expect("locked LOCK", "A lock holds.", (play, line) => Part<LockBase>(play, line.Words[2]).IsLocked ? null : "it is open");
        steps.Expect("unlocked LOCK", "A lock was opened.", (play, line) => Part<LockBase>(play, line.Words[2]).IsLocked ? "it is locked" : null);
        steps.Expect("open DOOR", "A door, drawer or lid stands open.", (play, line) => State(play, line) is var state && state == "open" ? null : $"it is {state}");
        steps.Expect("shut DOOR", "A door, drawer or lid is shut.", (play, line) => State(play, line) is var state && state == "shut" ? null : $"it is {state}");
        steps.Expect("broken PANE", "A pane is gone.", (play, line) => Part<BrokenGlass>(play, line.Words[2]).isBroken ? null : "it is whole");
        steps.Expect("whole PANE", "A pane is there.", (play, line) => Part<BrokenGlass>(play, line.Words[2]).isBroken ? "it is broken" : null);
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
