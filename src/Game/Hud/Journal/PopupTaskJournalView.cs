/*
 * Draws the journal as two pages bound by rings: quests on the left, hints with their buttons on
 * the right. Compose builds the elements and has to run before the other methods touch them. The
 * controller then pushes in texts, quests, hints and the countdown, and clicks go back to it as
 * BtnType values. Both lists keep their TaskItem rows and only add or remove what Fit finds
 * missing or left over. The advertisement button pulses while it can be used.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Ui;
using static GoldenApples.Hud.PopupTaskJournal;

namespace GoldenApples.Hud;

public sealed class PopupTaskJournalView : Popup<PopupTaskJournal>
{
    private const float PageHeight = 620;
    /// <summary>
    /// The space kept above the current row when the list is scrolled to it.
    /// </summary>
    private const float AboveCurrent = 235;

    private readonly BodyText _chapter = new() { Size = 30, Font = LoudText.Face, Color = Palette.BarkSoft, Align = TextAlign.Left };
    private readonly Stack _tasks = new() { Across = Across.Stretch, Gap = 6, Padding = new Edges(0, 0, 22, 0) };
    private readonly BodyText _hintText = new() { Size = 30, Font = LoudText.Face, Color = Palette.BarkSoft, Align = TextAlign.Left };
    private readonly Stack _hints = new() { Across = Across.Stretch, Gap = 6, Padding = new Edges(0, 0, 16, 0) };
    private readonly BodyText _hintDescription = new() { Term = "JOURNAL_HINT_OFFER", Size = 27, Align = TextAlign.Left };
    private readonly Stack _buttons = new() { Gap = 14, Across = Across.Stretch };
    private ScrollView _scroll = null!;
    private Element _hintsPage = null!;
    private BlockButton _hintAds = null!;
    private BlockButton _hintApples = null!;
    /// <summary>
    /// The row of the unfinished current quest, for SnapToCurrent; null if the last SetTasks had
    /// none.
    /// </summary>
    private TaskItem? _current;

    public override WindowType Type => WindowType.PopupTaskJournal;

    protected override Action ClickedBeside => () => Publish<BtnClick, BtnType>(BtnType.ClosePanel);

    public override void OnPush()
    {
        base.OnPush();
        // The pulse loops without end, so it has to be stopped here.
        Tweens.KillAllOf(_hintAds);
    }

    public void ShowHintsPage(bool isShown) => _hintsPage.Visible = isShown;

    public void SetChapterText(string text)
    {
        _chapter.Text = text;
        _chapter.Visible = text.Length > 0;
    }

    /// <summary>What is done comes first, then what is to be done now; the rest stays a secret.</summary>
    public void SetTasks(IReadOnlyList<Quest> quests, Quest? current)
    {
        var at = 0;
        _current = null;
        // What has to be done once more isn't listed as done.
        var again = current is { GetQuestData.isDone: false } ? current.GetQuestTitleDescription() : null;
        // Drops finished quests that bear the same title as the unfinished current one, so the
        // title isn't listed twice. If there is no such current quest, again is null and the
        // finished ones stay.
        quests = [.. quests.Where(quest => !quest.GetQuestData.isDone || quest.GetQuestTitleDescription() != again)];
        // One row for each quest that is left: 2 done, 1 current and 2 secret need 5. The three
        // steps below share the index, so an unfinished current quest must itself be in the list,
        // or the rows run out.
        Fit(_tasks, quests.Count);
        foreach (var quest in quests.Where(quest => quest.GetQuestData.isDone))
        {
            RowOf(_tasks, at++).SetDone(quest.GetQuestTitleDescription());
        }

        if (current is { GetQuestData.isDone: false })
        {
            _current = RowOf(_tasks, at++);
            _current.SetCurrent(current.GetQuestTitleDescription());
        }

        foreach (var quest in quests.Where(quest => !quest.GetQuestData.isDone && quest != current))
        {
            RowOf(_tasks, at++).SetSecret(quest.GetQuestTitleDescription(), Infrastructure.Random);
        }
    }

    /// <summary>Scrolls to what is to be done now.</summary>
    public void SnapToCurrent()
    {
        // The rows may have just been made or changed; their sizes and the room to scroll are
        // needed for the sums below.
        Infrastructure.Canvases.Refresh();
        // Adds up the rows before the current one. Seven rows of 60 with a gap of 6 make 462, less
        // 235 gives a position of 227; with three rows the result is negative and is held at 0.
        // Without a current row all are counted, which leads to the end of the list.
        var above = _tasks.Children.TakeWhile(row => row != _current).Sum(row => row.Extent.Y + _tasks.Gap);
        _scroll.Position = Vector2.Clamp(new Vector2(0, above - AboveCurrent), Vector2.Zero, _scroll.Room);
    }

    public void SetHintText(string text) => _hintText.Text = text;

    public void SetPriceForHint(int price) => _hintApples.Text = $"{price}";

    public void SetHints(IReadOnlyList<string> hints)
    {
        // The offer fills the page only until the first hint is there.
        _hintDescription.Visible = hints.Count == 0;
        Fit(_hints, hints.Count);
        for (var i = 0; i < hints.Count; i++)
        {
            RowOf(_hints, i).SetHint(hints[i]);
        }
    }

    /// <summary>Offers hints, or not.</summary>
    public void ActivateButtons(bool isOffered)
    {
        _buttons.Visible = isOffered;
        // The pulse depends on whether the buttons are seen as well as on the countdown, so both
        // setters call it.
        Pulse();
    }

    /// <summary>Shows how long there is no hint for watching, or null to offer one again.</summary>
    public void SetCountDown(long? seconds)
    {
        _hintAds.Interactable = seconds is null;
        // While waiting, the term is taken away and the time is written as plain text; 125 seconds
        // read 02:05. With null the term returns.
        _hintAds.Label.Term = seconds is null ? "JOURNAL_WATCH" : null;
        if (seconds is { } left)
        {
            _hintAds.Text = $"{left / 60:00}:{left % 60:00}";
        }

        Pulse();
    }

    protected override Sheet Compose()
    {
        _scroll = new ScrollView { Content = _tasks, Grow = 1, BarColor = Palette.BarkSoft.WithAlpha(0.5f) };
        _hintAds = new BlockButton
        {
            Name = "HintsAds", Icon = "screen", Tone = Tone.Sky, Clicked = () => Publish<BtnClick, BtnType>(BtnType.HintsAds),
        };
        _hintApples = new BlockButton
        {
            Name = "HintsApples", Icon = "apple", Tone = Tone.Leaf, Clicked = () => Publish<BtnClick, BtnType>(BtnType.HintsApples),
        };
        _buttons.Children.Add([_hintAds, _hintApples]);
        _hintsPage = new Stack
        {
            Along = Along.Right, Gap = 18,
            Children =
            {
                new Binding(),
                Page(430, _hintText, _hintDescription, new ScrollView { Content = _hints, Grow = 1, BarColor = Palette.BarkSoft.WithAlpha(0.5f) }, _buttons),
            },
        };
        return new Sheet
        {
            Title = "JOURNAL_TITLE",
            Closed = () => Publish<BtnClick, BtnType>(BtnType.Close),
            Body =
            {
                Children = { new Stack { Along = Along.Right, Gap = 18, Children = { Page(700, _chapter, _scroll), _hintsPage } } },
            },
        };
    }

    private void Pulse()
    {
        // Starts from rest each time. Otherwise repeated calls, one per second during a countdown,
        // would stack loops or leave the button at a size in between.
        Tweens.KillAllOf(_hintAds);
        _hintAds.Scale = Vector2.One;
        if (_hintAds.Interactable && _buttons.Visible)
        {
            // Runs in real time, since the game is held while the journal is open.
            Tweens.To(_hintAds, static b => b.Scale, static (b, v) => b.Scale = v, new Vector2(1.04f), 0.7f)
                .Ease(Ease.InOutSine).Loop(-1, Loops.Yoyo).RealTime();
        }
    }

    private static Panel Page(float width, params ReadOnlySpan<Element> lines)
    {
        var stack = new Stack { Anchor = Anchor.Fill, Across = Across.Stretch, Gap = 14 };
        foreach (var line in lines)
        {
            stack.Children.Add(line);
        }

        return new Panel
        {
            Width = width, Height = PageHeight, Padding = new Edges(28, 24), Style = new BoxStyle(Color.White.WithAlpha(0.6f)) { Radius = 26 },
            Children = { stack },
        };
    }

    /// <summary>
    /// The cast holds because Fit alone fills these two lists, and only with TaskItem. Fit has to
    /// be called with a large enough count first.
    /// </summary>
    private static TaskItem RowOf(Stack list, int index) => (TaskItem)list.Children[index];

    private static void Fit(Stack list, int count)
    {
        while (list.Children.Count > count)
        {
            // Taken from the end, so the rows that stay keep their index. The loop counts on
            // Destroy removing the row from Children at once.
            list.Children[^1].Destroy();
        }

        // New rows are blank; the caller has to set each of them afterwards.
        while (list.Children.Count < count)
        {
            list.Children.Add(new TaskItem());
        }
    }

    /// <summary>The rings that hold the pages.</summary>
    private sealed class Binding : Element
    {
        private const int Rings = 8;

        public Binding() => (Width, Height) = (44, PageHeight);

        protected override void OnDraw(Painter painter)
        {
            for (var i = 0; i < Rings; i++)
            {
                // Centres each ring in its share of the height: at 620 with 8 rings the first lies
                // at 38.75, and the others follow every 77.5.
                var y = Extent.Y * (i + 0.5f) / Rings;
                // Reaches 14 beyond both edges into the gaps of 18 beside it, so that the rings
                // seem to grip the pages.
                painter.List.Line(new Vector2(-14, y), new Vector2(Extent.X + 14, y), 16, Palette.Bark);
                painter.List.Line(new Vector2(-14, y - 1), new Vector2(Extent.X + 14, y - 1), 7, Palette.Hollow);
            }
        }
    }
}
