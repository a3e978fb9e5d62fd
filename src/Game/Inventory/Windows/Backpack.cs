/*
 * Lets the player look through the backpack and the belt, move or drop the chosen item, and pay
 * apples for more cells. The view builds the sheet once and turns its buttons into published
 * events; the controller subscribes to those and acts on them, so a click reaches it without the
 * view holding a reference to it. The other way round, the controller's Update pushes the price of
 * the next extension and the current size into the view. That needs a composed view, as the row it
 * shows or hides is made during composing.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>What the player has with him, and more room for it to be bought.</summary>
public sealed class BackpackContractor : Contractor
{
    public enum Btn
    {
        Close,
        Buy,

        /// <summary>From the belt into the backpack or back.</summary>
        Move,
        Drop,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<BackpackBtnClick>();

    public sealed class BackpackBtnClick : EventHub<BackpackBtnClick, Btn>;

    public sealed class Controller(
        BackpackView view, IWindowHandler windowHandler, InventoryWindowParts parts, IApplesProvider apples, IStoreProvider store, DesignAnalytics analytics)
        : InventoryUiController<BackpackView>(view, windowHandler, parts), BackpackBtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(PopupId.Backpack);
            base.Open(openData);
        }

        void EventHub<BackpackBtnClick, Btn>.ISubscribed.OnEvent(Btn button)
        {
            // Move and Drop count only while an item is chosen. Without one their guards fail, no
            // case matches and the click does nothing.
            switch (button)
            {
                case Btn.Buy:
                    BuyRoom();
                    break;
                case Btn.Move when Chosen is { } item:
                    Place(item, PlaceElsewhere);
                    break;
                case Btn.Drop when Chosen is { } item:
                    DropItem(item);
                    break;
                case Btn.Close:
                    Close();
                    break;
            }
        }

        /// <summary>
        /// What lies in the belt goes to the backpack, and whatever lies elsewhere goes to the
        /// belt. The view's MoveTermOf makes the same test for the button's label, so the two must
        /// change together.
        /// </summary>
        protected override bool PlaceElsewhere(Item item) =>
            PlaceIn(item, item.ContainsInInventory(InventoryType.Belt) ? InventoryType.Backpack : InventoryType.Belt);

        protected override void Update()
        {
            base.Update();
            // The price is null once every extension is bought, and the view then hides the offer.
            ConcreteView.Offer(NextExtension() is { } next ? FindProduct(next)?.price : null, Inventory.InventoryHandler.BackpackSize);
        }

        /// <summary>
        /// Extensions are offered one at a time, in the order of their enum values: with the first
        /// bought and the second not, the second is the offer, whatever comes later. Changing those
        /// values changes the order of sale.
        /// </summary>
        private BackpackSlotProductId? NextExtension()
        {
            foreach (var extension in Enum.GetValues<BackpackSlotProductId>())
            {
                if (!Inventory.InventoryHandler.IsBought(extension))
                {
                    return extension;
                }
            }

            return null;
        }

        /// <summary>
        /// A product belongs to an extension when its id is exactly the enum member's name, so
        /// renaming a member cuts it off from its product. A catalog without a product list is
        /// searched as an empty one.
        /// </summary>
        private ProductConcrete? FindProduct(BackpackSlotProductId extension) =>
            Array.Find(Parts.ConfigHolder.ProductCatalogConcrete.products ?? [], p => p.id == $"{extension}");

        private void BuyRoom()
        {
            if (NextExtension() is not { } next || FindProduct(next) is not { } product)
            {
                return;
            }

            // At a price of 50 with 30 apples, 20 are missing: the popup is given that 20, not the
            // price, and nothing is bought. With exactly 50 the result is 0 and the purchase goes
            // on.
            var missing = product.price - apples.GetGoldenApplesCount();
            if (missing > 0)
            {
                Parts.AudioSystem.PlaySound(Clips.CanNotTake);
                WindowHandler.OpenWindow(WindowType.PopupNotEnoughApples, missing);
                return;
            }

            store.BuyProduct(product);
            // Asks anew which extension is next, so that the row shows the following price and the
            // new size, or goes away after the last one.
            Update();
        }
    }
}

public sealed class BackpackView : InventoryView<BackpackContractor>
{
    private readonly BlockButton _buyButton = new() { Name = "BuyRoom", Icon = "apple", Tone = Tone.Apple, Height = 80, IconSize = 44 };
    /// <summary>
    /// The argument stays blank until the first Offer puts the number of cells there.
    /// </summary>
    private readonly BodyText _more = new() { Term = "PACK_MORE", Arguments = [""], Size = 27, Align = TextAlign.Left, Grow = 1 };
    /// <summary>
    /// Null until Compose has run, so Offer can't be called before it.
    /// </summary>
    private Panel _lockedSlot = null!;

    public override WindowType Type => WindowType.BackpackView;

    public override IEnumerable<InventoryType> Shown => [InventoryType.Backpack, InventoryType.Belt];

    /// <summary>Shows what more room costs, or that there is all the room there can be.</summary>
    public void Offer(int? price, int cells)
    {
        // The count and the buy button sit inside this row and vanish with it. A null price also
        // makes the button's text empty.
        _lockedSlot.Visible = price is not null;
        _buyButton.Text = $"{price}";
        _more.Arguments = [$"{cells}"];
    }

    protected override Sheet Compose()
    {
        _buyButton.Clicked = () => Press(BackpackContractor.Btn.Buy);
        _lockedSlot = new Panel
        {
            Width = GridWidth, Height = 100, Padding = new Edges(20, 8), Style = new BoxStyle(Palette.Hollow) { Radius = 24 },
            Children =
            {
                new Stack
                {
                    Anchor = Anchor.Fill, Along = Along.Right, Gap = 16,
                    Children = { new Image { Source = "ui/icons/lock.svg", Width = 44, Height = 44 }, _more, _buyButton },
                },
            },
        };
        // The sheet takes the locked row in as a child, so that row has to exist by now.
        return new Sheet
        {
            Title = "BACKPACK_TITLE",
            Closed = () => Press(BackpackContractor.Btn.Close),
            Body =
            {
                Children =
                {
                    new Stack
                    {
                        Along = Along.Right, Gap = 30, Across = Across.Stretch,
                        Children =
                        {
                            new Stack
                            {
                                Across = Across.Start, Gap = 14,
                                Children =
                                {
                                    new ScrollView
                                    {
                                        // Only the backpack and the offer scroll. The belt stands
                                        // below, outside the scroll view, and stays in sight
                                        // however many cells are bought.
                                        Height = 356, Width = GridWidth + 24, BarColor = Palette.BarkSoft.WithAlpha(0.5f),
                                        Content = new Stack
                                        {
                                            Across = Across.Start, Gap = 16, Padding = new Edges(6),
                                            Children = { MakeGrid(InventoryType.Backpack), _lockedSlot },
                                        },
                                    },
                                    Heading("BELT_TITLE"),
                                    MakeGrid(InventoryType.Belt),
                                },
                            },
                            MakeCard(380, () => Press(BackpackContractor.Btn.Move), () => Press(BackpackContractor.Btn.Drop)),
                        },
                    },
                },
            },
        };
    }

    protected override string MoveTermOf(Item item) => item.ContainsInInventory(InventoryType.Belt) ? "ITEM_UNEQUIP" : "ITEM_EQUIP";

    private void Press(BackpackContractor.Btn button) => Publish<BackpackContractor.BackpackBtnClick, BackpackContractor.Btn>(button);
}
