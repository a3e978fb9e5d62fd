/*
 * Runs the belt, whose contractor binds a controller to a view and to a hub for the two buttons.
 * The view publishes a button press to the hub, which reaches the controller's OnEvent, and hands
 * a clicked item over through ItemClicked. Clicks, belt keys and wheel turns end in Take or
 * PutAway, which act on the player's InteractSystem. Changes in the inventory or the hands come
 * back through Update, which redraws the cells. The view's Initialize has to run before its
 * setters, as it makes the buttons and the group that they touch.
 */
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Settings;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>The belt at the lower edge of the screen: its things come into the hands by key, wheel or click.</summary>
public sealed class BeltContractor : Contractor
{
    public enum InventoryButtonType
    {
        OpenBackPack = 1,

        /// <summary>Folds the belt away, or out again.</summary>
        InteractBelt = 2,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<BeltBtnClick>();

    public sealed class BeltBtnClick : EventHub<BeltBtnClick, InventoryButtonType>;

    public sealed class Controller(
        BeltView view,
        IWindowHandler windowHandler,
        InventoryDependencyHolder inventory,
        ItemsReferencesMediator mediator,
        HeldThings held,
        IConfigHolder configHolder,
        IAudioSystem audioSystem,
        InputSystem inputSystem,
        PlayerRaycaster playerRaycaster,
        SettingsHolder settingsHolder,
        Localization texts,
        HudHandler hudHandler) : Controller<BeltView>(view, windowHandler), BeltBtnClick.ISubscribed
    {
        private static PlayerControllerNew? Player => PlayerControllerNew.Instance;

        /// <summary>
        /// True also when there is no player or no InteractSystem, since the negated pattern needs
        /// both to match. Once this has been false, the code below may therefore write Player!
        /// without a further check.
        /// </summary>
        private bool IsBusy => Player is not { ControlDisabled: false, IsThrowing: false, InteractSystem: { IsDropping: false, IsHidingItem: false } };

        private IReadOnlyList<Coord> Cells => inventory.InventoryMapper.GetInventorySlots(InventoryType.Belt);

        public override void Open(object? openData)
        {
            ConcreteView.ItemClicked = ItemClicked;
            Hear(inventory.InventoryDataHolder.Changed, Update);
            Hear(held.Changed, Update);
            Hear(mediator.OnPickUpItem, Announce);
            Hear(inputSystem.OnBelt, TakeFrom);
            Hear(inputSystem.OnBeltTurn, Turn);
            Hear(inputSystem.OnBackpack, OpenBackpack);
            Hear(inputSystem.OnViewInfo, ViewInfo);
            Hear(inputSystem.OnCursorFreed, ConcreteView.ShowButtons);
            Hear(hudHandler.OnHudActiveSet, ConcreteView.SetUiControlActive);
            Hear(settingsHolder.OnControlsOpacityChanged, ConcreteView.SetUiControlAlpha);
            // The events above tell of changes, so the present state is handed to the view once
            // here; otherwise buttons, visibility and opacity would wait for the next change.
            ConcreteView.ShowButtons(inputSystem.IsCursorFree);
            ConcreteView.SetUiControlActive(hudHandler.IsHudActive);
            ConcreteView.SetUiControlAlpha(settingsHolder.ControlsUIOpacity);
            Update();
        }

        void EventHub<BeltBtnClick, InventoryButtonType>.ISubscribed.OnEvent(InventoryButtonType button)
        {
            if (button == InventoryButtonType.OpenBackPack)
            {
                OpenBackpack();
            }
            else
            {
                audioSystem.PlaySound(Clips.ShowSmallWindow);
                ConcreteView.Fold();
            }
        }

        private void Update()
        {
            // Cells come first, as UpdateItems goes through those already made; one added after it
            // would stay empty until the next change.
            ConcreteView.BuildSlots(Cells);
            ConcreteView.UpdateItems(inventory.ItemsHolder, configHolder.ItemsConfig);
        }

        private void OpenBackpack()
        {
            if (inventory.InventoryProvider.IsInit && hudHandler.IsHudActive)
            {
                WindowHandler.OpenWindow(WindowType.BackpackView);
            }
        }

        /// <summary>Tells about the thing that the player looks at.</summary>
        private void ViewInfo()
        {
            if (playerRaycaster.FoundTarget?.Get<BackpackItem>() is { } thing)
            {
                WindowHandler.OpenWindow(WindowType.ItemDescriptionView, mediator.GetItem(thing));
            }
        }

        private void TakeFrom(int place)
        {
            // Places count from 0. One past the last cell, or an empty one, does nothing. A filled
            // one counts as a click, so asking again for what is in the hands puts it away.
            if (place < Cells.Count && inventory.ItemsHolder.GetItem(Cells[place]) is { } item)
            {
                ItemClicked(item);
            }
        }

        /// <summary>Beyond either end of the belt the hands are empty.</summary>
        private void Turn(int way)
        {
            // Hands that hold something which is no BackpackItem are left alone, since Take or
            // PutAway below would otherwise act on it.
            if (IsBusy || (Player!.HasItemInHands && Player.InteractSystem.ItemInHands?.Get<BackpackItem>() is null))
            {
                return;
            }

            var held = inventory.ItemsHolder.GetItemByAttribute(ItemAttribute.InHands);
            // The start lies one step before the first cell to try. With empty hands and five
            // cells, way 1 starts at -1 and tries 0, while way -1 starts at 5 and tries 4. A held
            // item that isn't on the belt lets TakeWhile run to the end and gives 5, so way 1 puts
            // it away and way -1 looks from the last cell back.
            var at = held is null ? (way > 0 ? -1 : Cells.Count) : Cells.TakeWhile(c => c != held.Coord).Count();
            for (at += way; at >= 0 && at < Cells.Count; at += way)
            {
                if (inventory.ItemsHolder.GetItem(Cells[at]) is { } item)
                {
                    Take(item);
                    return;
                }
            }

            // Reached when no filled cell lies further that way: from index 3 of five with index 4
            // empty, way 1 leaves the loop at 5.
            PutAway();
        }

        /// <summary>Takes a thing into the hands, or puts it away if it is there.</summary>
        private void ItemClicked(Item item)
        {
            if (IsBusy || !hudHandler.IsHudActive)
            {
                return;
            }

            var held = Player!.InteractSystem.ItemInHands?.Get<BackpackItem>();
            // A unique item is matched by the Uid of the thing in the hands, another by its type
            // alone. With a thing that isn't unique in the hands, a click on a second stack of its
            // type thus puts it away.
            if (held is not null && (item.HasAttribute(ItemAttribute.Unique) ? item.UId.Contains(held.Uid) : held.ItemType == item.Type))
            {
                PutAway();
            }
            else
            {
                Take(item);
            }
        }

        private void Take(Item item)
        {
            audioSystem.PlaySound(Clips.HangUpOfBackpack);
            Player!.InteractSystem.TakeFromInventory(mediator.FindReference(item).WorldItem);
            Announce(item);
        }

        /// <summary>What the hands have no room for isn't gone: it says where it went.</summary>
        private void Announce(BackpackItem thing)
        {
            if (mediator.GetItem(thing) is not { } item)
            {
                return;
            }

            // The hands hold another object, so the message names the place where this one went
            // and takes the item's name, already looked up in the texts, as its argument.
            if (Player is { HasItemInHands: true } && Player.InteractSystem.ItemInHands != thing.Object)
            {
                var place = item.ContainsInInventory(InventoryType.Belt) ? "STOWED_IN_BELT" : item.ContainsInInventory(InventoryType.Backpack) ? "STOWED_IN_BACKPACK" : "INVENTORY_MADE_ROOM";
                ConcreteView.Announce(place, texts.Find(ItemFace.Of(item, configHolder.ItemsConfig).Name));
            }
            else
            {
                Announce(item);
            }
        }

        private void Announce(Item item) => ConcreteView.Announce(ItemFace.Of(item, configHolder.ItemsConfig).Name);

        private void PutAway()
        {
            // Empty hands make no sound and hide nothing, so Turn may call this past an end of the
            // belt without asking.
            if (Player is { HasItemInHands: true })
            {
                audioSystem.PlaySound(Clips.HangUpOfBackpack);
                Player.InteractSystem.HideInventoryItem();
            }
        }
    }
}

public sealed class BeltView : Contractor.View<BeltContractor>
{
    private const float Folded = 118;

