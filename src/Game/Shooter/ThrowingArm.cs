using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Player;

namespace GoldenApples.Shooter;

/// <summary>Holds the next balloon in sight, and throws it.</summary>
public sealed class ThrowingArm(BossMissionCamera camera, PlayerHands hands) : Component, ILateFrame
{
    // After a throw the hand comes back with the next one.
    private const float BackSeconds = 0.38f;

    // So near to the eyes it would hide half the town.
    private const float Size = 0.5f;

    private SceneObject _balloon = null!;
    private float _back;
    private bool _isFull;

    /// <summary>Whether there is another balloon to be held.</summary>
    public bool IsFull
    {
        get => _isFull;
        set
        {
            _isFull = value;
            hands.Animation.Hold(value || _back > 0 ? ItemSize.Small : ItemSize.None);
        }
    }

    public void Throw()
    {
        _back = BackSeconds;
        hands.Animation.SetTrigger("Throw");
    }

    public void LateFrame(float seconds)
    {
        if (_back > 0 && (_back -= seconds) <= 0)
        {
            IsFull = _isFull;
        }

        _balloon.Active = _isFull && _back <= 0;
        hands.Sway(camera.Turned, default, 0, 0, seconds);
    }

    protected override void OnCreate()
    {
        var item = Scene.Assemble(() =>
        {
            var thing = Scene.Create("Balloon").AddItem("WaterBalloon", new ItemHold(ItemSize.Small));
            thing.Object.Get<Body>()!.Enabled = false;
            thing.Object.LocalScale = new Vector3(Size);
            foreach (var collider in thing.Object.GetAllBelow<Collider>())
            {
                collider.Enabled = false;
            }

            return thing;
        });
        _balloon = item.Object;
        var (place, position, rotation) = hands.Hold(item);
        _balloon.SetParent(place, keepWorldPose: false);
        (_balloon.LocalPosition, _balloon.LocalRotation) = (position, rotation);
        _balloon.SetLayerBelow(Runtime.Layers[Const.LAYER_ITEM_IN_HANDS]);
    }
}
