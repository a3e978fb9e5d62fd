using System.Numerics;
using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;

namespace GoldenApples.Inventory;

/// <summary>Lets things of a kind fall down again and again, such as apples from a tree, as long as somebody takes them.</summary>
/// <param name="spawnPoints">On the ground, each good for one thing at a time.</param>
public sealed class InventoryItemAutoSpawner(ItemType itemType, float spawnInterval, params IReadOnlyList<SceneObject> spawnPoints) : Component
{
    private const float Aside = 0.5f;

    private readonly BackpackItem?[] _fallen = new BackpackItem?[spawnPoints.Count];

    private InventoryItemSpawner _spawner = null!;
    private ItemsReferencesMediator _mediator = null!;

    /// <summary>From where things fall, over the ground.</summary>
    public float Height { get; init; } = 1.8f;

    [Inject]
    public void InstallBindings(InventoryItemSpawner spawner, ItemsReferencesMediator mediator) => (_spawner, _mediator) = (spawner, mediator);

    protected override void OnStart() => Run(async cancel =>
    {
        await Runtime.Waits.Until(() => _mediator.IsInit, cancel);
        for (var i = 0; i < spawnPoints.Count; i++)
        {
            Spawn(i, 0.1f);
        }

        while (true)
        {
            await Runtime.Waits.Seconds(spawnInterval, cancel);
            var point = Runtime.Random.Next(spawnPoints.Count);
            if (!Lies(point))
            {
                Spawn(point, Height);
            }
        }
    });

    private bool Lies(int point) => _fallen[point] is { IsDestroyed: false, Object.ActiveInScene: true } thing
        && Vector3.DistanceSquared(thing.Object.Position, spawnPoints[point].Position) < 4;

    private void Spawn(int point, float height) => _fallen[point] = _spawner.Spawn(new InventoryItemSpawnData
    {
        itemType = itemType, uid = $"{Guid.NewGuid()}", attribute = ItemAttribute.Story, isActive = true,
        position = spawnPoints[point].Position + new Vector3(Spread(), height, Spread()),
        rotation = new Vector3(0, Runtime.Random.Next(360), 0),
    });

    private float Spread() => ((float)Runtime.Random.NextDouble() - 0.5f) * 2 * Aside;
}
