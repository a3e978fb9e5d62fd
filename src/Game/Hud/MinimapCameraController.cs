using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Common;
using GoldenApples.Player;

namespace GoldenApples.Hud;

/// <summary>
/// Keeps a picture of the surroundings from above. Under a roof that is the plan of the storey the player is on. The picture
/// is taken anew only when he has walked on, so the map costs next to nothing.
/// </summary>
public sealed class MinimapCameraController : Component, IFrame
{
    private const int Pixels = 1024;
    private const float AbovePlayer = 60;
    private const float HighestCeiling = 6;

    /// <summary>What rises higher from a floor, such as all furniture, isn't on its plan.</summary>
    private const float FloorThickness = 0.1f;

    private const float SecondsBetweenLooks = 0.25f;

    // Things move.
    private const float SecondsToNextPicture = 10;

    private readonly DrawList _walls = new();
    private Camera _camera = null!;
    private float _age = float.MaxValue;
    private float _rest;

    /// <summary>North is up.</summary>
    public RenderTexture Picture { get; } = new(Pixels, Pixels);

    public FloorPlan Plan { get; private set; } = null!;

    /// <summary>The floor whose plan is shown, or null in the open.</summary>
    public float? Floor { get; private set; }

    /// <summary>What the picture is to be looked at by.</summary>
    public Color Light { get; private set; } = Color.White;

    /// <summary>Metres that are worth showing around the player.</summary>
    public float Radius => Floor is null ? 17 : 10;

    /// <summary>From places in the world, X and Z, to pixels of the picture.</summary>
    public Matrix3x2 ToPicture
    {
        get
        {
            // East is −X, which lies to the right of a map with north up.
            var scale = -Pixels / Width;
            return Matrix3x2.CreateTranslation(-Object.Position.X, -Object.Position.Z) * Matrix3x2.CreateScale(scale)
                * Matrix3x2.CreateTranslation(Pixels / 2, Pixels / 2);
        }
    }

    /// <summary>Metres across the picture.</summary>
    private float Width => (Radius + FurthestFromMiddle) * 2;

    private float FurthestFromMiddle => Floor is null ? 12 : 6;

    public void Frame(float seconds)
    {
        _age += seconds;
        _rest -= seconds;
        if (_rest > 0 || PlayerControllerNew.Instance?.Object is not { } player)
        {
            return;
        }

        _rest = SecondsBetweenLooks;
        float? floor = IsUnderRoof(player) ? Plan.FloorAt(player.Position) : null;
        var way = player.Position - Object.Position;
        if (_age < SecondsToNextPicture && (way with { Y = 0 }).Length() < FurthestFromMiddle
            && floor.HasValue == Floor.HasValue && !(MathF.Abs((floor - Floor) ?? 0) > 0.5f))
        {
            return;
        }

        (_age, Floor) = (0, floor);
        Object.Position = player.Position with { Y = floor + FloorThickness ?? player.Position.Y + AbovePlayer };
        _walls.Clear();
        if (floor is { } height)
        {
            Plan.DrawWalls(_walls, height, ToPicture);
        }

        // A map is no window: at night it would show nothing. Still it is seen by moonlight.
        var air = Runtime.Single<Stage>().Atmosphere;
        _camera.Atmosphere = air with { Exposure = air.Exposure * (air.IsNight ? 2.2f : 1), FogDistance = 0 };
        Light = air.IsNight ? Color.Hex("#7f93dd") : Color.White;
        _camera.FlatHeight = Width;
        _camera.Enabled = true;
    }

    protected override void OnCreate()
    {
        Object.Rotation = Turn.LookAlong(-Vector3.UnitY, Vector3.UnitZ);
        Picture.Overlay = _walls;
        _camera = Object.Add(new Camera
        {
            Target = Picture, Once = true, Near = 0, Far = 90, Order = -1, Enabled = false, Background = Color.Hex("#2a4478"),
            LayerMask = ~Runtime.Layers.Mask("NonRenderOnMiniMap", "EnemyLayer", PlayerHands.Layer, Const.LAYER_ITEM_IN_HANDS),
        });
    }

    // Now the whole level is there.
    protected override void OnStart() => Plan = new FloorPlan(Scene);

    private bool IsUnderRoof(SceneObject player) => PhysicsWorld.Of(Runtime).Ray(
        player.Position + new Vector3(0, 1.7f, 0), Vector3.UnitY, HighestCeiling, 1, Triggers.Ignore, out _, player.Get<Body>());
}
