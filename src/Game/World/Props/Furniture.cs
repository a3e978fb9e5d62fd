using System.Numerics;
using Engine;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A door or lid of a piece of furniture. It always opens the same way.</summary>
/// <param name="turn">From shut to open, in degrees about its own axes.</param>
public abstract class Flap(Vector3 turn) : DoorLeaf
{
    protected override bool IsWay => false;

    protected override Place FindOpenPlace() => Shut with { Rotation = Shut.Rotation * Turn.Euler(turn) };
}

/// <summary>A leaf of a cupboard.</summary>
/// <param name="hingeLeft">As seen by who stands before it.</param>
public sealed class CupboardView(bool hingeLeft) : Flap(new Vector3(0, hingeLeft ? -92 : 92, 0))
{
    protected override Clips OpenClip => Clips.WardrobeOpen;

    protected override Clips CloseClip => Clips.WardrobeClose;
}

/// <summary>An oven's door, hinged below.</summary>
public sealed class OvenDoor() : Flap(new Vector3(85, 0, 0));

/// <summary>The lid of a box.</summary>
public sealed class BoxTovrin() : Flap(new Vector3(-100, 0, 0))
{
    protected override float Seconds => 1;

    protected override Clips OpenClip => Clips.TovrinInteract;

    protected override Clips CloseClip => Clips.TovrinInteract;
}

public static class Furniture
{
    /// <summary>Lets a drawer, leaf or lid open the way its author wrote on it.</summary>
    public static void AddTo(SceneObject piece, string opens)
    {
        DoorBase? door = opens switch
        {
            "slide" => new Drawer(),
            "left" or "right" => new CupboardView(hingeLeft: opens == "left"),
            "lid" => new BoxTovrin(),
            "down" => new OvenDoor(),
            _ => null,
        };
        if (door is not null)
        {
            piece.Add(door);
        }
    }
}

/// <summary>Lets no more than one of a row of cupboards stand open.</summary>
public sealed class CupboardController
{
    public CupboardController(params IReadOnlyList<CupboardView> cupboardViews)
    {
        foreach (var used in cupboardViews)
        {
            used.OnInteracted += () =>
            {
                foreach (var other in cupboardViews.Where(c => c != used && c != used.Partner))
                {
                    other.Close();
                }
            };
        }
    }
}
