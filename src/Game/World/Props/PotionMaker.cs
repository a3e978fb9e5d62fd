/*
 * Turns two chosen ingredients into a potion that stands at the outlet. Using the machine only
 * opens its window; MakePotion does the brewing, where the effect decides the kind of potion and
 * the receiver is stored on it as its ingredient. InstallBindings has to run before that, as it
 * brings the spawner and the game variant.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;

namespace GoldenApples.World;

/// <summary>Brews potions of two ingredients: for whom, and what for.</summary>
/// <param name="outlet">Where a finished one stands.</param>
public sealed class PotionMaker(SceneObject outlet) : HouseThing
{
    private InventoryItemSpawner _spawner = null!;
    private GameVariant _game = null!;

    public event Action<ItemType, PotionIngredient>? OnPotionMade;

    [Inject]
    public void InstallBindings(InventoryItemSpawner spawner, GameVariant game) =>
        (_spawner, _game) = (spawner, game);

    public void MakePotion(PotionIngredient receiver, PotionIngredient effect)
    {
        // Shrink for Alien gives a ShrinkingPotion with the ingredient Alien, the pair that
        // shrinks what lies on the neighbour's plate.
        ItemType? kind = effect switch
        {
            PotionIngredient.Heart => ItemType.LovePotion,
            PotionIngredient.Poop => ItemType.LaxativePotion,
            PotionIngredient.Shrink => ItemType.ShrinkingPotion,
            _ => null,
        };
        // An effect that has no potion ends here, so nothing is spawned and OnPotionMade stays
        // silent.
        if (kind is not { } type)
        {
            Runtime.Log.Error($"Unknown ingredient {effect}");
            return;
        }

        _spawner.Spawn(new InventoryItemSpawnData
        {
            itemType = type, uid = $"{Guid.NewGuid()}", spawnPoint = outlet, isActive = true, isKinematic = true, attribute = _game.Lent(),
            additionalData = new PotionItemAdditionalData { ingredient = receiver },
        });
        OnPotionMade?.Invoke(type, receiver);
    }

    protected override void Use() => OpenWindow(WindowType.PotionMaker, this);
}
