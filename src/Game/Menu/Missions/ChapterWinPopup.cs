/*
 * Shows what a finished chapter has earned and then lets the skin boxes be opened. Open takes the
 * rewards and a callback from OpenData, and the view draws a picture and a count for each. Taking
 * them or closing the sheet both lead to GiveReward, which opens the boxes, waits until their
 * windows are gone and closes the popup. OnClose then calls back whoever opened it.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Skins;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>A whole chapter of missions is won, and this is what it has earned. Opened with <see cref="OpenData"/>.</summary>
public sealed class ChapterWinPopup : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<ChapterWinPopupCloseButton>().BindEvent<ChapterWinPopupFreeButton>();

    public sealed class ChapterWinPopupCloseButton : EventHub<ChapterWinPopupCloseButton>;

    public sealed class ChapterWinPopupFreeButton : EventHub<ChapterWinPopupFreeButton>;

    /// <param name="Rewards">The player's already.</param>
    /// <param name="Closed">Called when he has taken it in, and a box has been opened.</param>
    public sealed record OpenData(IReadOnlyList<Reward> Rewards, Action? Closed = null);

    public sealed class Controller(
        ChapterWinPopupView view, IWindowHandler windowHandler, SkinsController skinsController, DesignAnalytics analytics, Scene scene)
        : Controller<ChapterWinPopupView>(view, windowHandler), ChapterWinPopupCloseButton.ISubscribed, ChapterWinPopupFreeButton.ISubscribed
    {
        /// <summary>
        /// Empty before the first opening, so that OnClose finds no callback and does nothing.
        /// </summary>
        private OpenData _data = new([]);
        /// <summary>
        /// Set by the first press and cleared by Open, as one controller can serve several
        /// openings.
        /// </summary>
        private bool _isTaken;

        /// <summary>
        /// The argument is required and must be an OpenData: another type fails in the cast, and
        /// null fails when its rewards are read.
        /// </summary>
        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            (_data, _isTaken) = ((OpenData)openData!, false);
            ConcreteView.InitReward(_data.Rewards);
        }

        /// <summary>
        /// Runs the callback at the actual closing and not at the press, so it comes after the
        /// boxes.
        /// </summary>
        public override void OnClose() => _data.Closed?.Invoke();

        void EventHub<ChapterWinPopupCloseButton>.ISubscribed.OnEvent() => GiveReward();

        void EventHub<ChapterWinPopupFreeButton>.ISubscribed.OnEvent() => GiveReward();

        /// <summary>Hands over what was paid already: only boxes are still to be opened.</summary>
        private void GiveReward()
        {
            // The popup stays up while the boxes are opened, so it can be pressed again. Without
            // this check a second press would open boxes again and start a second wait.
            if (_isTaken)
            {
                return;
            }

            _isTaken = true;
            skinsController.OpenSkinBoxes();
            // Runs on in the scene after this method has returned. The wait of one frame lets a
            // box's window come up first; without it this popup could still be on top and would
            // close at once.
            scene.Run(async stop =>
            {
                // A box has its own windows, one after another.
                await scene.Runtime.Waits.NextFrame(stop);
                // Holds while anything lies above this popup. If no box opened a window, it is
                // already true after that frame.
                await scene.Runtime.Waits.Until(() => WindowHandler.GetTopWindow()?.Type == Type, stop);
                Close();
            });
        }
    }
}

public sealed class ChapterWinPopupView : Popup<ChapterWinPopup>
{
    /// <summary>
    /// Pictures and counts are two separate rows. Sharing this width and the gap is what keeps each
    /// count under its picture: two rewards make both rows 2 * 230 + 50 = 510 wide.
    /// </summary>
    private const float RewardSize = 230;
    private const float Gap = 50;

    private readonly Stack _images = new() { Along = Along.Right, Gap = Gap, Anchor = Anchor.Center };
    private readonly Stack _counts = new() { Along = Along.Right, Gap = Gap };

    public override WindowType Type => WindowType.ChapterWinPopup;

    public void InitReward(IReadOnlyList<Reward> rewards)
    {
        // The view is filled anew at each opening, so the rewards of the last one have to go
        // first.
        _images.Children.Clear();
        _counts.Children.Clear();
        foreach (var reward in rewards)
        {
            _images.Children.Add(new Image { Source = reward.Sprite, Width = RewardSize, Height = RewardSize, KeepsShape = true });
            _counts.Children.Add(new LoudText { Text = $"x{reward.Count}", Width = RewardSize, Size = 64, Color = Palette.Apple });
        }
    }

    /// <summary>
    /// Composes the rows as they are, without rewards; InitReward fills them later through the same
    /// two fields.
    /// </summary>
    protected override Sheet Compose() => new()
    {
        Title = "CHAPTER_WON",
        Closed = Publish<ChapterWinPopup.ChapterWinPopupCloseButton>,
        Body =
        {
            Across = Across.Center,
            Children =
            {
                new BodyText { Term = "CHAPTER_WON_TEXT", Width = 760, Size = 36 },
                new Element { Width = 760, Height = 340, Children = { new Glory { Anchor = Anchor.Fill }, _images }, Clips = true },
                _counts,
                new BlockButton
                {
                    Name = "Take", Term = "CHAPTER_TAKE", Icon = "gift", MinWidth = 420, Height = 124, Clicked = Publish<ChapterWinPopup.ChapterWinPopupFreeButton>,
                },
            },
        },
    };
}
