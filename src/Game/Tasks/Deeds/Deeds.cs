/*
 * Turns what happens in a level into Deed values and sends them out through Done, where
 * DailyTasksHandler counts them. Tick waits for the player, the neighbour and the policeman to
 * appear and hooks handlers to each; the things in the house are hooked up together with the
 * player. Most handlers only state a condition and let Tell send the deed if it holds. A dropped
 * trap is the exception in time: its deed comes later, from a task that waits until it lies still.
 */
using Engine;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Tasks;

/// <summary>Watches a level and tells what the player did there.</summary>
public sealed class Deeds(
    Scene scene, ItemsReferencesMediator belongings, IInventoryProvider inventory, PurchaseEvent purchases, IWindowHandler windows)
    : ITickable, IDisposable, EventHub<PurchaseEvent, ProductConcrete>.ISubscribed
{
    /// <summary>
    /// Used twice in AwaitRest: as the seconds a trap has to lie still, and as the speed below
    /// which it counts as still.
    /// </summary>
    private const float Resting = 0.5f;
    private const float TrapReach = 0.3f;

    private bool _isWatching;
    /// <summary>
    /// True from an interaction with Mr Cao until the shop window closes, so that purchases made
    /// elsewhere don't count as Bought.
    /// </summary>
    private bool _isAtStall;
    private Neighbor? _neighbor;
    private Policeman? _policeman;

    public Signal<Deed> Done { get; set; } = new();

    /// <summary>People come a little after the level, and sometimes later still.</summary>
    public void Tick()
    {
        // Happens once, on the first tick that finds a player, so no handler of his or of the
        // house is added twice.
        if (!_isWatching && PlayerControllerNew.Instance is { } player)
        {
            _isWatching = true;
            WatchPlayer(player);
            WatchHouse();
        }

        // A change to null is ignored and _neighbor kept, so the same neighbour coming back isn't
        // hooked up again, while a different one is.
        if (Neighbor.Current != _neighbor && Neighbor.Current is { } neighbor)
        {
            WatchNeighbor(_neighbor = neighbor);
        }

        if (Policeman.Current != _policeman && Policeman.Current is { } policeman)
        {
            WatchPoliceman(_policeman = policeman);
        }
    }

    public void Dispose()
    {
        // This event is static and would go on calling Take after the level if the handler stayed.
        PlayerAction.Taken -= Take;
        inventory.PurchaseItemEvent -= Pocket;
        purchases.UnListen(this);
    }

    void EventHub<PurchaseEvent, ProductConcrete>.ISubscribed.OnEvent(ProductConcrete value) => Tell(_isAtStall, DeedKind.Bought);

    private void Tell(bool isDone, DeedKind kind, string what = "")
    {
        if (isDone)
        {
            Done.Invoke(new Deed(kind, what));
        }
    }

    private void WatchPlayer(PlayerControllerNew player)
    {
        player.Object.Require<PlayerZones>().Entered += zone => Tell(true, DeedKind.Entered, zone.Tag);
        PlayerAction.Taken += Take;
        belongings.OnPickUpItem += PickUp;
        belongings.OnDropItem += Drop;
        inventory.PurchaseItemEvent += Pocket;
        purchases.Listen(this);
    }

    private void WatchPoliceman(Policeman policeman) =>
        policeman.OnStateChanged += (_, state) => Tell(state is PolicemanChasePlayerState && policeman.Target is not null, DeedKind.CalledPolice);

    private void WatchHouse()
    {
        foreach (var pane in scene.OfType<BrokenGlass>())
        {
            pane.OnGlassBroken += thing => Break(pane, thing);
        }

        foreach (var door in scene.OfType<DoorBase>())
        {
            var isFurniture = door is Drawer or Flap;
            door.OnInteracted += () =>
            {
                // Furniture counts when it is open, a door when it is shut. A door also needs
                // IsProcessOpen, so merely not being open isn't enough.
                Tell(isFurniture && door.IsOpened, DeedKind.Searched);
                Tell(!isFurniture && !door.IsOpened && door.IsProcessOpen, DeedKind.ShutDoor);
            };
        }

        foreach (var note in scene.OfType<TheNote>())
        {
            note.OnInteracted += Read;

            void Read()
            {
                // Taken off before the deed is told, so each note counts only once however often
                // it is opened.
                note.OnInteracted -= Read;
                Tell(true, DeedKind.Read);
            }
        }

        foreach (var keeper in scene.OfType<MrCao>())
        {
            keeper.OnInteracted += () => _isAtStall = true;
            keeper.OnAngry += () => Tell(true, DeedKind.AnnoyedMrCao);
        }

        // Closing any other window leaves the flag as it was.
        windows.CloseWindowEvent += window => _isAtStall &= window != WindowType.Shop;
    }

    private void WatchNeighbor(Neighbor neighbor)
    {
        // A zone counts only while he has a target or is chasing; where he walks on his own tells
        // nothing.
        neighbor.Object.Add(new ZoneWatch()).Entered += zone => Tell(neighbor.Target is not null || neighbor.IsChasing, DeedKind.Lured, zone);
        neighbor.OnStruck += thing => Tell(true, DeedKind.Struck, NameOf(thing));
        neighbor.OnStateChanged += (_, state) =>
        {
            // The three checks are independent: if IsChasing still holds when he turns to
            // StunnedState, both Escaped and Stunned are told.
            Tell(neighbor.IsChasing && state is not (ChasePlayerState or WalkToDestinationState or JumpState), DeedKind.Escaped);
            Tell(state is StunnedState, DeedKind.Stunned);
            Tell(state is ParalyzedState { Type: ParalyzedType.Freezed }, DeedKind.Froze);
        };
    }

    private void Break(BrokenGlass pane, SceneObject thing)
    {
        // Panes that the enemy breaks aren't the player's deed.
        if (thing.Tag != Const.ENEMY_TAG)
        {
            var isKey = thing.Get<BackpackItem>()?.ItemType is ItemType.GateKey or ItemType.MedKey or ItemType.SilverKey or ItemType.GoldKey
                or ItemType.PrisonKey or ItemType.TractorsKey;
            // Built here rather than by Tell, which can't pass on the pane and the key. A pane
            // reported as broken by itself is named "Shot".
            Done.Invoke(new Deed(DeedKind.BrokePane, thing == pane.Object ? "Shot" : NameOf(thing)) { Pane = pane, IsKey = isKey });
        }
    }

    private void Take(WorldItem thing)
    {
        Tell(IsInHouse, DeedKind.TookInHouse);
        Tell(thing.IsInLocker, DeedKind.TookFromLocker);
        // Cleared after the deed is told, so taking the same thing again doesn't count as a locker
        // find.
        thing.IsInLocker = false;
    }

    private void PickUp(BackpackItem thing)
    {
        Tell(thing is Gun && IsInHouse, DeedKind.FoundGunInHouse);
        Tell(true, DeedKind.PickedUp, $"{thing.ItemType}");
        // Makes DailyTasksHandler count the belongings anew. A gun picked up in the house thus
        // tells three deeds in all.
        Tell(true, DeedKind.Pocketed);
    }

    private void Drop(BackpackItem thing)
    {
        Tell(true, DeedKind.Pocketed);
        if (thing is Trap trap)
        {
            trap.Object.Run(stop => AwaitRest(trap, stop));
        }
    }

    private void Pocket(Item item) => Tell(true, DeedKind.Pocketed);

    /// <summary>
    /// Tells LaidTrap once the trap has been still for an unbroken 0.5 seconds. With frames of
    /// 0.125 seconds that takes four still frames in a row; a fast one after two of them sets rest
    /// from 0.25 back to 0.
    /// </summary>
    private async Task AwaitRest(Trap trap, CancellationToken stop)
    {
        var waits = scene.Runtime.Waits;
        var rest = 0f;
        while (rest < Resting)
        {
            await waits.NextFrame(stop);
            // A trap that was taken back or switched off in the meantime was never laid, so no
            // deed follows.
            if (!trap.Object.Active || belongings.IsConcreteItemInInventory(trap))
            {
                return;
            }

            // What is put down glides to its place before it lies there by its own weight.
            var lies = trap.WorldItem.Rigidbody is { IsKinematic: false } body && body.Velocity.Length() < Resting;
            rest = lies ? rest + scene.Runtime.Clock.FrameSeconds : 0;
        }

        List<Collider> near = [];
        PhysicsWorld.Of(scene.Runtime).FindInSphere(trap.Object.Position, TrapReach, Layers.All, Triggers.Include, near);
        // Distinct works on tags: two triggers with the same tag give one deed, while a trap where
        // two differently tagged zones overlap gives one for each.
        foreach (var zone in near.Where(collider => collider.IsTrigger).Select(collider => collider.Object.Tag).Distinct())
        {
            Tell(true, DeedKind.LaidTrap, zone);
        }
    }

    /// <summary>One crate is as good as the next.</summary>
    private static string NameOf(SceneObject thing) => thing.Name.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');

    /// <summary>
    /// False while there is no player or he has no PlayerZones.
    /// </summary>
    private static bool IsInHouse => PlayerControllerNew.Instance?.Object.Get<PlayerZones>()?.IsIn(Const.HOUSE_AREA) ?? false;

    private sealed class ZoneWatch : Component, ITriggerEnter
    {
        public event Action<string>? Entered;

        public void TriggerEnter(Collider own, Collider other) => Entered?.Invoke(other.Object.Tag);
    }
}
