/*
 * Offers a wrecked player a countdown in which to pay with apples, watch an advertisement or give
 * up. The view publishes button clicks as BtnClick events, and the controller passes them to the
 * offer logic of its base class. Reborn and Decline are the two ends: one restores the vehicle's
 * health, the other fails the chapter. The game is held meanwhile, so countdown and animation run
 * on real time.
 */
using System.Numerics;
using Engine;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>The player's vehicle is wrecked. He has a few seconds to have it mended; then the race is lost.</summary>
public sealed class RebornVehicle : Contractor
{
    public enum BtnType
    {
        LeftApples = 0,
        CenterApples = 1,
        ForAds = 2,
        Close = 3,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick, BtnType>;

    public sealed class Controller(
        RebornVehicleView view,
        IWindowHandler windowHandler,
        RaceHudSources race,
        RebornHandler rebornHandler,
        IAdvertisementHandler advertisement,
        IApplesProvider applesProvider,
        TimeManager time,
        DesignAnalytics analytics,
        Scene scene)
        : RebornOfferController<RebornVehicleView>(view, windowHandler, rebornHandler, advertisement, applesProvider, analytics), BtnClick.ISubscribed
    {
        /// <summary>
        /// Set by Block and Unblock; while it is true the countdown stands still.
        /// </summary>
        private bool _isBlocked;

        public override void Open(object? openData)
        {
            // Cleared on each opening, so that a block left from an earlier one can't freeze the
            // new countdown.
            _isBlocked = false;
            // BeginOffer decides whether the advertisement button is offered this time.
            ConcreteView.EnableRebornForAds(BeginOffer());
            // The hold and the countdown are both bound to the window, so neither has to be ended
            // by hand in Reborn or Decline.
            UntilClosed(time.HoldGame());
            UntilClosed(scene.Run(CountDown));
        }

        public override void Block() => _isBlocked = true;

        public override void Unblock() => _isBlocked = false;

        void EventHub<BtnClick, BtnType>.ISubscribed.OnEvent(BtnType type)
        {
            switch (type)
            {
                case BtnType.ForAds:
                    TakeCommercial();
                    break;
                case BtnType.Close:
                    Refuse();
                    break;
                // Both apple buttons, LeftApples and CenterApples, end up here.
                default:
                    TakeApples();
                    break;
            }
        }

        /// <summary>Waits for whatever the player does about it.</summary>
        private async Task CountDown(CancellationToken stop)
        {
            for (var left = Const.TimeForReborn; left > 0;)
            {
                // The share runs from 1 down towards 0, while the seconds are rounded up: 2.3 left
                // shows 3, and 0 is never shown.
                ConcreteView.ShowTime(left / Const.TimeForReborn, (int)MathF.Ceiling(left));
                await scene.Runtime.Waits.NextFrame(stop);
                // Nothing is taken off while the window is blocked or an advertisement is busy, so
                // the player loses no time to either. Real seconds are needed because the game is
                // held.
                left -= _isBlocked || Advertisement.IsRewardedBusy ? 0 : scene.Runtime.Clock.RealFrameSeconds;
            }

            Decline();
        }

        protected override void Reborn()
        {
            RebornHandler.ResetRewardedState();
            Close();
            // Without a vehicle there is nothing to mend, and the window just closes.
            race.Mission.Vehicle?.Data.RestoreHp();
        }

        protected override void Decline()
        {
            Close();
            race.Mission.FailChapter(ChapterFailReason.HealthOff);
        }
    }
}

public sealed class RebornVehicleView : Contractor.View<RebornVehicle>
{
    private readonly LoudText _title = new()
    {
        Term = "RACE_WRECKED", Size = 120, Color = Palette.Tomato, OutlineWidth = 10, Angle = -4, Anchor = new Anchor(0.5f, 0.16f),
    };

    /// <summary>
    /// Made in Initialize, since its callbacks use this view's Click and a field initialiser can't
    /// refer to the instance.
    /// </summary>
    private LastOffer _offer = null!;

    public override WindowType Type => WindowType.RebornVehicle;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];

    public override void Initialize()
    {
        _offer = new LastOffer("Reborn", "RACE_MEND", () => Click(RebornVehicle.BtnType.LeftApples), () => Click(RebornVehicle.BtnType.ForAds), () => Click(RebornVehicle.BtnType.Close))
        {
            Anchor = new Anchor(0.5f, 0.8f), Price = Const.ApplesForReborn,
        };
        Children.Add([_title, _offer]);
        // Escape counts as the close button and so refuses the offer.
        Canvas!.Escaped = () => Click(RebornVehicle.BtnType.Close);
    }

    public override void OnPop()
    {
        _title.Scale = new Vector2(2.4f);
        Tweens.To(_title, static t => t.Scale, static (t, v) => t.Scale = v, Vector2.One, 0.45f).Ease(Ease.OutBack).RealTime();
    }

    /// <summary>
    /// Ends the title's animation, which OnPop starts afresh from 2.4 times its size.
    /// </summary>
    public override void OnPush() => Tweens.KillAllOf(_title);

    /// <summary>Only apples help a second time.</summary>
    public void EnableRebornForAds(bool enabled) => _offer.IsForAds = enabled;

    /// <inheritdoc cref="LastOffer.ShowTime"/>
    public void ShowTime(float share, int seconds) => _offer.ShowTime(share, seconds);

    private void Click(RebornVehicle.BtnType button) => Publish<RebornVehicle.BtnClick, RebornVehicle.BtnType>(button);
}
