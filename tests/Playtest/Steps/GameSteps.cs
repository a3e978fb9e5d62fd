/*
 * Registers the steps that run the game itself: starting it, waiting for scenes and time, letting
 * errors pass, and taking pictures. Start translates the options for Play.Start and then waits in
 * Arrive until the expected scene is there. Arrive and Resize measure their patience in real time,
 * because files and the window manager don't keep to the game's clock. Shoot writes all single
 * pictures; ShootShapes calls Resize before each of its own. Where there is no window or renderer,
 * these steps do nothing, so the same scripts can run without one.
 */
using System.Diagnostics;
using System.Numerics;
using Engine.Windowing;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Scenes;

namespace Playtest;

/// <summary>Steps about the run itself.</summary>
internal static class GameSteps
{
    // Start and loading also wait for files, which take real time however fast the frames pass.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);
    /// <summary>
    /// When this is over, Resize goes on with whatever size the window has, and doesn't fail.
    /// </summary>
    private static readonly TimeSpan ResizePatience = TimeSpan.FromSeconds(2);

    public static void Add(StepBook steps)
    {
        steps.Add("start [SCENE] game=story mode=Normal night=0 seed=1 newcomer=0 returning=0", "Starts the game, straight into a level if one is named, else up to the menu. "
            + "A second start finds what the first one saved. game=missions starts the missions. In mode=Ghost everybody leaves the player alone. night=1 begins when the day has been played. newcomer=1 stops at the first picture, "
            + "where the player is asked for consent; returning=1 lets the menu greet with presents and offers.", Start);
        steps.Add("follow SCRIPT", "Does the steps of another script, from the same folder or one above it.", (play, line) => play.FollowNear(line.Words[1]));
        steps.Add("wait SECONDS", "Lets the game go on.", (play, line) => play.Wait(Line.ToNumber(line.Words[1])));
        // Shares its first word with "wait SECONDS". StepBook.Find takes the step with the most
        // matching words, so "wait scene Menu" comes here with two against one.
        steps.Add("wait scene SCENE", "Waits until a scene is there.", (play, line) => Arrive(play, line.Words[2]));
        steps.Add("pass HOURS", "Lets the date and time of day leap.",
            (play, line) => play.PassTime(TimeSpan.FromHours(Line.ToNumber(line.Words[1]))));
        steps.Add("allow ERROR", "Lets errors with this text in the log pass; any other one fails the play.",
            (play, line) => play.Allow(line.Words[1]));
        steps.Add("break TEXT", "Lets something in the game fail with this text; no reason to fail the play.", (play, line) =>
        {
            // Allowed before it is logged, as an error that isn't allowed fails the play. It is
            // only logged, not thrown, so the script goes on.
            play.Allow(line.Words[1]);
            play.Runtime.Log.Exception(new InvalidOperationException(line.Words[1]));
            play.Frame();
        });
        steps.Add("shot NAME", "Takes a picture of the window. Without a window this does nothing.", (play, line) => Shoot(play, line.Words[1]));
        steps.Add("shots NAME", "Takes a picture at each of the usual shapes of a window.", ShootShapes);
        // The number is cut to a whole one: 2.9 films every second frame.
        steps.Add("film NAME [FRAMES]", "Takes a picture of every so many frames, each one unless told, until 'cut'.",
            (play, line) => play.Film(line.Words[1], line.Words.Count > 2 ? (int)Line.ToNumber(line.Words[2]) : 1));
        steps.Add("cut", "Ends a film.", (play, _) => play.Film(null));
        steps.Add("camera WHO side=front far=3.5 up=0.35", "Shows somebody from his front, back, left or right instead of what the player sees, until 'camera player'.", (play, line) =>
        {
            // The word player is kept for leaving the camera; options after it are ignored.
            if (line.Words[1] == "player")
            {
                Cameraman.Leave(play.Scene);
                return;
            }

            var star = BodySteps.Find(play, line.Words[1]) ?? throw new PlayException($"there is no '{line.Words[1]}'");
            var side = line.Option("side", "front") switch
            {
                "front" => Vector3.UnitZ,
                "back" => -Vector3.UnitZ,
                "left" => Vector3.UnitX,
                "right" => -Vector3.UnitX,
                var other => throw new PlayException($"nobody has a side '{other}'"),
            };
            // With side=left far=2 up=1 the offset is (2, 1, 0).
            Cameraman.Film(play.Scene, star, (side * line.NumberOption("far", 3.5f)) + new Vector3(0, line.NumberOption("up", 0.35f), 0));
        });
        steps.Add("resize WIDTH HEIGHT", "Asks for another size of the window. Without a window this does nothing.",
            (play, line) => Resize(play, (int)Line.ToNumber(line.Words[1]), (int)Line.ToNumber(line.Words[2])));
        // Paused asks for a scale of exactly 0 and running for exactly 1, so a clock at 0.5 meets
        // neither.
        steps.Expect("paused", "The game waits for the player.", (play, _) => play.Runtime.Clock.Scale == 0 ? null : "it goes on");
        steps.Expect("running", "The game doesn't wait.", (play, _) => play.Runtime.Clock.Scale == 1 ? null : "it is paused");
        // Stricter than Arrive: only the scene's own name counts here, not its level name or a
        // mission loaded beside it.
        steps.Expect("scene SCENE", "The scene that is played.",
            (play, line) => play.Scene.Name == line.Words[2] ? null : $"the scene is '{play.Scene.Name}'");
    }

