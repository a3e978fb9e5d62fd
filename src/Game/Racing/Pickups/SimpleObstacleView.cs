/*
 * Takes pace and one point of health from a vehicle that hits it, then hides for four seconds and
 * grows back. Only vehicles set it off; RacingEnemy looks for this component to know what to
 * dodge, and water bolts burst on it.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Sound;

namespace GoldenApples.Racing;

/// <summary>Costs the player's vehicle some health, bursts, and is back after a while.</summary>
/// <param name="body">What bursts.</param>
/// <param name="burst">The pieces that fly.</param>
public sealed class SimpleObstacleView(SceneObject body, ParticleStyle burst, Clips hitAudio) : Component, IMakingImpactOnVehicle
{
    private const int Harm = 1;
    private const float RespawnDelay = 4;
    private const float LeftPace = 0.45f;

    private IAudioSystem _audioSystem = null!;
    private Particles _pieces = null!;

    [Inject]
    public void Construct(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    public void MakeImpactOnVehicle(VehicleView vehicleView)
    {
        _audioSystem.PlaySound(hitAudio);
        _pieces.Play();
        Run(GoAway);
        // The vehicle keeps 45 percent of its pace, so 10 metres a second become 4.5, and Advance
        // brings it back up.
        vehicleView.Data.Stumble(LeftPace);
        vehicleView.Damage(Harm);
    }

    /// <summary>
    /// The pieces belong to the object and not to the body, which is hidden while they fly.
    /// </summary>
    protected override void OnCreate() => _pieces = Object.Add(new Particles(burst) { PlayOnEnable = false });

    private async Task GoAway(CancellationToken stop)
    {
        var room = Object.Require<TrackBody>();
        room.Enabled = body.Active = false;
        await Runtime.Waits.Seconds(RespawnDelay, stop);
        room.Enabled = body.Active = true;
        body.LocalScale = new Vector3(0.1f);
        Runtime.Find<Tweener>()?.Scale(body, Vector3.One, 0.4f).Ease(Ease.OutBack);
    }
}
