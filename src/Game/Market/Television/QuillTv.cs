/*
 * Runs the television window, where watching commercials works through a row of prizes. Opening it
 * subscribes to the chain's events, draws the progress and starts a loop that refreshes the
 * waiting times. The watch button hands over to the chain, and the outcome comes back as events:
 * Won opens the reward window, QuillTvDataChanged redraws the prizes. The view keeps no count of
 * its own; SetProgress and ShowWaits show what they are given.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <summary>The television: six commercials a day, and a reward for each.</summary>
public sealed class QuillTv : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseButtonClick>().BindEvent<WatchButtonClick>();

    public sealed class CloseButtonClick : EventHub<CloseButtonClick>;

    public sealed class WatchButtonClick : EventHub<WatchButtonClick>;

    public sealed class Controller(
        QuillTvView view,
        IWindowHandler windowHandler,
        QuillTvDataHolder chain,
        InternetCheckerController internet,
        IAudioSystem audioSystem,
        DesignAnalytics analytics,
        Scene scene,
        Waits waits) : Controller<QuillTvView>(view, windowHandler), CloseButtonClick.ISubscribed, WatchButtonClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            audioSystem.SetMusic(ThemeClips.FortuneWheelTheme);
            // Subscribed before BeginDay, so that a change it reports is heard.
            Hear(chain.Won, ShowReward);
            Hear(internet.OnNoInternetTimeOutEvent, Close);
            Hear(chain.QuillTvDataChanged, ShowProgress);
            chain.BeginDay();
            // Drawn here as well, so that the window is filled even if BeginDay reports no change.
            ShowProgress();
            UntilClosed(scene.Run(UpdateTimer));
        }

        /// <summary>
        /// Sets the menu's music, whatever was playing before the window opened.
        /// </summary>
        public override void OnClose() => audioSystem.SetMusic(ThemeClips.MenuTheme);

        void EventHub<CloseButtonClick>.ISubscribed.OnEvent() => Close();

        void EventHub<WatchButtonClick>.ISubscribed.OnEvent()
        {
            // Read before Watch, which may change the count: with two watched, this reports 3.
            analytics.DesignEventTapBatton(PopupId.QuillTv, ButtonId.Tap, $"{chain.AmountWatchedVideos + 1}");
            chain.Watch();
        }

        private void ShowReward(ItemData reward) => WindowHandler.OpenWindow(WindowType.RewardPanel, RewardData.Of(reward));

        private void ShowProgress() => ConcreteView.SetProgress(chain.Items, chain.AmountWatchedVideos);

        /// <summary>
        /// The wait throws once the token is cancelled, which is the loop's way out.
        /// </summary>
        private async Task UpdateTimer(CancellationToken cancel)
        {
            while (true)
            {
                // Called on each pass too, so that a day which begins while the window is open is
                // taken up.
                chain.BeginDay();
                // The cast drops fractions: 59.9 s is passed on as 59.
                ConcreteView.ShowWaits(chain.IsMaxAmountRewards, chain.TimeToEnable, (long)chain.TimeToNewDay.TotalSeconds);
                await waits.RealSeconds(0.25f, cancel);
            }
        }
    }
}

public sealed class QuillTvView : Popup<QuillTv>
{
    private const float Cell = 178;

    private readonly Stack _items = new() { Along = Along.Right, Gap = 16 };
    /// <summary>
    /// As wide as six prizes and the five gaps between them: 178 × 6 + 16 × 5 = 1148. With another
    /// number of prizes, bar and row would differ in width.
    /// </summary>
    private readonly JuiceBar _progress = new() { Height = 40, Width = (Cell * 6) + (16 * 5) };
    private readonly BodyText _reset = new() { Term = "QUILL_TV_RESET", Arguments = [""], Size = 27, Color = Palette.BarkSoft, Align = TextAlign.Center };
    /// <summary>
    /// Null until Compose assigns it among the children, so ShowWaits must come later.
    /// </summary>
    private BlockButton _watch = null!;

    public override WindowType Type => WindowType.QuillTV;

    /// <summary>
    /// Rebuilds the row from scratch. With 2 of 6 watched, prizes 0 and 1 are taken, 2 is next, 5
    /// is last and the bar runs to 0.33; with 6 watched, none is next. An empty list sets the bar
    /// to 0 instead of dividing by zero.
    /// </summary>
    public void SetProgress(IReadOnlyList<ItemData> items, int watched)
    {
        _items.Children.Clear();

        for (var i = 0; i < items.Count; i++)
        {
            _items.Children.Add(Prize(items[i], isTaken: i < watched, isNext: i == watched, isLast: i == items.Count - 1));
        }

        Tweens.KillAllOf(_progress);
        Tweens.To(_progress, static p => p.Value, static (p, v) => p.Value = v, items.Count == 0 ? 0 : (float)watched / items.Count, 0.5f).Ease(Ease.OutCubic).RealTime();
    }

    /// <summary>
    /// Completion outranks the wait: with both, the button reads as done. The time to the new day
    /// is shown in all three cases.
    /// </summary>
    public void ShowWaits(bool isComplete, long wait, long newDay)
    {
        _watch.Interactable = !isComplete && wait == 0;
        _reset.Arguments = [Waiting.Text(newDay)];
        if (isComplete)
        {
            _watch.Term = "QUILL_TV_DONE";
        }
        else if (wait > 0)
        {
            _watch.Text = Waiting.Text(wait);
        }
        else
        {
            _watch.Term = "QUILL_TV_WATCH";
        }
    }

    protected override Sheet Compose() => new()
    {
        Title = "QUILL_TV_TITLE",
        Closed = Publish<QuillTv.CloseButtonClick>,
        Body =
        {
            Across = Across.Center, Gap = 26,
            Children =
            {
                Television(),
                _items,
                _progress,
                (_watch = new BlockButton { Name = "Watch", Icon = "play", MinWidth = 440, Height = 110, Label = { Size = 48 }, Clicked = Publish<QuillTv.WatchButtonClick> }),
                _reset,
            },
        },
    };

    /// <summary>It waits for somebody to switch it on.</summary>
    private static Element Television() => new()
    {
        Width = 400, Height = 315,
        Children =
        {
            new Image { Source = "ui/pictures/television.svg", Anchor = Anchor.Fill },
            new Panel
            {
                Anchor = Anchor.TopLeft, Margin = new Edges(27, 58, 0, 0), Width = 259, Height = 194, Clips = true, Solid = false, Style = new BoxStyle(Color.Hex("#0c0a14")) { Radius = 22 },
                Children =
                {
                    new Snow { Anchor = Anchor.Fill, Alpha = 0.55f },
                    new LoudText { Term = "QUILL_TV_SOON", Size = 34, Width = 230, Height = 150, Wraps = true, Anchor = Anchor.Center, Color = Palette.Apple },
                },
            },
            new Image { Source = "ui/pictures/television-glass.svg", Width = 273, Height = 208, Anchor = Anchor.TopLeft, Margin = new Edges(20, 51, 0, 0) },
        },
    };

    /// <summary>
    /// Taken outranks last in the colours: a taken last prize has the Leaf pair, while an untaken
    /// one has Apple below, even when it is next. Taken and next exclude each other, as SetProgress
    /// compares one index with the same count. The next prize grows by 6 %, about 11 units on 178,
    /// which is less than the gap of 16.
    /// </summary>
    private static Panel Prize(ItemData item, bool isTaken, bool isNext, bool isLast) => new()
    {
        Width = Cell, Height = Cell + 18, Solid = false, Scale = isNext ? new Vector2(1.06f) : Vector2.One,
        Style = new BoxStyle(isTaken ? Palette.Leaf : isNext ? Color.White : Palette.Hollow) { Below = isTaken ? Palette.LeafLow : isLast ? Palette.Apple : null, Radius = 28 },
        Over = new BoxStyle(isNext ? Palette.Tomato : Palette.Bark) { Radius = 28, Border = isNext ? 8 : 5 },
        Children =
        {
            new Image { Source = Rewards.PictureOf(item), Width = 116, Height = 116, KeepsShape = true, Anchor = new Anchor(0.5f, 0.42f), Alpha = isTaken ? 0.45f : 1 },
            new LoudText { Text = $"×{item.count}", Size = 36, Anchor = Anchor.Bottom, Margin = new Edges(0, 0, 0, 10) },
            new Image { Source = "ui/icons/check.svg", Width = 92, Anchor = new Anchor(0.5f, 0.42f), Visible = isTaken },
        },
    };
}
