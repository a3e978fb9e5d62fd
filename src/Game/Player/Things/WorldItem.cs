using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Controls;

namespace GoldenApples.Player;

/// <summary>A thing that the player can pick up, carry and throw. It glows while he looks at it.</summary>
public sealed class WorldItem(ItemSize size) : Component, IInteractable, IGrabable, IContactEnter, IFrame
{
    private HudHandler _hudHandler = null!;
    private Color? _glow;
    private float _shaderTime;
    private (Vector3 Position, Quaternion Rotation) _lay;

    public event Action? OnInteracted;

    public event Action? Disabled;

    public event Action? Destroyed;

    public event Action<Contact>? CollisionEnter;

    public ItemSize ItemSize => size;

    /// <summary>How the thing is turned in the hands, in degrees.</summary>
    public Vector3 itemRot { get; init; }

    /// <summary>Moves the thing's middle from where hands of its size hold things.</summary>
    public Vector3 itemPos { get; init; }

    public bool IsGrabAllowed { get; set; } = true;

    /// <summary>It lies in a cupboard or box, where nobody has taken it from yet.</summary>
    public bool IsInLocker { get; set; }

    public SceneObject gameObject => Object;

    public Body? Rigidbody => Object.Get<Body>();

    public ItemShape Shape { get; private set; }

    /// <summary>Half of its width, height and depth as it is held.</summary>
    public Vector3 HalfSizeInHands => Vector3.Abs(Vector3.Transform(Shape.HalfSize * Object.WorldScale, Turn.Euler(itemRot)));

    private static PlayerInteractSystem? Hands => PlayerControllerNew.Instance?.InteractSystem;

    [Inject]
    public void InjectBindings(HudHandler hudHandler) => _hudHandler = hudHandler;

    public void Interact()
    {
        OnInteracted?.Invoke();
        TakeItemAnimation();
    }

    public void UpdateHud()
    {
        PlayerControllerNew.Instance?.InputSystem.SpecialButtonState = SpecialButtonStates.TakeItem;
        PlayerAction.PushPullHintInvoke();
    }

    public void Grab()
    {
    }

    public void Throw()
    {
    }

    /// <summary>Lets the thing glow, breathing, until <see cref="DisableHighLightObject"/>.</summary>
    public void HighLightObject(Color color) => (_glow, Object.Look().Outline) = (color, color);

    public void DisableHighLightObject()
    {
        (_glow, _shaderTime) = (null, 0);
        Object.Look().Highlight = Object.Look().Outline = null;
    }

    public void Frame(float seconds)
    {
        if (_glow is { } color)
        {
            _shaderTime += seconds;
            // On a large thing a line around it is enough, a small one must shine.
            var strength = Math.Clamp(0.18f / Shape.HalfSize.Length(), 0.25f, 1.2f);
            Object.Look().Highlight = color.WithAlpha(strength * (1 + (0.35f * MathF.Sin(4 * _shaderTime))));
        }
    }

    public void ContactEnter(in Contact contact) => CollisionEnter?.Invoke(contact);

    /// <summary>Should it leave the map, it comes back to here.</summary>
    public void SetHome(Vector3 position) => _lay = (position, Object.Rotation);

    /// <summary>Lies again where it was before somebody took it.</summary>
    internal void ComeBack()
    {
        Object.Place(_lay.Position + new Vector3(0, 0.05f, 0), _lay.Rotation);
        Rigidbody?.Velocity = Rigidbody.AngularVelocity = Vector3.Zero;
    }

    protected override void OnCreate()
    {
        Shape = ItemShape.Of(Object);
        _lay = (Object.Position, Object.Rotation);
    }

    protected override void OnDisable() => Disabled?.Invoke();

    protected override void OnDestroy() => Destroyed?.Invoke();

    private void TakeItemAnimation()
    {
        if (!_hudHandler.IsHudActive || Hands is not { CanTakeItem: true } hands)
        {
            return;
        }

        Rigidbody?.Continuous = false;
        hands.TakeItemDelay();
        if (Object.Get<IBelonging>() is { } belonging)
        {
            var (position, rotation) = (Object.Position, Object.Rotation);
            if (belonging.Take())
            {
                hands.Receive(this, position, rotation);
                PlayerAction.TakeBackpackItemInvoke(belonging);
                PlayerAction.TakeInvoke(this);
            }
        }
        else if (hands.ItemInHands?.Get<IBelonging>() is not null)
        {
            hands.HideInventoryItem(() => TakeRegular(hands));
        }
        else if (hands.ItemInHands is not null)
        {
            hands.ThowItemNoAnim();
            TakeRegular(hands);
        }
        else
        {
            TakeRegular(hands);
        }
    }

    private void TakeRegular(PlayerInteractSystem hands)
    {
        if (IsDestroyed || hands.ItemInHands is not null)
        {
            return;
        }

        _lay = (Object.Position, Object.Rotation);
        hands.Take(this);
        PlayerAction.TakeRegularItemInvoke();
        PlayerAction.TakeInvoke(this);
    }
}
