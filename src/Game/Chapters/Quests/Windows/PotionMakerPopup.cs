/*
 * Lets the player choose two ingredients and brews a potion from them, for golden apples or for
 * free. Opening hands the controller a PotionMaker, and the controller fills the view with the
 * price and the starting ingredients. The view's buttons publish PotionMakerBtnClick, which comes
 * back to the controller's OnEvent; there the price is paid, the window closed and the potion
 * made. The controller's counter decides which of the two make buttons is shown at the next
 * opening.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Services;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Chapters;

/// <summary>Two wheels of ingredients: for whom, and what for. The first potion is on the house.</summary>
public sealed class PotionMakerPopup : Contractor
{
    public enum PotionMakerBtn
    {
        Close = 0,
        Make = 1,
        MakeFree = 2,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<PotionMakerBtnClick>();

    public sealed class PotionMakerBtnClick : EventHub<PotionMakerBtnClick, PotionMakerBtn>;

    public sealed class Controller(
        PotionMakerPopupView view, IWindowHandler windowHandler, IMissionsConfigHolder configs, IApplesProvider apples)
        : Controller<PotionMakerPopupView>(view, windowHandler), PotionMakerBtnClick.ISubscribed
    {
        private PotionMaker _maker = null!;
        /// <summary>
        /// Counts brewed potions, paid and free. Open reads it without resetting it, and zero is
        /// what makes the free button appear.
        /// </summary>
        private int _potionsMadeCounter;
        private int _price;

        public override void Open(object? openData)
        {
            // The cast gives null for a missing or differently typed argument, so both end in this
            // exception before the view is touched.
            _maker = openData as PotionMaker ?? throw new ArgumentException("There is nothing to brew in");
            _price = configs.MissionsConfigs.potionPrice;
            ConcreteView.Init(_potionsMadeCounter == 0, _price, PotionIngredient.Human, PotionIngredient.Heart);
        }

        /// <summary>
        /// Payment comes first, then closing, then brewing. MakeFree skips the payment, and Close
        /// skips both payment and brewing.
        /// </summary>
        void EventHub<PotionMakerBtnClick, PotionMakerBtn>.ISubscribed.OnEvent(PotionMakerBtn button)
        {
            if (button == PotionMakerBtn.Make)
            {
                // Owning exactly the price is enough. With a price of 30 and 12 apples owned, the
                // other window is told that 18 are missing, and this one stays open with its
                // choice intact.
                if (apples.GetGoldenApplesCount() is var owned && owned < _price)
                {
                    WindowHandler.OpenWindow(WindowType.PopupNotEnoughApples, _price - owned);
                    return;
                }

                apples.ReduceGoldenApples(_price, ResourceAnalytics.ItemType.PotionMaker, ItemId.MakePotion);
            }

            Close();
            if (button != PotionMakerBtn.Close)
            {
                _potionsMadeCounter++;
                // The wheels are read after Close, so closing the view must leave their selection
                // alone.
                _maker.MakePotion(ConcreteView.PotionIngredient1, ConcreteView.PotionIngredient2);
            }
        }
    }
}

public sealed class PotionMakerPopupView : Popup<PotionMakerPopup>
{
    /// <summary>
    /// The order is that of the pictures on the wheel: the wheel knows icons alone, and its
    /// selected index leads back to the ingredient here. Icon and ingredient share one entry so
    /// that they cannot drift apart.
    /// </summary>
    private static readonly (PotionIngredient Ingredient, string Icon)[] _receivers =
        [(PotionIngredient.Human, "human"), (PotionIngredient.Alien, "ufo"), (PotionIngredient.Cow, "cow")];

    private static readonly (PotionIngredient Ingredient, string Icon)[] _effects =
        [(PotionIngredient.Heart, "heart"), (PotionIngredient.Poop, "poop"), (PotionIngredient.Shrink, "shrink")];

    private readonly PictureWheel _first = new("Receiver", [.. _receivers.Select(static r => r.Icon)]);
    private readonly PictureWheel _second = new("Effect", [.. _effects.Select(static e => e.Icon)]);
    private readonly BlockButton _make = new() { Name = "MakePotion", Icon = "apple", IconSize = 56, Tone = Tone.Leaf, Width = 380 };
    private readonly BlockButton _makeFree = new() { Name = "MakePotionFree", Term = "POTION_MAKE", Tone = Tone.Leaf, Width = 380 };

    public override WindowType Type => WindowType.PotionMaker;

    /// <summary>
    /// Valid while the wheel's index lies within the array it was built from.
    /// </summary>
    public PotionIngredient PotionIngredient1 => _receivers[_first.Selected].Ingredient;

    public PotionIngredient PotionIngredient2 => _effects[_second.Selected].Ingredient;

    /// <summary>
    /// Turns the ingredients back into wheel positions: Human is 0 among the receivers and Heart is
    /// 0 among the effects. An ingredient missing from its array would give -1, so pass receivers
    /// first and effects second. The free and the paid button are never visible together.
    /// </summary>
    public void Init(bool canMakeForFree, int price, PotionIngredient ingredient1, PotionIngredient ingredient2)
    {
        _first.Show(Array.FindIndex(_receivers, r => r.Ingredient == ingredient1));
        _second.Show(Array.FindIndex(_effects, e => e.Ingredient == ingredient2));
        (_makeFree.Visible, _make.Visible, _make.Text) = (canMakeForFree, !canMakeForFree, $"{price}");
    }

    /// <summary>
    /// Both make buttons go into the sheet, and Init decides which one shows. Closing the sheet is
    /// published as a button too, so all three choices reach the controller by one path.
    /// </summary>
    protected override Sheet Compose()
    {
        _make.Clicked = () => Tell(PotionMakerPopup.PotionMakerBtn.Make);
        _makeFree.Clicked = () => Tell(PotionMakerPopup.PotionMakerBtn.MakeFree);
        return new Sheet
        {
            Title = "POTION_TITLE",
            Closed = () => Tell(PotionMakerPopup.PotionMakerBtn.Close),
            Body =
            {
                Across = Across.Center,
                Children =
                {
                    new BodyText { Term = "POTION_TEXT", Width = 760, Size = 32 },
                    new Stack { Along = Along.Right, Gap = 60, Children = { _first, new LoudText { Text = "+", Size = 90 }, _second } },
                    _make,
                    _makeFree,
                },
            },
        };
    }

    private void Tell(PotionMakerPopup.PotionMakerBtn button) => Publish<PotionMakerPopup.PotionMakerBtnClick, PotionMakerPopup.PotionMakerBtn>(button);
}
