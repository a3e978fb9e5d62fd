using System.Numerics;
using Engine.Physics;
using GoldenApples.Player;

namespace GoldenApples.Inventory;

/// <summary>Finds the thing of every unit by its id: those that lie in the level and those that wait with the player.</summary>
public sealed class KnownThings(ItemBodies bodies)
{
    private readonly Dictionary<string, BackpackItem> _things = [];

    /// <summary>Null if there is none, or none any more.</summary>
    public BackpackItem? Find(string uid)
    {
        if (_things.TryGetValue(uid, out var thing) && thing.IsDestroyed)
        {
            _things.Remove(uid);
            return null;
        }

        return thing;
    }

    /// <summary>The thing of a unit. If there is none yet, it is made and waits with the player.</summary>
    public BackpackItem Find(Item item, string uid)
    {
        if (Find(uid) is { } known)
        {
            return known;
        }

        var thing = bodies.Make(item);
        thing.SetItemUId(uid);
        Add(thing);
        Park(thing);
        return thing;
    }

    public void Add(BackpackItem thing) => _things[thing.Uid] = thing;

    public void Forget(BackpackItem thing) => _things.Remove(thing.Uid);

    /// <summary>Puts a thing away to where it waits with the player.</summary>
    public static void Park(BackpackItem thing)
    {
        thing.Object.SetParent(PlayerControllerNew.Instance!.InteractSystem.InventoryTransform, keepWorldPose: false);
        (thing.Object.LocalPosition, thing.Object.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        thing.Object.Active = false;
    }

    /// <summary>Lets a thing be part of the level, wherever it was.</summary>
    public static void Free(BackpackItem thing, Vector3 position, Quaternion rotation)
    {
        var o = thing.Object;
        o.SetParent(null);
        o.Place(position, rotation);
        thing.WorldItem.SetHome(position);
        o.SetLayerBelow(0);
        o.Active = true;
        thing.WorldItem.Rigidbody?.IsKinematic = false;
        foreach (var collider in o.GetAllBelow<Collider>())
        {
            collider.Enabled = true;
        }
    }
}