    private readonly Stack _slots = new() { Along = Along.Right, Gap = 10 };
    private readonly List<InventoryViewCell> _cells = [];
    private readonly LoudText _name = new() { Size = 32, Alpha = 0 };
    private readonly Stack _belt = new() { Across = Across.Start, Gap = 8, Margin = new Edges(40, 0, 40, 34) };
    private BlockButton _openBackpackBtn = null!;
    private BlockButton _interactBeltBtn = null!;
    /// <summary>
    /// Holds the cells and both buttons but not _name, so the opacity setting leaves the
    /// announcements as they are.
    /// </summary>
    private Stack _controllCanvasGroup = null!;
    private bool _isFolded;

    public override WindowType Type => WindowType.BeltView;

    public Action<Item>? ItemClicked { get; set; }

    public override void Initialize()
    {
        _openBackpackBtn = new BlockButton
        {
            Name = "OpenBackpack", Icon = "backpack", IconSize = 50, Width = 88, Height = 88, Tone = Tone.Wood, Radius = 30, Margin = new Edges(8, 0, 0, 0),
            Clicked = () => Press(BeltContractor.InventoryButtonType.OpenBackPack),
        };
        _interactBeltBtn = new BlockButton
        {
            Name = "FoldBelt", Icon = "down", IconSize = 30, Width = 56, Height = 56, Tone = Tone.Wood, Radius = 22, Margin = new Edges(0, 0, 8, 0),
            Clicked = () => Press(BeltContractor.InventoryButtonType.InteractBelt),
        };
        _controllCanvasGroup = new Stack
        {
            Along = Along.Right,
            Children = { _interactBeltBtn, _slots, _openBackpackBtn },
        };
        _belt.Children.Add([_name, _controllCanvasGroup]);
        Children.Add(_belt);
    }

