/*
 * Takes energy cells from the player's backpack into the rocket's charge and answers with noise,
 * light and an alert. Use inserts the cells one by one; the charge data then reports back through
 * its event, and ShowCharge redraws label and sockets from it, so the display never counts for
 * itself. Alarm runs beside this as a task that blinks the button. RollAway is called by the
 * chapter at launch. ScreenText, at the end, also serves the launch panel.
 */
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>The parts of the charging station that change.</summary>
/// <param name="Charger">All of it; it rolls away before the rocket starts.</param>
/// <param name="Cells">Its sockets, each with a cell in it.</param>
/// <param name="Button">Blinks while the alarm goes on.</param>
/// <param name="Label">Where it tells how full the rocket is.</param>
public sealed record ShipChargingParts(SceneObject Charger, IReadOnlyList<SceneObject> Cells, SceneObject Button, SceneObject Label);

/// <summary>Feeds energy cells to the rocket. Each meal sets off an alarm and calls the neighbour.</summary>
public sealed class ShipChargingStation(ShipChargingParts parts) : HouseThing
{
    private const float Way = 3;

    private static readonly Color _alarm = Color.Hex("#ff3524");
    private static readonly Color _idle = Color.Hex("#ffd24a");

    private static readonly ParticleStyle Charging = new()
    {
        Shape = ParticleShape.Star, Burst = 50, Rate = 40, Duration = 0.7f, Life = new(0.4f, 0.9f), Speed = new(1, 3), Spread = 60,
        Size = new(0.14f, 0.02f), Drag = 1.5f, Start = Color.Hex("#e2fff6"), End = Color.Hex("#35ffc0").WithAlpha(0), Shines = true,
    };

    private readonly Label _text = ScreenText.Make(190);

    private ShipChargingStationDataHolder _charge = null!;
    private ItemsHolder _itemsHolder = null!;
    private ItemsReferencesMediator _things = null!;
    private DifficultyDataHolder _difficulty = null!;
    private AlertEvent _alertEvent = null!;
    private IAdvertisementHandler _advertisement = null!;
    private IConfigHolder _config = null!;
    private HintModel _hints = null!;
    private Particles _sparks = null!;
    private bool _isAlarmActive;
    /// <summary>
    /// False until an interstitial has been closed while this station is listening, and false again
    /// after the station has shown one.
    /// </summary>
    private bool _isAvailableToWatchReward;
    /// <summary>
    /// Cells inserted since this station last showed an interstitial, not the charge of the rocket.
    /// </summary>
    private int _lastNumberOfChargedEnergyCell;

    private bool HasCell => _itemsHolder.CanTakeFromInventory(ItemType.EnergyCell);

    [Inject]
    public void InstallBindings(
        ShipChargingStationDataHolder charge,
        ItemsHolder itemsHolder,
        ItemsReferencesMediator things,
        DifficultyDataHolder difficulty,
        AlertEvent alertEvent,
        IAdvertisementHandler advertisement,
        IConfigHolder config,
        HintModel hints)
    {
        (_charge, _itemsHolder, _things, _difficulty) = (charge, itemsHolder, things, difficulty);
        (_alertEvent, _advertisement, _config, _hints) = (alertEvent, advertisement, config, hints);
    }

    /// <summary>
    /// Locked doesn't replace the check in Use, which tells the player why nothing can be inserted.
    /// </summary>
    public override void UpdateHud() =>
        InputSystem.SpecialButtonState = HasCell && !_charge.IsStationChargeFilled ? SpecialButtonStates.Interact : SpecialButtonStates.Locked;

    /// <summary>Makes room for the rocket.</summary>
    public void RollAway()
    {
        Sound(Clips.ChargerMove);
        // Takes away the check mark that ShowCharge put on the label when the rocket was full.
        _hints.HideHint(parts.Label);
        // The goal is a point in the charger's own space, so it rolls along its own Z axis however
        // it is turned in the world.
        _ = Runtime.Find<Tweener>()!.Move(parts.Charger, parts.Charger.ToWorldPoint(new(0, 0, Way)), 2).Ease(Ease.InOutSine);
    }

    protected override void OnCreate()
    {
        ScreenText.Show(parts.Label, _text, 0.6f, 0.25f);
        // The sparks must not fly when the scene starts, only when Use plays them.
        _sparks = parts.Label.Add(new Particles(Charging) { PlayOnEnable = false });
        parts.Button.Look().Tint = _idle;
    }

    protected override void OnStart()
    {
        _charge.OnChargeInfoUpdated += ShowCharge;
        _advertisement.OnInterstitialClosed += AllowInterstitial;
        // Shows the charge that is there at the start, before any update has come.
        ShowCharge();
    }

