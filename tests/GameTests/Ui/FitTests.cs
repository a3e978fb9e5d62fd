/*
 * Opens the game at several places, goes through all languages there and measures every readable
 * text in canvas units. The first pass compares the texts already on screen with each other; the
 * second opens the remaining windows one by one and has Look check letter size, frame, canvas and
 * buttons too. Seen picks the labels, Within brings areas into common units, and ClipOf keeps
 * apart what is hidden by different clips. Findings gather in _found and fail the test only at the
 * end, so one run reports them all.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Levels.Missions;
using GoldenApples.Market;
using GoldenApples.Menu;
using GoldenApples.Scenes;
using GoldenApples.Skins;
using GoldenApples.Ui;
using GoldenApples.World;
using Playtest;

namespace GameTests.Ui;

/// <summary>In no language does a text leave its box, or shrink until nobody can read it.</summary>
public sealed class FitTests : IDisposable
{
    // Of 1080 in the height of the window.
    private const float LeastReadable = 21;
    /// <summary>
    /// How far, in units of the frame or canvas, a text may stick out before it counts.
    /// </summary>
    private const float Slack = 3;
    private const float WindowHeight = 1080;

    /// <summary>
    /// Left out of the second pass, which opens windows by hand wherever the way has led, with or
    /// without a level.
    /// </summary>
    private static readonly WindowType[] _needLevel = [WindowType.PopupCodeLock, WindowType.TugOfWar];

    private readonly Play _play = new(new PlayOptions());
    /// <summary>
    /// A set, because the same finding can turn up again with each window opened over it; sorted so
    /// that the report keeps its order between runs.
    /// </summary>
    private readonly SortedSet<string> _found = [];

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData("start")]
    [InlineData("start game=missions")]
    [InlineData("start Level1 night=1", "wait 2", "press Escape", "wait 1.5")]
    [InlineData("start Level3", "wait 3", "press Escape", "wait 1.5")]
    [InlineData("start Mission_1_5 game=missions")]
    public void Texts_fit_everywhere_in_every_language(params string[] way)
    {
        Array.ForEach(way, _play.Do);
        // The narrowest shape that windows are laid out for.
        _play.Runtime.Single<Stage>().ScreenSize = new Vector2(1600, 1200);
        _play.Wait(1);
        var (texts, windows) = (Get<Localization>(), Get<IWindowHandler>());
        // Fixed as an array before anything is opened. Windows that the way itself left open are
        // skipped here, since the second pass would close them; the first pass has seen their
        // texts.
        WindowType[] all = [.. ((UiScenarioInstaller)Get<IWindowControllerFactory>()).windowPrefabs.Select(static view => view.Type).Where(type => !windows.IsOpen(type))];
        foreach (var language in texts.Available)
        {
            // The frame after the choice lets the labels take the new text before they are
            // measured.
            texts.Choose(language);
            _play.Frame();
            Compare(language.Code, Seen(_play.Runtime.Find<CanvasSet>()!.Canvases));
        }

        foreach (var language in texts.Available)
        {
            texts.Choose(language);
            foreach (var type in all.Except(_needLevel))
            {
                // The data is made anew for each language, because the longest title or
                // description in one needn't be the longest in another.
                windows.OpenWindow(type, DataFor(type, texts));
                _play.Wait(0.7f);
                Look(language.Code, type);
                // Closed before the next one opens, so that its texts aren't compared with those
                // of its successor.
                windows.CloseWindow(type);
            }
        }

        Assert.True(_found.Count == 0, string.Join('\n', _found));
    }

    /// <summary>What windows are opened with, the longest there is.</summary>
    private object? DataFor(WindowType type, Localization texts) => type switch
    {
        WindowType.ChapterWinPopup => new ChapterWinPopup.OpenData([new Reward("ui/items/SkinBox.png", 1), new Reward("ui/items/GoldenApple.png", 150)]),
        WindowType.ItemDescriptionView => Get<IInventoryProvider>().CreateItem(
            Enum.GetValues<ItemType>().Except([ItemType.None]).MaxBy(type => texts.Find(ItemFace.Of(type, Get<IConfigHolder>().ItemsConfig).Description).Length)),
        WindowType.Missions => 0,
        WindowType.MissionsChooseSkin => MissionBook.All.Select(static mission => mission.Card).MaxBy(card => texts.Find(card.Title).Length),
        WindowType.OpeningSkinBoxPanel or WindowType.SkinOhNoPanel => Get<Wardrobe>().Skins.MaxBy(skin => texts.Find(skin.Id).Length),
        WindowType.PopupNewspaper => new Newspaper(Enumerable.Range(1, 8).Select(static i => $"NEWS_{i}").MaxBy(key => texts.Find(key).Length)!),
        WindowType.PopupNotEnoughApples => 1000,
        WindowType.PopupTimeOff => new PopupTimeOff.TimeOffOpenData(30, 10, null, null),
        WindowType.PromocodeReward => "GIVE ME CORE",
        WindowType.RewardPanel => new RewardData("ui/items/Battery.png", 10),
        _ => null,
    };

    /// <summary>
    /// Checks all visible canvases and not just that of the opened window, so a finding under this
    /// type may belong to something that was on screen before it.
    /// </summary>
    private void Look(string language, WindowType type)
    {
        foreach (var canvas in _play.Runtime.Find<CanvasSet>()!.Canvases.Where(static c => c.Visible))
        {
            var labels = Seen([canvas]);
            Compare($"{language} {type}", labels);
            foreach (var (label, area) in labels)
            {
                var name = $"{type} {label.Term ?? label.Text} [{language}]";
                // A label designed smaller than LeastReadable is held to its own size: one of 18
                // passes at 18, while one of 30 shrunk to 20 is reported.
                if (label.ShownSize < MathF.Min(LeastReadable, label.Size))
                {
                    _found.Add($"{name}: letters of {label.ShownSize:0}");
                }

                // The frame is the nearest thing with a face behind the text; the canvas comes
                // second, as a frame may itself reach beyond the screen.
                foreach (var frame in (Element[])[Frame(label), canvas])
                {
                    var inside = Within(frame, label, label.TextArea);
                    // The largest overhang of the four sides, negative if the text lies inside. A
                    // text from -5 to 98 in a frame 100 wide gives 5 on the left and -2 on the
                    // right, so 5, which is more than Slack.
                    var beyond = MathF.Max(MathF.Max(-inside.X, inside.Right - frame.Extent.X), MathF.Max(-inside.Y, inside.Bottom - frame.Extent.Y));
                    // Clipped text may leave the canvas, because scrolling brings it into view; it
                    // still has to stay within its own frame.
                    if (beyond > Slack && (frame != canvas || ClipOf(label) is null))
                    {
                        _found.Add($"{name}: {beyond:0} outside of its {frame.GetType().Name} {frame.Name}");
                    }
                }

                // A button that holds the label is its background and can't cover it. One behind
                // another clip is passed over, since either of the two may be scrolled out of
                // sight.
                foreach (var button in Below(canvas).OfType<Button>().Where(button => IsSeen(button) && button.Solid && ClipOf(button) == ClipOf(label) && !Below(button).Contains(label)))
                {
                    // The text's area is taken in by 4 first, so that mere touching of edges
                    // doesn't count.
                    var shared = area.Grow(-4).Overlap(Within(canvas, button, new Rect(0, 0, button.Extent.X, button.Extent.Y)));
                    if (shared is { Width: > 2, Height: > 2 })
                    {
                        _found.Add($"{name}: {shared.Width:0} under {button.GetType().Name} {button.Name}");
                    }
                }
            }
        }
    }

    /// <summary>Texts stand side by side, also those of different parts of the screen.</summary>
    private void Compare(string where, (Label Label, Rect Area)[] labels)
    {
        // Each pair is looked at once: the inner loop begins after i.
        for (var i = 0; i < labels.Length; i++)
        {
            foreach (var (other, place) in labels.AsSpan(i + 1))
            {
                var (label, area) = labels[i];
                // Places under different clips can coincide while one of the two is hidden, so
                // only texts with the same clip, or both with none, are compared.
                if (ClipOf(other) == ClipOf(label) && area.Grow(-4).Overlap(place.Grow(-4)) is { Width: > 2, Height: > 2 })
                {
                    _found.Add($"{where}: '{label.Text}' lies over '{other.Text}'");
                }
            }
        }
    }

    /// <summary>All texts that can be read in the window, not on a board in the world, in units of their canvas.</summary>
    private static (Label Label, Rect Area)[] Seen(IEnumerable<Canvas> canvases) =>
    [
        .. canvases.Where(static canvas => canvas is { Visible: true, Extent.Y: >= WindowHeight }).SelectMany(canvas => Below(canvas).OfType<Label>()
            .Where(static label => IsSeen(label) && label.Text != "" && !IsLogo(label)).Select(label => (label, Within(canvas, label, label.TextArea)))),
    ];

    /// <summary>The game's name is drawn, one word over the other.</summary>
    private static bool IsLogo(Element? element) => element is Logo || (element is not null && IsLogo(element.Parent));

    /// <summary>
    /// One hidden or nearly transparent ancestor hides the element. Alphas are tested one by one
    /// and not multiplied, so two parents of 0.3 each still count as seen.
    /// </summary>
    private static bool IsSeen(Element element)
    {
        for (var o = element; o is not null; o = o.Parent)
        {
            if (!o.Visible || o.Alpha < 0.1f)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>What hides all of an element that lies beyond it, or null.</summary>
    private static Element? ClipOf(Element element)
    {
        // Starts at the parent: an element that clips does so to its children and isn't its own
        // clip.
        for (var o = element.Parent; o is not null; o = o.Parent)
        {
            if (o.Clips)
            {
                return o;
            }
        }

        return null;
    }

    /// <summary>What the text is written on.</summary>
    private static Element Frame(Element text)
    {
        // What is anchored beyond its parent's edge hangs there on purpose.
        for (var o = text.Anchor.From.Y > 1 ? text.Canvas! : text.Parent!; ; o = o.Parent!)
        {
            // The canvas ends the walk at the latest, so the loop needs no condition, but the text
            // must hang below one. Panels without colour are passed over because they show no
            // edge.
            if (o is Canvas or Button or Sign or ScrollView || (o is Panel { Style.Color.A: > 0 }))
            {
                // In a scroll view a text may lie outside the visible part, so it is measured
                // against the whole content.
                return o is ScrollView scroll ? scroll.Content : o;
            }
        }
    }

    /// <summary>An area of an element in the units of one that it lies on.</summary>
    private static Rect Within(Element other, Element element, Rect area)
    {
        // A frame scaled to nothing can't be inverted; the test then fails here instead of
        // measuring nonsense.
        Assert.True(Matrix3x2.Invert(other.ToWindow, out var toOther));
        // Vectors stand on the left in Vector2.Transform, so the product first takes a corner to
        // the window and then into the other element.
        Vector2[] corners = [.. new Vector2[] { new(area.X, area.Y), new(area.Right, area.Y), new(area.X, area.Bottom), new(area.Right, area.Bottom) }
            .Select(corner => Vector2.Transform(corner, element.ToWindow * toOther))];
        // The upright box around all four corners. For a turned element it is larger than the
        // element: a square of 10 at 45 degrees gives about 14.
        var (low, high) = (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>
    /// Depth first, each parent before its children, without the element itself.
    /// </summary>
    private static IEnumerable<Element> Below(Element element) => element.Children.SelectMany(static child => Below(child).Prepend(child));

    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().Single().Context.Resolve<T>();
}
