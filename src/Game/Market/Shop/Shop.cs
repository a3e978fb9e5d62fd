/*
 * Runs the store window: on opening, the controller fills the view with products, then answers two
 * events, one from the view's buttons and one from the cards' buy buttons. Purchases go to the
 * store provider, which answers through a callback or through NotEnoughApples. Meanwhile a loop
 * copies each product's state from the store to its card. Subscriptions, the hold on the game and
 * the loop are handed to Hear or UntilClosed, so they last as long as the window.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <summary>Mr Cao's store. Opened with the <see cref="ShopPanel"/> to begin at, or nothing.</summary>
public sealed class Shop : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<ShopBtnClick>().BindEvent<BuyClick>();

    /// <summary>
    /// These names must exist in ButtonId too, because a click is parsed into it by name before it
    /// is handled.
    /// </summary>
    public enum ShopBtn
    {
        Back, ApplesBalance, Items, Apples, SkinBoxes, Bonuses, SeeMore, SkinBoxesInfo,
    }

    public sealed class ShopBtnClick : EventHub<ShopBtnClick, ShopBtn>;

    public sealed class BuyClick : EventHub<BuyClick, ShopItem>;

    public sealed class Controller(
        ShopView view,
        IWindowHandler windowHandler,
        IStoreProvider store,
        IConfigHolder config,
        IApplesProvider apples,
        IAudioSystem audioSystem,
        InternetCheckerController internet,
        TimeManager time,
        DesignAnalytics analytics,
        Scene scene,
        Waits waits,
        IStoreLesson? lesson = null) : Controller<ShopView>(view, windowHandler), ShopBtnClick.ISubscribed, BuyClick.ISubscribed
    {
        /// <summary>
        /// Stays set when this controller opens the window again, so the lesson is pointed out
        /// once.
        /// </summary>
        private bool _hasPointed;

        public override void Open(object? openData)
        {
            UntilClosed(time.HoldGame());
            UntilClosed(ConcreteView.Purse.Follow(apples));
            Hear(internet.OnNoInternetTimeOutEvent, Close);
            Hear(store.NotEnoughApples, OnNotEnoughApples);
            // Comes before ShowPage, PointToLesson and UpdateItems, as it makes the pages and
            // cards they use.
            ConcreteView.BuildProducts(store.GetProducts, config.ItemsConfig);
            // Anything but a ShopPanel, null included, opens the None page.
            ConcreteView.ShowPage(openData as ShopPanel? ?? ShopPanel.None);
            if (lesson is { IsOn: true } && !_hasPointed)
            {
                _hasPointed = true;
                ConcreteView.PointToLesson();
            }

            ConcreteView.Say("HELLO");
            audioSystem.PlaySound(Clips.MrCaoGreeting);
            UntilClosed(scene.Run(UpdateItems));
        }

        void EventHub<ShopBtnClick, ShopBtn>.ISubscribed.OnEvent(ShopBtn button)
        {
            analytics.DesignEventTapBatton(PopupId.Shop, Enum.Parse<ButtonId>($"{button}"));
            switch (button)
            {
                case ShopBtn.Back:
                    Close();
                    break;
                case ShopBtn.Apples or ShopBtn.ApplesBalance:
                    ConcreteView.ShowPage(ShopPanel.Apples);
                    break;
                case ShopBtn.Items or ShopBtn.SeeMore:
                    ConcreteView.ShowPage(ShopPanel.Items);
                    break;
                case ShopBtn.SkinBoxes:
                    ConcreteView.ShowPage(ShopPanel.Skinboxes);
                    break;
                case ShopBtn.SkinBoxesInfo:
                    WindowHandler.OpenWindow(WindowType.SkinBoxesInfo);
                    break;
                case ShopBtn.Bonuses:
                    ConcreteView.ShowPage(ShopPanel.Bonuses);
                    break;
            }
        }

        /// <summary>
        /// The callback does nothing on false; a lack of apples is answered by OnNotEnoughApples.
        /// </summary>
        void EventHub<BuyClick, ShopItem>.ISubscribed.OnEvent(ShopItem item) => store.BuyProduct(item.Product.id, isBought =>
        {
            if (isBought)
            {
                item.PlayBought();
                audioSystem.PlaySound(Clips.VendingMachine);
                ConcreteView.Say("THANKS");
            }
        });

        private void OnNotEnoughApples()
        {
            audioSystem.PlaySound(Clips.CanNotTake);
            ConcreteView.Say("POOR");
            ConcreteView.ShowPage(ShopPanel.Apples);
        }

        /// <summary>
        /// The loop has no exit of its own: it ends when the cancelled token makes the wait throw.
        /// Real seconds keep the countdowns going while the game is held.
        /// </summary>
        private async Task UpdateItems(CancellationToken cancel)
        {
            while (true)
            {
                ConcreteView.Items.ForEach(item => item.Update(store.IsBuyAllowed(item.Product), store.GetTimeLeft(item.Product)));
                await waits.RealSeconds(0.25f, cancel);
            }
        }
    }
}
