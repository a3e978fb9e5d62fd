using Engine;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>The lower half of a rocket. The toy rocket is its upper one, and stays there.</summary>
public sealed class RocketTimeSecondPart(SceneObject holdPlace) : Socket(ItemType.SecretRocket, holdPlace)
{
    public event Action? OnRocketConnected;

    public bool IsConnected => Held is not null;

    protected override void Miss() => Sound(Clips.LockedDoor);

    protected override void Recall(BackpackItem left)
    {
        left.WorldItem.Enabled = false;
        Held = left;
    }

    protected override Task Work(BackpackItem thing, CancellationToken cancel)
    {
        OnRocketConnected?.Invoke();
        return Task.CompletedTask;
    }
}
