using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>A tool that shoots from the player's hands.</summary>
/// <param name="fireRate">Seconds between two shots.</param>
public abstract class Gun(ItemType itemType, float fireRate) : BackpackItem(itemType)
{
    private const float FurthestAim = 60;

    // Beyond, one has to aim higher oneself.
    private const float LongestAim = 0.35f;

    // Nearer than this, the muzzle is past what the player looks at.
    private const float NearestAim = 0.8f;

    private DesignAnalytics _analytics = null!;
    private IWindowHandler _windowHandler = null!;
    private Localization _texts = null!;
    private double _lastFireTime = double.NegativeInfinity;

    protected InputSystem InputSystem { get; private set; } = null!;

    protected IAudioSystem AudioSystem { get; private set; } = null!;

    protected ViewPool Shots { get; private set; } = null!;

    protected SceneObject Muzzle { get; private set; } = null!;

    private protected Lamps Lamps { get; private set; } = null!;

    protected static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    [Inject]
    public void InstallBindings(
        InputSystem inputSystem, DesignAnalytics analytics, IWindowHandler windowHandler, Localization texts, IAudioSystem audioSystem, ViewPool shots)
    {
        (InputSystem, _analytics, _windowHandler, _texts) = (inputSystem, analytics, windowHandler, texts);
        (AudioSystem, Shots) = (audioSystem, shots);
    }

    /// <summary>What one press does: a shot if there is one, else whatever it takes to have one.</summary>
    public void Fire()
    {
        if (Runtime.Clock.Game - _lastFireTime > fireRate && IsReady && Shoot())
        {
            _lastFireTime = Runtime.Clock.Game;
            _analytics.DesignEvent(EventId.ActiveItemSucces, $"{SubEventId.GameWindow}", ItemId);
        }
    }

    public override void OnTookInHands()
    {
        InputSystem.OnFire += Press;
        InputSystem.OnReloadGun += Press;
    }

    public override void OnRemoveFromHands()
    {
        InputSystem.OnFire -= Press;
        InputSystem.OnReloadGun -= Press;
    }

    public override void UpdateHud(InputSystem inputSystem) => inputSystem.SpecialButtonState = SpecialButtonStates.Fire;

    protected virtual bool IsReady => true;

    /// <returns>False if there was nothing to shoot.</returns>
    protected abstract bool Shoot();

    protected override void OnCreate()
    {
        base.OnCreate();
        Muzzle = Object.Find("muzzle") ?? Object;
        Lamps = new Lamps(Object);
    }

    protected void Tell(string term) => _windowHandler.OpenWindow(WindowType.PopupText, _texts.Find(term));

    /// <summary>Where a shot begins, and its velocity if it is to hit what the player looks at.</summary>
    protected (Vector3 From, Vector3 Velocity) Aim(float speed, float fall)
    {
        var (eyes, physics) = (Player.Eyes, PhysicsWorld.Of(Runtime));
        var far = physics.Ray(eyes.Position, eyes.Forward, FurthestAim, Layers.All, Triggers.Ignore, out var seen, Player.Body)
            ? seen.Distance
            : FurthestAim;
        // Hands reach through walls, shots must not.
        var from = far < NearestAim ? eyes.Position : Muzzle.Position;
        var way = eyes.Position + (eyes.Forward * far) - from;
        var seconds = way.Length() / speed;
        return (from, (way / seconds) + new Vector3(0, fall * MathF.Min(seconds, LongestAim) / 2, 0));
    }

    protected void Launch(string shot, float speed)
    {
        var made = Shots.Pop<Shot>(shot);
        var (from, velocity) = Aim(speed, made.Flight.Fall);
        made.Object.Position = from;
        made.Launch(velocity, Player.Body);
    }

    private void Press()
    {
        if (!Player.ControlDisabled)
        {
            _analytics.DesignEvent(EventId.ActiveItem, $"{SubEventId.GameWindow}", ItemId);
            Fire();
            Player.InteractSystem.UpdateHud();
        }
    }
}
