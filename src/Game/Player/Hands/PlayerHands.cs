using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Controls;

namespace GoldenApples.Player;

/// <summary>
/// The player's arms before his eyes, with the places where he holds things. They are drawn over the world, so that no wall
/// cuts them off.
/// </summary>
public sealed class PlayerHands
{
    public const string Layer = "HandLayer";
    private const string Model = "models/characters/PlayerArms.glb";

    // How far ahead a thing's near side is, how far its upper edge lies below the eyes, and how far ahead its middle may be.
    private const float NearestBig = 0.42f;

    // High enough to be seen as held, low enough to look over.
    private const float BigLift = 0.1f;

    private const float BelowEyes = 0.29f;
    private const float FurthestBig = 0.85f;
    private const float MiddleAhead = 0.58f;

    // Degrees that the arms lag behind a quick turn, and how fast they catch up.
    private const float MostLag = 5;
    private const float LagShare = 0.3f;
    private const float CatchUp = 11;

    // With the steps, in metres and degrees.
    private const float SwingWidth = 0.009f;
    private const float SwingTilt = 0.7f;

    // They stay behind when the player leaps or falls.
    private const float SinkShare = 0.011f;
    private const float MostSink = 0.045f;
    private const float Haste = 9;

    // A gun that fires pushes the arms back and up.
    private const float KickWay = 0.07f;
    private const float KickTilt = 9;
    private const float KickEnds = 11;

    // The left hand of the clip that holds up a tablet, and where that is then, straight before the eyes.
    private static readonly Vector3 TabletWrist = new(0.236f, -0.13f, 0.38f);
    private static readonly Vector3 TabletFingers = new(-0.45f, 0.85f, 0.2f);
    private static readonly Vector3 TabletPalm = new(0, 0.23f, -1);
    private static readonly Vector3 TabletBeforeEyes = new(0, 0.005f, 0.345f);

    // Where both hands go with a thing that is about to be thrown.
    private static readonly Vector3 DrawnBack = new(0, 0.035f, -0.1f);

    private readonly SceneObject _arms;
    private readonly MeshView[] _views = [];
    private Vector2 _lag;
    private float _drawn;
    private float _sinks;
    private float _kick;

    public PlayerHands(SceneObject eyes, Camera sight, string inHandsLayer)
    {
        var scene = eyes.Scene;
        var model = scene.PlaceModel(Model, eyes, "Arms");
        _arms = model.Root;
        Animation = new PlayerAnimation(_arms.Add(new Animator(PlayerAnimation.Moves, model.Model.Clips)));
        _arms.SetLayerBelow(scene.Runtime.Layers[Layer]);
        BigItemHoldPosition = _arms.CreateChild("BigItemHoldPosition");
        MidItemHoldPosition = _arms.CreateChild("MidItemHoldPosition");
        var hand = _arms;
        if (model.FindSkeleton([Humanoid.RightHand, .. Humanoid.Fingers(true), .. Humanoid.Fingers(false)]) is { } skeleton)
        {
            IK = _arms.Add(new PlayerIK(skeleton));
            hand = skeleton.Socket(Humanoid.RightHand);
            _views = [.. _arms.GetAllBelow<MeshView>()];
            var left = IK.LeftHand;
            TabletPosition = skeleton.Socket(Humanoid.LeftHand).CreateChild("TabletPosition");
            var toHand = Quaternion.Inverse(left.TurnTo(TabletFingers, TabletPalm));
            TabletPosition.LocalPosition = Vector3.Transform(TabletBeforeEyes - TabletWrist, toHand);
            TabletPosition.LocalRotation = toHand * Turn.LookAlong(-Vector3.UnitZ);
        }

        SmallItemHoldPosition = hand.CreateChild("SmallItemHoldPosition");
        PistolItemHoldPosition = hand.CreateChild("PistolItemHoldPosition");
        SmallItemHoldPosition.LocalPosition = PistolItemHoldPosition.LocalPosition = new Vector3(-0.2f, -0.25f, 0.5f);

        var near = scene.Runtime.Layers.Mask(Layer, inHandsLayer);
        sight.LayerMask &= ~near;
        eyes.CreateChild("HandsCamera").Add(new Camera
        {
            OverOthers = true, Order = 1, LayerMask = near, Near = 0.02f, Far = 10,
        });
    }

