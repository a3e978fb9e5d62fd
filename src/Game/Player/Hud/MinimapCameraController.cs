using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;

namespace GoldenApples.Player;

/// <summary>
/// Keeps a picture of the surroundings from above. Under a roof it shows just the storey the player is on. The picture is
/// taken anew only when he has walked on, so the map costs next to nothing.
/// </summary>
public sealed class MinimapCameraController(SceneObject player) : Component, IFrame
{
    /// <summary>Metres across the picture.</summary>
    public const float Width = 72;

    private const float AbovePlayer = 60;
    private const float HighestCeiling = 4.5f;
    private const float FurthestFromMiddle = 12;

    // Doors open and things move.
    private const float SecondsToNextPicture = 10;

    private Camera _camera = null!;
    private float _age = float.MaxValue;
    private float _ceiling = float.NaN;

    /// <summary>North is up.</summary>
    public RenderTexture Picture { get; } = new(1024, 1024);

    /// <summary>What lies in the middle of the picture.</summary>
    public Vector3 Middle => Object.Position;

    public void Frame(float seconds)
    {
        _age += seconds;
        var ceiling = FindCeiling();
        var way = player.Position - Object.Position;
        if (_age < SecondsToNextPicture
            && (way with { Y = 0 }).Length() < FurthestFromMiddle
            && (ceiling == _ceiling || MathF.Abs(ceiling - _ceiling) < 0.5f || _age < 0.3f))
        {
            return;
        }

        (_age, _ceiling) = (0, ceiling);
        var height = float.IsPositiveInfinity(ceiling) ? player.Position.Y + AbovePlayer : ceiling - 0.1f;
        Object.Position = player.Position with { Y = height };
        // A map is no window: at night it would show nothing.
        var air = Runtime.Single<Stage>().Atmosphere;
        _camera.Atmosphere = air with { Exposure = air.Exposure * (air.IsNight ? 3 : 1), FogDistance = 0 };
        _camera.Enabled = true;
    }

    protected override void OnCreate()
    {
        Object.Rotation = Turn.LookAlong(-Vector3.UnitY, Vector3.UnitZ);
        _camera = Object.Add(new Camera
        {
            Target = Picture, Once = true, FlatHeight = Width, Near = 0, Far = 90, Order = -1, Enabled = false, Background = Color.Hex("#2a4478"),
            LayerMask = ~Runtime.Layers.Mask("NonRenderOnMiniMap", PlayerHands.Layer, App.Const.LAYER_ITEM_IN_HANDS),
        });
    }

    /// <summary>The height of the ceiling above the player, or endless in the open.</summary>
    private float FindCeiling() => PhysicsWorld.Of(Runtime).Ray(
        player.Position + new Vector3(0, 1.7f, 0), Vector3.UnitY, HighestCeiling, 1, Triggers.Ignore, out var roof, player.Get<Body>())
        ? roof.Point.Y
        : float.PositiveInfinity;
}
