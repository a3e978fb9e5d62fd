/*
 * Looks for potions in the player's inventory or hands, by kind and ingredient, and destroys one
 * unit when it is used. A caller finds a potion first and then gives it to Pour, which reports
 * what was poured.
 */
using GoldenApples.Config;
using GoldenApples.Player;

namespace GoldenApples.Inventory;

/// <summary>Finds and uses up what was brewed.</summary>
public static class Potions
{
    /// <summary>What the player takes first when he doesn't care.</summary>
    private static readonly ItemType[] Kinds = [ItemType.LaxativePotion, ItemType.LovePotion, ItemType.ShrinkingPotion];

    /// <summary>For whom it was brewed.</summary>
    public static PotionIngredient Ingredient(this Item<PotionItemAdditionalData> potion) => potion.AdditionalData.ingredient;

    /// <summary>
    /// Without an ingredient the first of that type will do. OfType drops whatever has no potion
    /// data, so asking for GreenPotion gives null instead of a failed cast.
    /// </summary>
    public static Item<PotionItemAdditionalData>? FindPotionInInventory(this ItemsReferencesMediator things, ItemType type, PotionIngredient? ingredient = null) =>
        things.GetItemsByTypeFromInventory(type).OfType<Item<PotionItemAdditionalData>>().FirstOrDefault(p => ingredient is null || p.Ingredient() == ingredient);

    /// <summary>
    /// Select is lazy, so the search ends at the first kind that yields something: a laxative
    /// potion wins over a love potion.
    /// </summary>
    public static Item<PotionItemAdditionalData>? FindAnyPotionInInventory(this ItemsReferencesMediator things, PotionIngredient? ingredient = null) =>
        Kinds.Select(kind => things.FindPotionInInventory(kind, ingredient)).FirstOrDefault(static potion => potion is not null);

    /// <summary>The potion in the player's hands, or null.</summary>
    public static Item<PotionItemAdditionalData>? FindPotionInHands(this ItemsReferencesMediator things) =>
        PlayerControllerNew.Instance?.InteractSystem.ItemInHands?.Get<BackpackItem>() is { } held
            ? things.GetItem(held) as Item<PotionItemAdditionalData>
            : null;

    /// <summary>Pours one unit out.</summary>
    /// <returns>What it was.</returns>
    public static (ItemType Type, PotionIngredient Ingredient) Pour(this ItemsReferencesMediator things, Item<PotionItemAdditionalData> potion)
    {
        // Read before the unit is destroyed, so that the answer doesn't depend on what is left of
        // the item.
        var what = (potion.Type, potion.Ingredient());
        var held = PlayerControllerNew.Instance?.InteractSystem.ItemInHands?.Get<BackpackItem>();
        // The unit in the hands goes first, but only if it belongs to this potion; otherwise the
        // mediator finds one.
        things.Destroy(held is not null && things.GetItem(held) == potion ? held : things.FindReference(potion));
        return what;
    }
}
