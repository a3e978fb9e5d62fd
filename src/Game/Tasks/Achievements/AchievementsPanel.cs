/*
 * Shows the achievements as a scrolling grid of cards and lets the player claim rewards. Compose
 * builds one card for each setting; Open then sorts the cards and fills them in, and progress
 * events fill them in again while the panel is open. A click on a card's button publishes
 * TakeBtnClick with its setting, which the controller passes to AchievementController, the source
 * of all progress and claim states. The cards keep no such state themselves, so they are right
 * only after Show has run.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Tasks;

/// <summary>All medals: those that the player has, and how to get the others.</summary>
public sealed class AchievementsPanel : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>().BindEvent<TakeBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class TakeBtnClick : EventHub<TakeBtnClick, AchievementSettings>;

    public sealed class Controller(
        AchievementsPanelView view,
        IWindowHandler windowHandler,
        AchievementController achievements,
        IAdvertisementHandler ads,
        InternetCheckerController internet,
        DesignAnalytics analytics) : Controller<AchievementsPanelView>(view, windowHandler), CloseBtnClick.ISubscribed, TakeBtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            // Sorting happens only here and not on progress, so cards keep their places while the
            // player looks at them.
            analytics.DesignEventShowPopup(Type);
            Hear(internet.OnNoInternetTimeOutEvent, Close);
            Hear(achievements.OnAchievementProgress, Show);
            ConcreteView.Sort(achievements);
            Show();
        }

        void EventHub<CloseBtnClick>.ISubscribed.OnEvent() => Close();

        void EventHub<TakeBtnClick, AchievementSettings>.ISubscribed.OnEvent(AchievementSettings achievement)
        {
            // The interstitial is tied to a successful claim; when TakeReward returns false,
            // nothing is shown.
            if (achievements.TakeReward(achievement))
            {
                ads.ShowInterstitial(AdPlacement.achievement_bonus);
            }
        }

        /// <summary>
        /// A claim counts as free in two cases: it needs no advertisement, or there is none to
        /// show. Either way the button must not promise a commercial.
        /// </summary>
        private void Show() => ConcreteView.Show(achievements, achievements.IsRewardFree || !ads.HasInterstitial);
    }
}

public sealed class AchievementsPanelView : Popup<AchievementsPanel>
{
    private readonly Grid _content = new() { Columns = 2, Cell = new Vector2(720, 176), Gap = new Vector2(18, 16), Padding = new Edges(4, 4, 24, 4) };
    private readonly BodyText _count = new() { Term = "ACH_COUNT", Arguments = ["", ""], Size = 28, Color = Palette.BarkSoft, Align = TextAlign.Center };
    private readonly ScrollView _scroll = new() { Width = 1486, Height = 690, BarColor = Palette.Wood };
    /// <summary>
    /// Empty until Compose has run; Sort and Show before that would find no cards.
    /// </summary>
    private AchievementView[] _views = [];

    public override WindowType Type => WindowType.AchievementsPanel;

    /// <summary>Puts first what can be taken, and last what is done with.</summary>
    public void Sort(AchievementController achievements)
    {
        _content.Children.Clear();
        // The key is 0 for complete and unclaimed, 1 for incomplete, 2 for claimed. OrderBy is
        // stable, so cards with the same key stay in the order of AchievementSettings.All. Cards
        // outside Listed are left out of the grid, though Show still updates them. The grid is
        // cleared first because the same card objects are added again at every opening.
        _content.Children.Add(_views.Where(view => achievements.Listed.Contains(view.Achievement)).OrderBy(view => achievements.IsComplete(view.Achievement) ? achievements.IsRewardNotTaken(view.Achievement) ? 0 : 2 : 1));
        _scroll.Position = Vector2.Zero;
    }

    /// <param name="isFree">No commercial follows the next reward.</param>
    public void Show(AchievementController achievements, bool isFree)
    {
        // The total is the number of listed achievements, not of cards, so the count agrees with
        // what the grid holds.
        _count.Arguments = [achievements.GetUnlockedAchievementsCount(), achievements.Listed.Count];
        foreach (var view in _views)
        {
            view.Show(achievements, isFree);
        }
    }

    protected override Sheet Compose()
    {
        _views = [.. AchievementSettings.All.Select(achievement => new AchievementView(achievement, Publish<AchievementsPanel.TakeBtnClick, AchievementSettings>))];
        _scroll.Content = _content;
        return new Sheet { Title = "ACH_TITLE", Closed = Publish<AchievementsPanel.CloseBtnClick>, Body = { Across = Across.Center, Gap = 14, Children = { _scroll, _count } } };
    }
}

/// <summary>One medal with its story.</summary>
public sealed class AchievementView : Panel
{
    private readonly Medal _medal;
    private readonly BodyText _name;
    private readonly BodyText _description = new() { Size = 26, MinSize = 17, Width = 364, Height = 84, Align = TextAlign.Left, Color = Palette.BarkSoft };
    private readonly JuiceBar _progress = new() { Width = 150, Height = 38 };
    private readonly LoudText _progressText = new() { Size = 22, Anchor = Anchor.Center };
    private readonly BlockButton _reward;
    private readonly Tick _tick = new() { Width = 72, Height = 72 };

    /// <summary>
    /// Sets what stays the same for the card's life: name, picture, reward and the click. Whatever
    /// depends on progress is left to Show.
    /// </summary>
    public AchievementView(AchievementSettings achievement, Action<AchievementSettings> taken)
    {
        Achievement = achievement;
        (Padding, Solid) = (new Edges(16, 8, 18, 8), false);
        Over = new BoxStyle(Palette.Bark) { Radius = 28, Border = 4 };
        _medal = new Medal(achievement) { Width = 138, Height = 138 };
        _name = new BodyText { Term = achievement.Name, Size = 29, MinSize = 18, Width = 364, Height = 40, Font = new Font(Weight.Bold), Align = TextAlign.Left };
        _progress.Children.Add(_progressText);
        _reward = new BlockButton
        {
            Name = $"Take{achievement.Key}", Icon = "apple", IconSize = 40, Text = $"{achievement.ApplesReward}", Height = 76, MinWidth = 146, Label = { Size = 32 }, Clicked = () => taken(achievement),
        };
        Children.Add(
        [
            new Stack { Anchor = Anchor.Left, Along = Along.Right, Gap = 16, Children = { _medal, new Stack { Across = Across.Start, Children = { _name, _description } } } },
            new Stack { Anchor = Anchor.Right, Width = 156, Gap = 8, Across = Across.Center, Children = { _progress, _reward, _tick } },
        ]);
    }

    public AchievementSettings Achievement { get; }

    /// <summary>
    /// Puts the card in one of three states. Incomplete: grey medal, disabled button, and a bar if
    /// there is more than one step. Due: highlighted, with a button that works. Claimed: a tick in
    /// place of the button. Every property is set on each call, so a card can go from any state to
    /// any other.
    /// </summary>
    public void Show(AchievementController achievements, bool isFree)
    {
        var isComplete = achievements.IsComplete(Achievement);
        var isDue = isComplete && achievements.IsRewardNotTaken(Achievement);
        Style = new BoxStyle(isDue ? Color.Hex("#ffe9a8") : Color.White.WithAlpha(isComplete ? 0.8f : 0.4f)) { Radius = 28 };
        _medal.Saturation = isComplete ? 1 : 0;
        _medal.Alpha = isComplete ? 1 : 0.55f;
        _medal.IsSecret = achievements.IsSecret(Achievement);
        // Completion is tested first, so a secret achievement shows its own text once it is
        // complete; before that, the general hint stands in for the description.
        _description.Term = isComplete ? Achievement.AdditionalDescription : _medal.IsSecret ? "ACH_PRE_DESC_PLAY_MORE" : Achievement.Description;
        // With a single step the bar could only read 0/1, so it is left out.
        _progress.Visible = !isComplete && Achievement.Steps > 1;
        (_progress.Value, _progressText.Text) = (achievements.Progress(Achievement), $"{achievements.StepsDone(Achievement)}/{Achievement.Steps}");
        // This is the exact opposite of the tick's condition below, so one of the two is visible
        // and never both.
        _reward.Visible = isDue || !isComplete;
        _reward.Interactable = isDue;
        (_reward.Icon, _reward.Tone) = isFree || !isDue ? ("apple", Tone.Leaf) : ("play", Tone.Sky);
        _tick.Visible = isComplete && !isDue;
    }
}

/// <summary>A round of enamel in a metal rim, on a ribbon; better metals for higher tiers.</summary>
public sealed class Medal : Element
{
    /// <summary>
    /// Indexed by tier, with 0 for achievements without tiers. The five entries cover tiers 0 to 4,
    /// and four is the longest run in AchievementSettings.All; a fifth tier needs another metal
    /// here.
    /// </summary>
    private static readonly (Color Light, Color Dark)[] Metals =
        [(Color.Hex("#ffd968"), Color.Hex("#d98a1c")), (Color.Hex("#e8a873"), Color.Hex("#a4572c")), (Color.Hex("#f1f4f7"), Color.Hex("#95a3b3")), (Color.Hex("#ffe06a"), Color.Hex("#e09a18")), (Color.Hex("#a8f0f2"), Color.Hex("#4c8fd0"))];

    private static readonly (Color Light, Color Dark)[] Enamels =
        [(Palette.Sky, Palette.SkyLow), (Palette.Tomato, Palette.TomatoLow), (Palette.Leaf, Palette.LeafLow), (Color.Hex("#b58be8"), Color.Hex("#7f57bb"))];

    private readonly int _tier;
    private readonly int _enamel;
    private readonly Image _picture;
    private readonly LoudText _question = new() { Text = "?", Size = 66, Anchor = new Anchor(0.5f, 0.38f) };

    public Medal(AchievementSettings achievement)
    {
        _tier = achievement.Tier;
        // Adds up the character codes of the path, so a picture has the same colour in every run,
        // and tiers that share a picture share their enamel. For "ui/icons/shop.svg" the sum is
        // 1680, and 1680 % 4 = 0 picks the first pair.
        _enamel = achievement.Picture.Sum(letter => letter) % Enamels.Length;
        _picture = new Image { Source = achievement.Picture, Width = 74, Height = 74, KeepsShape = true, Anchor = new Anchor(0.5f, 0.4f) };
        Children.Add([_picture, _question]);
        // One star for each tier; the negative gap makes them overlap.
        if (_tier > 0)
        {
            Children.Add(new Stack
            {
                Anchor = new Anchor(0.5f, 0.93f), Along = Along.Right, Gap = -5,
                Children = { Enumerable.Range(0, _tier).Select(_ => new Image { Source = "ui/icons/star.svg", Width = 32 }) },
            });
        }
    }

    /// <summary>Shows a question mark in place of its picture.</summary>
    public bool IsSecret
    {
        get => _question.Visible;
        // The question mark's visibility is the only record of the state, and the picture gets the
        // opposite.
        set => (_question.Visible, _picture.Visible) = (value, !value);
    }

    /// <summary>
    /// Paints from back to front: ribbon, shadow, then ever smaller discs, so the order of the
    /// calls matters. All measures come from the width, so the element should be square. At 138
    /// wide the disc is 0.88 * 138 = 121.44 across.
    /// </summary>
    protected override void OnDraw(Painter painter)
    {
        var list = painter.List;
        var size = Extent.X;
        var (light, dark) = Enamels[_enamel];
        // Two ends of ribbon peep out below.
        foreach (var side in (ReadOnlySpan<float>)[0.2f, 0.58f])
        {
            list.Box(new Rect(size * side, size * 0.62f, size * 0.22f, size * 0.38f), new BoxStyle(Palette.Bark) { Radius = 6 });
            // Inset by 4 at the sides and the bottom to leave a dark outline; the top needs none,
            // as the disc covers it.
            list.Box(new Rect((size * side) + 4, size * 0.62f, (size * 0.22f) - 8, (size * 0.38f) - 4), new BoxStyle(light) { Below = dark, Radius = 3 });
        }

        var disc = new Rect(size * 0.06f, 0, size * 0.88f, size * 0.88f);
        list.Box(disc with { Y = 5 }, new BoxStyle(Palette.Shade) { Radius = 99, Softness = 8 });
        list.Box(disc, new BoxStyle(Palette.Bark) { Radius = 99 });
        list.Box(disc.Grow(-4), new BoxStyle(Metals[_tier].Light) { Below = Metals[_tier].Dark, Radius = 99 });
        // The insets make the rings: metal from 4 to 14, a dark line from 14 to 17, and enamel
        // inside that.
        list.Box(disc.Grow(-14), new BoxStyle(Palette.Bark) { Radius = 99 });
        list.Box(disc.Grow(-17), new BoxStyle(light) { Below = dark, Radius = 99 });
    }
}
