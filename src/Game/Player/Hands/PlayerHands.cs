using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Rendering;

namespace GoldenApples.Player;

/// <summary>
/// The player's arms before his eyes, with the places where he holds things. They are drawn over the world, so that no wall
/// cuts them off.
/// </summary>
public sealed class PlayerHands
{
    public const string Layer = "HandLayer";
    private const string Model = "models/characters/PlayerArms.glb";

    // Degrees that the arms lag behind a quick turn, and how fast they catch up.
    private const float MostLag = 5;
    private const float LagShare = 0.3f;
    private const float CatchUp = 11;

    private readonly SceneObject _arms;
    private Vector2 _lag;

    public PlayerHands(SceneObject eyes, Camera sight, string inHandsLayer)
    {
        var scene = eyes.Scene;
        var arms = scene.PlaceModel(Model, eyes, "Arms");
        _arms = arms.Root;
        Animation = new PlayerAnimation(
            arms.Root.Add(new Animator(PlayerAnimation.Moves, scene.Runtime.LoadModel(Model, "the player").Clips)));
        IK = arms.Root.Add(new PlayerIK());
        arms.Root.SetLayerBelow(scene.Runtime.Layers[Layer]);
        BigItemHoldPosition = arms.Require("BigItem");
        MidItemHoldPosition = arms.Require("MiddleItem");
        SmallItemHoldPosition = InRightHand(arms, arms.Require("SmallItem").LocalPosition);
        PistolItemHoldPosition = arms.Require("PistolItem");

        var near = scene.Runtime.Layers.Mask(Layer, inHandsLayer);
        sight.LayerMask &= ~near;
        eyes.CreateChild("HandsCamera").Add(new Camera
        {
            OverOthers = true, Order = 1, LayerMask = near, FieldOfView = 55, Near = 0.02f, Far = 10,
        });
    }

    /// <summary>A place that moves with the hand, so that the arm can be drawn back with the thing in it.</summary>
    /// <param name="place">Where it is while the hand holds still.</param>
    private static SceneObject InRightHand(PlacedModel arms, Vector3 place)
    {
        // The right hand as the clip HoldSmall has it.
        var back = Quaternion.Inverse(PlayerIK.TurnOf(-1, new Vector3(0.1f, 0.45f, 1), new Vector3(1, 0.55f, 0.1f)));
        var made = arms.Root.Require<Skeleton>().Socket(Humanoid.RightHand).CreateChild("SmallItemInHand");
        made.LocalPosition = Vector3.Transform(place - new Vector3(-0.27f, -0.275f, 0.43f), back);
        made.LocalRotation = back;
        return made;
    }

    public PlayerAnimation Animation { get; }

    public PlayerIK IK { get; }

    public SceneObject BigItemHoldPosition { get; }

    public SceneObject MidItemHoldPosition { get; }

    public SceneObject SmallItemHoldPosition { get; }

    public SceneObject PistolItemHoldPosition { get; }

    /// <summary>From 0, warm, to 1, blocks of ice.</summary>
    public float Frost
    {
        set => _arms.Look().Frost = value;
    }

    /// <summary>Lets the arms follow the view like something that has a weight.</summary>
    /// <param name="turned">Degrees that the view turned in this frame, left and down.</param>
    public void Sway(Vector2 turned, Vector3 bob, float seconds)
    {
        _lag = Vector2.Clamp((_lag * MathF.Exp(-CatchUp * seconds)) - (turned * LagShare), new Vector2(-MostLag), new Vector2(MostLag));
        _arms.LocalRotation = Turn.Euler(_lag.Y, _lag.X, 0);
        _arms.LocalPosition = bob * -0.45f;
    }

    public SceneObject? PlaceFor(ItemSize size) => size switch
    {
        ItemSize.Big => BigItemHoldPosition,
        ItemSize.Middle => MidItemHoldPosition,
        ItemSize.Small => SmallItemHoldPosition,
        ItemSize.Pistol => PistolItemHoldPosition,
        _ => null,
    };
}
