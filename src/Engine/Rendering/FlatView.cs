using System.Numerics;

namespace Engine.Rendering;

/// <summary>
/// Flat shapes, pictures and texts that stand in the world: signs, markers over heads, screens. They are
/// read from where the object's forward points.
/// </summary>
public sealed class FlatView : Component
{
    /// <summary>What is shown. Filled once, or anew whenever it changes.</summary>
    public DrawList List { get; init; } = new();

    /// <summary>Metres to a unit of the list.</summary>
    public float UnitSize { get; set; } = 0.01f;

    /// <summary>The place of the list that lies at the object.</summary>
    public Vector2 Origin { get; set; }

    /// <summary>Always turned to the viewer, so that it can be read from everywhere.</summary>
    public bool FacesViewer { get; set; }

    /// <summary>Keeps the same size in the picture from this many metres on.</summary>
    public float SameSizeBeyond { get; set; } = float.PositiveInfinity;

    /// <summary>Seen through walls.</summary>
    public bool InFront { get; set; }

    /// <summary>The place of the list that shows at a pixel of the window, or null if it isn't seen from its front there.</summary>
    public Vector2? PlaceAt(Vector2 pixel)
    {
        if (Runtime.Single<Stage>().CameraOf(Object) is not { } camera || !Matrix4x4.Invert(Place(camera.Object), out var toList))
        {
            return null;
        }

        var (from, along) = camera.RayAt(pixel);
        var (start, way) = (Vector3.Transform(from, toList), Vector3.TransformNormal(along, toList));
        var ahead = -start.Z / way.Z;
        return start.Z > 0 && ahead > 0 ? new Vector2(start.X + (way.X * ahead), start.Y + (way.Y * ahead)) : null;
    }

    /// <summary>The pixel of the window where a place of the list shows.</summary>
    public Vector2 PixelAt(Vector2 place)
    {
        if (Runtime.Single<Stage>().CameraOf(Object) is not { } camera)
        {
            return new Vector2(-1);
        }

        var pixel = camera.ToScreen(Vector3.Transform(new Vector3(place, 0), Place(camera.Object)));
        return new Vector2(pixel.X, pixel.Y);
    }

    internal Matrix4x4 Place(SceneObject eye)
    {
        var rotation = FacesViewer ? eye.Rotation * Turn.Yaw(180) : Object.Rotation;
        var away = Vector3.Distance(eye.Position, Object.Position);
        var size = UnitSize * MathF.Max(1, away / SameSizeBeyond);
        var scale = Object.WorldScale * size;
        var place = Matrix4x4.CreateTranslation(-Origin.X, -Origin.Y, 0)
            * Matrix4x4.CreateScale(scale.X, -scale.Y, scale.Z) * Matrix4x4.CreateFromQuaternion(rotation);
        place.Translation += Object.Position;
        return place;
    }

    protected override void OnEnable() => Runtime.Single<Stage>().Add(this);

    protected override void OnDisable() => Runtime.Single<Stage>().Remove(this);
}
