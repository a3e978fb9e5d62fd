using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>
/// A canvas that stands in the world, around its object: a text on a wall, a marker over a head, the screen of a thing in
/// the hand. It is read from where the object's forward points.
/// </summary>
/// <param name="width">In units of the canvas.</param>
public sealed class Board(float width, float height) : Component
{
    internal const float PixelsPerUnit = 2;

    private FlatView? _view;
    private CanvasSet? _set;

    public Canvas Canvas { get; } = new() { WorldSize = new Vector2(width, height) };

    /// <summary>Metres to a unit of the canvas.</summary>
    public float UnitSize { get; init; } = 0.005f;

    /// <summary>Always turned to the viewer, so that it can be read from everywhere.</summary>
    public bool FacesViewer { get; init; }

    /// <summary>Keeps the same size in the picture from this many metres on.</summary>
    public float SameSizeBeyond { get; init; } = float.PositiveInfinity;

    /// <summary>Seen through walls.</summary>
    public bool InFront { get; init; }

    /// <summary>The pointer works on it, as on a screen that is touched.</summary>
    public bool TakesPointer { get; init; }

    protected override void OnCreate()
    {
        _view = Object.Add(new FlatView
        {
            List = Canvas.List,
            UnitSize = UnitSize / PixelsPerUnit,
            Origin = new Vector2(width, height) * (PixelsPerUnit / 2),
            FacesViewer = FacesViewer,
            SameSizeBeyond = SameSizeBeyond,
            InFront = InFront,
        });
        Canvas.Surface = TakesPointer ? _view : null;
    }

    protected override void OnEnable()
    {
        _view!.Enabled = true;
        _set = Runtime.Find<CanvasSet>();
        _set?.Add(Canvas);
    }

    protected override void OnDisable()
    {
        _view!.Enabled = false;
        _set?.Remove(Canvas);
    }
}
