/*
 * Lets the player mark, buy and start with a look for the neighbour's house. The controller
 * filters and sorts the configured looks, hands them to the view, and then works out a HouseFace
 * for each card every second and after each change. A click on a card comes back as ItemClick with
 * the look's id, and what it does depends on whether the look is owned and marked. The marked look
 * lives in _chosen and reaches the saves only on leaving or playing.
 */
using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>How the neighbour's house shall look, chosen last before a game of the story begins. Opened with <see cref="OpenData"/>.</summary>
public sealed class HouseSkinCatalogWindow : Contractor
{
    public enum ButtonType
    {
        Back = 0,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>().BindEvent<ItemClick>();

    public sealed class BtnClick : EventHub<BtnClick, ButtonType>;

    /// <summary>The button or the picture of a look.</summary>
    public sealed class ItemClick : EventHub<ItemClick, string>;

    /// <param name="OnPlayPressed">Begins the game.</param>
    public sealed record OpenData(Action OnPlayPressed);

    public sealed class Controller(
        HouseSkinCatalogWindowView view,
        IWindowHandler windowHandler,
        IConfigHolder configHolder,
        HouseSkinSavesHolder saves,
        HouseSkinSettingsSO settings,
        IStoreProvider store,
        UIInternetResolver internet,
        TimeHelper time,
        Scene scene,
        Log log) : Controller<HouseSkinCatalogWindowView>(view, windowHandler), BtnClick.ISubscribed, ItemClick.ISubscribed
    {
        /// <summary>
        /// Products go by mode and not by look, so the looks of one mode share a product. A new
        /// HouseSkinMode needs an entry here, or Product throws for its looks.
        /// </summary>
        private static readonly Dictionary<HouseSkinMode, string> HouseSkinShopItem = new()
        {
            [HouseSkinMode.Default] = "skin_house",
            [HouseSkinMode.Vernak] = "vernak_mode",
        };

        /// <summary>
        /// Null if the window was opened without OpenData; the play button then only saves the
        /// look.
        /// </summary>
        private Action? _play;
        private string _chosen = HouseSkinSavesHolder.SkinDefault;

        public override void Open(object? openData)
        {
            _play = (openData as OpenData)?.OnPlayPressed;
            // A saved look that isn't owned, or is no longer in the catalogue, gives way to the
            // default one.
            _chosen = saves.EquippedSkin is { } equipped && IsOffered(equipped) ? equipped : HouseSkinSavesHolder.SkinDefault;
            List();
            // The loop has no exit of its own and relies on stop to end the wait.
            UntilClosed(scene.Run(async stop =>
            {
                // Offers run out, and the shop may not be ready yet.
                while (true)
                {
                    await scene.Runtime.Waits.RealSeconds(1, stop);
                    Update();
                }
            }));
        }

        void EventHub<BtnClick, ButtonType>.ISubscribed.OnEvent(ButtonType button)
        {
            // Leaving saves the marked look too, so going back doesn't undo the choice.
            saves.SetEquippedSkin(_chosen);
            Close();
        }

        void EventHub<ItemClick, string>.ISubscribed.OnEvent(string id)
        {
            // A look that isn't owned is bought, an owned one is marked, and the marked one starts
            // the game. Two clicks on an owned look therefore first mark it and then play.
            if (!saves.IsSkinBought(id))
            {
                Buy(id);
            }
            else if (id != _chosen)
            {
                _chosen = id;
                Update();
            }
            else
            {
                saves.SetEquippedSkin(id);
                _play?.Invoke();
            }
        }

        private bool IsOffered(string id) => saves.IsSkinBought(id) && Items().Any(item => item.id == id);

        /// <summary>
        /// A missing list counts as empty, and looks that the settings don't know are left out, so
        /// GetSkinById finds each id listed here.
        /// </summary>
        private IEnumerable<HouseSkinCatalogConfigItem> Items() =>
            (configHolder.HouseSkinCatalogConfig.HouseSkinCatalogItems ?? []).Where(item => settings.IsSkinIdExist(item.id));

        private void List()
        {
            // Sorting comes before DistinctBy, which keeps the first of equal ids: a look listed
            // under both Offers and Skins appears once, as an offer.
            ConcreteView.List([.. Items().OrderBy(item => item.type switch
            {
                HouseSkinCatalogPages.Offers => 0,
                HouseSkinCatalogPages.Modes => 1,
                _ => 2,
            }).ThenBy(item => item.order).DistinctBy(item => item.id)], internet);
            Update();
        }

        private void Update() => ConcreteView.Update(item =>
        {
            // An end that is empty or can't be read means no countdown. Past the end the rest is
            // negative, which the card shows as zero.
            var left = DateTime.TryParse(item.offerEnd, System.Globalization.CultureInfo.InvariantCulture, out var end) ? end - time.NowDateTime() : (TimeSpan?)null;
            // Ownership is tested first, so a look that isn't owned shows as for sale even if it
            // is the marked one.
            var state = !saves.IsSkinBought(item.id) ? HouseState.ForSale : item.id == _chosen ? HouseState.Chosen : HouseState.Owned;
            var product = state == HouseState.ForSale ? Product(item.id) : null;
            // The old price needs both the sale mark in the config and a discount above 0; without
            // a product the comparison is false and it stays null.
            return new HouseFace(state, product?.GetPriceString(), item.isSale && product?.Discount() > 0 ? $"{product.OriginalPrice()}" : null, left);
        });

        /// <summary>
        /// Null until the store is ready, which the card shows as a price still to come.
        /// </summary>
        private ProductConcrete? Product(string id) =>
            store.IsInit ? store.GetProduct(HouseSkinShopItem[settings.GetSkinById(id).mode]) : null;

        private void Buy(string id)
        {
            log.Info($"OnSkinBuyPressed {id}");
            // Without a product the click does nothing more. The look's id goes along with the
            // payout, since the product alone doesn't tell which look was bought.
            if (Product(id)?.With(PayoutId.HouseSkin, id) is { } product)
            {
                // The callback ignores its argument and only redraws; the card changes to owned
                // once the saves contain the look.
                store.BuyProduct(product, _ => Update());
            }
        }
    }
}

public enum HouseState
{
    ForSale,
    Owned,
    Chosen,
}

/// <param name="Price">Null while the shop isn't ready.</param>
/// <param name="PriceBefore">Null for what isn't on sale.</param>
/// <param name="Left">Until an offer ends; null if it doesn't.</param>
public readonly record struct HouseFace(HouseState State, string? Price, string? PriceBefore, TimeSpan? Left);
