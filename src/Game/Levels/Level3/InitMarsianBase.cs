using Engine;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <param name="PatrolingPoints1">The neighbour's rounds.</param>
/// <param name="Nippers">Lies there for who comes without.</param>
public sealed record InitMarsianBaseData(IReadOnlyList<SceneObject> PatrolingPoints1, SceneObject? Nippers);

/// <summary>Nobody looks after the base until somebody takes its tablet.</summary>
public sealed class InitMarsianBase(
    InitMarsianBaseData data, Level3ProgressDataHolder progress, ItemsHolder itemsHolder, IInventoryProvider inventory) : IDisposable
{
    public void Init()
    {
        Neighbor.Current?.SetPatrolPoints(data.PatrolingPoints1);
        if (progress.IsTabletTaken)
        {
            CallNeighbor();
        }

        HideNippers();
        inventory.PurchaseItemEvent += HideNippers;
    }

    /// <summary>He makes his rounds from now on.</summary>
    public void CallNeighbor()
    {
        if (Neighbor.Current is { Object.Active: false } neighbor)
        {
            neighbor.SetActiveAi(true);
        }
    }

    public void Dispose() => inventory.PurchaseItemEvent -= HideNippers;

    private void HideNippers(Item? bought = null)
    {
        if (data.Nippers is { IsDestroyed: false } nippers && itemsHolder.IsInInventory(ItemType.Nippers))
        {
            nippers.Active = false;
        }
    }
}
