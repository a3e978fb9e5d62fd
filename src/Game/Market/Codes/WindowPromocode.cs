/*
 * Takes a code in one window and hands over its presents in a second. The entry view publishes the
 * typed text, its controller looks the code up with PromocodeController.Find, and a code that is
 * worth something closes this window and opens WindowPromocodeReward with the same text. There the
 * controller looks it up once more, shows the presents and then applies the code, which uses it
 * up. In both windows the views only publish events; the controllers decide and close.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <summary>Asks for a code.</summary>
public sealed class WindowPromocodeEnter : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseClick>().BindEvent<CodeSubmit>();

    public sealed class CloseClick : EventHub<CloseClick>;

    public sealed class CodeSubmit : EventHub<CodeSubmit, string>;

    public sealed class Controller(
        WindowPromocodeEnterView view, IWindowHandler windowHandler, PromocodeController codes, IAudioSystem audioSystem, DesignAnalytics analytics)
        : Controller<WindowPromocodeEnterView>(view, windowHandler), CloseClick.ISubscribed, CodeSubmit.ISubscribed
    {
        public override void Open(object? openData) => analytics.DesignEventShowPopup(PopupId.PromocodeReward);

        void EventHub<CloseClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEventTapBatton(PopupId.PromocodeReward, ButtonId.Close);
            Close();
        }

        void EventHub<CodeSubmit, string>.ISubscribed.OnEvent(string code)
        {
            // Find only looks and uses nothing up. It gives an empty list for an unknown code as
            // well as for a used one, so the player sees the same error for both.
            var isValid = codes.Find(code).Count > 0;
            analytics.DesignEventTapBatton(PopupId.PromocodeReward, ButtonId.Submit);
            analytics.DesignEvent(EventId.EnterCode, $"{PopupId.PromocodeReward}", $"{(isValid ? SubEventId.Success : SubEventId.Fail)}");
            // Called for a good code, too, which takes away the error of an earlier try.
            ConcreteView.ShowError(!isValid);
            if (isValid)
            {
                Close();
                // Passed on as typed: hashing trims and capitalises it, so " abc" and "ABC" count
                // as the same code in the next window.
                WindowHandler.OpenWindow(WindowType.PromocodeReward, code);
            }
            else
            {
                audioSystem.PlaySound(Clips.CodeLockIncorrectSound);
            }
        }
    }
}

public sealed class WindowPromocodeEnterView : Popup<WindowPromocodeEnter>
{
    private readonly Image _gift = new() { Source = "ui/icons/gift.svg", Width = 190 };
    private readonly BodyText _error = new() { Term = "CODE_WRONG", Color = Palette.TomatoLow, Width = 640, Align = TextAlign.Center };
    private readonly TextField _code = new()
    {
        Name = "CodeField", Width = 560, Height = 88, Padding = new Edges(26, 0), Size = 44, MaxLength = 24, Color = Palette.Bark, HintColor = Palette.BarkSoft.WithAlpha(0.6f),
        Style = new BoxStyle(Palette.Hollow) { Radius = 22 }, FocusStyle = new BoxStyle(Color.White) { Radius = 22 },
    };

    public override WindowType Type => WindowType.PromocodeEnter;

    /// <summary>
    /// Text and error may be left over from an earlier opening, so both are reset before the field
    /// gets the focus.
    /// </summary>
    public override void OnPop()
    {
        base.OnPop();
        _code.Text = "";
        ShowError(false);
        Infrastructure.Canvases.Focus(_code);
    }

    public void ShowError(bool isShown)
    {
        // The error stays in the sheet and only turns transparent; the gift loses its colour while
        // the error shows.
        _error.Alpha = isShown ? 1 : 0;
        _gift.Saturation = isShown ? 0 : 1;
    }

    protected override Sheet Compose()
    {
        // Submitting from the field and clicking the button publish the same event, so the
        // controller has one way to handle both. The button reads the text at the click, not when
        // the sheet is composed.
        _code.Submitted = Publish<WindowPromocodeEnter.CodeSubmit, string>;
        return new Sheet
        {
            Title = "CODE_TITLE",
            Closed = Publish<WindowPromocodeEnter.CloseClick>,
            Body =
            {
                Across = Across.Center,
                Children =
                {
                    _gift,
                    new BodyText { Term = "CODE_TEXT", Width = 640, Align = TextAlign.Center },
                    _code,
                    _error,
                    new BlockButton { Name = "Submit", Term = "CODE_TAKE", MinWidth = 340, Clicked = () => Publish<WindowPromocodeEnter.CodeSubmit, string>(_code.Text) },
                },
            },
        };
    }
}

/// <summary>Hands over what a code is worth. Opened with the code.</summary>
public sealed class WindowPromocodeReward : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick, ButtonId>;

    public sealed class Controller(
        WindowPromocodeRewardView view, IWindowHandler windowHandler, PromocodeController codes, IAudioSystem audioSystem, DesignAnalytics analytics)
        : Controller<WindowPromocodeRewardView>(view, windowHandler), BtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            // The window has to be opened with the code as a string; an object of another type
            // throws here.
            var code = (string)openData!;
            // Has to come before ApplyPromocode: once the code is marked as used, Find returns
            // nothing and the window would show no presents.
            ConcreteView.Show(codes.Find(code));
            // At once: whoever closes the game now has his presents, too.
            codes.ApplyPromocode(code);
            audioSystem.PlaySound(Clips.DailyDone);
        }

        /// <summary>
        /// Only a report. The presents were given in Open, so closing the window, by whichever
        /// button, changes nothing about them.
        /// </summary>
        public override void OnClose() => analytics.DesignEvent(EventId.GetPresent, $"{PopupId.PromocodeReward}", $"{SubEventId.Success}");

        /// <summary>
        /// The cross sends Close and the button below sends Ok; the two differ only in what is
        /// reported.
        /// </summary>
        public void OnEvent(ButtonId button)
        {
            analytics.DesignEventTapBatton(PopupId.PromocodeReward, button);
            Close();
        }
    }
}

public sealed class WindowPromocodeRewardView : Popup<WindowPromocodeReward>
{
    private readonly Stack _rewards = new() { Along = Along.Right, Gap = 30 };

    public override WindowType Type => WindowType.PromocodeReward;

    public void Show(IReadOnlyList<ItemData> rewards)
    {
        // Emptied first, or the presents of an earlier opening would stand beside the new ones.
        _rewards.Children.Clear();
        _rewards.Children.Add(rewards.Select(reward => new Element
        {
            Width = 190, Height = 220,
            Children =
            {
                new Image { Source = Rewards.PictureOf(reward), Width = 180, Height = 180, KeepsShape = true, Anchor = Anchor.Top },
                new LoudText { Text = $"×{reward.count}", Size = 48, Anchor = Anchor.Bottom },
            },
        }));
    }

    protected override Sheet Compose() => new()
    {
        Title = "REWARD_TITLE",
        Closed = () => Publish<WindowPromocodeReward.BtnClick, ButtonId>(ButtonId.Close),
        Body =
        {
            Across = Across.Center,
            Children = { _rewards, new BlockButton { Term = "REWARD_TAKE", MinWidth = 340, Clicked = () => Publish<WindowPromocodeReward.BtnClick, ButtonId>(ButtonId.Ok) } },
        },
    };
}
