/*
 * Offers more time once the clock has run out, against golden apples or a commercial. Open takes
 * the caller's data, stops the player, holds the game and starts CountDown, while the view's
 * buttons come in as BtnClick events through OnEvent. Apples are settled at once in TakeApples; a
 * commercial is only started there, and RewardedFinished grants the time when it completes. The
 * ways out meet in TimeOut or Recover, which close the window and then call the matching callback
 * from the open data.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

/// <summary>Time is up, but some more is to be had. Opened with <see cref="TimeOffOpenData"/>.</summary>
public sealed class PopupTimeOff : Contractor
{
    /// <summary>
    /// Handed to OnTimeOutCanceled, so that the caller can tell which way the time was paid for.
    /// </summary>
    public enum RecoverType
    {
        ForApples = 0,
        ForAds = 1,
    }

    /// <summary>
    /// Left and Center both end in the default case of OnEvent and mean apples; Right means the
    /// commercial.
    /// </summary>
    public enum BtnType
    {
        Left = 0,
        Center = 1,
        Right = 2,
        Close = 3,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick, BtnType>;

    /// <param name="CancellationPrice">In golden apples.</param>
    /// <param name="TimeOutDuration">How long the player may think, in seconds.</param>
    /// <param name="OnTimeOut">Called when he has thought too long, or doesn't want to.</param>
    /// <param name="OnTimeOutCanceled">Called when he has paid.</param>
    public sealed record TimeOffOpenData(int CancellationPrice, float TimeOutDuration, Action? OnTimeOut, Action<RecoverType>? OnTimeOutCanceled);

    public sealed class Controller(
        PopupTimeOffView view,
        IWindowHandler windowHandler,
        IAdvertisementHandler advertisement,
        IApplesProvider applesProvider,
        TimeManager time,
        DesignAnalytics analytics,
        Scene scene) : Controller<PopupTimeOffView>(view, windowHandler), BtnClick.ISubscribed
    {
        /// <summary>
        /// Null until Open has run. It outlasts Close, which lets TimeOut and Recover still read
        /// their callbacks from it.
        /// </summary>
        private TimeOffOpenData _data = null!;
        private bool _isBlocked;

        public override void Open(object? openData)
        {
            // Null or data of another type throws here, before the player is stopped or the game
            // held, so a wrong call leaves the game as it was.
            _data = openData as TimeOffOpenData ?? throw new ArgumentException("TimeOffOpenData is not correct");
            // Cleared for each showing, or a block left from an earlier one would freeze the new
            // countdown.
            _isBlocked = false;
            analytics.DesignEventShowPopup(Type);
            PlayerControllerNew.Instance?.StopPlayer();
            UntilClosed(time.HoldGame());
            Hear(advertisement.OnRewardedCompleted, RewardedFinished);
            ConcreteView.ShowPrice(_data.CancellationPrice);
            UntilClosed(scene.Run(CountDown));
        }

        public override void Block() => _isBlocked = true;

        public override void Unblock() => _isBlocked = false;

        public override void OnClose()
        {
            PlayerControllerNew.Instance?.StopAllEffects();
            // Somebody who has been caught stays stopped; with no player at all the pattern fails
            // as well, and nothing is done.
            if (PlayerControllerNew.Instance is { IsCaught: false } player)
            {
                player.UnStopPlayer();
            }
        }

        void EventHub<BtnClick, BtnType>.ISubscribed.OnEvent(BtnType type)
        {
            switch (type)
            {
                case BtnType.Right:
                    analytics.DesignEventTapButton(Type, ButtonId.ADS);
                    advertisement.ShowRewarded(AdPlacement.TimeOff, RewardedState.TimeOff);
                    break;
                case BtnType.Close:
                    analytics.DesignEventTapButton(Type, ButtonId.Close);
                    TimeOut();
                    break;
                default:
                    analytics.DesignEventTapButton(Type, ButtonId.Apples);
                    TakeApples();
                    break;
            }
        }

        /// <summary>Waits for whatever the player does about it.</summary>
        private async Task CountDown(CancellationToken stop)
        {
            // A duration of zero or less skips the loop and goes straight to TimeOut, so the
            // division below never meets a zero. With 10 seconds to think and 7.5 left, the share
            // is 0.75 and the number shown is 8.
            for (var left = _data.TimeOutDuration; left > 0;)
            {
                ConcreteView.ShowTime(left / _data.TimeOutDuration, (int)MathF.Ceiling(left));
                await scene.Runtime.Waits.NextFrame(stop);
                // The game is held meanwhile, so real seconds are counted. While the window is
                // blocked or a commercial is busy nothing is subtracted, and the player loses no
                // time to think.
                left -= _isBlocked || advertisement.IsRewardedBusy ? 0 : scene.Runtime.Clock.RealFrameSeconds;
            }

            TimeOut();
        }

        private void TakeApples()
        {
            // With a price of 30 and 12 apples, 18 are missing: the other window opens with that
            // number, nothing is taken, and this offer stays open with its countdown. Exactly 30
            // apples leave 0 missing and are enough.
            var missing = _data.CancellationPrice - applesProvider.GetGoldenApplesCount();
            if (missing > 0)
            {
                WindowHandler.OpenWindow(WindowType.PopupNotEnoughApples, missing);
                return;
            }

            applesProvider.ReduceGoldenApples(_data.CancellationPrice, ResourceAnalytics.ItemType.Play, ItemId.TimeOffCancel);
            Recover(RecoverType.ForApples);
        }

        private void RewardedFinished()
        {
            // The event doesn't say which commercial was completed; only one that was started for
            // this offer may grant time.
            if (advertisement.RewardedState == RewardedState.TimeOff)
            {
                Recover(RecoverType.ForAds);
            }
        }

        private void TimeOut()
        {
            Close();
            _data.OnTimeOut?.Invoke();
        }

        private void Recover(RecoverType type)
        {
            Close();
            _data.OnTimeOutCanceled?.Invoke(type);
        }
    }
}
