using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using Playtest;

namespace GameTests.World;

/// <summary>Whatever the story below the house needs may be thrown anywhere.</summary>
public sealed class LostThingsTests : IDisposable
{
    private const float Eyes = 1.6f;
    private const float ThrowSpeed = 13;

    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData(ItemType.CardBlue)]
    [InlineData(ItemType.WaterValve)]
    [InlineData(ItemType.AlienKey)]
    public void What_comes_to_rest_anywhere_can_be_picked_up_again(ItemType kind)
    {
        _play.Do("start Level2 mode=Ghost seed=5");
        _play.Do("wait 1");
        _play.Do("press Escape");
        _play.Do("unlock");
        _play.Do("wait 2");
        using var game = _play.Runtime.Enter();
        var spawner = _play.Scene.OfType<SceneServices>().First().Context.Resolve<InventoryItemSpawner>();
        var ways = NavWorld.Of(_play.Runtime);
        var random = new Random(3);
        var things = new List<(BackpackItem Thing, Vector3 From)>();
        while (things.Count < 250)
        {
            var at = new Vector3(-12 + (30 * random.NextSingle()), random.Next(3) switch { 0 => 0, 1 => -2.4f, _ => -7 }, -27 + (50 * random.NextSingle()));
            if (!ways.FindNearest(at, 0.6f, uint.MaxValue, out var ground))
            {
                continue;
            }

            var thing = spawner.Spawn(new InventoryItemSpawnData
            {
                itemType = kind, uid = $"Lost{things.Count}", position = ground.Position + new Vector3(0, Eyes, 0), isActive = true,
            });
            var way = Vector3.Normalize(new Vector3(random.NextSingle() - 0.5f, (random.NextSingle() - 0.4f) * 0.6f, random.NextSingle() - 0.5f));
            thing.WorldItem.Rigidbody!.Continuous = true;
            thing.WorldItem.Rigidbody!.Velocity = way * (ThrowSpeed * random.NextSingle());
            things.Add((thing, ground.Position));
        }

        _play.Wait(12);
        var lost = things.Where(t => !IsWithinReach(ways, t.Thing)).Select(t => $"{t.Thing.Object.Position:0.0} from {t.From:0.0}").Order().ToList();
        Assert.True(lost.Count == 0, $"{lost.Count} out of reach:\n" + string.Join("\n", lost));
    }

    /// <summary>Whether somebody who stands, ducks, jumps or swims somewhere near could lay hands on it.</summary>
    private bool IsWithinReach(NavWorld ways, BackpackItem thing)
    {
        const float reach = 2.4f, swimReach = 3.3f, step = 0.4f;
        var (physics, at, water) = (PhysicsWorld.Of(_play.Runtime), thing.Object.Position, ways.Areas["Swim"]);
        for (var x = -reach; x <= reach; x += step)
        {
            for (var z = -reach; z <= reach; z += step)
            {
                foreach (var down in (ReadOnlySpan<float>)[-2, -1, 0, 0.8f, 1.6f, 2.4f])
                {
                    if (!ways.FindNearest(at + new Vector3(x, -down, z), 0.5f, uint.MaxValue, out var ground))
                    {
                        continue;
                    }

                    var swims = ground.Area == water;
                    foreach (var eyes in swims ? (ReadOnlySpan<float>)[0.4f] : [Eyes, 0.8f, Eyes + 0.8f])
                    {
                        var from = ground.Position + new Vector3(0, eyes, 0);
                        var far = Vector3.Distance(from, at);
                        if (far <= (swims ? swimReach : reach) && (!physics.Ray(from, (at - from) / far, far, Layers.All, Triggers.Ignore, out var hit, PlayerControllerNew.Instance!.Body) || hit.Object == thing.Object))
                        {
                            return true;
                        }
                    }
                }
            }
        }

        return false;
    }
}
