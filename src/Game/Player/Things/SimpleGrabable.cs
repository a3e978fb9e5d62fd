/*
 * Stands on things that LooseThings finds too heavy to carry: using one only opens a warning, and
 * Grab and Throw do nothing. Contacts, disabling and destruction are passed on as events, and
 * Strays calls ComeBack when the thing has left the map.
 */
using System.Numerics;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Ui;

namespace GoldenApples.Player;

/// <summary>Something too heavy for hands; it takes a tool to lift it.</summary>
public sealed class SimpleGrabable : Usable, IGrabable, IContactEnter
{
    private IWindowHandler _windowHandler = null!;
    private Localization _texts = null!;
    private (Vector3 Position, Quaternion Rotation) _lay;

    public event Action? Disabled;

    public event Action? Destroyed;

    public event Action<Contact>? CollisionEnter;

    public bool IsGrabAllowed { get; set; } = true;

    /// <summary>
    /// Null without a body; Strays then passes the thing over.
    /// </summary>
    public Body? Rigidbody => Object.Get<Body>();

    [Inject]
    public void InstallBindings(IWindowHandler windowHandler, Localization texts) => (_windowHandler, _texts) = (windowHandler, texts);

    public void Grab()
    {
    }

    public void Throw()
    {
    }

    /// <summary>Lies again where it was at first.</summary>
    internal void ComeBack()
    {
        // Starts 5 cm above the old place and, with both velocities cleared, drops instead of
        // flying on.
        Object.Place(_lay.Position + new Vector3(0, 0.05f, 0), _lay.Rotation);
        Rigidbody?.Velocity = Rigidbody.AngularVelocity = Vector3.Zero;
    }

    public void ContactEnter(in Contact contact) => CollisionEnter?.Invoke(contact);

    /// <summary>
    /// Kept once, at creation; WorldItem renews its own at every regular taking.
    /// </summary>
    protected override void OnCreate() => _lay = (Object.Position, Object.Rotation);

    protected override void Use() => _windowHandler.OpenWindow(WindowType.PopupText, _texts.Find("USE_GRAVITYGUN_WARNING"));

    protected override void OnDisable() => Disabled?.Invoke();

    protected override void OnDestroy() => Destroyed?.Invoke();
}
