using System.Numerics;
using Engine;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>Gives things of a kind a part of their own, such as a tool's. Bind an instance in the scenes that have such things.</summary>
/// <param name="Make">Makes the part that goes onto the finished thing.</param>
public sealed record ItemBody(ItemType Kind, Func<BackpackItem> Make, ItemHold? Hold = null);

/// <summary>Makes the things of all kinds, in the shapes of the props named like them.</summary>
public sealed class ItemBodies(Scene scene, IEnumerable<ItemBody> bodies, Func<DodUnitFactory> units) : IDisposable
{
    private readonly ViewPool _pool = new(scene, Enum.GetValues<ItemType>().Where(t => t != ItemType.None).Select(
        kind => Template(kind, bodies.LastOrDefault(b => b.Kind == kind) ?? new ItemBody(kind, () => new BackpackItem(kind)))));

    public BackpackItem Make(ItemType kind)
    {
        if (kind is ItemType.Apple)
        {
            try
            {
                return units().Create($"{kind}").GetExternal<BackpackItem>("View")!;
            }
            catch (Exception error) when (error is GraphException or KeyNotFoundException)
            {
                // It can be carried and thrown all the same.
                scene.Runtime.Log.Exception(error, this);
            }
        }

        return Pop(kind);
    }

    /// <summary>Makes a thing without the graph that lets some kinds live.</summary>
    internal BackpackItem Pop(ItemType kind) => _pool.Pop<BackpackItem>($"{kind}");

    public void Dispose() => _pool.Dispose();

    private static ItemHold HoldOf(ItemType kind) => kind switch
    {
        ItemType.Gun or ItemType.Blaster or ItemType.Shocker or ItemType.AppleGun or ItemType.GlueGun or ItemType.GravityGun => new(ItemSize.Pistol),
        // Whatever a hand can close around is held in one, however long it is.
        ItemType.Saw or ItemType.Shovel or ItemType.CrowBar or ItemType.Wrench or ItemType.FishNet or ItemType.Nippers
            or ItemType.FlaskOfOil or ItemType.Lollipop or ItemType.Firecracker or ItemType.SecretRocket => new(ItemSize.Small),
        // What is flat shows its face.
        ItemType.IceTrap or ItemType.ElectroTrap or ItemType.SoundTrap => new(ItemSize.Middle, new Vector3(-40, 0, 0), new Vector3(0, 0.07f, 0)),
        ItemType.AlienParcel or ItemType.SkinBox => new(ItemSize.Middle, new Vector3(-20, 0, 0), new Vector3(0, 0.05f, 0)),
        ItemType.LegsScarecrow or ItemType.BodyScarecrow => new(ItemSize.Big, default, new Vector3(0, 0.17f, 0.1f)),
        ItemType.FuelTank => new(ItemSize.Middle),
        _ => default,
    };

    private static ViewTemplate Template(ItemType kind, ItemBody body) => new($"{kind}", thing =>
    {
        thing.AddItem($"{kind}", body.Hold ?? HoldOf(kind));
        return thing.Add(body.Make());
    });
}