    private static void Start(Play play, Line line)
    {
        var variant = line.Option("game", "story") switch
        {
            "story" => GameVariant.Story,
            "missions" => GameVariant.Missions,
            var other => throw new PlayException($"there is no game '{other}': write story or missions"),
        };
        // Null means no level was named, and Arrive then waits for the variant's menu.
        var level = line.Words.Count > 1 ? line.Words[1] : null;
        var isNewcomer = line.NumberOption("newcomer", 0) > 0;
        // The mode must be spelled as in the enum, capitals included.
        play.Start(variant, level, (int)line.NumberOption("seed", 1), consented: !isNewcomer, Enum.Parse<DifficultyMode>(line.Option("mode", nameof(DifficultyMode.Normal))),
            returning: line.NumberOption("returning", 0) > 0, isNight: line.NumberOption("night", 0) > 0);
        // A newcomer is held at the first scene even if a level was named, so waiting for that
        // level would only run out of time.
        Arrive(play, isNewcomer ? variant.FirstScene : level ?? variant.Menu);
    }

    /// <summary>Waits for a scene, and goes on wherever the game waits for the player to.</summary>
    public static void Arrive(Play play, string scene)
    {
        var since = Stopwatch.GetTimestamp();
        // Three things count as there: the active scene by its name, the same by its level name,
        // or a mission that is loaded while the loading scene is gone. No active scene means
        // waiting on.
        while (play.Runtime.Scenes.Active is not { } active || (active.Name != scene && active.LevelName() != scene && !IsMission(play, scene)))
        {
            if (Stopwatch.GetElapsedTime(since) > Patience)
            {
                // The better reason, if there is one.
                play.CheckLog();
                throw new PlayException($"still in '{play.Runtime.Scenes.Active?.Name}' after {Patience.TotalSeconds} s");
            }

            UiSteps.Continue(play);
            // The short sleep after the frame hands real time to the loading, which frames alone
            // would outrun.
            play.Frame();
            Thread.Sleep(1);
        }

        // One more frame, so that the next step meets a scene that has already run for a frame.
        play.Frame();
    }

    /// <summary>A mission is a scene beside that of the place where it happens.</summary>
    private static bool IsMission(Play play, string scene) =>
        play.Runtime.Scenes.All.Any(loaded => loaded.Name == scene) && play.Runtime.Scenes.All.All(static loaded => loaded.Name != Const.LOADING_SCENE);

    private static void ShootShapes(Play play, Line line)
    {
        // The window isn't set back, so later steps go on in the last shape.
        foreach (var (width, height) in ((int, int)[])[(1920, 1080), (2560, 1080), (1280, 720)])
        {
            Resize(play, width, height);
            var window = play.Runtime.Find<GameWindow>();
            // Named after the size the window really has, which may differ from the one asked for:
            // "shots menu" gives menu-1920x1080 only if the window manager agreed.
            Shoot(play, $"{line.Words[1]}-{window?.Width}x{window?.Height}");
        }
    }

    private static void Resize(Play play, int width, int height)
    {
        if (play.Runtime.Find<GameWindow>() is { } window)
        {
            window.Resize(width, height);
            // The window manager answers in real time, and some keep to a size of their own choice.
            for (var since = Stopwatch.StartNew(); (window.Width, window.Height) != (width, height) && since.Elapsed < ResizePatience;)
            {
                // Frames must go on while waiting, for the new size reaches the window between
                // them. The loop ends as soon as both measures fit.
                play.Frame();
            }
        }
    }

    private static void Shoot(Play play, string name)
    {
        // No renderer is no failure, but a picture that can't be written is.
        if (play.Run.Renderer is { } renderer)
        {
            // Draws the present state first, or the picture could show an earlier one.
            play.ShowFrame();
            var path = Path.Combine(play.Options.ShotFolder, name + ".png");
            if (!renderer.Shoot(path))
            {
                throw new PlayException($"the picture can't be written to {path}");
            }
        }
    }
}
