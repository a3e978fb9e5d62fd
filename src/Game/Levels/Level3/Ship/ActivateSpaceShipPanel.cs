/*
 * Shows the charge of the rocket on a label and lets the player launch once the charge is full.
 * Refresh follows the shared charge data: it rewrites the label each time and opens the glass the
 * first time the station is full. Use then accepts a single press and raises Launched, on which
 * the chapter builds the ending.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>The most important button of the story. Its glass opens once the rocket has had enough.</summary>
public sealed class ActivateSpaceShipPanel(SceneObject glass, SceneObject label) : HouseThing
{
    private const float Open = 110;
    private const float Press = 0.05f;

    private readonly Label _text = ScreenText.Make(260);

    private ShipChargingStationDataHolder _charge = null!;
    private HintModel _hints = null!;
    private Tweener _tweens = null!;
    /// <summary>
    /// Charge updates may go on arriving when the station is full; this keeps the collider, the
    /// swing of the glass and the hint from being repeated.
    /// </summary>
    private bool _isOpen;

    /// <summary>He pressed it.</summary>
    public event Action? Launched;

    public bool IsLaunched { get; private set; }

    [Inject]
    public void InstallBindings(ShipChargingStationDataHolder charge, HintModel hints, Tweener tweens) =>
        (_charge, _hints, _tweens) = (charge, hints, tweens);

    public override void UpdateHud() =>
        InputSystem.SpecialButtonState = _charge.IsStationChargeFilled && !IsLaunched ? SpecialButtonStates.Interact : SpecialButtonStates.Inactive;

    protected override void OnCreate() => ScreenText.Show(label, _text, 0.74f, 0.52f);

    protected override void OnStart()
    {
        _charge.OnChargeInfoUpdated += Refresh;
        // The charge may be full before any update arrives, so the first state is read at once.
        Refresh();
    }

    /// <summary>
    /// The charge data is handed in from outside, so the handler is taken off it when the panel
    /// goes.
    /// </summary>
    protected override void OnDestroy() => _charge.OnChargeInfoUpdated -= Refresh;

    protected override void Use()
    {
        if (!_charge.IsStationChargeFilled || IsLaunched)
        {
            return;
        }

        // Set before the event is raised, so that a handler or a second press already finds the
        // rocket launched.
        IsLaunched = true;
        _hints.HideHint(Object);
        _ = _tweens.MoveLocal(Object, Object.LocalPosition - new Vector3(0, Press, 0), 0.2f);
        Launched?.Invoke();
    }

    private void Refresh()
    {
        _text.Text = $"{_charge.CurrentChargeValue}/{_charge.MaxChargeValue}";
        if (_charge.IsStationChargeFilled && !_isOpen)
        {
            _isOpen = true;
            // So large a wish is hard to miss, even from below the desk's edge.
            Object.Add(new BoxCollider { Center = new Vector3(0, 0.2f, 0), Size = new Vector3(0.5f, 0.45f, 0.5f) });
            _ = _tweens.TurnBy(glass, new(Open, 0, 0), 1.2f).Ease(Ease.OutBounce);
            // The panel marks itself, which is why the rocket quest gives no picture for this
            // step. Use hides the hint by the same object.
            _hints.ShowHint(new HintSettings(Object, "ufo", Object));
        }
    }
}
