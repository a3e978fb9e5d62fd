using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Config;
using GoldenApples.Sound;

namespace GoldenApples.Shooter;

/// <summary>
/// The carriage of a player who rides along a closed way and throws things. Each lap is faster than the one before. Whether
/// he is aboard is up to his <see cref="Rider"/>.
/// </summary>
public sealed class PlayerBoss(ClosedWay path) : Component, IFrame, IMissileTarget
{
    private const float FurthestAim = 60;

    // How often in a second a train that starts or brakes covers two thirds of what its speed lacks.
    private const float Haste = 1.6f;

    private IAudioSystem _audioSystem = null!;
    private IClipHolder? _clipMovement;
    private float _baseSpeed;
    private float _loopIncreaseSpeed;
    private float _startTravelledDistance;
    private float? _destinationDistance;
    private float _pace;

    public Signal CurrentHealthChanged { get; set; } = new();

    public event Action? DestinationReached;

    /// <summary>Every throw.</summary>
    public event Action? Attacked;

    public required Rider Rider { get; init; }

    public required Weapon Weapon { get; init; }

    /// <summary>Where somebody aims who throws something back.</summary>
    public Vector3 EnemyThrowPoint => Rider.Seat.Position - new Vector3(0, 0.3f, 0);

    /// <summary>Where on the way it is; several laps long in time.</summary>
    public float DistanceTravelled { get; private set; }

    public float MaxHealth { get; private set; }

    public float CurrentHealth
    {
        get;
        private set
        {
            if (field != value)
            {
                field = MathF.Max(0, value);
                CurrentHealthChanged.Invoke();
            }
        }
    }

    public bool IsAlive => CurrentHealth > 0;

    public int LoopsCount { get; private set; }

    public float CurrentSpeed => _baseSpeed * (1 + (MathF.Max(0, LoopsCount - 1) * _loopIncreaseSpeed / 100));

    /// <summary>Metres a second, as it really rolls.</summary>
    public float Pace => _pace * CurrentSpeed;

    /// <summary>False until a quest lets it go.</summary>
    public bool IsMovementAllowed { get; set; }

    public ClosedWay Path => path;

    public void Initialize(in MissionConfig config, IAudioSystem audioSystem)
    {
        (MaxHealth, _baseSpeed, _loopIncreaseSpeed) = (config.playerHealth, config.playerSpeed, config.playerLoopIncreaseSpeed);
        Recover();
        Weapon.Initialize(config.playerAttack);
        Rider.Camera.Initialize(config);
        _audioSystem = audioSystem;
        Jump(Object.Position);
        _startTravelledDistance = DistanceTravelled;
    }

    /// <summary>Whole again, and as slow as in his first lap.</summary>
    public void Recover() => (CurrentHealth, LoopsCount) = (MaxHealth, 0);

    /// <summary>Throws at what is in the middle of the picture.</summary>
    public void Attack()
    {
        if (!Rider.MayThrow || !Weapon.CanShoot)
        {
            return;
        }

        var (eyes, own) = (Rider.Eyes, Object.Get<Body>());
        var far = PhysicsWorld.Of(Runtime).Ray(eyes.Position, eyes.Forward, FurthestAim, Layers.All, Triggers.Ignore, out var seen, own)
            ? seen.Distance
            : FurthestAim;
        Weapon.Shoot(eyes.ToWorldPoint(new Vector3(-0.16f, -0.05f, 0.45f)), eyes.Position + (eyes.Forward * far), own);
        Rider.Arm.Throw();
        Attacked?.Invoke();
    }

    public void Damage(float damage) => CurrentHealth -= damage;

    /// <summary>Tells when it comes by the place of the way that is closest to a point.</summary>
    public void MoveTo(Vector3 position) => _destinationDistance = path.Closest(position);

    /// <summary>Is at another place of the way at once, and stands there.</summary>
    public void Jump(Vector3 position)
    {
        (DistanceTravelled, _pace) = (path.Closest(position), 0);
        Place();
    }

    public void OnMissile(Missile missile, in Hit hit)
    {
        Rider.Soak();
        Damage(missile.Damage);
    }

    public void Frame(float seconds)
    {
        if (!IsAlive)
        {
            Silence();
            return;
        }

        _pace = Glide.Towards(_pace, IsMovementAllowed ? 1 : 0, Haste, seconds, end: 0.01f);
        if (_pace == 0)
        {
            _clipMovement?.Pause();
            return;
        }

        if (_clipMovement is null)
        {
            _clipMovement = _audioSystem.PlaySound(Clips.Train);
        }
        else if (_clipMovement.IsPaused())
        {
            _clipMovement.UnPause();
        }

        var step = seconds * Pace;
        var before = DistanceTravelled;
        DistanceTravelled += step;
        if (LoopsCount == 0 || Passed(_startTravelledDistance, before, step))
        {
            LoopsCount++;
        }

        if (_destinationDistance is { } goal && Passed(goal, before, step))
        {
            _destinationDistance = null;
            DestinationReached?.Invoke();
        }

        Place();
    }

    protected override void OnDisable() => Silence();

    /// <summary>Whether a step that began at a distance has led over a place of the way.</summary>
    private bool Passed(float place, float before, float step) => path.Normalize(place - before) * path.Length is > 0 and var ahead && ahead <= step;

    private void Place() => Object.Place(path.At(DistanceTravelled), Turn.LookAlong(path.Forward(DistanceTravelled)));

    private void Silence()
    {
        _clipMovement?.Stop();
        _clipMovement = null;
    }
}
