/*
 * Adds a crab's walk and its flattening to the running and dodging of RacingEnemy. OnCreate stores
 * how the legs stand at rest, and Frame swings legs, claws and body from one shared stride. An
 * impact counts a victim and starts LieFlat, which clears IsAllowedToMove; that halts the walk,
 * the advance along the lane and the watching for obstacles until the crab is back six seconds
 * later.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Sound;

namespace GoldenApples.Racing;

/// <summary>Runs sideways, dodges once, and is flat for a while when it didn't help.</summary>
/// <param name="body">With its legs and claws.</param>
public sealed class SimpleCrabView(SceneObject body) : RacingEnemy(body, seesBehind: 11, restsFor: 1.6f), IMakingImpactOnVehicle
{
    private const float FlatSeconds = 2;
    private const float RespawnDelay = 4;

    // From here on a leg is thinner than a pixel is wide.
    private const float LegsReach = 26;

    /// <summary>
    /// Legs and claws are found by the start of their names among the direct children, at
    /// construction, so the body must have its parts by then.
    /// </summary>
    private readonly SceneObject[] _legs = [.. body.Children.Where(static part => part.Name.StartsWith("Leg", StringComparison.Ordinal))];
    private readonly SceneObject[] _claws = [.. body.Children.Where(static part => part.Name.StartsWith("Claw", StringComparison.Ordinal))];
    private IAudioSystem _audioSystem = null!;
    private Quaternion[] _stances = [];
    private float _stride;

    [Inject]
    public void Construct(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    public void MakeImpactOnVehicle(VehicleView vehicleView)
    {
        _audioSystem.PlaySound(Clips.CrushCrabs);
        Run(LieFlat);
        vehicleView.Data.Victims.Value++;
    }

    public override void Frame(float seconds)
    {
        base.Frame(seconds);
        if (!Track.IsOpen || !Data.IsAllowedToMove)
        {
            return;
        }

        // The stride is in radians and grows with the pace: at 6 metres a second it gains 18 a
        // second, nearly three swings.
        _stride += seconds * (12 + Data.Pace);
        for (var i = 0; i < _legs.Length; i++)
        {
            // A shift of 2.1 radians, about a third of a swing, keeps neighbouring legs out of
            // step. The swing is laid over the stored stance and not over the last rotation, so it
            // can't add up.
            _legs[i].LocalRotation = Engine.Turn.Euler(0, 0, MathF.Sin(_stride + (i * 2.1f)) * 24) * _stances[i];
        }

        foreach (var claw in _claws)
        {
            claw.LocalRotation = Engine.Turn.Euler(-25 + (MathF.Sin(_stride * 0.6f) * 20), 0, 0);
        }

        Body!.LocalRotation = Engine.Turn.Euler(0, 90 + SideTurn, MathF.Sin(_stride) * 4);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // One stance for each leg in the same order, since Frame reads both arrays with one index.
        _stances = [.. _legs.Select(static leg => leg.LocalRotation)];
        foreach (var limb in _legs.Concat(_claws).SelectMany(static limb => limb.GetAllBelow<MeshView>()))
        {
            // There are many crabs, and each has a shadow of its own.
            (limb.Reach, limb.ThrowsShadow) = (LegsReach, false);
        }
    }

    private async Task LieFlat(CancellationToken stop)
    {
        var (room, body) = (Object.Require<TrackBody>(), Body!);
        // Both go off before the first wait, so the flat crab stays put and isn't crushed a second
        // time.
        room.Enabled = Data.IsAllowedToMove = false;
        // Read before the squash, because the crab grows back to this size at the end.
        var size = body.LocalScale;
        body.LocalScale = size * new Vector3(1.35f, 0.08f, 1.35f);
        await Runtime.Waits.Seconds(FlatSeconds, stop);
        body.Active = false;
        await Runtime.Waits.Seconds(RespawnDelay, stop);
        (body.Active, body.LocalScale) = (true, size * 0.1f);
        room.Enabled = Data.IsAllowedToMove = true;
        Runtime.Find<Tweener>()?.Scale(body, size, 0.4f).Ease(Ease.OutBack);
    }
}
