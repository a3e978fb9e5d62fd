using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;

namespace GoldenApples.Skins;

/// <summary>
/// A small stage high above the scene, with a light and a camera of its own. Windows show its picture; while none does, it
/// costs nothing.
/// </summary>
public sealed class SkinStage
{
    public const string Layer = "MiniMapRenderLayer";

    // Far from whatever the scene shows, and from each other.
    private const float Height = 700;
    private const float Apart = 60;

    private readonly Camera _camera;

    /// <param name="index">Stages that are seen together need different ones.</param>
    /// <param name="distance">Metres from the camera to the middle.</param>
    public SkinStage(Scene scene, int index, int width, int height, Color background, float distance = 5.2f, float aim = 0.98f)
    {
        Picture = new RenderTexture(width, height);
        Root = scene.Create($"{nameof(SkinStage)}{index}");
        Root.Position = new Vector3(index * Apart, Height, 0);
        var eyes = Root.CreateChild("Camera");
        eyes.LocalPosition = new Vector3(0, aim + (distance * 0.06f), distance);
        eyes.LocalRotation = Turn.LookAlong(new Vector3(0, aim, 0) - eyes.LocalPosition);
        _camera = eyes.Add(new Camera
        {
            Target = Picture, FieldOfView = 26, Far = 40, Order = -1, Enabled = false, Background = background,
            LayerMask = scene.Runtime.Layers.Mask(Layer),
            Atmosphere = Atmosphere.Day with { SunDirection = Vector3.Normalize(new Vector3(-0.45f, 0.62f, 0.64f)), FogDistance = 0 },
        });
    }

    public SceneObject Root { get; }

    public RenderTexture Picture { get; }

    public bool IsOn
    {
        get => _camera.Enabled;
        set => _camera.Enabled = value;
    }
}

/// <summary>Shows what a camera sees.</summary>
public sealed class StagePicture(RenderTexture picture) : Element, IAnimated
{
    public float Radius { get; init; } = 26;

    bool IAnimated.Animate(float seconds)
    {
        Touch();
        return IsVisible && Canvas is not null;
    }

    protected override void OnAttach()
    {
        base.OnAttach();
        Canvas?.Set?.Animate(this);
    }

    protected override void OnDraw(Painter painter)
    {
        Canvas?.Set?.Animate(this);
        // Fills the area and cuts off what is beyond.
        var scale = MathF.Min(picture.Width / Extent.X, picture.Height / Extent.Y);
        var (width, height) = (Extent.X * scale, Extent.Y * scale);
        var source = new Rect((picture.Width - width) / 2, (picture.Height - height) / 2, width, height);
        painter.List.Image(picture, new Rect(0, 0, Extent.X, Extent.Y), Color.White, source, Radius);
    }
}
