/*
 * Opens a lock with an item that the player carries, or with bare hands if KeyType is None. Open
 * asks for the key and for the right side; it then either refuses with the text chosen by
 * LockedMessageKey, or unlocks through the base class, shows the key and publishes an achievement
 * for some keys. UpdateHud tests the same two conditions, so that the button matches what Open
 * will do.
 */
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Services;

namespace GoldenApples.World;

/// <summary>A lock that a thing from the player's pockets opens. He keeps it.</summary>
public abstract class KeyLock(int index, string description) : LockBase(index, description)
{
    private const float TimeToHideKey = 2;

    private ItemsHolder _itemsHolder = null!;
    private ItemsReferencesMediator _itemsReferencesMediator = null!;

    /// <summary>What opens it; nothing needs no more than a hand.</summary>
    public ItemType KeyType { get; init; }

    /// <summary>What opens it just as well, if anything.</summary>
    public ItemType? OtherKeyType { get; init; }

    /// <summary>
    /// Once the key is there, only the wrong side can still make Open refuse, so that message goes
    /// first. Otherwise KeyType alone picks the text: OtherKeyType is not mentioned, and kinds
    /// without a line here get the base class's term.
    /// </summary>
    protected override string LockedMessageKey => HasKey()
        ? "LOCK_OTHER_SIDE"
        : KeyType switch
        {
            ItemType.Nippers => "NEED_NIPPERS",
            ItemType.GateKey => "NEED_GATE_KEY",
            ItemType.MedKey => "NEED_BROWN_KEY",
            ItemType.SilverKey => "NEED_SILVER_KEY",
            ItemType.GoldKey => "NEED_GOLD_KEY",
            ItemType.CardSilver => "YOU_NEED_SILVER_CARD",
            ItemType.CardBlue => "YOU_NEED_BLUE_CARD",
            ItemType.CardGold => "YOU_NEED_GOLDEN_CARD",
            ItemType.CardGreen => "YOU_NEED_GREEN_CARD",
            ItemType.CardRed => "YOU_NEED_RED_CARD",
            _ => base.LockedMessageKey,
        };

    [Inject]
    public void InstallBindings(ItemsHolder itemsHolder, ItemsReferencesMediator itemsReferencesMediator) =>
        (_itemsHolder, _itemsReferencesMediator) = (itemsHolder, itemsReferencesMediator);

    public override void UpdateHud() =>
        InputSystem.SpecialButtonState = HasKey() && IsFaced() ? SpecialButtonStates.UseKey : SpecialButtonStates.Locked;

    protected override void Open()
    {
        if (!HasKey() || !IsFaced())
        {
            Refuse();
            return;
        }

        Unlock();
        ShowKey();
        // This goes by KeyType, even when the other key did the opening.
        if (AchievementOf(KeyType) is { } achievement)
        {
            AchievementEvent.Publish(achievement, false);
        }
    }

    /// <summary>
    /// None is settled without a search, so true does not promise that FindKey has an item to give.
    /// </summary>
    protected bool HasKey() => KeyType == ItemType.None || FindKey() is not null;

    /// <summary>
    /// The main key wins if both are carried; the other is looked for only when the main one is
    /// missing.
    /// </summary>
    private Item? FindKey() => _itemsHolder.TakeableItem(KeyType) ?? (OtherKeyType is { } other ? _itemsHolder.TakeableItem(other) : null);

    /// <summary>The key comes into the player's hands for a moment, and back to where he keeps it.</summary>
    private void ShowKey()
    {
        // The lock may have opened without any item, and then there is nothing to show.
        if (FindKey() is not { } item || PlayerControllerNew.Instance is not { } player)
        {
            return;
        }

        var key = _itemsReferencesMediator.FindReference(item).WorldItem;
        player.InteractSystem.TakeFromInventory(key);
        player.Object.Run(async cancel =>
        {
            await Runtime.Waits.Seconds(TimeToHideKey, cancel);
            // In those two seconds the player may have put the key away or taken something else,
            // which must stay in his hands.
            if (player.InteractSystem.ItemInHands == key.Object)
            {
                player.InteractSystem.HideInventoryItem();
            }
        });
    }

    private static string? AchievementOf(ItemType key) => key switch
    {
        ItemType.Nippers => AchievementKeys.NippersLockOpened,
        ItemType.MedKey => AchievementKeys.MedKeyLockOpened,
        ItemType.SilverKey => AchievementKeys.SilverKeyLockOpened,
        ItemType.GoldKey => AchievementKeys.GoldKeyLockOpened,
        _ => null,
    };
}
