/*
 * Shows a chest next to the backpack and the belt, and moves or drops the chosen item. The view
 * publishes its buttons to a hub, which calls the controller's OnEvent; clicks, drags and the
 * redrawing come from the base controller, which asks PlaceElsewhere here for the target of a
 * double click. Open and OnClose also play the chest's own animation. The tutorial text is up from
 * the end of Open until the next Update.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>A chest in the level, which opens and closes with its window.</summary>
public interface IChest
{
    void AnimateOpen();

    void AnimateClose();
}

/// <summary>The chest beside what the player has with him. Opened with <see cref="OpenData"/>.</summary>
public sealed class ChestContractor : Contractor
{
    public enum Btn
    {
        Close,

        /// <summary>Into the chest, or out of it.</summary>
        Move,
        Drop,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<ChestBtnClick>();

    /// <param name="IsTutorial">Shows how things are moved, with something to try it on.</param>
    public sealed record OpenData(IChest? Chest, bool IsTutorial = false);

    public sealed class ChestBtnClick : EventHub<ChestBtnClick, Btn>;

    public sealed class Controller(ChestView view, IWindowHandler windowHandler, InventoryWindowParts parts, DesignAnalytics analytics)
        : InventoryUiController<ChestView>(view, windowHandler, parts), ChestBtnClick.ISubscribed
    {
        /// <summary>
        /// Set by Open and let go in OnClose; null when the window was opened without a chest, and
        /// then nothing is animated.
        /// </summary>
        private IChest? _chest;

        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            var data = openData as OpenData;
            _chest = data?.Chest;
            _chest?.AnimateOpen();
            // The apple goes in before base.Open, whose Update then draws it with the rest. A
            // chest that already holds an apple gets no second one, so opening the tutorial again
            // doesn't pile them up.
            if (data is { IsTutorial: true } && !Inventory.InventoryProvider.ContainsInInventory(ItemType.Apple, InventoryType.Chest))
            {
                Inventory.InventoryProvider.PlaceInInventory(Inventory.InventoryProvider.CreateItem(ItemType.Apple), InventoryType.Chest);
            }

            base.Open(openData);
            // Has to follow base.Open, because that calls Update, which hides the tutorial text.
            ConcreteView.SetTutorialState(data is { IsTutorial: true });
        }

        public override void OnClose()
        {
            base.OnClose();
            _chest?.AnimateClose();
            _chest = null;
        }

        void EventHub<ChestBtnClick, Btn>.ISubscribed.OnEvent(Btn button)
        {
            switch (button)
            {
                // With nothing chosen the guard fails and no other case matches, so the press does
                // nothing.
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
        /// Out of the chest the belt is tried first, and the backpack just when the belt refuses.
        /// False means that no place was found, which Place answers with a refusal.
        /// </summary>
        protected override bool PlaceElsewhere(Item item) => item.ContainsInInventory(InventoryType.Chest)
            ? PlaceIn(item, InventoryType.Belt) || PlaceIn(item, InventoryType.Backpack)
            : PlaceIn(item, InventoryType.Chest);

        protected override void Update()
        {
            base.Update();
            // A change in the inventories or the hands shows that the player has begun, so the
            // text goes.
            ConcreteView.SetTutorialState(false);
        }

        /// <summary>The others in the chest move up.</summary>
        protected override void DropItem(Item item)
        {
            // Asked before the drop, because afterwards the item may no longer belong to the
            // chest. If the drop was refused, the item is still in an inventory and the others
            // stay where they are.
            var wasInChest = item.ContainsInInventory(InventoryType.Chest);
            base.DropItem(item);
            if (wasInChest && !item.IsInInventory())
            {
                Inventory.InventoryProvider.MoveInventoryItems(InventoryType.Chest, InventoryType.Chest);
            }
        }
    }
}

public sealed class ChestView : InventoryView<ChestContractor>
{
    private readonly BodyText _tutorial = new() { Name = "Tutorial", Term = "CHEST_TUTORIAL", Size = 30, MaxWidth = 1200 };

    public override WindowType Type => WindowType.ChestView;

    public override IEnumerable<InventoryType> Shown => [InventoryType.Chest, InventoryType.Backpack, InventoryType.Belt];

    public void SetTutorialState(bool isShown) => _tutorial.Visible = isShown;

    /// <summary>
    /// Each type in Shown needs its MakeGrid call here, since BuildSlots looks up the grid by the
    /// type of the cell.
    /// </summary>
    protected override Sheet Compose() => new()
    {
        Title = "CHEST_TITLE",
        Closed = () => Press(ChestContractor.Btn.Close),
        Body =
        {
            Children =
            {
                _tutorial,
                new Stack
                {
                    Along = Along.Right, Gap = 26, Across = Across.Stretch,
                    Children =
                    {
                        Column(582, MakeGrid(InventoryType.Chest)),
                        new Stack
                        {
                            Across = Across.Start, Gap = 12,
                            Children =
                            {
                                Heading("BACKPACK_TITLE"), Column(330, MakeGrid(InventoryType.Backpack)),
                                Heading("BELT_TITLE"), MakeGrid(InventoryType.Belt),
                            },
                        },
                        MakeCard(300, () => Press(ChestContractor.Btn.Move), () => Press(ChestContractor.Btn.Drop)),
                    },
                },
            },
        },
    };

    /// <summary>
    /// Follows the same test as PlaceElsewhere, so the button's label and what it does have to be
    /// changed together.
    /// </summary>
    protected override string MoveTermOf(Item item) => item.ContainsInInventory(InventoryType.Chest) ? "ITEM_TAKE" : "ITEM_STORE";

    private static ScrollView Column(float height, Grid grid) => new()
    {
        Height = height, Width = GridWidth + 24, BarColor = Palette.BarkSoft.WithAlpha(0.5f),
        Content = new Stack { Across = Across.Start, Padding = new Edges(6), Children = { grid } },
    };

    private void Press(ChestContractor.Btn button) => Publish<ChestContractor.ChestBtnClick, ChestContractor.Btn>(button);
}
