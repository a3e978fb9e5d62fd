/*
 * Offers the store's product marked as Sale in a window of its own, and decides when shop windows
 * may appear. SaleDue tells the window queue whether the offer is due, and StoreGuard puts an
 * error in place of shop windows while the store is not initialised. Once open, the controller
 * fetches the product, keeps it and shows it through the view; the buy button closes the window
 * and starts the purchase.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <summary>Now and then the store praises its one special offer.</summary>
public sealed class AdsSale : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>().BindEvent<BuyBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class BuyBtnClick : EventHub<BuyBtnClick>;

    public sealed class Controller(AdsSaleView view, IWindowHandler windowHandler, IStoreProvider store, IConfigHolder config, DesignAnalytics analytics)
        : Controller<AdsSaleView>(view, windowHandler), CloseBtnClick.ISubscribed, BuyBtnClick.ISubscribed
    {
        private ProductConcrete? _product;

        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            // SaleDue.CanOpen looks for this same product, so a window that opens by that rule has
            // one to show.
            _product = store.GetProduct(ProductAttribute.Sale)!;
            ConcreteView.Show(_product, ProductFace.Of(_product, config.ItemsConfig));
        }

        void EventHub<CloseBtnClick>.ISubscribed.OnEvent() => Close();

        void EventHub<BuyBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEventTapBatton(PopupId.NoAdsSale, ButtonId.Buy);
            Close();
            // Buys the product kept since Open, the one the player saw, without asking the store
            // again which is on sale.
            store.BuyProduct(_product!);
        }
    }
}

public sealed class AdsSaleView : Popup<AdsSale>
{
    private readonly Image _picture = new() { Width = 240, Height = 240, KeepsShape = true };
    private readonly BodyText _title = new() { Size = 44, Width = 640, Align = TextAlign.Center };
    private readonly BodyText _info = new() { Width = 640, Align = TextAlign.Center };
    private readonly LoudText _discount = new() { Size = 64, Color = Palette.Tomato, Angle = -8 };
    private readonly BodyText _before = new() { Term = "SALE_BEFORE", Arguments = [""], Color = Palette.BarkSoft };
    private readonly BlockButton _buy = new() { Name = "BuySale", Icon = "apple", MinWidth = 340 };

    public override WindowType Type => WindowType.AdsSaleInfo;

    /// <summary>
    /// The first of the goods lends its picture, and without goods there is none. A discount of 30
    /// reads "- 30 %", beside the price before and the price now.
    /// </summary>
    public void Show(ProductConcrete product, ProductFace face)
    {
        (_picture.Source, _title.Term, _info.Term) = (face.Goods is [var first, ..] ? first.Picture : null, face.Title, face.Info);
        _buy.Visible = product.HasButton();
        (_discount.Text, _before.Arguments, _buy.Text) = ($"- {product.Discount()} %", [$"{product.OriginalPrice()}"], product.GetPriceString());
    }

    protected override Sheet Compose()
    {
        _buy.Clicked = Publish<AdsSale.BuyBtnClick>;
        return new Sheet
        {
            Title = "SALE_TITLE",
            Closed = Publish<AdsSale.CloseBtnClick>,
            Body =
            {
                Across = Across.Center,
                Children = { new Stack { Along = Along.Right, Gap = 40, Children = { _picture, _discount } }, _title, _info, _before, _buy },
            },
        };
    }
}

/// <summary>One start in five, not the first one, and only to who can still use the offer.</summary>
internal sealed class SaleDue(IStoreProvider store, PremiumHolder premium, Preferences preferences, Random random) : IWindowQueueRule
{
    private const float Share = 0.2f;

    /// <summary>
    /// True from the moment Holds says yes, which keeps it from saying yes again as long as this
    /// object lives.
    /// </summary>
    private bool _wasShown;

    public WindowQueueCondition Condition => WindowQueueCondition.SaleAdsToShow;

    /// <summary>
    /// Asks only whether the store has an offer at this moment; unlike Holds, it changes nothing.
    /// </summary>
    public bool CanOpen => store.GetProduct(ProductAttribute.Sale) is not null;

    /// <summary>
    /// A yes also marks the offer as shown, so ask only when the answer will be used. Players with
    /// NoAds and a launch count of 1 are ruled out before any number is drawn. NextSingle gives 0
    /// up to, but not including, 1: a draw of 0.13 passes, one of 0.5 does not.
    /// </summary>
    public bool Holds(WindowQueueSettings settings) =>
        !_wasShown && (_wasShown = !premium.NoAds && preferences.GetInt(Const.GAME_LAUNCH) > 1 && random.NextSingle() < Share);
}

/// <summary>Without a catalogue there is nothing to sell yet.</summary>
internal sealed class StoreGuard(IStoreProvider store, Localization texts) : IWindowGuard
{
    /// <summary>
    /// These three windows read the store's products, which are not there before IsInit. Null means
    /// no replacement: the store is ready, or the window is another one.
    /// </summary>
    public (WindowType Type, object? OpenData)? Replace(WindowType type, object? openData) =>
        !store.IsInit && type is (WindowType.AdsSaleInfo or WindowType.Shop or WindowType.PopupNotEnoughApples)
            ? (WindowType.ErrorPopup, new ErrorPopupData(ErrorPopupData.ErrorTypes.UnhandledError, texts.Find("SHOP_NOT_READY")))
            : null;
}
