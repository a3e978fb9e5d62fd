/*
 * Shows one thing that was won, with its picture, its count and a turning shine, and tells the
 * caller when the player has taken it. The caller opens the panel with a RewardData, which the
 * controller keeps and passes to the view. The button's event then closes the panel, checks for
 * skin boxes to open and calls the caller's Closed, in that order.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <param name="Picture">The path of what was won.</param>
/// <param name="Closed">Called when the player has taken it in.</param>
public sealed record RewardData(string Picture, int Count, Action? Closed = null)
{
    public static RewardData Of(ItemData reward, Action? closed = null) => new(Rewards.PictureOf(reward), reward.count, closed);
}

/// <summary>Shows what was just won. It is the player's already; a box opens after this. Opened with a <see cref="RewardData"/>.</summary>
public sealed class RewardPanel : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<TakeRewardBtnClick>();

    public sealed class TakeRewardBtnClick : EventHub<TakeRewardBtnClick>;

    public sealed class Controller(RewardPanelView view, IWindowHandler windowHandler, IAudioSystem audioSystem, SkinCounter skins, DesignAnalytics analytics)
        : Controller<RewardPanelView>(view, windowHandler), TakeRewardBtnClick.ISubscribed
    {
        /// <summary>
        /// Kept from Open until the button is pressed, because its Closed is called only then.
        /// </summary>
        private RewardData? _reward;

        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            _reward = (RewardData)openData!;
            ConcreteView.UpdateRewardInfo(_reward);
            audioSystem.PlaySound(Clips.DailyDone);
        }

        public void OnEvent()
        {
            analytics.DesignEventTapBatton(PopupId.WheelOfFortune, ButtonId.Claim);
            Close();
            // Comes after Close because a box is to follow the panel, not to open over it. Without
            // a Wardrobe no boxes are checked.
            skins.Wardrobe?.CheckOpeningSkinBoxes();
            // Last of all, so the caller goes on only when the panel has been told to close and
            // the boxes have been checked.
            _reward?.Closed?.Invoke();
        }
    }
}

public sealed class RewardPanelView : Popup<RewardPanel>, IAnimated
{
    private const float ShineSpeed = 26;

    private readonly Image _shine = new() { Source = "ui/pictures/shine.svg", Width = 460, Height = 460, Anchor = Anchor.Center };
    private readonly Image _reward = new() { Width = 230, Height = 230, KeepsShape = true, Anchor = Anchor.Center };
    private readonly LoudText _count = new() { Size = 72, Anchor = new Anchor(0.72f, 0.78f) };

    public override WindowType Type => WindowType.RewardPanel;

    public void UpdateRewardInfo(RewardData reward)
    {
        _reward.Source = reward.Picture;
        // A single thing needs no number: a count of 1 leaves the text empty, 3 gives "×3".
        _count.Text = reward.Count > 1 ? $"×{reward.Count}" : "";
        // Asked for at each showing, since Animate answers with IsVisible and so does not go on
        // behind a hidden panel.
        Infrastructure.Canvases.Animate(this);
    }

    bool IAnimated.Animate(float seconds)
    {
        // Goes by the time passed, not by frames, and a full turn takes about 14 seconds. The
        // remainder keeps the angle below 360: from 350, half a second adds 13, and 363 becomes 3.
        _shine.Angle = (_shine.Angle + (seconds * ShineSpeed)) % 360;
        return IsVisible;
    }

    protected override Sheet Compose() => new()
    {
        Title = "REWARD_TITLE",
        Body =
        {
            Across = Across.Center,
            Children =
            {
                new Element { Width = 480, Height = 330, Children = { _shine, _reward, _count } },
                new BlockButton { Term = "REWARD_TAKE", MinWidth = 340, Clicked = Publish<RewardPanel.TakeRewardBtnClick> },
            },
        },
    };
}