    /// <summary>
    /// Both events belong to services handed in from outside, so each handler added in OnStart has
    /// to be taken off here.
    /// </summary>
    protected override void OnDestroy()
    {
        _charge.OnChargeInfoUpdated -= ShowCharge;
        _advertisement.OnInterstitialClosed -= AllowInterstitial;
    }

    protected override void Use()
    {
        // A full rocket is named first, even if the player has no cell either.
        if (_charge.IsStationChargeFilled || !HasCell)
        {
            Sound(Clips.BasementDoorLocked);
            Say(_charge.IsStationChargeFilled ? "STATION_FULL" : "OUT_OF_ENERGYCELLS");
            return;
        }

        foreach (var item in _itemsHolder.GetItems(static i => i.Type == ItemType.EnergyCell && i.CanBeTaken()))
        {
            // Asked again for each cell, as every insertion adds charge. With room for two and
            // four cells in the backpack, two go in and two stay with the player.
            if (!_charge.IsStationChargeFilled)
            {
                Insert(_things.FindReference(item));
            }
        }

        _sparks.Play();
        Sound(Clips.ChargeStation);
        // One alert for each use, however many cells went in.
        _alertEvent.Publish(Object.Position, true);
        // A use during the alarm neither restarts nor prolongs it; the alert above goes out all
        // the same.
        if (!_isAlarmActive)
        {
            Run(Alarm);
        }
    }

    private void Insert(BackpackItem cell)
    {
        _lastNumberOfChargedEnergyCell++;
        _things.Destroy(cell);
        _charge.AddCharge(cell.Uid);
        // Both are needed: an interstitial closed since the last one shown here, and enough cells
        // since then. The count goes on while the first is missing, so the next cell after that
        // may be the one that shows it.
        if (_isAvailableToWatchReward && _lastNumberOfChargedEnergyCell >= _config.AdsConfig.level3Ads.afterEnergyCellsCount)
        {
            _advertisement.ShowInterstitial(AdPlacement.station_charge);
            (_isAvailableToWatchReward, _lastNumberOfChargedEnergyCell) = (false, 0);
        }
    }

    private void AllowInterstitial() => _isAvailableToWatchReward = true;

    private void ShowCharge()
    {
        _text.Text = $"{_charge.CurrentChargeValue}/{_charge.MaxChargeValue}";
        for (var i = 0; i < parts.Cells.Count; i++)
        {
            // A charge of 3 switches on the sockets 0, 1 and 2 and switches off the rest. Setting
            // all of them each time makes it right for any jump in the charge.
            parts.Cells[i].Active = i < _charge.CurrentChargeValue;
        }

        if (_charge.IsStationChargeFilled)
        {
            _hints.ShowHint(new HintSettings(parts.Label, "check"));
        }
    }

    private async Task Alarm(CancellationToken stop)
    {
        // Set before the first wait, so that later uses find the alarm running.
        _isAlarmActive = true;
        AudioSystem.PlaySound(Clips.BasementAlarm);
        var end = Runtime.Clock.Game + _difficulty.GetCurrentDifficultySettings.alarmSettings.alarmDuration;
        // The clock is read only between waits, so the alarm can outlast its duration by up to
        // half a second. It changes colour at each pass, beginning with red.
        for (var isRed = true; Runtime.Clock.Game < end; isRed = !isRed)
        {
            parts.Button.Look().Tint = isRed ? _alarm : _idle;
            await Runtime.Waits.Seconds(0.5f, stop);
        }

        // The last pass may have left the button red.
        parts.Button.Look().Tint = _idle;
        _isAlarmActive = false;
    }
}

/// <summary>Glowing words on the machines' screens.</summary>
internal static class ScreenText
{
    /// <summary>
    /// Metres for one unit of the canvas. A screen 0.6 m wide thus has 600 units, and text of size
    /// 190 is about 0.19 m high on it.
    /// </summary>
    private const float Unit = 0.001f;

    /// <summary>
    /// Wrapping is off, so the words stay on one line even where they are wider than the screen.
    /// </summary>
    public static Label Make(float size) => new()
    {
        Anchor = Anchor.Center, Size = size, Font = LoudText.Face, Color = Color.Hex("#8dffe0"), Wraps = false,
    };

    /// <param name="width">The screen's, in metres.</param>
    public static void Show(SceneObject place, Label text, float width, float height)
    {
        var board = place.Add(new Board(width / Unit, height / Unit) { UnitSize = Unit });
        board.Canvas.Children.Add(text);
    }
}