    public void BuildSlots(IReadOnlyList<Coord> cells)
    {
        // Adds just the missing cells: with 3 made and 5 given, it makes indices 3 and 4, labelled
        // 4 and 5. Earlier cells keep their coord, so the list has to grow at its end.
        for (var i = _cells.Count; i < cells.Count; i++)
        {
            InventoryViewCell cell = null!;
            cell = new InventoryViewCell(cells[i], $"{i + 1}", 84);
            cell.Clicked = () =>
            {
                if (cell.CurrentItem is { } item)
                {
                    ItemClicked?.Invoke(item);
                }
            };
            _cells.Add(cell);
            _slots.Children.Add(cell);
        }
    }

    public void UpdateItems(ItemsHolder items, ItemsConfig config)
    {
        foreach (var cell in _cells)
        {
            var item = items.GetItem(cell.Coord);
            cell.UpdateView(item, config, item?.HasAttribute(ItemAttribute.InHands) ?? false);
        }
    }

    /// <summary>Says what the player has got hold of.</summary>
    public void Announce(string term, params object[] arguments)
    {
        // Clearing the term first keeps the old term from being shown with the new arguments.
        _name.Term = null;
        _name.Arguments = arguments;
        _name.Term = term;
        // A fade still running from the last message would pull the new one down, so it ends
        // before the alpha goes back to 1. The fade of 0.4 begins after a delay of 1.1.
        Tweens.KillAllOf(_name);
        _name.Alpha = 1;
        Tweens.To(_name, static n => n.Alpha, static (n, a) => n.Alpha = a, 0, 0.4f).Delay(1.1f);
    }

    /// <summary>Buttons are of use only to a free cursor.</summary>
    public void ShowButtons(bool isCursorFree)
    {
        _openBackpackBtn.Visible = _interactBeltBtn.Visible = isCursorFree;
        // Hands are in the middle, the stick lies where the belt hangs otherwise.
        _belt.Anchor = isCursorFree ? Anchor.Bottom : Anchor.BottomLeft;
    }

    public void SetUiControlActive(bool isActive) => Visible = isActive;

    public void SetUiControlAlpha(float alpha) => _controllCanvasGroup.Alpha = alpha;

    public void Fold()
    {
        _isFolded = !_isFolded;
        _interactBeltBtn.Angle = _isFolded ? 180 : 0;
        // Ends a slide still under way, so that two don't pull at the same offset. The slots alone
        // move; the fold button stays to bring them back.
        Tweens.KillAllOf(_slots);
        Tweens.To(_slots, static s => s.Offset, static (s, o) => s.Offset = o, new(0, _isFolded ? Folded : 0), 0.25f).Ease(Ease.InOutSine).RealTime();
    }

    private void Press(BeltContractor.InventoryButtonType button) =>
        Publish<BeltContractor.BeltBtnClick, BeltContractor.InventoryButtonType>(button);
}
