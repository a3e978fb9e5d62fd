using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Tweens;

namespace GoldenApples.Racing;

/// <summary>What the player drives, rides or flies in a race.</summary>
/// <param name="body">What leans into curves, with all that can be seen.</param>
/// <param name="engine">The sound that it makes all the time.</param>
public abstract class VehicleView(SceneObject body, string engine) : PathFollowerView(body)
{
    private const float MostLean = 14;
    private const float MostPitch = 7;

    private AudioSource _engine = null!;
    private Vector3 _lean;
    private float _pace;

    public event Action? Damaged;

    public new VehicleData Data
    {
        get => (VehicleData)base.Data;
        set => base.Data = value;
    }

    /// <summary>Degrees that it leans into the curve; right is positive.</summary>
    public float Lean => _lean.Z;

    /// <summary>How fast it is, where 1 is its usual speed.</summary>
    public float Haste => Data.Pace / Data.StartSpeed;

    /// <summary>Where the player looks for it.</summary>
    public virtual Vector3 SeenAt => Object.Position;

    protected bool IsBoosted => Data.Speed > Data.StartSpeed;

    protected bool IsSlowed => Data.Speed < Data.StartSpeed;

    /// <summary>By how much the voice of its engine follows its speed.</summary>
    protected virtual float VoiceRange => 0.55f;

    public void Damage(int count)
    {
        Data.Health.Value -= count;
        Damaged?.Invoke();
    }

    public override void Frame(float seconds)
    {
        base.Frame(seconds);
        if (seconds <= 0)
        {
            return;
        }

        var (now, later) = (Data.Look().Ahead, Data.Look(2).Ahead);
        var curve = MathF.Asin(Math.Clamp(Vector3.Cross(Vector3.Normalize(now), Vector3.Normalize(later)).Y, -1, 1)) / Engine.Turn.ToRadians;
        var gain = (Data.Pace - _pace) / seconds / Data.StartSpeed;
        _pace = Data.Pace;
        _lean.X = Glide.Towards(_lean.X, Math.Clamp(-gain * 8, -MostPitch, MostPitch), 6, seconds);
        _lean.Y = SideTurn;
        _lean.Z = Glide.Towards(_lean.Z, Math.Clamp((-curve * 1.1f) - (SideTurn * 0.5f), -MostLean, MostLean), 7, seconds);
        Body!.LocalRotation = Engine.Turn.Euler(_lean);
        _engine.Pitch = 0.75f + (VoiceRange * (Track.IsOpen ? Haste : 0));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _engine = Object.Add(new AudioSource { Sound = engine, PlayOnStart = true });
    }

    protected override void Touch(TrackBody other) => other.Object.Get<IMakingImpactOnVehicle>()?.MakeImpactOnVehicle(this);
}

/// <summary>Something on a track that does something to the player's vehicle when they touch.</summary>
public interface IMakingImpactOnVehicle
{
    void MakeImpactOnVehicle(VehicleView vehicleView);
}

/// <summary>The same for somebody who races against him.</summary>
public interface IMakingImpactOnRacingEnemy
{
    void MakeImpactOnRacingEnemy(PathFollowerView racingEnemy);
}
