using Engine;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Ui;

namespace GoldenApples.Player;

/// <summary>Something too heavy for hands; it takes a tool to lift it.</summary>
public sealed class SimpleGrabable : Component, IInteractable, IGrabable, IContactEnter
{
    private InputSystem _inputSystem = null!;
    private IWindowHandler _windowHandler = null!;
    private Localization _texts = null!;

    public event Action? OnInteracted;

    public event Action? Disabled;

    public event Action? Destroyed;

    public event Action<Contact>? CollisionEnter;

    public bool IsGrabAllowed { get; set; } = true;

    public SceneObject gameObject => Object;

    public Body? Rigidbody => Object.Get<Body>();

    [Inject]
    public void InstallBindings(InputSystem inputSystem, IWindowHandler windowHandler, Localization texts) =>
        (_inputSystem, _windowHandler, _texts) = (inputSystem, windowHandler, texts);

    public void Interact()
    {
        _windowHandler.OpenWindow(WindowType.PopupText, _texts.Find("USE_GRAVITYGUN_WARNING"));
        OnInteracted?.Invoke();
    }

    public void UpdateHud() => _inputSystem.SpecialButtonState = SpecialButtonStates.Interact;

    public void Grab()
    {
    }

    public void Throw()
    {
    }

    public void ContactEnter(in Contact contact) => CollisionEnter?.Invoke(contact);

    protected override void OnDisable() => Disabled?.Invoke();

    protected override void OnDestroy() => Destroyed?.Invoke();
}
