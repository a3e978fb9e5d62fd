/*
 * Shows a keypad and passes its keys to the LockCode that Open is given. The view only publishes
 * events; the controller receives them, changes the lock's EnteredCode and writes the text back to
 * the view and to the lock. Typed digits join the same path in Enter. The lock judges the code,
 * and its two events either close the popup or show the wrong-code text for a while.
 */
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.World;

/// <summary>The keypad of a code lock, which it is opened with. Digits can be typed, too. The game waits meanwhile.</summary>
public sealed class PopupCodeLock : Contractor
{
    public enum BtnType
    {
        Close = 0,
        Accept = 1,
        Clear = 2,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>().BindEvent<BtnNumberClick>();

    public sealed class BtnClick : EventHub<BtnClick, BtnType>;

    public sealed class BtnNumberClick : EventHub<BtnNumberClick, int>;

    public sealed class Controller(
        PopupCodeLockView view,
        IWindowHandler windowHandler,
        IAudioSystem audioSystem,
        TimeManager time,
        DesignAnalytics analytics,
        Localization texts,
        Scene scene) : Controller<PopupCodeLockView>(view, windowHandler), BtnClick.ISubscribed, BtnNumberClick.ISubscribed
    {
        private const float WrongSeconds = 2;

        private static readonly Color Green = new(0.323f, 1, 0);
        private static readonly Color Red = new(0.8f, 0, 0);

        private LockCode? _lock;
        private Routine? _reset;

        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            UntilClosed(time.HoldGame());
            // Null and an object of another type both end here, since the keypad has nothing to
            // work on without its lock.
            _lock = openData as LockCode ?? throw new ArgumentException("No asigned codelock to a codelock panel");
            Hear(_lock.onIncorrectCode, ShowWrong);
            Hear(_lock.OnCorrectCode, Close);
            UntilClosed(scene.Run(HearKeys));
            SetDefaultDisplay();
        }

        public override void OnClose()
        {
            // The lock must still be set here: this clears its digits, resets its own display and
            // stops a pending timer. With _lock nulled first, the lock would be left as it was.
            SetDefaultDisplay();
            _lock = null;
        }

        void EventHub<BtnClick, BtnType>.ISubscribed.OnEvent(BtnType btnType)
        {
            switch (btnType)
            {
                case BtnType.Close:
                    Close();
                    break;
                case BtnType.Accept:
                    // Ends an older message before the code is judged. Otherwise ShowWrong would
                    // overwrite _reset, and the forgotten timer would cut the new message short.
                    EndWrong();
                    _lock?.EnterCode();
                    break;
                default:
                    _lock?.Clear();
                    Click();
                    break;
            }
        }

        void EventHub<BtnNumberClick, int>.ISubscribed.OnEvent(int digit) => Enter(digit);

        private void Enter(int digit)
        {
            // Comes before the count, so that a digit typed during the wrong-code text begins a
            // new code instead of meeting a full one.
            EndWrong();
            // Digits beyond the code's length are dropped, though the key still clicks. For a code
            // of four, the fifth digit finds 4 < 4 false.
            if (_lock is not null && _lock.EnteredCode.Count < _lock.Code.Count)
            {
                _lock.EnteredCode.Add(digit);
            }

            Click();
        }

        private void Click()
        {
            audioSystem.PlaySound(Clips.CodeLockButtonSound);
            // Joins the digits without gaps, so 1, 2 and 3 show as "123".
            Display(string.Concat(_lock?.EnteredCode ?? []), Green);
        }

        private async Task HearKeys(CancellationToken cancel)
        {
            // Has no end of its own; it runs until it is cancelled.
            while (true)
            {
                await scene.Runtime.Waits.NextFrame(cancel);
                foreach (var typed in scene.Runtime.Input.Text.Where(char.IsAsciiDigit).ToArray())
                {
                    // The filter lets only '0' to '9' through, so the difference is the digit
                    // itself: '7' - '0' is 7.
                    Enter(typed - '0');
                }
            }
        }

