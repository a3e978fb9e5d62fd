/*
 * Runs a timed pulling contest in a window. Open resets the state, holds the game and starts Play,
 * which counts down, may wait for a first press, and then lets the score sink in real time until
 * the duration is over. Meanwhile the view publishes TugOfWarBtnClick for each pull, and OnEvent
 * raises the same score. Both sides meet in AddScore and Finish, and the _isOver flag makes sure
 * the winner is reported once per opening. The view only draws what it is told: score, time and
 * countdown.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

public enum TugOfWarParticipant
{
    /// <summary>The player.</summary>
    Participant1 = 0,

    /// <summary>Whoever pulls at the other end.</summary>
    Participant2 = 1,
}

/// <param name="titleKey">The term on the window's sign.</param>
/// <param name="cursor">The picture of what both pull at.</param>
/// <param name="participant1">The picture of the player's side.</param>
/// <param name="participant2">The picture of the other side.</param>
/// <param name="rules">How long they pull, and how hard.</param>
/// <param name="gameEndCallback">Hears who has won.</param>
/// <param name="backSound">Heard from the first press on.</param>
/// <param name="successSound">Heard when the player wins.</param>
public sealed record TugOfWarPopupData(
    string titleKey,
    string cursor,
    string participant1,
    string participant2,
    TugOfWarConfig rules,
    Action<TugOfWarParticipant> gameEndCallback,
    Clips backSound,
    Clips successSound);

/// <summary>The faster finger wins. Opened with <see cref="TugOfWarPopupData"/>; the game waits meanwhile.</summary>
public sealed class TugOfWarPopup : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<TugOfWarBtnClick>();

    /// <summary>The player has pulled once.</summary>
    public sealed class TugOfWarBtnClick : EventHub<TugOfWarBtnClick>;

    public sealed class Controller(TugOfWarPopupView view, IWindowHandler windowHandler, IAudioSystem audio, TimeManager time, Scene scene)
        : Controller<TugOfWarPopupView>(view, windowHandler), TugOfWarBtnClick.ISubscribed
    {
        private TugOfWarPopupData _data = null!;
        private IClipHolder? _backSound;
        /// <summary>
        /// Set while something lies over the window; NextFrame then reports no time passed, which
        /// halts countdown, clock and sinking score together.
        /// </summary>
        private bool _isBlocked;
        /// <summary>
        /// Becomes true at the first press of this opening. It starts the background sound once and
        /// releases the wait for startAfterPress.
        /// </summary>
        private bool _isPulled;
        private bool _isOver;
        /// <summary>
        /// Above zero the player is ahead, below zero the opponent. AddScore keeps it between
        /// -maxScore and maxScore.
        /// </summary>
        private float _score;

        private TugOfWarConfig Rules => _data.rules;

        public override void Open(object? openData)
        {
            _data = openData as TugOfWarPopupData ?? throw new ArgumentException("Nobody knows what is pulled at");
            (_score, _isBlocked, _isPulled, _isOver) = (0, false, false, false);
            ConcreteView.Show(_data);
            // The hold and the running Play are both tied to the window, so closing it releases
            // the game and stops the loop.
            UntilClosed(time.HoldGame());
            UntilClosed(scene.Run(Play));
        }

        public override void Block() => _isBlocked = true;

        public override void Unblock() => _isBlocked = false;

        public override void OnClose()
        {
            // There is no sound to stop if the player never pressed.
            _backSound?.Stop();
            _backSound = null;
        }

        void EventHub<TugOfWarBtnClick>.ISubscribed.OnEvent()
        {
            // A click can still arrive after the decision; it must not change the score or start
            // the sound again.
            if (_isOver)
            {
                return;
            }

            if (!_isPulled)
            {
                _isPulled = true;
                _backSound = audio.PlaySound(_data.backSound);
            }

            // Shown before the score is added, because AddScore may finish the contest and close
            // the window.
            ConcreteView.Tug();
            AddScore(Rules.pressScore);
        }

        private async Task Play(CancellationToken stop)
        {
            // One above the first number, so that the first pass already sounds. A delay of 3
            // starts at 4 and sounds at 3, 2 and 1; a delay of 2.5 also shows 3 first, but for
            // half a second. A delay of zero skips the loop.
            var sounded = MathF.Ceiling(Rules.startDelay) + 1;
            for (var delay = Rules.startDelay; delay > 0; delay -= await NextFrame(stop))
            {
                if (MathF.Ceiling(delay) < sounded)
                {
                    sounded = MathF.Ceiling(delay);
                    audio.PlaySound(Clips.CountDown);
                }

                ConcreteView.ShowCountDown((int)sounded);
            }

            ConcreteView.ShowCountDown(0);
            // The frame's seconds are dropped here, so waiting for the first press costs no
            // playing time. A press made during the countdown has already satisfied it.
            while (Rules.startAfterPress && !_isPulled)
            {
                await NextFrame(stop);
            }

            // Ends when time runs out or when AddScore has finished the contest at the limit.
            for (var left = Rules.duration; left > 0 && !_isOver;)
            {
                ConcreteView.ShowTime(left);
                var seconds = await NextFrame(stop);
                left -= seconds;
                // Scaled by the frame's seconds, so the opponent pulls equally hard at any frame
                // rate: a speed of 2 takes 0.04 in a frame of 0.02 seconds.
                AddScore(-Rules.scoreDecreaseSpeed * seconds);
            }

            // Does nothing if the limit already ended the contest.
            Finish();
        }

        /// <returns>The real seconds that have passed while nothing lay over the window.</returns>
        private async ValueTask<float> NextFrame(CancellationToken stop)
        {
            await scene.Runtime.Waits.NextFrame(stop);
            if (_isBlocked)
            {
                return 0;
            }

            // Skipped while blocked, so the focus is not pulled away from whatever lies on top.
            ConcreteView.TakeKeys();
            // Real time is used because the game itself is held while the window is open.
            return scene.Runtime.Clock.RealFrameSeconds;
        }

        private void AddScore(float more)
        {
            // maxScore must be above zero: it is the divisor below, and Math.Clamp throws when the
            // lower bound exceeds the upper. With a maximum of 50, a score of 45 and a press worth
            // 10, the score stops at 50 and the share is 1.
            _score = Math.Clamp(_score + more, -Rules.maxScore, Rules.maxScore);
            ConcreteView.ShowScore(_score / Rules.maxScore);
            // The absolute value lets either side win early.
            if (Rules.finishOnLimitScoreReached && MathF.Abs(_score) >= Rules.maxScore)
            {
                Finish();
            }
        }

        private void Finish()
        {
            if (_isOver)
            {
                return;
            }

            // Set before Close and the callback, so that nothing they trigger can end the contest
            // a second time.
            _isOver = true;
            // A score of exactly zero goes to the opponent, so the player has to be ahead to win.
            var winner = _score > 0 ? TugOfWarParticipant.Participant1 : TugOfWarParticipant.Participant2;
            // Closing comes first: OnClose stops the background sound before the success sound
            // starts, and the callback runs with this window already closed.
            Close();
            if (winner == TugOfWarParticipant.Participant1)
            {
                audio.PlaySound(_data.successSound);
            }

            _data.gameEndCallback(winner);
        }
    }
}

public sealed class TugOfWarPopupView : Popup<TugOfWarPopup>
{
    private readonly Rope _rope = new() { Width = 900, Height = 150 };
    private readonly Image _cursor = new() { Width = 150, Height = 150, Anchor = Anchor.Center, KeepsShape = true };
    private readonly Image _player = new() { Width = 210, Height = 210, KeepsShape = true, Radius = 40 };
    private readonly Image _opponent = new() { Width = 210, Height = 210, KeepsShape = true, Radius = 40 };
    private readonly LoudText _time = new() { Size = 60 };
    private readonly LoudText _countDown = new() { Size = 260, Anchor = Anchor.Center, Color = Palette.Apple, OutlineWidth = 14 };
    private readonly BlockButton _press = new() { Name = "Pull", Term = "TUG_PULL", Tone = Tone.Leaf, Width = 640, Height = 170 };

    public override WindowType Type => WindowType.TugOfWar;

    public override void Initialize()
    {
        _press.Label.Size = 84;
        _press.Clicked = Publish<TugOfWarPopup.TugOfWarBtnClick>;
        _rope.Children.Add(_cursor);
        base.Initialize();
        // Added after the base has set up the window, so the number comes after the sheet among
        // the children.
        Children.Add(_countDown);
        // It can't be left: somebody holds the other end.
        Canvas!.Escaped = static () => { };
    }

    public override void OnPush()
    {
        base.OnPush();
        // A pull animation left from an earlier showing must not go on.
        Tweens.KillAllOf(_player);
    }

    public void Show(TugOfWarPopupData data)
    {
        (_cursor.Source, _player.Source, _opponent.Source) = (data.cursor, data.participant1, data.participant2);
        // Replaces the title that Compose put on the sign, so a sign has to exist by now.
        Root.Find<Sign>()!.Term = data.titleKey;
        ShowScore(0);
        ShowTime(data.rules.duration);
    }

    /// <param name="share">From -1, where the opponent has won, to 1.</param>
    public void ShowScore(float share)
    {
        _rope.Share = share;
        // A positive share moves the cursor left, towards the player's picture. With a rope of 900
        // and a cursor of 150, a share of 1 shifts it by 375, which leaves its edge flush with the
        // end of the rope.
        _cursor.Offset = new Vector2(-share * (_rope.Width - _cursor.Width) / 2, 0);
    }

    /// <summary>
    /// The invariant culture keeps the point as decimal sign in all languages: 3.5 reads 3.50.
    /// Negative input shows as zero.
    /// </summary>
    public void ShowTime(float seconds) => _time.Text = MathF.Max(0, seconds).ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>The seconds until it begins; none once it has.</summary>
    public void ShowCountDown(int seconds)
    {
        _countDown.Visible = seconds > 0;
        _countDown.Text = $"{seconds}";
    }

    /// <summary>Lets keys pull, also for those who have clicked beside the button.</summary>
    public void TakeKeys()
    {
        // Called frame by frame, so it asks for the focus only when something else has it, and
        // does nothing without a canvas that is in a set.
        if (Canvas?.Set is { } screen && screen.Focused != _press)
        {
            screen.Focus(_press);
        }
    }

    /// <summary>Shows that a pull has arrived.</summary>
    public void Tug()
    {
        // Fast presses overlap, so the running tween is removed first; otherwise two would write
        // the same scale.
        Tweens.KillAllOf(_player);
        _player.Scale = new Vector2(1.2f);
        // Runs in real time because the game is held while the window is open.
        Tweens.To(_player, static p => p.Scale, static (p, v) => p.Scale = v, Vector2.One, 0.15f).RealTime();
    }

    protected override Sheet Compose() => new()
    {
        Title = "POP_CATCH_PIRANHA",
        Body =
        {
            Across = Across.Center, Gap = 30,
            Children =
            {
                new Stack
                {
                    Along = Along.Right, Gap = 14,
                    Children = { new Image { Source = "ui/icons/clock.svg", Width = 64, Height = 64 }, new Element { Width = 170, Height = 70, Children = { _time } } },
                },
                new Stack { Along = Along.Right, Gap = 24, Children = { _player, _rope, _opponent } },
                _press,
                new BodyText { Term = "TUG_KEYS", Size = 34 },
            },
        },
    };

    /// <summary>A rope over two halves of ground, that of the player in the colour of his button.</summary>
    private sealed class Rope : Element
    {
        private const float Thickness = 16;

        /// <summary>Whose half the middle of the rope is in, and how deep.</summary>
        public float Share { get; set => Repaint(ref field, value); }

        protected override void OnDraw(Painter painter)
        {
            var list = painter.List;
            var (half, middle) = (Extent.X / 2, Extent.Y / 2);
            list.Box(new Rect(0, 0, Extent.X, Extent.Y), new BoxStyle(Palette.Bark) { Radius = 40 });
            // The player's half lies on the left and takes its full colour while the share is
            // above zero; at exactly zero both halves stay dull. At a width of 900 it spans 7 to
            // 447 and the other half 453 to 893.
            list.Box(new Rect(7, 7, half - 10, Extent.Y - 14), new BoxStyle(Share > 0 ? Palette.Leaf : Color.Mix(Palette.Leaf, Palette.Hollow, 0.5f)) { Radius = 33 });
            list.Box(new Rect(half + 3, 7, half - 10, Extent.Y - 14), new BoxStyle(Share < 0 ? Palette.Tomato : Color.Mix(Palette.Tomato, Palette.Hollow, 0.5f)) { Radius = 33 });
            // Eight higher than the rope drawn over it, which leaves a dark rim of 4 above and
            // below.
            list.Box(new Rect(0, middle - (Thickness / 2) - 4, Extent.X, Thickness + 8), new BoxStyle(Palette.Bark));
            list.Box(new Rect(0, middle - (Thickness / 2), Extent.X, Thickness), new BoxStyle(Palette.PaperLow));
            // Its twists run along with what hangs on it.
            const float twist = 34;
            // The remainder keeps the sign of its left side, so adding one twist makes the start
            // positive. With a share of 0.1 and a half of 450, -45 leaves -11 and the first mark
            // stands at 23. The loop stops 8 before the end because each mark leans 8 to the
            // right.
            for (var x = ((-Share * half) % twist) + twist; x < Extent.X - 8; x += twist)
            {
                list.Line(new Vector2(x, middle - (Thickness / 2)), new Vector2(x + 8, middle + (Thickness / 2)), 4, Palette.BarkSoft);
            }
        }
    }
}
