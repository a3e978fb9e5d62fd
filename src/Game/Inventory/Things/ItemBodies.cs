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
    // Kinds that come in several shapes.
    private static readonly (ItemType Kind, string Shape)[] Others =
    [
        (ItemType.Puzzle, "Puzzle2"), (ItemType.Puzzle, "Puzzle3"), (ItemType.Puzzle, "Puzzle4"), (ItemType.BrokenCard, "BrokenCard2"),
    ];

    private readonly ViewPool _pool = new(
        scene,
        from look in Enum.GetValues<ItemType>().Where(kind => kind != ItemType.None).Select(kind => (Kind: kind, Shape: $"{kind}")).Concat(Others)
        select Template(look.Shape, bodies.LastOrDefault(b => b.Kind == look.Kind) ?? new ItemBody(look.Kind, () => new BackpackItem(look.Kind))));

    /// <summary>Makes a thing that looks like what its item remembers.</summary>
    public BackpackItem Make(Item item)
    {
        var thing = ItemFace.ShapeOf(item) is var shape && shape == $"{item.Type}" ? Make(item.Type) : _pool.Pop<BackpackItem>(shape);
        thing.LookLike(item);
        return thing;
    }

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
        ItemType.SkinBox => new(ItemSize.Middle, new Vector3(-20, 0, 0), new Vector3(0, 0.05f, 0)),
        // Who gets it looks at who carries it.
        ItemType.AlienParcel => new(ItemSize.Middle, new Vector3(-38, 180, 0), new Vector3(0, 0.12f, 0)),
        ItemType.LegsScarecrow or ItemType.BodyScarecrow => new(ItemSize.Big, default, new Vector3(0, 0.17f, 0.1f)),
        ItemType.FuelTank => new(ItemSize.Middle),
        _ => default,
    };

    private static ViewTemplate Template(string shape, ItemBody body) => new(shape, thing =>
    {
        thing.AddItem(shape, body.Hold ?? HoldOf(body.Kind));
        return thing.Add(body.Make());
    });
}