        private void ShowWrong()
        {
            Display(texts.Find("WRONG"), Red);
            // Besides holding the timer, _reset marks that the wrong-code text is up. It counts
            // real seconds, as Open holds the game.
            _reset = scene.Run(async cancel =>
            {
                await scene.Runtime.Waits.RealSeconds(WrongSeconds, cancel);
                EndWrong();
            });
        }

        /// <summary>Whoever types on hasn't the patience to be told off.</summary>
        private void EndWrong()
        {
            // Without this test each new digit would wipe the ones before it, because
            // SetDefaultDisplay clears the lock.
            if (_reset is not null)
            {
                SetDefaultDisplay();
            }
        }

        private void SetDefaultDisplay()
        {
            // The timer is stopped and forgotten together, or EndWrong would take an old one for a
            // message still showing.
            _reset?.Stop();
            _reset = null;
            _lock?.Clear();
            Display(texts.Find("CODE"), Green);
        }

        private void Display(string text, Color color)
        {
            // The lock's own display gets the same words, but not the colour.
            ConcreteView.SetDisplay(text, color);
            _lock?.DisplayText(text);
        }
    }
}

public sealed class PopupCodeLockView : Popup<PopupCodeLock>
{
    private readonly LoudText _display = new() { Size = 84, Outline = Color.Black, Anchor = Anchor.Center };

    public override WindowType Type => WindowType.PopupCodeLock;

    public void SetDisplay(string text, Color color) => (_display.Text, _display.Color) = (text, color);

    protected override Sheet Compose() => new()
    {
        Closed = () => Publish<PopupCodeLock.BtnClick, PopupCodeLock.BtnType>(PopupCodeLock.BtnType.Close),
        Style = new BoxStyle(Color.Hex("#6d7f8f")) { Below = Color.Hex("#3f4c5c"), Radius = 44 },
        Body =
        {
            Gap = 20,
            Children =
            {
                new Panel
                {
                    Height = 130, Style = new BoxStyle(Color.Hex("#10261d")) { Radius = 20 }, Over = new BoxStyle(Palette.Bark) { Radius = 20, Border = 6 },
                    Children = { _display },
                },
                new BodyText { Term = "CODE_CHANGES", Width = 456, Size = 26, Color = Color.White },
                Row(1, 2, 3),
                Row(4, 5, 6),
                Row(7, 8, 9),
                new Stack
                {
                    Along = Along.Right, Gap = 18,
                    Children = { Key("close", Tone.Tomato, PopupCodeLock.BtnType.Clear), Digit(0), Key("check", Tone.Leaf, PopupCodeLock.BtnType.Accept) },
                },
            },
        },
    };

    /// <summary>
    /// Silent, because the controller's Click plays the sound, and so typed digits are heard as
    /// well.
    /// </summary>
    private static BlockButton Block(Tone tone, Action clicked) => new() { Tone = tone, Width = 140, Height = 112, IsSilent = true, Clicked = clicked };

    private Stack Row(params ReadOnlySpan<int> digits)
    {
        var row = new Stack { Along = Along.Right, Gap = 18 };
        foreach (var digit in digits)
        {
            row.Children.Add(Digit(digit));
        }

        return row;
    }

    private BlockButton Digit(int digit)
    {
        var key = Block(Tone.Wood, () => Publish<PopupCodeLock.BtnNumberClick, int>(digit));
        (key.Text, key.Label.Size) = ($"{digit}", 60);
        return key;
    }

    private BlockButton Key(string icon, Tone tone, PopupCodeLock.BtnType type)
    {
        // The name is built from the enum, so Accept gives "AcceptCode"; renaming a value renames
        // its button.
        var key = Block(tone, () => Publish<PopupCodeLock.BtnClick, PopupCodeLock.BtnType>(type));
        (key.Icon, key.Name) = (icon, $"{type}Code");
        return key;
    }
}
