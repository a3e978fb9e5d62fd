/*
 * Plays through the inventory in a running Course level: things are bought, moved, dropped, saved
 * and loaded, and the slots are then read as text. Give, Put, Find and Row are the short forms the
 * tests are written in; for what these don't cover, Get fetches a service from the current scene.
 * Starting the level again is how a test checks what survives saving and loading.
 */
using System.Numerics;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Save;
using GoldenApples.Scenes;
using Playtest;
using static GoldenApples.Config.ItemType;

namespace GameTests.Inventory;

/// <summary>
/// Where things go, as the player meets it: belt of five, backpack of ten, a chest that grows. Some kinds earn a medal, and
/// whoever keeps that waits for the game's next frame: so the tests call the game from inside its run.
/// </summary>
public sealed class InventoryTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public InventoryTests() => _play.Do("start Course");

    private IInventoryProvider Inventory => Get<IInventoryProvider>();

    private ItemsHolder Items => Get<ItemsHolder>();

    public void Dispose() => _play.Dispose();

    [Fact]
    public void A_new_thing_joins_its_like_else_comes_to_the_front_of_the_belt()
    {
        Give(Saw, Lollipop, Pumpkin, ItemType.Apple, ItemType.Apple);
        // Each new kind takes the first slot and pushes the others back, so the last one given
        // comes first. The second apple joins the first and moves nothing.
        Assert.Equal("Apple2 Pumpkin1 Lollipop1 Saw1 -", Row(InventoryType.Belt));
        Give(ItemType.Apple, GateKey, Wrench);
        // Two more new kinds make six for five slots: the saw, now the last, moves on into the
        // backpack.
        Assert.Equal("Wrench1 GateKey1 Apple3 Pumpkin1 Lollipop1", Row(InventoryType.Belt));
        Assert.StartsWith("Saw1 -", Row(InventoryType.Backpack));
        // The like is on the belt already, and there is room behind: nobody needs to move.
        Give(Wrench);
        Assert.Equal("Wrench1 GateKey1 Apple3 Pumpkin1 Lollipop1", Row(InventoryType.Belt));
        Assert.StartsWith("Saw1 Wrench1 -", Row(InventoryType.Backpack));
    }

    [Fact]
    public void A_stack_takes_what_it_has_room_for()
    {
        Give(ItemType.Battery, ItemType.Battery, ItemType.Battery, ItemType.Battery);
        var more = Inventory.CreateItem(ItemType.Battery);
        // Each uid stands for one piece, so this battery counts as three. The stack of four takes
        // one, up to its limit of five, and the other two begin a new stack.
        more.AddUid("a", "b");
        Inventory.Keep(more);
        Assert.Equal("Battery5 Battery2 - - -", Row(InventoryType.Belt));
        Assert.Equal(7, Inventory.GetInventoryItemsCount(ItemType.Battery));
    }

    [Fact]
    public void Things_change_places_when_one_is_put_onto_the_other()
    {
        Give(Saw, Pumpkin);
        Put(Pumpkin, InventoryType.Backpack, 3);
        // The saw lies in that cell of the belt, so it goes to where the pumpkin comes from: cell
        // 3 of the backpack.
        Put(Pumpkin, InventoryType.Belt, 1);
        Assert.Equal("- Pumpkin1 - - -", Row(InventoryType.Belt));
        Assert.StartsWith("- - - Saw1", Row(InventoryType.Backpack));
        // What is put onto itself stays whole.
        Put(Pumpkin, InventoryType.Belt, 1);
        // A thing that is already there counts as placed, and it keeps its cell.
        Assert.True(Inventory.PlaceInInventory(Find(Pumpkin), InventoryType.Belt));
        Assert.Equal("- Pumpkin1 - - -", Row(InventoryType.Belt));
    }

    [Fact]
    public void The_chest_always_has_room_and_takes_what_fits_nowhere_else()
    {
        var kinds = Enum.GetValues<ItemType>().Where(k => k is not (None or ItemType.Apple or ItemType.Battery or ItemType.StickyBullet or PaperRoll)).Take(40).ToArray();
        Give(kinds);
        // Belt and backpack hold 15 of the 40, so 25 lie in the chest, and that still shows a free
        // slot at its end.
        Assert.Equal(40, Inventory.GetItemsCount());
        Assert.DoesNotContain("-", Row(InventoryType.Backpack));
        Assert.EndsWith("-", Row(InventoryType.Chest));
        // The belt is full. The move reports failure, and the count afterwards shows that nothing
        // got lost on the way.
        Assert.False(Inventory.MoveInventoryItems(InventoryType.Chest, InventoryType.Belt));
        Assert.Equal(40, Inventory.GetItemsCount());
        // With no place named, the chest is not used as a way out: belt and backpack are full, so
        // the answer is no.
        Assert.False(Inventory.PlaceInInventory(Inventory.CreateItem(Pumpkin)));
    }

    [Fact]
    public void Traps_lie_together_unless_one_needs_a_battery()
    {
        foreach (var isSpent in (bool[])[false, true, false, true])
        {
            var trap = (TrapItem)Inventory.CreateItem(IceTrap);
            // The data is exchanged for a changed copy, so no other trap can be affected by it.
            trap.AdditionalData = trap.AdditionalData with { recharge = isSpent };
            Inventory.Keep(trap);
        }

        // The two charged traps share a stack and the two spent ones lie alone. They come behind
        // it, because a kind that is already on the belt does not go to the front again.
        Assert.Equal("IceTrap2 IceTrap1 IceTrap1 - -", Row(InventoryType.Belt));
    }

    [Fact]
    public void What_there_is_one_of_always_finds_room()
    {
        // Fifteen slots of five traps each fill belt and backpack, and the apple comes on top of
        // that.
        Give([.. Enumerable.Repeat(SoundTrap, 15 * 5), ItemType.Apple]);
        Assert.DoesNotContain("-", Row(InventoryType.Backpack));
        _play.Do("lay Pumpkin 1");
        _play.Do("fetch Pumpkin");
        // The fetched pumpkin still gets the first slot. Something else makes way for it, which
        // the player is told, and the counts below show that no trap and no apple was lost.
        Assert.StartsWith("Pumpkin1", Row(InventoryType.Belt));
        _play.Do("expect text \"gone home\"");
        Assert.Equal((15 * 5, 1), (Inventory.GetInventoryItemsCount(SoundTrap), Inventory.GetInventoryItemsCount(ItemType.Apple)));
    }

    [Fact]
    public void What_was_earned_outlives_a_mission_though_it_lies_with_what_that_lent()
    {
        // The order matters: the earned battery comes last and joins the lent one in its stack.
        foreach (var (kind, lent) in ((ItemType, ItemAttribute)[])[(ItemType.Battery, ItemAttribute.Mission), (Saw, ItemAttribute.Mission), (ItemType.Battery, ItemAttribute.None)])
        {
            var item = Inventory.CreateItem(kind);
            item.AddAttribute(lent);
            Inventory.Keep(item);
        }

        Inventory.RemoveInventoryItems(ItemAttribute.Mission, removeBought: false);
        // The shared stack no longer counts as lent, so both batteries stay; the saw, lent and
        // alone, goes.
        Assert.Equal((2, 0), (Inventory.GetInventoryItemsCount(ItemType.Battery), Inventory.GetInventoryItemsCount(Saw)));
    }

    [Fact]
    public void What_was_paid_for_outlives_a_new_game()
    {
        Give(ItemType.Apple);
        var found = Inventory.CreateItem(ItemType.Apple);
        found.AddAttribute(ItemAttribute.Story);
        // Found in the story, this apple joins the bought one in its stack, which therefore has to
        // outlive the new game as a whole.
        Inventory.Keep(found);
        var key = Inventory.CreateItem(GateKey);
        key.AddAttribute(ItemAttribute.Story);
        Inventory.Keep(key);
        Get<ItemsReferencesMediator>().DropItem(Find(ItemType.Apple), false);
        var lent = Inventory.CreateItem(Saw);
        lent.AddAttribute(ItemAttribute.Story);
        Inventory.Keep(lent);
        Get<ItemsReferencesMediator>().DropItem(lent, false);
        // Puts the same things on the ground of a second place, so that forgetting must work there
        // too and not only in the current level.
        Get<InventoryDataHolder>().SetGround("elsewhere", Get<InventoryDataHolder>().Ground);
        foreach (var holder in Get<IEnumerable<IStoryProgress>>())
        {
            holder.Forget(DifficultyMode.Normal);
        }

        _play.Frame();
        Assert.Equal((1, 0), (Inventory.GetInventoryItemsCount(ItemType.Apple), Inventory.GetInventoryItemsCount(GateKey)));
        // The bought apple is listed twice, and the saw that came from the story is gone from the
        // ground altogether.
        Assert.Equal([ItemType.Apple, ItemType.Apple], Get<InventoryDataHolder>().Ground.Select(lying => lying.item.type));
    }

    [Fact]
    public void Bought_pockets_stay_and_what_lay_in_lost_ones_is_in_the_chest()
    {
        Get<InventoryHandler>().AddSlot(BackpackSlotProductId.inventoryslots_10);
        Give(Saw, Pumpkin);
        // Cell 14 exists only thanks to the ten bought slots, as the backpack has ten of its own,
        // numbered from 0.
        Put(Saw, InventoryType.Backpack, 14);
        Start();
        Assert.Equal(20, Get<InventoryMapper>().GetInventorySlots(InventoryType.Backpack).Count);
        Assert.Equal(14, Find(Saw).Coord.x);
        // The number replaces the former one: with 0 the backpack is back at ten slots after the
        // next start.
        Get<ProtectedDataHolder>().AddBoughtSlots(0);
        Start();
        Assert.Equal(10, Get<InventoryMapper>().GetInventorySlots(InventoryType.Backpack).Count);
        Assert.True(Find(Saw).ContainsInInventory(InventoryType.Chest));
    }

    [Fact]
    public void One_spoilt_thing_spoils_no_other()
    {
        var chest = (int)InventoryType.Chest;
        ItemContainer Saved(ItemType type, int x, int y, string data, params string[] uid) =>
            new() { type = type, coord = new Coord(x, y), addData = data, uid = uid };
        // One fault per entry, and the others must not suffer. The unknown kind 999 leaves cell 1
        // free. The pumpkin claims the saw's cell and the lollipop a cell 77 that does not exist,
        // so both end up in the chest. The parcel is kept in spite of its broken data, and the
        // entry of kind None is dropped.
        var record = new InventoryDto
        {
            items =
            [
                Saved(Saw, 0, 10, "", "1"), Saved((ItemType)999, 1, 10, "", "2"), Saved(Pumpkin, 0, 10, "", "3"), Saved(ItemType.Apple, 2, 10, "", "", "4"),
                Saved(ItemType.AlienParcel, 3, 10, "{broken", "5"), Saved(Lollipop, 77, 20, "", "6"), Saved(Wrench, 4, 10, "", ""), Saved(None, 5, chest, "", "8"),
            ],
        };
        _ = Get<ILocalDataProvider>().Save(record, PathType.Persistent, "");
        Start();
        Assert.Equal("Saw1 - Apple1 AlienParcel1 Wrench1", Row(InventoryType.Belt));
        Assert.StartsWith("Pumpkin1 Lollipop1 -", Row(InventoryType.Chest));
        // A newer version may know what this one doesn't.
        Assert.Contains(Get<InventoryDataHolder>().GetData(), i => (int)i.type == 999);
    }

    [Fact]
    public void Each_mode_writes_only_what_is_its_own()
    {
        Give(ItemType.Apple, Saw);
        _play.Do("difficulty Ghost");
        Assert.Equal(0, Inventory.GetItemsCount());
        Give(Pumpkin);
        // Removes the pumpkin at once, in the running game too, but must not touch what the other
        // modes keep.
        Get<InventoryDataHolder>().Delete(DifficultyMode.Ghost);
        Assert.Equal(0, Inventory.GetItemsCount());
        Give(Lollipop);
        _play.Do("difficulty Hard");
        // Hard shows what was given before the change to Ghost, so these two share their things
        // while Ghost has its own.
        Assert.Equal("Saw1 Apple1 - - -", Row(InventoryType.Belt));
        Start();
        _play.Do("difficulty Ghost");
        // The lollipop was given after the deletion and is saved; the pumpkin from before must not
        // come back with it.
        Assert.Equal("Lollipop1 - - - -", Row(InventoryType.Belt));
    }

    [Fact]
    public void What_lands_where_nobody_gets_to_comes_back()
    {
        _play.Do("start Level1 mode=Ghost");
        _play.Wait(0.5f);
        Give(Saw, Pumpkin);
        var mediator = Get<ItemsReferencesMediator>();
        // Fetched before the drop, because Find looks only at what is in the inventory.
        var (saw, pumpkin) = (mediator.FindReference(Find(Saw)), mediator.FindReference(Find(Pumpkin)));
        mediator.DropItem(Find(Saw), false);
        mediator.DropItem(Find(Pumpkin), false);
        var player = PlayerControllerNew.Instance!.Object.Position;
        saw.Object.Position = new Vector3(0, -40, 0);
        _play.Wait(3);
        // The saw lay far below the level and must be back within reach of the player while the
        // game goes on.
        Assert.InRange(Vector3.Distance(player, saw.Object.Position), 0, 1.5f);
        // Kinematic, so that it hangs in the air above the player instead of falling back to him.
        pumpkin.WorldItem.Rigidbody!.IsKinematic = true;
        pumpkin.Object.Position = player + new Vector3(0, 14, 0);
        _play.Wait(2);
        _play.Do("start Level1 mode=Ghost");
        _play.Wait(0.5f);
        // The pumpkin could not be reached, so after the restart it is in the inventory again. The
        // saw lies where it can be picked up and stays outside.
        Assert.True(Find(Pumpkin).CanBeTaken());
        Assert.Equal(0, Inventory.GetInventoryItemsCount(Saw));
    }

    [Fact]
    public void Every_kind_has_a_body_a_picture_and_something_to_say()
    {
        var texts = _play.Run.Host.App.Resolve<GoldenApples.Ui.Localization>();
        var config = Get<IConfigHolder>().ItemsConfig;
        // Collects the gaps instead of stopping at the first, so one failed run lists them all.
        var missing = new List<string>();
        foreach (var kind in Enum.GetValues<ItemType>().Where(k => k != None))
        {
            Look(ItemFace.Of(kind, config));
            var thing = Get<ItemsReferencesMediator>().AddToInventory(kind);
            Assert.True(thing.WorldItem.Rigidbody is { Mass: > 0 }, $"{kind} has no weight");
            Assert.Equal(kind, thing.ItemType);
        }

        // A parcel's face depends on its receiver, which the loop over the kinds cannot show: each
        // receiver must have a picture of its own.
        var parcels = Enum.GetValues<AlienParcelReceiver>().Select(who =>
            ItemFace.Of(Get<IItemFactory>().Create(ItemType.AlienParcel, new AlienParcelItemAdditionalData { receiver = who }), config)).ToArray();
        Assert.Equal(parcels.Length, parcels.DistinctBy(face => face.Picture).Count());
        Array.ForEach(parcels, Look);
        Assert.Empty(missing);

        void Look(ItemFace face)
        {
            // Find gives back the term itself when there is no text for it, so equality means a
            // missing translation.
            missing.AddRange(new[] { face.Name, face.Description }.Where(term => texts.Find(term) == term));
            if (!File.Exists(Path.Combine(_play.Runtime.Assets.Folder, face.Picture)))
            {
                missing.Add(face.Picture);
            }
        }
    }

    [Fact]
    public void Hands_notice_when_what_they_hold_is_no_more()
    {
        Give(Saw);
        var hands = PlayerControllerNew.Instance!.InteractSystem;
        hands.TakeFromInventory(Get<ItemsReferencesMediator>().FindReference(Find(Saw)).WorldItem);
        _play.Wait(0.3f);
        hands.ItemInHands!.Destroy();
        Assert.Null(hands.ItemInHands);
        // Throwing with empty hands must do nothing rather than fail on the destroyed thing.
        hands.ThowItemNoAnim();
        // It is still his: the next time he wants it there is another one.
        hands.TakeFromInventory(Get<ItemsReferencesMediator>().FindReference(Find(Saw)).WorldItem);
        Assert.NotNull(hands.ItemInHands);
        // Leaving the level with the new thing in hand has to work as well.
        _play.Do("go MainMenu");
    }

    [Fact]
    public void An_open_backpack_that_is_looked_at_allocates_nothing()
    {
        // One of each kind, so that the backpack has plenty to draw.
        Give([.. Enum.GetValues<ItemType>().Where(k => k != None)]);
        _play.Wait(3);
        var closed = Allocated();
        _play.Do("press I");
        _play.Do("expect text Backpack");
        _play.Wait(3);
        // Compared with the closed state rather than with zero, as the running level may allocate
        // on its own: opening must add nothing.
        Assert.InRange(Allocated(), 0, closed);
    }

    /// <summary>In a hundred frames, at best.</summary>
    private long Allocated()
    {
        // The smallest of eight rounds counts, so a one-time allocation in some of them does not
        // spoil the result. The counter covers this thread only, the one that runs the frames.
        var least = long.MaxValue;
        for (var round = 0; round < 8; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 100; i++)
            {
                _play.Runtime.Frame(0.02f);
            }

            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return least;
    }

    private void Start() => _play.Do("start Course");

    /// <summary>
    /// Buys the kinds one by one in the given order, which decides who ends up at the front of the
    /// belt.
    /// </summary>
    private void Give(params ItemType[] kinds)
    {
        Array.ForEach(kinds, kind => Inventory.Purchase(kind, 1));
    }

    /// <summary>
    /// The first of its kind in the inventory; it throws if there is none, so what was dropped
    /// cannot be found this way.
    /// </summary>
    private Item Find(ItemType kind) => Items.GetItemsInInventoryByType(kind)[0];

    /// <summary>
    /// In a Coord, x is the cell and y the number of the place, here belt or backpack.
    /// </summary>
    private void Put(ItemType kind, InventoryType type, int cell) => Get<IMap>().MoveTo(Find(kind), new Coord(cell, (int)type));

    /// <summary>
    /// Writes each slot as kind and count, or "-" if it is empty, as in "Saw1 - Apple2". A test can
    /// so compare order, gaps and stacks at once.
    /// </summary>
    private string Row(InventoryType type) => string.Join(
        ' ', Get<InventoryMapper>().GetInventorySlots(type).Select(c => Items.GetItem(c) is { } item ? $"{item.Type}{item.Count}" : "-"));

    /// <summary>
    /// Looked up afresh at each call: after Start or a change of level the context of the former
    /// scene would be out of date.
    /// </summary>
    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();
}
