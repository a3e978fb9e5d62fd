using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Common;
using GoldenApples.Player;
using GoldenApples.Scenes;

namespace GoldenApples.Shooter;

/// <summary>The player in his carriage: his eyes, his throwing arm, his keys. Away until he has got on.</summary>
public sealed class Rider(SceneObject seat, BossMissionCamera camera, ThrowingArm arm) : Component, IOffStage, IFrame
{
    private const float DripSeconds = 2.2f;

    private float _wet;

    /// <summary>He has got on, or off.</summary>
    public Signal GotOn { get; set; } = new();

    public bool IsAboard { get; private set; }

    /// <summary>False while he is only taken somewhere.</summary>
    public bool MayThrow { get; private set; }

    public SceneObject Seat => seat;

    public SceneObject Eyes => camera.Object;

    public BossMissionCamera Camera => camera;

    public ThrowingArm Arm => arm;

    /// <summary>Something wet hit him: he doesn't see too well for a moment.</summary>
    public void Soak() => _wet = 1;

    /// <summary>Makes somebody who sits or stands in a carriage, and the carriage his.</summary>
    /// <param name="eyes">In the carriage's own space.</param>
    public static PlayerBoss AddTo(SceneObject carriage, ClosedWay path, Vector3 eyes) => carriage.Scene.Assemble(() =>
    {
        carriage.Add(new Body { IsKinematic = true, UseGravity = false });
        carriage.Add(new CapsuleCollider { Radius = 0.4f, Height = 1.7f, Center = eyes - new Vector3(0, 0.7f, 0), ShapesGround = false });
        var rider = carriage.CreateChild(nameof(Rider));
        var seat = rider.CreateChild("Seat");
        seat.LocalPosition = eyes;
        var head = rider.CreateChild("Eyes");
        head.LocalPosition = eyes;
        var sight = head.Add(new Camera { FieldOfView = 66 });
        head.Add(new AudioListener());
        var camera = head.Add(new BossMissionCamera(seat));
        var arm = head.Add(new ThrowingArm(camera, new PlayerHands(head, sight, Const.LAYER_ITEM_IN_HANDS)));
        rider.Add(new PlayerKeys(PlayerTuning.Default));
        var boss = carriage.Add(new PlayerBoss(path) { Rider = rider.Add(new Rider(seat, camera, arm)), Weapon = carriage.Add(new Weapon()) });
        rider.Active = false;
        return boss;
    });

    /// <summary>He takes over from whoever walks about, or gives back to him.</summary>
    public void GetOn(bool isAboard, bool mayThrow = true)
    {
        if (PlayerControllerNew.Instance is { } walker)
        {
            walker.Object.Active = !isAboard;
        }

        IsAboard = Object.Active = isAboard;
        MayThrow = isAboard && mayThrow;
        GotOn.Invoke();
    }

    public void Return()
    {
    }

    public void Frame(float seconds)
    {
        if (_wet > 0)
        {
            _wet = MathF.Max(0, _wet - (seconds / DripSeconds));
            Runtime.Single<Stage>().Wobble = _wet * _wet * 0.8f;
        }
    }

    protected override void OnDisable() => Runtime.Single<Stage>().Wobble = _wet = 0;
}
