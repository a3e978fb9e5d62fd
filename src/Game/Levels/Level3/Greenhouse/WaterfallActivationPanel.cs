/*
 * Runs the fountain: levers choose its pressure, and frost halts it for a time set by the
 * difficulty. A lever raises its event, Pull checks it, and Turn applies the pressure to levers,
 * jet, basin, colliders, splash, sound and both cells, then announces it. Freeze starts
 * StayFrozen, which changes only what frost touches and later puts it back. IsFreezed holds off
 * both levers and further frost in the meantime, so Turn and StayFrozen don't cross.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

public enum WaterfallStatus
{
    DisabledPressure = 0,
    LowPressure = 1,
    HighPressure = 2,
    /// <summary>
    /// StayFrozen announces this to listeners but doesn't store it: CurrentWaterfallStatus keeps
    /// the pressure from before the frost, which is announced again after the thaw.
    /// </summary>
    FreezedPressure = 3,
}

/// <summary>One of the fountain's levers.</summary>
public sealed class FontainLevarege(WaterfallStatus pressure) : HouseThing
{
    private const float Tilt = 28;

    /// <summary>
    /// The lever's rotation when it was created. Both tilts are reckoned from it, 28 degrees to
    /// either side, so they don't add up over many pulls.
    /// </summary>
    private Quaternion _middle;

    public event Action<FontainLevarege>? OnLeverActivate;

    public WaterfallStatus Pressure => pressure;

    public void SetState(bool isActive)
    {
        var tweens = Runtime.Find<Tweener>()!;
        // A swing still under way would fight the new one over the same rotation.
        tweens.KillAllOf(Object);
        _ = tweens.RotateLocal(Object, _middle * Turn.Euler(isActive ? Tilt : -Tilt, 0, 0), 0.5f).Ease(Ease.OutBack);
    }

    /// <summary>It gives no way.</summary>
    public void Refuse() => Sound(Clips.BasementDoorLocked);

    protected override void OnCreate() => _middle = Object.LocalRotation;

    protected override void Use() => OnLeverActivate?.Invoke(this);
}

/// <summary>
/// The fountain. Its levers let it rise, trickle or run dry; frost stops it for a while. The water presses one energy cell down
/// and carries another one on its head.
/// </summary>
/// <param name="jet">The water, which is as high as its pressure.</param>
/// <param name="basin">The water around it, which drains when nothing more comes.</param>
/// <param name="lying">The cell in the upper bowl; null if it was taken in an earlier visit.</param>
/// <param name="held">The cell under water.</param>
public sealed class WaterfallActivationPanel(SceneObject jet, SceneObject basin, IReadOnlyList<FontainLevarege> levers, CellGrip? lying, CellGrip? held)
    : Component, IFreezable
{
    private static readonly ParticleStyle Splash = new()
    {
        Shape = ParticleShape.Drop, Rate = 50, Loops = true, Life = new(0.4f, 0.8f), Speed = new(1.2f, 2.6f), Spread = 50, Room = new Vector3(1.4f, 0.05f, 1.4f),
        Size = new(0.09f, 0.03f), Pull = new Vector3(0, -9, 0), Start = Color.Hex("#e6faff"), End = Color.Hex("#bfeeff").WithAlpha(0),
    };

    private const float Depth = 0.36f;

    private DifficultyDataHolder _difficulty = null!;
    private IAudioSystem _audioSystem = null!;
    private CapsuleCollider _column = null!;
    private SceneObject _shower = null!;
    private Particles _splash = null!;
    private AudioSource _sound = null!;
    /// <summary>
    /// Where the basin stands when full, taken before anything moves it.
    /// </summary>
    private Vector3 _full;

    public event Action<WaterfallStatus>? OnWaterfallStatusChanged;

    public WaterfallStatus CurrentWaterfallStatus { get; private set; } = WaterfallStatus.LowPressure;

    public bool IsFreezed { get; private set; }

    [Inject]
    public void SetBindings(DifficultyDataHolder difficulty, IAudioSystem audioSystem) => (_difficulty, _audioSystem) = (difficulty, audioSystem);

    public void Stun(StunType type)
    {
        if (type == StunType.Freeze)
        {
            Freeze();
        }
    }

    /// <summary>
    /// Returns false, and changes nothing, when the water is already frozen or there is none to
    /// freeze.
    /// </summary>
    public bool Freeze()
    {
        if (IsFreezed || CurrentWaterfallStatus == WaterfallStatus.DisabledPressure)
        {
            return false;
        }

        // Set before the routine starts, so that another call or a lever finds it at once.
        IsFreezed = true;
        Run(StayFrozen);
        return true;
    }

    protected override void OnCreate()
    {
        _full = basin.Position;
        _column = Object.Add(new CapsuleCollider { IsTrigger = true, Radius = 0.5f, Height = 3, Center = new Vector3(0, 1.6f, 0) });
        // The basin's tiles, a little above the ground.
        Object.CreateChild("BasinFloor").Add(new BoxCollider { Center = new Vector3(0, -0.42f, 0), Size = new Vector3(4.4f, 0.1f, 4.4f) });
        _shower = Object.CreateChild("Shower");
        _shower.Add(new CapsuleCollider { IsTrigger = true, Radius = 1.35f, Height = 4, Center = new Vector3(0, 1.2f, 0) });
        _shower.Add(new WaterEffect());
        // It goes down with the water.
        var shallows = basin.CreateChild("Shallows");
        shallows.Add(new BoxCollider { IsTrigger = true, Center = new Vector3(0, -0.13f, 0), Size = new Vector3(4.2f, 0.22f, 4.2f) });
        shallows.Add(new InPoolZone());
        _splash = Object.Add(new Particles(Splash));
        _sound = Object.Add(new AudioSource());
    }

    protected override void OnStart()
    {
        foreach (var lever in levers)
        {
            lever.OnLeverActivate += Pull;
        }

        // SetState reckons from the rotation that each lever takes in OnCreate, so this first turn
        // has to come after that. Low pressure leaves both cells where they are.
        Turn(WaterfallStatus.LowPressure);
    }

    private void Pull(FontainLevarege lever)
    {
        // A lever that is already in force is refused just like one pulled during frost: it makes
        // a sound and nothing else changes.
        if (IsFreezed || lever.Pressure == CurrentWaterfallStatus)
        {
            lever.Refuse();
            return;
        }

        _audioSystem.PlaySound3DAtTransform(Clips.Leverarm, lever.Object);
        Turn(lever.Pressure);
    }

    private void Turn(WaterfallStatus pressure)
    {
        CurrentWaterfallStatus = pressure;
        foreach (var lever in levers)
        {
            lever.SetState(lever.Pressure == pressure);
        }

        // Whatever is neither high nor low runs dry. The empty sound name also marks the water as
        // off below.
        var (width, height, sound) = pressure switch
        {
            WaterfallStatus.HighPressure => (1.5f, 1.2f, "WaterFast"),
            WaterfallStatus.LowPressure => (1, 0.8f, "WaterNormal"),
            _ => (0.3f, 0.02f, ""),
        };
        var isOn = sound != "";
        var tweens = Runtime.Find<Tweener>()!;
        // An earlier turn to dry may still be waiting to switch the jet off at its end, which
        // would hide water that has just been turned on again.
        tweens.KillAllOf(jet);
        // Active in either case, so that the shrinking can be seen too; the end of the tween
        // switches it off if the water is off.
        jet.Active = true;
        _ = tweens.To(jet, static j => j.LocalScale, static (j, v) => j.LocalScale = v, new Vector3(width, height, width), 0.9f).Ease(Ease.OutBack)
            .OnEnd(() => jet.Active = isOn);
        tweens.KillAllOf(basin);
        // The goal is reckoned from the full place and not from where the basin is now, so a move
        // broken off halfway does no harm. Dry lies 0.36 below full.
        _ = tweens.Move(basin, _full - new Vector3(0, isOn ? 0 : Depth, 0), 1.6f).Ease(Ease.InOutSine);
        _column.Enabled = _shower.Active = isOn;
        // The collider grows with the jet: 0.5 at low pressure, 0.75 at high.
        _column.Radius = 0.5f * width;
        _splash.RoomScale = width;
        _sound.Stop(fadeOut: 0.4f);
        if (isOn)
        {
            _splash.Play();
            _sound.Sound = sound;
            _sound.Play();
        }
        else
        {
            _splash.Stop();
            held?.LetGo();
        }

        // Here high pressure and none count alike: either one sends the upper cell off, while the
        // cell under water waits for the fountain to run dry.
        if (pressure != WaterfallStatus.LowPressure)
        {
            lying?.LetGo(new Vector3(3, 2.2f, 4.4f));
        }

        // Comes last, so listeners find the new status and the colliders already in place.
        OnWaterfallStatusChanged?.Invoke(pressure);
    }

    /// <summary>
    /// Frost makes the jet solid, as its column stops being a trigger, and switches off the shower
    /// with its water before the eyes.
    /// </summary>
    private async Task StayFrozen(CancellationToken stop)
    {
        _audioSystem.PlaySound3DAtTransform(Clips.MechanicFreezeEffect, Object);
        (_column.IsTrigger, _shower.Active, jet.Look().Frost) = (false, false, 1);
        _splash.Stop();
        _sound.Stop(fadeOut: 0.2f);
        OnWaterfallStatusChanged?.Invoke(WaterfallStatus.FreezedPressure);
        // Freeze refuses a dry fountain and Pull refuses levers until this is over, so the water
        // is surely on afterwards and can be restored without looking at the pressure.
        await Runtime.Waits.Seconds(_difficulty.GetCurrentDifficultySettings.waterFreezeDuration, stop);
        (_column.IsTrigger, _shower.Active, jet.Look().Frost, IsFreezed) = (true, true, 0, false);
        _splash.Play();
        _sound.Play();
        OnWaterfallStatusChanged?.Invoke(CurrentWaterfallStatus);
    }
}
