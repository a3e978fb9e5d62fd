using System.Numerics;

namespace Engine.Rendering;

/// <summary>Looks along its object's forward. Without a <see cref="Target"/> it shows in the window.</summary>
public sealed class Camera : Component
{
    /// <summary>From the lower to the upper edge, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>Metres from the lower to the upper edge of a picture without perspective; null for one with it.</summary>
    public float? FlatHeight { get; set; }

    public float Near { get; set; } = 0.05f;

    public float Far { get; set; } = 300;

    /// <summary>A bit for each layer that is seen.</summary>
    public uint LayerMask { get; set; } = Layers.All;

    /// <summary>Cameras draw from low to high.</summary>
    public int Order { get; set; }

    public RenderTexture? Target { get; set; }

    /// <summary>Switches itself off once its <see cref="Target"/> is drawn.</summary>
    public bool Once { get; init; }

    /// <summary>What stands behind everything instead of the sky.</summary>
    public Color? Background { get; set; }

    /// <summary>Light and air of its own instead of the stage's, for pictures of other places.</summary>
    public Atmosphere? Atmosphere { get; set; }

    /// <summary>Draws over the picture of the cameras before, keeping it, with depth begun anew: for things in the hand.</summary>
    public bool OverOthers { get; set; }

    /// <summary>Width and height in pixels of the picture it makes.</summary>
    public Vector2 PictureSize => Target is { } t ? new Vector2(t.Width, t.Height) : Runtime.Single<Stage>().ScreenSize;

    public Matrix4x4 View =>
        Matrix4x4.CreateLookAt(Object.Position, Object.Position + Object.Forward, Object.Up);

    /// <summary>For OpenGL, where depth goes from −1 to 1.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            var size = PictureSize;
            var aspect = size.X / MathF.Max(1, size.Y);
            var depth = Far - Near;
            if (FlatHeight is { } height)
            {
                return new Matrix4x4(
                    2 / (height * aspect), 0, 0, 0,
                    0, 2 / height, 0, 0,
                    0, 0, -2 / depth, 0,
                    0, 0, -(Far + Near) / depth, 1);
            }

            var scale = 1 / MathF.Tan(FieldOfView * Turn.ToRadians / 2);
            return new Matrix4x4(
                scale / aspect, 0, 0, 0,
                0, scale, 0, 0,
                0, 0, -(Far + Near) / depth, -1,
                0, 0, -2 * Far * Near / depth, 0);
        }
    }

    /// <summary>The place in the picture in pixels from its upper left, and the distance ahead; negative lies behind.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var clip = Vector4.Transform(new Vector4(world, 1), View * Projection);
        var ahead = Vector3.Dot(world - Object.Position, Object.Forward);
        var w = MathF.Abs(clip.W) < 1e-6f ? 1e-6f : clip.W;
        return new Vector3((new Vector2(clip.X, -clip.Y) / w + Vector2.One) / 2 * PictureSize, ahead);
    }

    /// <summary>The point at a place of the picture, as far ahead as Z tells.</summary>
    public Vector3 ToWorld(Vector3 screen)
    {
        var (from, along) = RayAt(new Vector2(screen.X, screen.Y));
        return from + (along * ((screen.Z - Vector3.Dot(from - Object.Position, Object.Forward)) / Vector3.Dot(along, Object.Forward)));
    }

    /// <summary>The line of sight through a place of the picture.</summary>
    public (Vector3 From, Vector3 Along) RayAt(Vector2 pixel)
    {
        var size = PictureSize;
        var place = ((pixel / size) * 2) - Vector2.One;
        var aspect = size.X / MathF.Max(1, size.Y);
        var half = FlatHeight is { } height ? height / 2 : MathF.Tan(FieldOfView * Turn.ToRadians / 2);
        var side = (Object.Right * place.X * half * aspect) - (Object.Up * place.Y * half);
        return FlatHeight is null
            ? (Object.Position, Vector3.Normalize(Object.Forward + side))
            : (Object.Position + side, Object.Forward);
    }

    protected override void OnEnable() => Runtime.Single<Stage>().Add(this);

    protected override void OnDisable() => Runtime.Single<Stage>().Remove(this);
}
