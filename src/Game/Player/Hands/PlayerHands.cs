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

    public PlayerHands(SceneObject eyes, Camera sight, string inHandsLayer)
    {
        var scene = eyes.Scene;
        var arms = scene.PlaceModel(Model, eyes, "Arms");
        Animation = new PlayerAnimation(
            arms.Root.Add(new Animator(PlayerAnimation.Moves, scene.Runtime.LoadModel(Model, "the player").Clips)));
        arms.Root.SetLayerBelow(scene.Runtime.Layers[Layer]);
        BigItemHoldPosition = arms.Require("BigItem");
        MidItemHoldPosition = arms.Require("MiddleItem");
        SmallItemHoldPosition = arms.Require("SmallItem");
        PistolItemHoldPosition = arms.Require("PistolItem");

        var near = scene.Runtime.Layers.Mask(Layer, inHandsLayer);
        sight.LayerMask &= ~near;
        eyes.CreateChild("HandsCamera").Add(new Camera
        {
            OverOthers = true, Order = 1, LayerMask = near, FieldOfView = 55, Near = 0.02f, Far = 10,
        });
    }

    public PlayerAnimation Animation { get; }

    public SceneObject BigItemHoldPosition { get; }

    public SceneObject MidItemHoldPosition { get; }

    public SceneObject SmallItemHoldPosition { get; }

    public SceneObject PistolItemHoldPosition { get; }

    public SceneObject? PlaceFor(ItemSize size) => size switch
    {
        ItemSize.Big => BigItemHoldPosition,
        ItemSize.Middle => MidItemHoldPosition,
        ItemSize.Small => SmallItemHoldPosition,
        ItemSize.Pistol => PistolItemHoldPosition,
        _ => null,
    };
}