    public PlayerAnimation Animation { get; }

    /// <summary>Null for arms without hands.</summary>
    public PlayerIK? IK { get; }

    /// <summary>False while the arms hang out of sight.</summary>
    public bool IsBusy => !Animation.IsIdle;

    public SceneObject BigItemHoldPosition { get; }

    public SceneObject MidItemHoldPosition { get; }

    public SceneObject SmallItemHoldPosition { get; }

    public SceneObject PistolItemHoldPosition { get; }

    /// <summary>In the left hand, for a tablet whose face looks to +Z. Null for arms without hands.</summary>
    public SceneObject? TabletPosition { get; }

    /// <summary>From 0, warm, to 1, blocks of ice.</summary>
    public float Frost
    {
        set => _arms.Look().Frost = value;
    }

    /// <summary>Lets the arms take a blow from what they hold.</summary>
    /// <param name="strength">From 0 to 1.</param>
    public void Kick(float strength) => _kick = MathF.Max(_kick, strength);

    /// <summary>Lets the arms follow the player like something that has a weight.</summary>
    /// <param name="turned">Degrees that the view turned in this frame, left and down.</param>
    /// <param name="bob">Where steps and landings have moved the eyes.</param>
    /// <param name="swing">From side to side with the steps, −1 to 1.</param>
    /// <param name="rise">The speed of a jump or fall.</param>
    public void Sway(Vector2 turned, Vector3 bob, float swing, float rise, float seconds)
    {
        _lag = Vector2.Clamp((_lag * MathF.Exp(-CatchUp * seconds)) - (turned * LagShare), new Vector2(-MostLag), new Vector2(MostLag));
        _kick = Glide.Towards(_kick, 0, KickEnds, seconds);
        _arms.LocalRotation = Turn.Euler(_lag.Y - (_kick * KickTilt), _lag.X, swing * SwingTilt);
        _drawn = Glide.Towards(_drawn, Animation.DrawsBack ? 1 : 0, Haste, seconds);
        _sinks = Glide.Towards(_sinks, Math.Clamp(rise * SinkShare, -MostSink, MostSink), Haste, seconds);
        _arms.LocalPosition = (bob * -0.45f) + (DrawnBack * _drawn) + new Vector3(swing * SwingWidth, -_sinks, -_kick * KickWay);
        foreach (var view in _views)
        {
            view.Enabled = IsBusy;
        }
    }

    /// <summary>Gets the hands ready for a thing.</summary>
    /// <returns>The place that carries it, and its pose there.</returns>
    public (SceneObject Place, Vector3 Position, Quaternion Rotation) Hold(WorldItem item)
    {
        var (shape, turn, half) = (new HeldShape(item), Turn.Euler(item.itemRot), item.HalfSizeInHands);
        Animation.Hold(item.ItemSize);
        IK?.SetItemSize(item.ItemSize);
        var place = BigItemHoldPosition;
        switch (item.ItemSize)
        {
            case ItemSize.Big:
                place.LocalPosition = new Vector3(0, BigLift - BelowEyes - half.Y, MathF.Min(NearestBig + half.Z, FurthestBig));
                IK?.HoldBetweenHands(place, shape, item.itemPos, turn);
                break;
            case ItemSize.Middle:
                place = MidItemHoldPosition;
                place.LocalPosition = new Vector3(0, -BelowEyes - (half.Y * 0.7f), MiddleAhead);
                IK?.HoldBetweenHands(place, shape, item.itemPos, turn);
                break;
            default:
                place = item.ItemSize == ItemSize.Pistol ? PistolItemHoldPosition : SmallItemHoldPosition;
                if (IK is not null)
                {
                    (place.LocalPosition, place.LocalRotation) =
                        item.ItemSize == ItemSize.Pistol ? IK.HoldHandle(shape) : IK.HoldInRightHand(shape);
                }

                break;
        }

        return (place, item.itemPos - Vector3.Transform(item.Shape.Middle, turn), turn);
    }

    /// <summary>Opens the hands, wherever the thing goes.</summary>
    public void LetGo()
    {
        Animation.Hold(ItemSize.None);
        IK?.SetItemSize(ItemSize.None);
    }
}
