/*
 * Plays random moves with the player's things and takes a census after each one, which has to
 * equal the census at the start. Start opens the course, the purchases fill the inventory, and
 * Move picks one action and returns its description for the failure message. Bodiless compares
 * each item's record with its body in the scene. Every 500 moves the course is started again, so
 * that what was saved is put to the same test.
 */
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using Playtest;

namespace GameTests.Inventory;

public sealed class NeverLostTests : IDisposable
{
    private const int Moves = 3000;

    // No apples: they burst.
    private static readonly ItemType[] Kinds =
    [
        ItemType.StickyBullet, ItemType.Battery, ItemType.GateKey, ItemType.SilverKey, ItemType.Pumpkin, ItemType.PaperRoll, ItemType.Wrench,
        ItemType.Lollipop, ItemType.SoundTrap, ItemType.AlienParcel, ItemType.Gun, ItemType.Saw, ItemType.CardBlue,
    ];

    private readonly Play _play = new(new PlayOptions());

    /// <summary>
    /// Read from the current instance at each use, so that it still leads to the right player after
    /// a restart.
    /// </summary>
    private static PlayerInteractSystem Hands => PlayerControllerNew.Instance!.InteractSystem;

    public void Dispose() => _play.Dispose();

    /// <summary>Whatever the player does with his things, in whatever order, and whenever he stops playing.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Nothing_is_lost_or_doubled_between_belt_backpack_chest_hands_and_ground(int seed)
    {
        // The seed fixes the whole sequence, so a failure at a given move can be repeated.
        var random = new Random(seed);
        Start();
        foreach (var kind in Kinds)
        {
            // Seven of each of the two stackable supplies and two of each of the other eleven
            // kinds, 36 in all.
            Find<IInventoryProvider>().Purchase(kind, kind is ItemType.StickyBullet or ItemType.Battery ? 7 : 2);
        }

        var owned = Census();
        // Distinct keeps the order, so the two lists are equal only if no unit occurs twice. Later
        // comparisons build on this list.
        Assert.Equal(owned.Distinct(), owned);
        var done = "";
        for (var i = 0; i < Moves; i++)
        {
            done = Move(random);
            var now = Census();
            // The lists are sorted, so a doubled unit fails here too. Except works on sets,
            // though: a mere doubling leaves both parts of the message empty.
            Assert.True(owned.SequenceEqual(now), $"move {i}, {done}: gone is {string.Join(", ", owned.Except(now))}, new {string.Join(", ", now.Except(owned))}");
            Assert.True(Bodiless() is null, $"move {i}, {done}: nobody sees the {Bodiless()}");
            // True at moves 499, 999 and so on up to 2999, which makes six restarts in 3000 moves.
            if (i % 500 == 499)
            {
                Start();
                now = Census();
                Assert.True(owned.SequenceEqual(now), $"restart after move {i}, {done}: there were {owned.Count} things, now {now.Count}");
            }
        }
    }

    private string Move(Random random)
    {
        var holder = Find<ItemsHolder>();
        var inventory = Find<IInventoryProvider>();
        var mediator = Find<ItemsReferencesMediator>();
        var items = holder.GetItems(i => i.IsInInventory());
        var item = items.Count > 0 ? items[random.Next(items.Count)] : null;
        var types = Enum.GetValues<InventoryType>();
        var type = types[random.Next(types.Length)];
        // Without an item in the inventory only 0 and 1 can come up, so the cases that need one
        // aren't reached. Otherwise, of ten numbers, two take, three drag, and one each places,
        // drops, holds, empties and throws.
        switch (random.Next(item is null ? 2 : 10))
        {
            case 0 or 1:
                var lying = holder.GetItems(i => !i.IsInInventory());
                // An item on the ground is found by its first unit. If nothing lies there or no
                // body is known, the move passes without effect and the census still has to agree.
                if (lying.Count > 0 && mediator.FindReference(lying[random.Next(lying.Count)].UId[0]) is { } thing)
                {
                    Hands.EnableCanTakeItems();
                    thing.WorldItem.Interact();
                }

                return "take from the ground";
            case 2 or 3 or 4:
                var cells = Find<InventoryMapper>().GetInventorySlots(type);
                // Each inventory type needs at least one slot: with none, Next(0) gives 0 and the
                // index fails.
                Find<IMap>().MoveTo(item!, cells[random.Next(cells.Count)]);
                return $"drag {item} into {type}";
            case 5:
                inventory.PlaceInInventory(item!, type);
                return $"place {item} in {type}";
            case 6:
                mediator.DropItem(item!, false);
                return $"drop {item}";
            case 7:
                Hands.TakeFromInventory(mediator.FindReference(item!).WorldItem);
                return $"hold {item}";
            case 8:
                // Source and target may be the same type, which must not lose anything either.
                inventory.MoveInventoryItems(type, types[random.Next(types.Length)]);
                return $"empty {type}";
            default:
                Hands.ThrowItem((float)random.NextDouble());
                // Waits 0, 0.3 or 0.6 seconds, so the next move may come while the throw is still
                // under way.
                _play.Wait(random.Next(3) * 0.3f);
                return "throw";
        }
    }

    /// <summary>Every unit there is, wherever it is.</summary>
    private List<string> Census() => [.. Find<ItemsHolder>().Items.SelectMany(i => i.UId.Select(uid => $"{i.Type} {uid}")).Order()];

    /// <summary>Something that should lie about and doesn't, or lies about although the player keeps it.</summary>
    private Item? Bodiless() => Find<ItemsHolder>().Items.FirstOrDefault(item => item.IsInInventory()
        ? item.UId.Any(uid => Body(uid) is { Object.ActiveInScene: true } thing && thing.Object.Parent is null)
        : Body(item.UId[0]) is not { Object.ActiveInScene: true });

    /// <summary>
    /// Null if the mediator knows no body for the unit. Bodiless accepts that for things in the
    /// inventory, but not for things on the ground.
    /// </summary>
    private BackpackItem? Body(string uid) => Find<ItemsReferencesMediator>().FindReference(uid);

    private void Start()
    {
        _play.Do("start Course");
        _play.Do("wait 0.1");
    }

    private T Find<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();
}
