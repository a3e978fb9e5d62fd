using Engine;
using GoldenApples.Composition;
using GoldenApples.Sound;

namespace GoldenApples.Racing;

/// <summary>Makes whoever runs over it faster for a while. It stays where it is.</summary>
public sealed class SpeedBoosterView(float multiplier, float seconds, Clips audioClip = Clips.SpeedUp) : Component, IMakingImpactOnVehicle, IMakingImpactOnRacingEnemy
{
    private IAudioSystem _audioSystem = null!;

    [Inject]
    public void Construct(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    public void MakeImpactOnVehicle(VehicleView vehicleView)
    {
        vehicleView.Data.ChangeSpeed(multiplier, seconds);
        _audioSystem.PlaySound(audioClip);
    }

    public void MakeImpactOnRacingEnemy(PathFollowerView racingEnemy) => racingEnemy.Data.ChangeSpeed(multiplier, seconds);
}

/// <summary>Makes the player's vehicle slower for a while. It stays where it is.</summary>
public sealed class SpeedDebufferView(float multiplier, float seconds, Clips audioClip = Clips.SlowDown) : Component, IMakingImpactOnVehicle
{
    private IAudioSystem _audioSystem = null!;

    [Inject]
    public void Construct(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    public void MakeImpactOnVehicle(VehicleView vehicleView)
    {
        vehicleView.Data.ChangeSpeed(multiplier, seconds);
        _audioSystem.PlaySound(audioClip);
    }
}
