using System.Numerics;
using Engine;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;

namespace GoldenApples.World;

/// <summary>The neighbour's plate. He eats whatever lies on it, if it is small enough.</summary>
/// <param name="itemPosition">Where that lies.</param>
public sealed class NeighborsPlate(SceneObject itemPosition) : HouseThing
{
    private const float ShrinkSeconds = 1;

    private static readonly Vector3 Served = new(0.5f, 0.2f, 0.5f);
    private static readonly Vector3 Shrunk = new(0.2f);

    private ItemsReferencesMediator _things = null!;
    private Tweener _tweens = null!;
    private SceneObject? _item;

    public event Action<BackpackItem>? OnItemPut;

    /// <summary>Told once it has had its effect.</summary>
    public event Action<ItemType, PotionIngredient>? OnPotionUsed;

    public bool HasItem => _item is not null;

    [Inject]
    public void InstallBindings(ItemsReferencesMediator things, Tweener tweens) => (_things, _tweens) = (things, tweens);

    /// <summary>Serves one of the player's things. It is nothing but a decoration from now on.</summary>
    public void PutItem(BackpackItem item)
    {
        _things.RemoveFromInventory(item);
        PlayerControllerNew.Instance!.InteractSystem.InsertItem(item.Object, itemPosition, makeColliderTrigger: true);
        (item.Enabled, item.WorldItem.Enabled) = (false, false);
        _item = item.Object;
        _item.LocalScale = Served;
        OnItemPut?.Invoke(item);
    }

    /// <summary>Pours a potion over it: that in the player's hands, or the likeliest one that he has.</summary>
    /// <returns>False if he has none.</returns>
    public bool ApplyPotion()
    {
        if ((_things.FindPotionInHands() ?? _things.FindPotionInInventory(ItemType.ShrinkingPotion, PotionIngredient.Alien)
            ?? _things.FindAnyPotionInInventory()) is not { } potion)
        {
            return false;
        }

        var (type, ingredient) = _things.Pour(potion);
        if (_item is { } item && type == ItemType.ShrinkingPotion && ingredient == PotionIngredient.Alien)
        {
            _tweens.Scale(item, Shrunk, ShrinkSeconds).OnEnd(() => OnPotionUsed?.Invoke(type, ingredient));
        }
        else
        {
            OnPotionUsed?.Invoke(type, ingredient);
        }

        return true;
    }
}
