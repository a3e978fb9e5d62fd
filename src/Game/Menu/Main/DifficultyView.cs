/*
 * Draws the difficulty popup: a row of mode tabs, a card with four bars, a card with the story,
 * the day switch and the start buttons. Compose builds it and fills the lists of tabs and bars,
 * which ChangeMode later walks by index. The controller calls ChangeMode, ShowChoices, ShowStory
 * and UpdateQuestText, so these need Compose to have run. Clicks go back as events, and the view
 * decides nothing about the game.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Skins;
using GoldenApples.Ui;
using static GoldenApples.Menu.Difficulty;

namespace GoldenApples.Menu;

public sealed class DifficultyView : Popup<Difficulty>
{
    private const float BarSeconds = 0.8f;

    /// <summary>
    /// The order here is the order of the tabs on screen, and ChangeMode relies on it to match a
    /// tab with its mode.
    /// </summary>
    private static readonly (DifficultyMode Mode, string Term, Tone Tone)[] Modes =
    [
        (DifficultyMode.Ghost, "DIFFICULTY_GHOST", Tone.Sky),
        (DifficultyMode.Normal, "DIFFICULTY_NORMAL", Tone.Leaf),
        (DifficultyMode.Hard, "DIFFICULTY_HARD", Tone.Apple),
        (DifficultyMode.Insane, "DIFFICULTY_INSANE", Tone.Tomato),
    ];

    /// <summary>
    /// Filled by Compose in the order of Modes, so _tabs[i] belongs to Modes[i].
    /// </summary>
    private readonly List<BlockButton> _tabs = [];
    /// <summary>
    /// Filled by Bar as a side effect, in the order in which Compose calls it.
    /// </summary>
    private readonly List<GradientProgressBar> _bars = [];
    private readonly BodyText _note = new() { Term = "STORY_RUNNING", Size = 26, Font = LoudText.Face, Color = Palette.BarkSoft, Align = TextAlign.Left };
    private readonly BodyText _text = new() { Size = 30, Align = TextAlign.Left, Rise = 0, MinSize = 20 };
    /// <summary>
    /// This and the fields below are null until Compose assigns them.
    /// </summary>
    private Element _dayRow = null!;
    private Switch _day = null!;
    private BlockButton _play = null!;
    private BlockButton _playNew = null!;
    private BlockButton _haunt = null!;

    public override WindowType Type => WindowType.Difficulty;

    public AnimatedApplesCounter Purse { get; private set; } = null!;

    public override void Initialize()
    {
        base.Initialize();
        // Added to the view itself and not to the sheet, so it keeps to the corner when OnPop
        // moves the sheet.
        Children.Add(Purse = new AnimatedApplesCounter(Tweens) { Anchor = Anchor.TopLeft, Margin = 36, Clicked = () => Click(DifficultyBtn.Apple) });
    }

    public void ChangeMode(DifficultyMode mode, in DifficultySettings settings)
    {
        for (var i = 0; i < Modes.Length; i++)
        {
            var isChosen = Modes[i].Mode == mode;
            var tab = _tabs[i];
            tab.Tone = isChosen ? Modes[i].Tone : Tone.Wood;
            // Quick taps could otherwise leave two tweens pulling at the same tab.
            Tweens.KillAllOf(tab);
            Tweens.To(tab, static t => t.Scale, static (t, v) => t.Scale = v, new Vector2(isChosen ? 1.1f : 0.94f), 0.2f).RealTime();
        }

        // The order must be that of the Bar calls in Compose: quests, hints, temper, traps. A swap
        // here would show a value under the wrong label.
        float[] shares =
        [
            settings.questDifficultyCoefficient, settings.hintsCoefficient, settings.enemyAgressivenessCoefficient, settings.trapsDangerCoefficient,
        ];
        for (var i = 0; i < shares.Length; i++)
        {
            Tweens.KillAllOf(_bars[i]);
            // Each bar runs from the value it shows now to the new one, so a change in mid-run
            // does not jump.
            Tweens.To(_bars[i], static b => b.Value, static (b, v) => b.Value = v, shares[i], BarSeconds)
                .Ease(Ease.OutSine).RealTime();
        }
    }

    /// <param name="isBegun">There is a game in this mode to go on with.</param>
    /// <param name="withDay">A game begins by day.</param>
    public void ShowChoices(bool isGhost, bool isBegun, bool withDay)
    {
        // Must be set before UpdateQuestText is called, which reads this visibility to tell the
        // ghost mode.
        _haunt.Visible = isGhost;
        _playNew.Visible = _dayRow.Visible = !isGhost;
        // The ghost mode shows the haunt button alone. Other modes always offer a new game, and
        // the continue button too if one was begun.
        _play.Visible = !isGhost && isBegun;
        // The new game steps back to the wooden tone when there is something to continue, and is
        // the green main button when there is not.
        _playNew.Tone = isBegun ? Tone.Wood : Tone.Leaf;
        // Set silently, as this shows a stored value and is no choice of the player's.
        _day.SetSilently(withDay);
        // The default goes to a button that is visible: haunt for ghosts, continue for a begun
        // game, otherwise new game.
        Canvas!.Default = isGhost ? _haunt : isBegun ? _play : _playNew;
    }

    /// <summary>Says in every mode that a story runs.</summary>
    /// <param name="where">In which mode, and in which place; null if there is none.</param>
    public void ShowStory(object[]? where) => (_note.Visible, _note.Arguments) = (where is not null, where ?? []);

    /// <param name="term">What is to be done next, or null while nothing was begun.</param>
    public void UpdateQuestText(string? term) => _text.Term = _haunt.Visible ? "DIFFICULTY_GHOST_TEXT" : term ?? "DIFFICULTY_NEW_TEXT";

    public override void OnPop()
    {
        base.OnPop();
        // Moves the popup left by half the breadth of the skin window, which the controller opens
        // together with this one, so that both find room.
        Root.Offset = new Vector2(-SkinSwipeLayout.Breadth / 2, 0);
    }

    protected override Sheet Compose()
    {
        // Four tabs of 258 with three gaps of 18 make 1086, nearly the 1088 of the two cards below
        // (560 + 28 + 500); change one width and the rows no longer line up.
        var tabs = new Stack { Along = Along.Right, Gap = 18, Margin = new Edges(0, 8, 0, 14) };
        foreach (var (mode, term, _) in Modes)
        {
            // The cast is sound because the first four buttons carry the numbers of the modes.
            var tab = new BlockButton { Name = $"{mode}", Term = term, Width = 258, Clicked = () => Click((DifficultyBtn)mode) };
            _tabs.Add(tab);
            tabs.Children.Add(tab);
        }

        return new Sheet
        {
            Title = "DIFFICULTY_TITLE",
            Closed = () => Click(DifficultyBtn.Back),
            Body =
            {
                Across = Across.Center, Gap = 26,
                Children =
                {
                    tabs,
                    new Stack
                    {
                        Along = Along.Right, Across = Across.Stretch, Gap = 28,
                        Children =
                        {
                            Card(560, Bar("DIFFICULTY_BAR_QUESTS"), Bar("DIFFICULTY_BAR_HINTS", isMoreBetter: true), Bar("DIFFICULTY_BAR_TEMPER"), Bar("DIFFICULTY_BAR_TRAPS")),
                            Card(500, _note, _text),
                        },
                    },
                    (_dayRow = new Stack
                    {
                        Along = Along.Right, Gap = 22,
                        Children =
                        {
                            (_day = new Switch { Name = "Day", Changed = on => Publish<TutorialToggleClick, bool>(on) }),
                            new BodyText { Term = "DIFFICULTY_DAY" },
                        },
                    }),
                    new Stack
                    {
                        Along = Along.Right, Gap = 30,
                        Children =
                        {
                            (_playNew = new BlockButton
                            {
                                Name = "PlayNew", Term = "DIFFICULTY_NEW_GAME", MinWidth = 360, Height = 116, Clicked = () => Click(DifficultyBtn.PlayNew),
                            }),
                            (_play = new BlockButton
                            {
                                Name = "Continue", Term = "DIFFICULTY_CONTINUE", Icon = "play", MinWidth = 420, Height = 116,
                                Clicked = () => Click(DifficultyBtn.Play),
                            }),
                            (_haunt = new BlockButton
                            {
                                Name = "Haunt", Term = "DIFFICULTY_HAUNT", Icon = "screen", Tone = Tone.Sky, MinWidth = 420, Height = 116,
                                Clicked = () => Click(DifficultyBtn.PlayForAds),
                            }),
                        },
                    },
                },
            },
        };
    }

    /// <summary>
    /// Puts the lines into a panel of fixed height. Four bar rows of 36 with three gaps of 16 take
    /// 192 of the 250 before padding, so a fifth row would not fit.
    /// </summary>
    private static Panel Card(float width, params ReadOnlySpan<Element> lines)
    {
        var stack = new Stack { Anchor = Anchor.Fill, Across = Across.Stretch, Gap = 16 };
        foreach (var line in lines)
        {
            stack.Children.Add(line);
        }

        return new Panel
        {
            Width = width, Height = 250, Padding = new Edges(28, 24), Style = new BoxStyle(Color.White.WithAlpha(0.6f)) { Radius = 26 },
            Children = { stack },
        };
    }

    /// <summary>
    /// Makes one labelled row and also registers its bar in _bars, so adding, dropping or moving a
    /// call changes which share the bar receives.
    /// </summary>
    private Stack Bar(string term, bool isMoreBetter = false)
    {
        // Reverse is set for the hints alone, where a high value helps the player instead of
        // making the game harder.
        var bar = new GradientProgressBar { Width = 300, Height = 34, Inset = 5, Reverse = isMoreBetter };
        _bars.Add(bar);
        return new Stack
        {
            Along = Along.Right, Gap = 18,
            Children = { new BodyText { Term = term, Width = 186, Height = 36, Size = 26, MinSize = 16, Align = TextAlign.Left }, bar },
        };
    }

    private void Click(DifficultyBtn button) => Publish<DifficultyBtnClick, DifficultyBtn>(button);
}
