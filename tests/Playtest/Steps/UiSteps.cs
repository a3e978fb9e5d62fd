/*
 * Plays the pointer and the keyboard on the game's screen for the lines of a playtest. Add
 * registers the steps and checks; clicks by name go through PointAt, which waits until Hindrance
 * finds nothing in the way and the target stands still, and then through Tap. Elements are looked
 * up anew at each call, since a frame may change what is shown. Steps let frames run between
 * inputs, so that the game sees a press and its release apart. A check returns null when it holds,
 * and otherwise the reason why not.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Levels.Missions.Purge;
using GoldenApples.Ui;

namespace Playtest;

/// <summary>Steps of the pointer on buttons and other things on the screen.</summary>
internal static partial class UiSteps
{
    private const float Patience = 5;

    public static void Add(StepBook steps)
    {
        steps.Add("click BUTTON", "Clicks what has this text or name, once it is there and can be clicked.", (play, line) =>
        {
            PointAt(play, line.Words[1]);
            Tap(play, Key.MouseLeft);
        });
        steps.Add("point BUTTON", "Moves the pointer there.", (play, line) => PointAt(play, line.Words[1]));
        // The fractions are scaled by the screen size, so 0.5 0.5 is the middle. Nothing checks
        // what lies there, unlike with click.
        steps.Add("poke X Y", "Clicks a place of the window, each from 0 to 1.", (play, line) =>
        {
            var size = play.Runtime.Single<Stage>().ScreenSize;
            play.Input.MovePointer(new Vector2(Line.ToNumber(line.Words[1]), Line.ToNumber(line.Words[2])) * size);
            play.Frame();
            play.Input.Press(Key.MouseLeft);
            play.Frame();
            play.Input.Release(Key.MouseLeft);
            play.Frame();
        });
        steps.Add("drag BUTTON BUTTON", "Drags the first one onto the second, or to the \"edge\" of the screen.", (play, line) =>
        {
            PointAt(play, line.Words[1]);
            play.Input.Press(Key.MouseLeft);
            play.Frame();
            var from = play.Input.Pointer;
            // The target is looked up once, without waiting, while the button is already held. For
            // the edge, x becomes 5 at the height where the drag began.
            var to = line.Words[2] == "edge"
                ? new Vector2(5, from.Y)
                : (Find(play, line.Words[2]) ?? throw new PlayException($"there is no '{line.Words[2]}'")).CenterInWindow;
            // Ten small moves with a frame each, so that the game sees a drag and not a leap; at i
            // = 10 the pointer is exactly on the target.
            for (var i = 1; i <= 10; i++)
            {
                play.Input.MovePointer(Vector2.Lerp(from, to, i / 10f));
                play.Frame();
            }

            play.Input.Release(Key.MouseLeft);
            play.Frame();
        });
        steps.Add("recall pictures", "Remembers the wheels of pictures that are shown, waits until they have been turned, and turns them back by their buttons.", RecallPictures);
        steps.Add("solve pipes", "Clicks every pipe until it lies as it should.", (play, _) =>
        {
            // The array fixes the cells before the first click, since the clicks run frames that
            // may change what is visible.
            foreach (var cell in Visible<MinigamePipesCellView>(play).Where(cell => cell.IsInteractable).ToArray())
            {
                // Cell and pipe are read again after each click: a solved pipe, a vanished cell or
                // one that no longer takes clicks ends the loop.
                while (cell is { IsInteractable: true, IsVisible: true, Pipe: { } pipe } && pipe.Openings != pipe.Solved)
                {
                    PointAt(play, cell.Name!);
                    Tap(play, Key.MouseLeft);
                }
            }
        });
        steps.Add("scroll NOTCHES", "Turns the wheel; negative scrolls down.", (play, line) =>
        {
            play.Input.Scroll(Line.ToNumber(line.Words[1]));
            play.Wait(0.5f);
        });
        steps.Add("open WINDOW [TEXT]", "Opens a window of the game by its name, without the way there.", (play, line) =>
        {
            Windows(play).OpenWindow(WindowOf(line), line.Words.ElementAtOrDefault(2));
            play.Frame();
        });
        steps.Add("tug TIMES [KEY]", "Pulls so many times a second until a tug of war is over: by Space, or by MouseLeft on the button.", (play, line) =>
        {
            if (line.Words.Count > 2)
            {
                PointAt(play, "Pull");
            }

            while (Windows(play).IsOpen(WindowType.TugOfWar))
            {
                play.Do($"press {line.Words.ElementAtOrDefault(2) ?? "Space"}");
                // A press is reckoned as two frames, which come off the pause: 5 times a second
                // with frames of 0.02 s gives 0.2 - 0.04 = 0.16 s. A rate faster than the frames
                // allow gives no pause.
                play.Wait(MathF.Max(0, (1 / Line.ToNumber(line.Words[1])) - (2 * play.FrameSeconds)));
            }
        });
        steps.Add("close WINDOW", "Closes a window by its name.", (play, line) =>
        {
            Windows(play).CloseWindow(WindowOf(line));
            play.Frame();
        });
        steps.Add("choose FIELD OPTION", "Opens a field with choices by its name and clicks one of them, by its text or the term of it.", Choose);
        // The click comes first so that the field has the focus for the typed characters. Anything
        // of this name that isn't a TextField fails at the cast.
        steps.Add("fill FIELD TEXT", "Writes a text into a field in place of what stands there.", (play, line) =>
        {
            PointAt(play, line.Words[1]);
            Tap(play, Key.MouseLeft);
            ((TextField)Find(play, line.Words[1])!).Text = "";
            foreach (var c in line.Words[2])
            {
                play.Input.Type(c);
            }

            play.Frame();
        });
        steps.Add("cheat PAGE", "Shows a page of the cheat panel: Items, Pantry, FPS, Skins, DailyTask, Wheel or Settings. 'click CloseCheats' leaves it.", (play, line) =>
        {
            if (!Windows(play).IsOpen(WindowType.CheatPanel))
            {
                Windows(play).OpenWindow(WindowType.CheatPanel);
                play.Frame();
            }

            if (Find(play, "CloseCheats") is null)
            {
                // In a level the mouse may be the player's head.
                play.Input.Press(Key.LeftAlt);
                play.Frame();
                PointAt(play, "Cheats");
                Tap(play, Key.MouseLeft);
                play.Input.Release(Key.LeftAlt);
                play.Frame();
            }

            PointAt(play, $"Tab{line.Words[1]}");
            Tap(play, Key.MouseLeft);
        });
        steps.Add("speak LANGUAGE", "Changes the language of the texts: en, de ...", (play, line) =>
        {
            var texts = play.Run.Host.App.Resolve<Localization>();
            texts.Choose(Language.Languages.FirstOrDefault(l => l.Code == line.Words[1]) ?? throw new PlayException($"there is no language '{line.Words[1]}'"));
            play.Frame();
        });
        steps.Expect("text TEXT", "A text on the screen, or a part of one.", (play, line) =>
        {
            var wanted = line.Words[2];
            return Appears(play, () => Labels(play).Any(l => PlainText(l).Contains(wanted, StringComparison.Ordinal)))
                ? null
                : $"there are only these texts: {string.Join(" | ", Labels(play).Select(PlainText).Where(t => t != ""))}";
        });
        // Looks at this moment only, without waiting, and compares whole texts: "Play again"
        // doesn't count for "Play".
        steps.Expect("once TEXT", "Just this text, in one place on the screen and no more.", (play, line) =>
            Texts(play).Count(text => text == line.Words[2]) is var count && count == 1 ? null : $"it is there {count} times");
        steps.Expect("disabled BUTTON", "Something that can't be clicked now.", (play, line) =>
            Find(play, line.Words[2]) is not { } area ? $"there is no '{line.Words[2]}'" : area.IsInteractable ? "it can be clicked" : null);
        // Waits for the text to go, and passes at the first look without it. The name of this
        // check has two words, so the text is word 3.
        steps.Expect("no text TEXT", "This text is nowhere on the screen.", (play, line) =>
            Appears(play, () => !Labels(play).Any(l => PlainText(l).Contains(line.Words[3], StringComparison.Ordinal)))
                ? null
                : "it is there");
    }

    /// <summary>Goes on where a finished loading picture waits for the player.</summary>
    public static void Continue(Play play)
    {
        if (Find(play, "Continue") is not null)
        {
            Tap(play, Key.Enter);
        }
    }

    private static void Choose(Play play, Line line)
    {
        PointAt(play, line.Words[1]);
        Tap(play, Key.MouseLeft);
        var text = play.Run.Host.App.Resolve<Localization>().Find(line.Words[2]);
        // Unlike Find, this goes through all buttons below the canvases without asking whether
        // they are visible, as a row may have to be scrolled to first. The DropDown itself is left
        // out, since its title may be the same text.
        var row = Canvases(play).Canvases.SelectMany(Below<Button>).LastOrDefault(b => b is not DropDown && Title(b) == text)
            ?? throw new PlayException($"there is no '{text}' to choose");
        for (var parent = row.Parent; parent is not null; parent = parent.Parent)
        {
            (parent as ScrollView)?.ShowChild(row);
        }

        play.Wait(0.5f);
        play.Input.MovePointer(row.CenterInWindow);
        play.Frame();
        Tap(play, Key.MouseLeft);
    }

    private static void PointAt(Play play, string name)
    {
        string? hindrance = null;
        // No centre has been seen yet. The first look therefore takes the thing for moving, and it
        // needs at least two looks with a frame between them to be ready.
        var place = new Vector2(-1);
        if (!Appears(play, IsReady))
        {
            throw new PlayException($"{hindrance} after {Patience} s");
        }

        play.Input.MovePointer(Find(play, name)!.CenterInWindow);
        play.Frame();

        bool IsReady()
        {
            hindrance = Hindrance(play, name);
            var before = place;
            // A button seen at x = 300 and then at 310 is still moving; when the next look finds
            // 310 again, it stands still. If nothing is found, the old place is kept.
            place = Find(play, name)?.CenterInWindow ?? before;
            // Nobody clicks what is still on its way.
            hindrance ??= place == before ? null : $"'{name}' doesn't stand still";
            return hindrance is null;
        }
    }

    /// <summary>
    /// Press and release get a frame each; both within one frame could go unnoticed.
    /// </summary>
    private static void Tap(Play play, Key key)
    {
        play.Input.Press(key);
        play.Frame();
        play.Input.Release(key);
        play.Frame();
    }

    /// <summary>Why it can't be clicked, or null.</summary>
    private static string? Hindrance(Play play, string name)
    {
        // Comes first because a captured mouse can't point at anything, whatever else is true of
        // the target.
        if (play.Input.CursorCaptured)
        {
            return "the mouse turns the player's head now; 'press Escape' or another key frees it";
        }

        if (Find(play, name) is not { } area)
        {
            var all = Visible<Area>(play).Select(Title).Where(t => t != "").Distinct();
            return $"there is no '{name}', only: {string.Join(" | ", all)}";
        }

        if (!area.IsInteractable)
        {
            return $"'{name}' is disabled";
        }

        // The hit may be a label inside the button, so the walk up its parents decides: if it
        // reaches the area, the click belongs to it.
        var hit = Canvases(play).HitTest(area.CenterInWindow);
        for (var e = hit; e is not null; e = e.Parent)
        {
            if (e == area)
            {
                return null;
            }
        }

        return hit is null ? $"'{name}' lies outside the window or its frame" : $"'{name}' is covered by '{hit.Name ?? hit.GetType().Name}'";
    }

    private static IWindowHandler Windows(Play play) => play.Run.Host.App.Resolve<IWindowHandler>();

    private static WindowType WindowOf(Line line) =>
        Enum.TryParse<WindowType>(line.Words[1], out var type) ? type : throw new PlayException($"there is no window '{line.Words[1]}'");

    private static CanvasSet Canvases(Play play) => play.Runtime.Find<CanvasSet>()!;

    private static void RecallPictures(Play play, Line line)
    {
        play.Wait(1);
        PictureWheel[] wheels = [.. Visible<PictureWheel>(play)];
        // Copied as numbers now, because the wheels' own selection changes once they are turned.
        int[] shown = [.. wheels.Select(static wheel => wheel.Selected)];
        play.Until(() => wheels.All(static wheel => !wheel.IsHeld), 10, () => "the wheels can't be turned");
        play.Wait(1);
        // The order in which the wheels are found must match the numbers of the buttons: wheels[0]
        // is turned by Wheel1Down. A wheel that disappears ends its loop.
        for (var i = 0; i < wheels.Length; i++)
        {
            while (wheels[i].IsVisible && wheels[i].Selected != shown[i])
            {
                play.Do($"click Wheel{i + 1}Down");
                play.Wait(0.5f);
            }
        }
    }

    /// <summary>
    /// When several match by name or title, the last one in walking order counts; null if there is
    /// none.
    /// </summary>
    private static Area? Find(Play play, string name) =>
        Visible<Area>(play).LastOrDefault(a => a.Name == name || Title(a) == name);

    /// <summary>The text that a player would call it by.</summary>
    private static string Title(Area area) =>
        Below<Label>(area).Where(l => l.IsVisible).Select(PlainText).FirstOrDefault(t => t != "") ?? area.Name ?? "";

    /// <summary>All that can be read on the screen.</summary>
    public static IEnumerable<string> Texts(Play play) => Labels(play).Select(PlainText).Where(static text => text.Length > 0);

    /// <summary>What can be read on an element of this name.</summary>
    public static IEnumerable<string> TextsIn(Play play, string name) => Visible<Element>(play).Where(e => e.Name == name).SelectMany(Below<Label>).Select(PlainText);

    private static IEnumerable<Label> Labels(Play play) => Visible<Label>(play);

    private static string PlainText(Label label) => label.IsPlain ? label.Text : Marks().Replace(label.Text, "");

    /// <summary>
    /// Lazy: the tree is walked when the result is read, and again at each reading. The canvases
    /// themselves aren't among the results.
    /// </summary>
    private static IEnumerable<T> Visible<T>(Play play)
        where T : Element =>
        Canvases(play).Canvases.SelectMany(Below<T>).Where(e => e.IsVisible);

    /// <summary>
    /// Goes depth first, a parent before its children, and leaves out the element it starts from.
    /// </summary>
    private static IEnumerable<T> Below<T>(Element element)
        where T : Element
    {
        foreach (var child in element.Children)
        {
            if (child is T match)
            {
                yield return match;
            }

            foreach (var below in Below<T>(child))
            {
                yield return below;
            }
        }
    }

    /// <summary>
    /// Looks once before each frame. At 0.02 s a frame that makes about 250 looks in 5 s, and one
    /// more after CatchUp.
    /// </summary>
    private static bool Appears(Play play, Func<bool> condition)
    {
        for (var left = Patience; left > 0; left -= play.FrameSeconds)
        {
            if (condition())
            {
                return true;
            }

            play.Frame();
        }

        play.CatchUp();
        return condition();
    }

    /// <summary>
    /// A mark is a pair of angle brackets with at least one character and no further bracket
    /// between them, so "a &lt; b" stays whole.
    /// </summary>
    [GeneratedRegex("<[^<>]+>")]
    private static partial Regex Marks();
}
