/*
 * Runs the wheel's window: the model decides and saves what is won, and the view merely acts it
 * out. SpinNext turns the wheel to the first owed sector, opens the reward panel and has the model
 * pay; the panel is handed a callback that starts GoOn, which spins again while sectors are owed.
 * Alongside, ShowWaits refreshes clocks and buttons until the window closes.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <summary>The fortune wheel. What a spin has won that isn't paid yet is spun for as soon as it opens.</summary>
public sealed class WheelOfFortune : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<WheelOfFortuneBtnClick>();

    public enum WheelOfFortuneBtn
    {
        Refresh, Spin, Close, SpeedUp, Apple,
    }

    public sealed class WheelOfFortuneBtnClick : EventHub<WheelOfFortuneBtnClick, WheelOfFortuneBtn>;

    public sealed class Controller(
        WheelOfFortuneView view,
        IWindowHandler windowHandler,
        WheelOfFortuneModel model,
        IApplesProvider apples,
        IAudioSystem audioSystem,
        InternetCheckerController internet,
        DesignAnalytics analytics,
        Scene scene,
        Waits waits) : Controller<WheelOfFortuneView>(view, windowHandler), WheelOfFortuneBtnClick.ISubscribed
    {
        /// <summary>
        /// Set from the start of a spin until GoOn has seen the reward windows close; meanwhile
        /// OnEvent ignores all buttons, Close included.
        /// </summary>
        private bool _isSpinning;

        public override void Open(object? openData)
        {
            audioSystem.SetMusic(ThemeClips.FortuneWheelTheme);
            UntilClosed(ConcreteView.Purse.Follow(apples));
            Hear(model.OnRewardInitialized, ShowSectors);
            Hear(internet.OnNoInternetTimeOutEvent, Close);
            ShowSectors();
            UntilClosed(scene.Run(ShowWaits));
            // Losing the internet closes the window even in the middle of a spin, which leaves
            // this set.
            _isSpinning = false;
            if (model.WinSectors.Count > 0)
            {
                SpinNext();
            }
        }

        public override void OnClose() => audioSystem.SetMusic(ThemeClips.MenuTheme);

        public void OnEvent(WheelOfFortuneBtn button)
        {
            if (_isSpinning)
            {
                return;
            }

            switch (button)
            {
                // The guard itself does the work: it draws the winners, saves them and starts the
                // day's wait. When it returns false nothing has changed and no other case matches,
                // so the click is dropped.
                case WheelOfFortuneBtn.Spin when model.SaveSpinData():
                    Report(ButtonId.Spin);
                    SpinNext();
                    break;
                case WheelOfFortuneBtn.Refresh when model.IsReadyToSpin:
                    Report(ButtonId.Refresh);
                    // The case has already checked that the wheel is ready, so a refusal here
                    // comes down to too few apples.
                    if (!model.RefreshBundles())
                    {
                        WindowHandler.OpenWindow(WindowType.PopupNotEnoughApples);
                    }

                    break;
                case WheelOfFortuneBtn.SpeedUp:
                    Report(ButtonId.AdsSpeedUp);
                    model.RequestSpeedUp();
                    break;
                case WheelOfFortuneBtn.Apple:
                    WindowHandler.OpenWindow(WindowType.Shop, ShopPanel.Apples);
                    break;
                case WheelOfFortuneBtn.Close:
                    Report(ButtonId.Back);
                    Close();
                    break;
            }
        }

        private void SpinNext()
        {
            _isSpinning = true;
            audioSystem.PlaySound(Clips.FortuneSpin);
            // The sector is only looked at here and stays owed until GiveReward removes it, so a
            // game that ends during the spin still owes it.
            ConcreteView.SpinWheel(model.WinSectors[0], () =>
            {
                // The reward has to be read before GiveReward, which takes the sector off the list
                // and may put the additional bundle in place of more spins.
                WindowHandler.OpenWindow(WindowType.RewardPanel, RewardData.Of(model.Sectors[model.WinSectors[0]], () => UntilClosed(scene.Run(GoOn))));
                model.GiveReward();
            });
        }

        private async Task GoOn(CancellationToken stop)
        {
            // First the player sees what is in a box.
            await waits.Until(
                () => !WindowHandler.IsOpen(WindowType.OpeningSkinBoxPanel) && !WindowHandler.IsOpen(WindowType.SkinOhNoPanel)
                    && !WindowHandler.IsOpen(WindowType.EquippedSkinView),
                stop);
            _isSpinning = false;
            // A bundle of 2 more spins leaves three owed sectors in all: its own and two extra, so
            // this begins a spin twice and then finds none.
            if (model.WinSectors.Count > 0)
            {
                SpinNext();
            }
        }

        private void ShowSectors() => ConcreteView.ShowSectors(model.Sectors);

        private async Task ShowWaits(CancellationToken cancel)
        {
            while (true)
            {
                // Asking ten times a second keeps the clocks and buttons right without an event
                // for each change.
                ConcreteView.ShowState(model.IsReadyToSpin && !_isSpinning, _isSpinning, model.SecondsLeft, model.TimeToSpeedUpEnable);
                await waits.RealSeconds(0.1f, cancel);
            }
        }

        private void Report(ButtonId button) => analytics.DesignEventTapBatton(PopupId.WheelOfFortune, button);
    }
}
