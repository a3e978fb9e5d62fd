/*
 * Offers products to a player who is short of apples and holds the game meanwhile. Open shows the
 * purse, the text and the products and starts a loop that keeps the products current; what it
 * starts is handed to UntilClosed, so that it ends with the window. A click on a ShopItem goes
 * through the view's event to the store, which reports back whether it was bought.
 * NotEnoughPopupListener opens the window when the store says that apples are lacking.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <summary>What helps a player who is short of apples. Opened with how many are missing, or nothing.</summary>
public sealed class PopupNotEnoughApples : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>().BindEvent<BuyClick>();

    public sealed class BtnClick : EventHub<BtnClick>;

    public sealed class BuyClick : EventHub<BuyClick, ShopItem>;

    public sealed class Controller(
        PopupNotEnoughApplesView view,
        IWindowHandler windowHandler,
        IStoreProvider store,
        IConfigHolder config,
        IApplesProvider apples,
        IAudioSystem audioSystem,
        TimeManager time,
        DesignAnalytics analytics,
        Scene scene,
        Waits waits) : Controller<PopupNotEnoughApplesView>(view, windowHandler), BtnClick.ISubscribed, BuyClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            // Handed to UntilClosed so that the hold is let go with the window; otherwise the game
            // would stay held.
            UntilClosed(time.HoldGame());
            UntilClosed(ConcreteView.Purse.Follow(apples));
            // Anything that is not an int, null included, turns into null here and leads to the
            // general text.
            ConcreteView.Tell(openData as int?);
            ConcreteView.Show(store.GetProducts(ProductAttribute.NotEnoughtApples), config.ItemsConfig);
            // Started after Show, because its first round already needs the new Items. The loop
            // has no end of its own and stops through the cancellation when the window closes.
            UntilClosed(scene.Run(async cancel =>
            {
                while (true)
                {
                    ConcreteView.Items.ForEach(item => item.Update(store.IsBuyAllowed(item.Product), store.GetTimeLeft(item.Product)));
                    // Counted in real seconds, since the game is held while the window is open.
                    // Four rounds a second keep the time left and the permission to buy up to
                    // date.
                    await waits.RealSeconds(0.25f, cancel);
                }
            }));
        }

        void EventHub<BtnClick>.ISubscribed.OnEvent() => Close();

        /// <summary>
        /// The answer comes through the callback; if nothing was bought, the item and the sound
        /// stay as they are.
        /// </summary>
        void EventHub<BuyClick, ShopItem>.ISubscribed.OnEvent(ShopItem item) => store.BuyProduct(item.Product.id, isBought =>
        {
            if (isBought)
            {
                item.PlayBought();
                audioSystem.PlaySound(Clips.VendingMachine);
            }
        });
    }
}

public sealed class PopupNotEnoughApplesView : Popup<PopupNotEnoughApples>
{
    private readonly BodyText _text = new() { Width = 760, Align = TextAlign.Center };
    private readonly Stack _products = new() { Along = Along.Right, Gap = ShopItem.Gap };

    public override WindowType Type => WindowType.PopupNotEnoughApples;

    /// <summary>
    /// Null until Compose makes it, so the view must be composed before Open lets the purse follow
    /// the apples.
    /// </summary>
    public AnimatedApplesCounter Purse { get; private set; } = null!;

    public List<ShopItem> Items { get; } = [];

    public void Tell(int? missing)
    {
        // With 30 missing, the text is APPLES_MISSING with "30" in it; with null, the argument is
        // empty and the text names no number.
        _text.Arguments = [$"{missing}"];
        _text.Term = missing is null ? "APPLES_SHORT_TEXT" : "APPLES_MISSING";
    }

    public void Show(IEnumerable<ProductConcrete> products, ItemsConfig items)
    {
        // The list and the stack are emptied together, so the refreshing loop works on just those
        // items that are on display.
        Items.Clear();
        _products.Children.Clear();

        // Each item publishes itself with the click, which tells the controller both what to buy
        // and which item to play the success on.
        Items.AddRange(products.Select(product => new ShopItem(
            product, ProductFace.Of(product, items), Tweens, Publish<PopupNotEnoughApples.BuyClick, ShopItem>, isSmall: true)));
        _products.Children.Add(Items);
    }

    protected override Sheet Compose() => new()
    {
        Title = "APPLES_SHORT_TITLE",
        Closed = Publish<PopupNotEnoughApples.BtnClick>,
        Body =
        {
            Across = Across.Center,
            Children =
            {
                (Purse = new AnimatedApplesCounter(Tweens)),
                _text,
                _products,
            },
        },
    };
}

/// <summary>In the menus, a purchase that fails for want of apples leads to some.</summary>
public sealed class NotEnoughPopupListener : IDisposable
{
    private readonly IStoreProvider _store;
    private readonly IWindowHandler _windowHandler;

    public NotEnoughPopupListener(IStoreProvider store, IWindowHandler windowHandler)
    {
        (_store, _windowHandler) = (store, windowHandler);
        // From here on the store holds on to this listener, and only Dispose lets go; without it,
        // popups would go on being offered after their scene.
        store.NotEnoughApples += Offer;
    }

    public void Dispose() => _store.NotEnoughApples -= Offer;

    /// <summary>
    /// The store's event brings no number, so the popup opens without one and shows its general
    /// text. If it is already open, it is not opened a second time.
    /// </summary>
    private void Offer()
    {
        // The shop has a page of its own for that.
        if (!_windowHandler.IsOpen(WindowType.Shop) && !_windowHandler.IsOpen(WindowType.PopupNotEnoughApples))
        {
            _windowHandler.OpenWindow(WindowType.PopupNotEnoughApples);
        }
    }
}
