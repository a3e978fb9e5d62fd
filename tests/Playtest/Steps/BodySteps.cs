/*
 * Registers the steps that move the player's body, and the expectations about where things are.
 * Each lambda reads its names from line.Words, which also holds the step's own words: the thing is
 * Words[1] in "walk THING" but Words[2] in "expect near THING". Find turns a name into an object
 * or null, Place turns it into a position or fails, and a new Walker does the moving. Other step
 * classes use Find and Place too, so a change to how names are read reaches them as well.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;

namespace Playtest;

/// <summary>Steps of the player in the world: walking and looking, with real keys and a real mouse.</summary>
internal static class BodySteps
{
    public static void Add(StepBook steps)
    {
        // The 0.6 in the usage is only text for the help; the value that counts is the one given
        // to NumberOption, so change both together.
        steps.Add("walk THING near=0.6", "Walks to an object or marker, around what is in the way and through doors.", (play, line) =>
            new Walker(play).Walk(Place(play, line.Words[1]), line.NumberOption("near", 0.6f)));
        steps.Add("look THING", "Turns until the thing is in the middle of the view.", (play, line) =>
            new Walker(play).Look(Middle(play, line.Words[1])));
        steps.Add("appear THING ahead=0", "Stands at an object or marker at once, or so many metres before its face.", (play, line) =>
        {
            // A place written as x,y,z is no object and has no face, so ahead does nothing there.
            // For an object at (5, 0, 3) that faces (0, 0, 1), ahead=2 puts the player at (5,
            // 0.05, 5).
            var ahead = (Find(play, line.Words[1])?.Forward ?? Vector3.Zero) * line.NumberOption("ahead", 0);
            PlayerControllerNew.Instance!.Object.Position = Place(play, line.Words[1]) + ahead + new Vector3(0, 0.05f, 0);
            play.Wait(0.1f);
        });
        // A jump that isn't given is passed as null, not as 0, so that Dash can tell no jump from
        // a jump at no distance.
        steps.Add("dash THING near=0.6 jump=METRES", "Runs straight there, whatever lies between, and jumps so far before it.", (play, line) =>
            new Walker(play).Dash(
                Place(play, line.Words[1]), line.NumberOption("near", 0.6f), line.Option("jump") == "" ? null : line.NumberOption("jump", 0)));
        // The pushed thing must be an object, hence Find; the goal may also be written as x,y,z,
        // hence Place.
        steps.Add("push THING THING", "Pushes a loose thing to where another one is.", (play, line) =>
            new Walker(play).Push(
                Find(play, line.Words[1]) ?? throw new PlayException($"there is no object '{line.Words[1]}'"), Place(play, line.Words[2])));
        steps.Add("wander SECONDS seed=1", "Walks, jumps and ducks about at random; fails where the player gets stuck, falls out or trembles.", (play, line) =>
        {
            var troubles = new Wanderer(play, (int)line.NumberOption("seed", 1)).Wander(Line.ToNumber(line.Words[1]));
            if (troubles.Count > 0)
            {
                throw new PlayException(string.Join("\n    ", troubles));
            }
        });
        steps.Add("use", "Does what the special button would do now, by its key.", (play, _) => play.Hands.Use());
        steps.Expect("near THING [METRES]", "How close the player stands, 2 m unless told.", (play, line) =>
        {
            // "expect near Door" has three words and takes 2 m; "expect near Door 4" has a fourth,
            // which is the limit.
            var most = line.Words.Count > 3 ? Line.ToNumber(line.Words[3]) : 2;
            // Measured from the eyes, not the feet, so height counts: a thing on the floor right
            // below is still as far off as the eyes are high.
            var far = Vector3.Distance(new Walker(play).Eyes.Position, Place(play, line.Words[2]));
            return far <= most ? null : $"it is {far:0.0} m away";
        });
        steps.Expect("between THING THING METRES", "Two things are this close to each other, or closer.", (play, line) =>
        {
            // The text rounds what the comparison doesn't: 2.04 m against a limit of 2 fails with
            // "they are 2.0 m apart".
            var far = Vector3.Distance(Place(play, line.Words[2]), Place(play, line.Words[3]));
            return far <= Line.ToNumber(line.Words[4]) ? null : $"they are {far:0.0} m apart";
        });
        steps.Expect("beyond THING THING", "The first one is further away than the second.", (play, line) =>
        {
            var eye = new Walker(play).Eyes.Position;
            var (far, near) = (Vector3.Distance(eye, Place(play, line.Words[2])), Vector3.Distance(eye, Place(play, line.Words[3])));
            // Things at equal distance fail, for the first must be truly further.
            return far > near ? null : $"it lies {far:0.0} m away, the other {near:0.0} m";
        });
        steps.Expect("shown THING", "An object is there and active.",
            (play, line) => Find(play, line.Words[2]) is { ActiveInScene: true } ? null : "it isn't there");
        // Null doesn't match the pattern either, so a name that finds nothing counts as hidden.
        steps.Expect("hidden THING", "An object is gone or inactive.",
            (play, line) => Find(play, line.Words[2]) is not { ActiveInScene: true } ? null : "it is there");
        // A missing object, one without Particles and one whose particles rest fail with the same
        // words.
        steps.Expect("particles THING", "Mist, smoke or water comes out of an object.",
            (play, line) => Find(play, line.Words[2])?.Get<Particles>() is { IsPlaying: true } ? null : "nothing comes");
    }

    /// <summary>By the name of an object, or by the id of one of several things of a kind.</summary>
    /// <param name="name">CargoDrone:2 is the second one of these.</param>
    public static SceneObject? Find(Play play, string name) => name.Split(':') is [var kind, var number]
        ? play.Scene.OfType<ProbeAI>().Select(probe => probe.Object).Where(probe => probe.Name == kind).ElementAtOrDefault(int.Parse(number) - 1)
        : play.Runtime.Scenes.All.Select(s => s.Find(name)).FirstOrDefault(o => o is not null)
        ?? play.Scene.OfType<BackpackItem>().FirstOrDefault(thing => thing.Uid == name)?.Object;

    /// <summary>What a player would aim at.</summary>
    private static Vector3 Middle(Play play, string name) =>
        Find(play, name)?.Get<Collider>()?.WorldCenter ?? Place(play, name);

    /// <summary>Where a thing is, or a place written as x,y,z.</summary>
    public static Vector3 Place(Play play, string name) => name.Split(',') is { Length: 3 } numbers
        ? new Vector3(Line.ToNumber(numbers[0]), Line.ToNumber(numbers[1]), Line.ToNumber(numbers[2]))
        : (Find(play, name) ?? throw new PlayException($"there is no object '{name}'")).Position;
}
