/*
 * Gives the tester control over what the player owns, through two pages. The first reads its
 * choices and text fields at the moment a button is clicked, then creates items or moves the apple
 * balance to a given number. The second draws the contents of the pantry inventory and can empty
 * it. Its picture is built from the items holder whenever the page is shown, and again after
 * clearing.
 */
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>Any thing, into any inventory, and any number of golden apples.</summary>
public sealed class CheatItemsTabView : TabView
{
    private readonly IInventoryProvider _inventory;
    private readonly IApplesProvider _apples;
    private readonly Log _log;
    private readonly Choice _inventoryDropDown = Choices("Inventory", Enum.GetNames<InventoryType>());
    private readonly Choice _itemsDropDown = Choices("Item", Enum.GetNames<ItemType>());
    private readonly TextField _inputField = Field("Amount");
    private readonly TextField _appleInputField = Field("Balance");

    public CheatItemsTabView(IInventoryProvider inventory, IApplesProvider apples, Scene scene, Log log)
    {
        (_inventory, _apples, _log) = (inventory, apples, log);
        _inputField.Text = "1";
        _appleInputField.Text = $"{apples.GetGoldenApplesCount()}";
        // The button has to exist before its handler can switch it off, so it starts with an empty
        // action and gets the real one next.
        var add = Do("Add", () => { });
        add.Clicked = () =>
        {
            AddToInventory();
            DisableButton(scene, add, 0.5f);
        };
        Children.Add(
        [
            Row("Inventory", _inventoryDropDown), Row("Item", _itemsDropDown), Row("Amount", _inputField, add),
            Row("Golden apples", _appleInputField, Do("Set apples", SetAppleBalance)),
        ]);
    }

    private void AddToInventory()
    {
        // The options are the names of the enum, so the chosen text parses straight back into its
        // value.
        var inventory = Enum.Parse<InventoryType>(_inventoryDropDown.Options[_inventoryDropDown.Selected]);
        var type = Enum.Parse<ItemType>(_itemsDropDown.Options[_itemsDropDown.Selected]);
        // Text that isn't a whole number leaves amount at 0, so after the log entry the loop below
        // has nothing to do.
        if (!int.TryParse(_inputField.Text, out var amount))
        {
            _log.Error("Wrong input data!");
        }

        // Each round creates and places one item, so 3 means three separate calls. Zero, a
        // negative amount or the type None places nothing.
        for (var i = 0; i < amount && type != ItemType.None; i++)
        {
            _inventory.PlaceInInventory(_inventory.CreateItem(type), inventory);
        }
    }

    private void SetAppleBalance()
    {
        // The field holds the balance wanted, while the provider takes a change. With 120 apples
        // and 50 in the field, it is given 50 - 120 = -70. The balance is read at the click,
        // because it may have moved since the page was built.
        if (int.TryParse(_appleInputField.Text, out var target))
        {
            _apples.AddGoldenApples(target - _apples.GetGoldenApplesCount(), ResourceAnalytics.ItemType.Play, ItemId.Cheat);
        }
        else
        {
            _log.Error("Apples was not added, not valid input data!");
        }
    }

    private static TextField Field(string name) => new()
    {
        Name = name, Width = 300, Height = 72, Padding = new Edges(20, 0), Color = Palette.Bark,
        Style = new BoxStyle(Palette.Hollow) { Radius = 18 }, FocusStyle = new BoxStyle(Color.White) { Radius = 18 },
    };
}

/// <summary>What the game keeps for the player out of his reach.</summary>
public sealed class CheatPantryTabView : TabView
{
    private readonly ItemsHolder _items;
    private readonly Grid _containerItems = new() { Columns = 8, Cell = new(150, 150), Gap = new(12, 12), Width = 1300 };

    public CheatPantryTabView(ItemsHolder items, IInventoryProvider inventory)
    {
        _items = items;
        Children.Add([_containerItems, Do("Clear", () =>
        {
            // Removal goes by type, so each type is needed just once. The array finishes reading
            // the holder before the first removal, which would otherwise change the items under
            // the running query.
            foreach (var type in Pantry.Select(item => item.Type).Distinct().ToArray())
            {
                inventory.RemoveItemsByInventoryType(type, InventoryType.Pantry);
            }

            Show();
        })]);
    }

    /// <summary>
    /// A query and not a stored list: each use runs through the holder again and sees what is there
    /// at that time.
    /// </summary>
    private IEnumerable<Item> Pantry => _items.Items.Where(item => item.ContainsInInventory(InventoryType.Pantry));

    /// <summary>
    /// The old pictures go first, or each showing would add to them. The clear button calls this as
    /// well, so the grid empties at once.
    /// </summary>
    public override void Show()
    {
        base.Show();
        _containerItems.Children.Clear();
        _containerItems.Children.Add(Pantry.Select(item => new Element
        {
            Children =
            {
                new Image { Source = $"ui/items/{ItemFace.ShapeOf(item)}.png", Width = 110, Height = 110, KeepsShape = true, Anchor = Anchor.Top },
                new LoudText { Text = $"x{item.Count}", Size = 30, Anchor = Anchor.Bottom },
            },
        }));
    }
}
