/*
 * Throws 250 copies of a thing through a level and checks that each can be picked up where it
 * comes to rest. The test draws random spots, keeps those with walkable ground, and throws from
 * eye height there. When all have had time to settle, IsWithinReach tries many standing places
 * around each thing, and those that fail are listed with the place they were thrown from. Fixed
 * seeds for the level and the throws keep the run repeatable.
 */
using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using Playtest;

namespace GameTests.World;

/// <summary>Whatever the story needs below the house and on Mars may be thrown anywhere.</summary>
public sealed class LostThingsTests : IDisposable
{
    private const float Eyes = 1.6f;
    /// <summary>
    /// The upper limit; each throw gets a random share of it.
    /// </summary>
    private const float ThrowSpeed = 13;

    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData(Const.LEVEL_2, ItemType.CardBlue)]
    [InlineData(Const.LEVEL_2, ItemType.WaterValve)]
    [InlineData(Const.LEVEL_2, ItemType.AlienKey)]
    [InlineData(Const.LEVEL_3, ItemType.ElectronicCard)]
    [InlineData(Const.LEVEL_3, ItemType.EnergyCell)]
    [InlineData(Const.LEVEL_3, ItemType.Nippers)]
    public void What_comes_to_rest_anywhere_can_be_picked_up_again(string level, ItemType kind)
    {
        // A rectangle on the ground, so the second number of each vector is Z, and the heights of
        // the floors. In the second level X runs from -12 to 18 and Z from -27 to 23.
        var (corner, size, floors) = level == Const.LEVEL_2
            ? (new Vector2(-12, -27), new Vector2(30, 50), (float[])[0, -2.4f, -7])
            : (new Vector2(-45, -22), new Vector2(90, 27), [0, 5]);
        _play.Do($"start {level} mode=Ghost seed=5");
        _play.Do("wait 1");
        _play.Do("press Escape");
        _play.Do("unlock");
        _play.Do("wait 2");
        var spawner = _play.Scene.OfType<SceneServices>().First().Context.Resolve<InventoryItemSpawner>();
        var ways = NavWorld.Of(_play.Runtime);
        var random = new Random(3);
        var things = new List<(BackpackItem Thing, Vector3 From)>();
        // Counts things thrown, not spots tried: a spot without ground within 0.6 is passed over
        // and another is drawn.
        while (things.Count < 250)
        {
            var at = new Vector3(corner.X + (size.X * random.NextSingle()), floors[random.Next(floors.Length)], corner.Y + (size.Y * random.NextSingle()));
            if (!ways.FindNearest(at, 0.6f, uint.MaxValue, out var ground))
            {
                continue;
            }

            var thing = spawner.Spawn(new InventoryItemSpawnData
            {
                itemType = kind, uid = $"Lost{things.Count}", position = ground.Position + new Vector3(0, Eyes, 0), isActive = true,
            });
            // Mostly sideways: before normalizing, the height lies between -0.24 and 0.36, so
            // somewhat more throws go up than down.
            var way = Vector3.Normalize(new Vector3(random.NextSingle() - 0.5f, (random.NextSingle() - 0.4f) * 0.6f, random.NextSingle() - 0.5f));
            // At 13 a thing moves 0.26 in a fiftieth of a second, enough to skip through a thin
            // wall if only its places at each step were tested.
            thing.WorldItem.Rigidbody!.Continuous = true;
            thing.WorldItem.Rigidbody!.Velocity = way * (ThrowSpeed * random.NextSingle());
            things.Add((thing, ground.Position));
        }

        _play.Wait(12);
        // Failures are gathered rather than asserted one by one, so a single run shows every bad
        // spot, in a steady order.
        var lost = things.Where(t => !IsWithinReach(ways, t.Thing)).Select(t => $"{t.Thing.Object.Position:0.0} from {t.From:0.0}").Order().ToList();
        Assert.True(lost.Count == 0, $"{lost.Count} out of reach:\n" + string.Join("\n", lost));
    }

    /// <summary>Whether somebody who stands, ducks, jumps or swims somewhere near could lay hands on it, or on what lies before it.</summary>
    private bool IsWithinReach(NavWorld ways, BackpackItem thing)
    {
        const float reach = 2.4f, swimReach = 3.3f, step = 0.4f;
        var (physics, at, water) = (PhysicsWorld.Of(_play.Runtime), thing.Object.Position, ways.Areas["Swim"]);
        for (var x = -reach; x <= reach; x += step)
        {
            for (var z = -reach; z <= reach; z += step)
            {
                // Heights below the thing at which ground is sought; negative ones lie above it,
                // for somebody who reaches down from a ledge.
                foreach (var down in (ReadOnlySpan<float>)[-2, -1, 0, 0.8f, 1.6f, 2.4f])
                {
                    if (!ways.FindNearest(at + new Vector3(x, -down, z), 0.5f, uint.MaxValue, out var ground))
                    {
                        continue;
                    }

                    var swims = ground.Area == water;
                    // Swimmers have one eye height; on land there are standing, ducking and
                    // jumping. For a thing on level ground 2 away, standing gives about 2.56 and
                    // is too far, but ducking gives 2.15 and will do.
                    foreach (var eyes in swims ? (ReadOnlySpan<float>)[0.4f] : [Eyes, 0.8f, Eyes + 0.8f])
                    {
                        var from = ground.Position + new Vector3(0, eyes, 0);
                        var far = Vector3.Distance(from, at);
                        // The distance is tested first, which spares the ray for things too far
                        // off. The ray passes over the player's own body, and a hit on any
                        // backpack item counts, since that one can be taken away first.
                        if (far <= (swims ? swimReach : reach) && (!physics.Ray(from, (at - from) / far, far, Layers.All, Triggers.Ignore, out var hit, PlayerControllerNew.Instance!.Body) || hit.Object.GetInParents<BackpackItem>() is not null))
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
