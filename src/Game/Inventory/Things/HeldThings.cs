using Engine;
using GoldenApples.Config;
using GoldenApples.Player;

namespace GoldenApples.Inventory;

/// <summary>Tells the player's belongings which of them he holds, and hands him the next of what is thrown by the handful.</summary>
public sealed class HeldThings(Scene scene, ItemsHolder itemsHolder, KnownThings things)
{
    private const float ReloadSeconds = 1;

    /// <summary>One of the player's things came into his hands or left them.</summary>
    public Signal Changed { get; set; } = new();

    internal void Mark(BackpackItem? held)
    {
        foreach (var item in itemsHolder.Items)
        {
            item.RemoveAttribute(ItemAttribute.InHands);
        }

        if (held is not null)
        {
            itemsHolder.GetItemByUid(held.Uid, held.ItemType)?.AddAttribute(ItemAttribute.InHands);
        }

        Changed.Invoke();
    }

    /// <summary>Something left the hands: the next one follows, if it is used up by the handful.</summary>
    internal void Reload(ItemType type)
    {
        if (type is ItemType.Apple or ItemType.Battery or ItemType.StickyBullet or ItemType.PaperRoll)
        {
            scene.Run(async cancel =>
            {
                await scene.Runtime.Waits.Seconds(ReloadSeconds, cancel);
                if (PlayerControllerNew.Instance?.InteractSystem is { ItemInHands: null } hands && itemsHolder.TakeableItem(type) is { } next)
                {
                    hands.TakeFromInventory(things.Find(next, next.UId[^1]).WorldItem);
                }
            });
        }
    }
}
