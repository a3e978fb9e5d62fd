using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Hud;

/// <summary>
/// The walls, windows and doors of a level as an architect draws them. Whatever is thin, stands fixed and reaches from the
/// floor to over a door's height is a wall; what ends at the hips is the wall below a window.
/// </summary>
public sealed class FloorPlan
{
    private const float LowestWall = 2.3f;
    private const float ThickestWall = 0.33f;
    private const float ThinnestSill = 0.15f;
    private const float HighestSill = 1.5f;
    private const float NarrowestWindow = 0.9f;
    private const float DoorHeight = 1.9f;

    /// <summary>Floors of one storey lie no further apart.</summary>
    private const float Step = 0.6f;

    /// <summary>Walls this near tell the player's storey.</summary>
    private const float Near = 10;

    private const float Edge = 0.11f;

    private readonly List<Slab> _walls = [];
    private readonly List<Slab> _windows = [];
    private readonly List<BoxCollider> _doors = [];

    public FloorPlan(Scene scene)
    {
        foreach (var box in scene.OfType<BoxCollider>())
        {
            var slab = Slab.Of(box);
            if (box.Object.Get<DoorRegular>() is not null)
            {
                if (slab.High - slab.Low > DoorHeight)
                {
                    _doors.Add(box);
                }
            }
            else if (!box.IsTrigger && box.ShapesGround && box.Object.Up.Y > 0.99f && slab.Thickness < ThickestWall)
            {
                if (slab.High - slab.Low >= LowestWall)
                {
                    _walls.Add(slab);
                }
                else if (slab.High - slab.Low < HighestSill && slab.Length > NarrowestWindow && slab.Thickness > ThinnestSill)
                {
                    _windows.Add(slab);
                }
            }
        }
    }

    /// <summary>The height of the floor that belongs to the walls around a place; of the place itself if there are none.</summary>
    public float FloorAt(Vector3 feet)
    {
        var floor = float.NegativeInfinity;
        foreach (var wall in _walls)
        {
            if (wall.Low <= feet.Y + Step && wall.High > feet.Y + 1 && Vector2.Distance(wall.Middle, new Vector2(feet.X, feet.Z)) < Near)
            {
                floor = MathF.Max(floor, wall.Low);
            }
        }

        return feet.Y - floor < LowestWall + 1 ? floor : feet.Y;
    }

    /// <summary>Draws the walls of a storey.</summary>
    /// <param name="toPicture">From places in the world, X and Z, to the list's units.</param>
    public void DrawWalls(DrawList list, float floor, Matrix3x2 toPicture)
    {
        // All edges first, so that walls run into each other.
        DrawWalls(list, floor, toPicture, Edge, Palette.Bark);
        DrawWalls(list, floor, toPicture, 0, Palette.Paper);
        foreach (var window in _windows)
        {
            if (MathF.Abs(window.Low - floor) < 0.1f)
            {
                window.Draw(list, toPicture, Edge, Palette.Bark);
                window.Draw(list, toPicture, 0, Palette.Sky);
            }
        }
    }

    /// <summary>Draws the doors of a storey as they stand, as far as they lie around a place.</summary>
    public void DrawDoors(DrawList list, float floor, Matrix3x2 toPicture, Vector2 around, float radius)
    {
        foreach (var door in _doors)
        {
            if (door.IsDestroyed || !door.IsOn || Vector2.Distance(new Vector2(door.WorldCenter.X, door.WorldCenter.Z), around) > radius)
            {
                continue;
            }

            var leaf = Slab.Of(door);
            if (MathF.Abs(leaf.Low - floor) < Step)
            {
                leaf.Draw(list, toPicture, Edge + 0.04f, Palette.Bark);
                leaf.Draw(list, toPicture, 0.04f, Palette.Apple);
            }
        }
    }

    private void DrawWalls(DrawList list, float floor, Matrix3x2 toPicture, float grow, Color color)
    {
        foreach (var wall in _walls)
        {
            if (wall.Low <= floor + Step && wall.High > floor + DoorHeight)
            {
                wall.Draw(list, toPicture, grow, color);
            }
        }
    }

    /// <summary>An upright box, seen from above.</summary>
    private readonly record struct Slab(Vector2 Middle, Vector2 Half, Vector2 Along, float Low, float High)
    {
        public float Thickness => MathF.Min(Half.X, Half.Y) * 2;

        public float Length => MathF.Max(Half.X, Half.Y) * 2;

        public static Slab Of(BoxCollider box)
        {
            var (o, middle) = (box.Object, box.WorldCenter);
            var half = box.Size * o.WorldScale / 2;
            var along = Vector2.Normalize(new Vector2(o.Right.X, o.Right.Z));
            return new Slab(new Vector2(middle.X, middle.Z), new Vector2(half.X, half.Z), along, middle.Y - half.Y, middle.Y + half.Y);
        }

        public void Draw(DrawList list, Matrix3x2 toPicture, float grow, Color color)
        {
            var outer = list.Transform;
            list.Transform = new Matrix3x2(Along.X, Along.Y, -Along.Y, Along.X, Middle.X, Middle.Y) * toPicture * outer;
            list.Box(new Rect(-Half.X, -Half.Y, Half.X * 2, Half.Y * 2).Grow(grow), color);
            list.Transform = outer;
        }
    }
}
