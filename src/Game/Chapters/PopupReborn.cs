/*
 * Gives a caught player a short time to buy himself free before the level is loaded again. Open
 * starts a routine that shows the catcher's face, then the offer, and counts down to Decline.
 * Button events go to the base controller's methods, and the outcome comes back through the
 * overrides Reborn and Decline. Both mark the offer as answered before closing, because OnClose
 * reads that mark.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Enemies;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

/// <summary>
/// The player is caught. After a look into the face of whoever did it he has a few seconds to buy himself free; then the
/// level begins again. Opened with <see cref="RebornOpenData"/>.
/// </summary>
public sealed class PopupReborn : Contractor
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
        PopupRebornView view,
        IWindowHandler windowHandler,
        RebornHandler rebornHandler,
        IAdvertisementHandler advertisement,
        IApplesProvider applesProvider,
        IAudioSystem audioSystem,
        DesignAnalytics analytics,
        Scene scene)
        : RebornOfferController<PopupRebornView>(view, windowHandler, rebornHandler, advertisement, applesProvider, analytics), BtnClick.ISubscribed
    {
        private RebornOpenData _data = new();
        /// <summary>
        /// The running face and countdown, kept so that OnClose can stop it.
        /// </summary>
        private Routine? _offer;
        /// <summary>
        /// Tells a window closed by an answer from one that was closed from elsewhere.
        /// </summary>
        private bool _isAnswered;

        public override void Open(object? openData)
        {
            // Missing or unsuitable data is no error here, unlike in PopupTimeOff: a default
            // record takes its place.
            _data = openData as RebornOpenData ?? new RebornOpenData();
            _isAnswered = false;
            _data.OnOpenAdditional?.Invoke();
            ConcreteView.EnableRebornForAds(BeginOffer());
            _offer = scene.Run(async stop =>
            {
                // Without a catcher there is no face to look at, and the offer appears at once.
                if (_data.Catcher is { } catcher)
                {
                    audioSystem.PlaySound(Clips.NeighborAngryRuk);
                    await Caught.Face(catcher, stop);
                }

                ConcreteView.ShowOffer();
                // Counts game time, frame by frame. With 3.2 seconds left the number shown is 4,
                // so it reaches 0 only when the offer is over.
                for (var left = Const.TimeForReborn; left > 0; left -= scene.Runtime.Clock.FrameSeconds)
                {
                    ConcreteView.ShowTime(left / Const.TimeForReborn, (int)MathF.Ceiling(left));
                    await scene.Runtime.Waits.NextFrame(stop);
                }

                Decline();
            });
        }

        public override void OnClose()
        {
            // Otherwise the countdown could run on behind a closed window and decline an offer
            // that was already accepted.
            _offer?.Stop();
            Caught.Calm();
            if (!_isAnswered)
            {
                // Whoever was let go meanwhile still has his commercial.
                RebornHandler.RebornCount--;
            }
        }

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
                default:
                    TakeApples();
                    break;
            }
        }

        protected override void Reborn()
        {
            // Must be set before Close, or OnClose would take one off RebornCount as if nobody had
            // answered.
            _isAnswered = true;
            _data.OnTimeOutCanceledAdditional?.Invoke();
            RebornHandler.Reborn();
            Close();
        }

        protected override void Decline()
        {
            _isAnswered = true;
            Close();
            _data.OnDeclined?.Invoke();
            // A caller's replacement runs instead of the reload, never besides it; OnDeclined is
            // called in both cases.
            if (_data.OnTimeOutReplaceBase is { } instead)
            {
                instead();
            }
            else
            {
                RebornHandler.Reload();
            }
        }
    }
}
