using Engine;
using Engine.Physics;
using GoldenApples.Controls;

namespace GoldenApples.Enemies;

/// <summary>Lets somebody be lifted off his feet and hurled. He stays upright, whatever happens to him.</summary>
public sealed class Flight : Component, IGrabable, IContactEnter
{
    // Light enough to be fun.
    private const float Mass = 5;
    private const float AtRest = 0.05f;

    // A throw without any force never begins, and some landings never end.
    private const float LongestWait = 0.5f;
    private const float LongestFlight = 6;

    private float _ownMass;

    public event Action? Disabled;

    public event Action? Destroyed;

    public event Action<Contact>? CollisionEnter;

    public event Action? Grabbed;

    public event Action? Thrown;

    public bool IsGrabAllowed { get; set; } = true;

    /// <summary>Held in the air, or thrown.</summary>
    public bool IsFlying { get; private set; }

    public SceneObject gameObject => Object;

    public Body Rigidbody => Object.Require<Body>();

    public void Grab()
    {
        LoseGround(falls: false);
        Grabbed?.Invoke();
    }

    public void Throw()
    {
        // The push comes right after this call and needs a body that can be pushed.
        LoseGround(falls: true);
        Thrown?.Invoke();
    }

    public void ContactEnter(in Contact contact) => CollisionEnter?.Invoke(contact);

    /// <summary>Waits until he lies still, and puts him back on his feet.</summary>
    public async Task Land(CancellationToken stop)
    {
        var (body, clock, waits) = (Rigidbody, Runtime.Clock, Runtime.Waits);
        var began = clock.Game;
        await waits.Until(() => body.Velocity.Length() > AtRest || clock.Game > began + LongestWait, stop);
        await waits.Until(() => body.Velocity.Length() <= AtRest || clock.Game > began + LongestFlight, stop);
        Stand();
    }

    public void Stand()
    {
        if (IsFlying)
        {
            IsFlying = false;
            var body = Rigidbody;
            (body.UseGravity, body.IsKinematic, body.Frozen, body.Mass) = (false, true, Axes.None, _ownMass);
        }
    }

    protected override void OnDisable() => Disabled?.Invoke();

    protected override void OnDestroy() => Destroyed?.Invoke();

    private void LoseGround(bool falls)
    {
        var body = Rigidbody;
        if (!IsFlying)
        {
            (IsFlying, _ownMass) = (true, body.Mass);
            Object.Rotation = Turn.Yaw(Turn.ToEuler(Object.Rotation).Y);
            (body.Mass, body.IsKinematic, body.Frozen) = (Mass, false, Axes.Turn);
        }

        body.UseGravity = falls;
    }
}
