using Engine;
using GoldenApples.Composition;

namespace GoldenApples.Inventory;

/// <summary>Brings graphs to life when the scene begins. One that can't live is reported and keeps no other from it.</summary>
public sealed class TempDodSpawner(params TempDodSpawner.SpawnData[] spawnItems) : Component
{
    private ItemsReferencesMediator _itemsReferencesMediator = null!;
    private DodUnitFactory _dodUnitFactory = null!;

    [Inject]
    public void Inject(ItemsReferencesMediator itemsReferencesMediator, DodUnitFactory dodUnitFactory) =>
        (_itemsReferencesMediator, _dodUnitFactory) = (itemsReferencesMediator, dodUnitFactory);

    protected override void OnStart() => Run(async cancel =>
    {
        await Runtime.Waits.Until(() => _itemsReferencesMediator.IsInit, cancel);
        foreach (var item in spawnItems)
        {
            Runtime.Guard(item, Spawn, this);
        }
    });

    private void Spawn(SpawnData item)
    {
        var unit = _dodUnitFactory.Create(
            item.name, [("Position", item.transform.Position), ("Rotation", item.transform.Rotation), ("Parent", item.transform), .. item.more]);
        if (unit.ContainsExternal("View") && unit.GetExternal<object>("View") is BackpackItem thing)
        {
            _itemsReferencesMediator.Register(thing);
        }
    }

    /// <param name="name">The graph's.</param>
    /// <param name="more">What it is told besides.</param>
    public sealed record SpawnData(string name, SceneObject transform, params (string Key, object? Value)[] more);
}
