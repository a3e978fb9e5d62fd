/*
 * Runs one endless loop, Roam, that sends the probe to random points of the neighbour's route and
 * gives way to Follow while the player is in sight. Follow creeps up to him, keeps a distance and
 * returns when he is lost or comes too near. The two share _shyUntil: Follow sets it, and until
 * then SeesPlayer is false and new legs are run at the higher speed.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Controls;
using GoldenApples.Player;

namespace GoldenApples.Enemies;

/// <summary>
/// Trails about where the neighbour does, and comes to look at whoever it meets. It blushes, and takes fright when somebody looks
/// back from too near. It never tells.
/// </summary>
public sealed class AlienProbe : Component, IInteractingEntity
{
    private const float DistToDetect = 20;
    private const float WalkSpeed = 3;
    private const float RunSpeed = 4;
    private const float CreepSpeed = 0.7f;
    private const float Shyness = 1.4f;
    /// <summary>
    /// Between Shyness and this, 1.4 to 2.4 metres from his eyes, it stands still.
    /// </summary>
    private const float Respect = 2.4f;
    private const float BlushAfter = 3;
    private const float Fright = 8;
    private const float Glance = 0.25f;

    private static readonly Color Curious = Color.Hex("#8fdcff");
    private static readonly Color Blush = Color.Hex("#ff7fb2");

    private NavAgent _legs = null!;
    private HoverBody _body = null!;
    /// <summary>
    /// A time on the game clock, not a duration.
    /// </summary>
    private double _shyUntil;

    public Component GetInfo() => this;

    protected override void OnCreate()
    {
        _legs = Object.Require<NavAgent>();
        // There must be a HoverBody on it or below, or First throws.
        _body = Object.GetAllBelow<HoverBody>().First();
    }

    protected override void OnStart() => Run(Roam);

    private async Task Roam(CancellationToken stop)
    {
        while (true)
        {
            // Chosen once for each leg, so it may still be running a while after the fright is
            // over.
            _legs.Speed = Runtime.Clock.Game < _shyUntil ? RunSpeed : WalkSpeed;
            _body.Target = null;
            _body.Lights.Color = Curious;
            // Without a neighbour or points it gets no new goal, and just looks around and waits.
            if (Neighbor.Current?.GetPatrolPoints() is { Count: > 0 } points)
            {
                _legs.GoTo(points[Runtime.Random.Next(points.Count)].Position);
            }

            // It needs a moment to get going, and stands where a shut door ends its way.
            await Runtime.Waits.Seconds(1, stop);
            while (_legs.Velocity.Length() > 0.01f && !SeesPlayer())
            {
                await Runtime.Waits.Seconds(Glance, stop);
            }

            if (SeesPlayer())
            {
                await Follow(stop);
            }
            else
            {
                await Runtime.Waits.Seconds(float.Lerp(1, 4, Runtime.Random.NextSingle()), stop);
            }
        }
    }

    private async Task Follow(CancellationToken stop)
    {
        // Roam calls this right after SeesPlayer was true, with no wait between, so there is a
        // player.
        var player = PlayerControllerNew.Instance!;
        _legs.Speed = CreepSpeed;
        _body.Target = player.Eyes;
        Chirp(1.6f);
        // Counts looks, not the clock: after twelve waits of 0.25 seconds it reaches 3, and the
        // thirteenth round blushes.
        for (var seen = 0f; SeesPlayer(); seen += Glance)
        {
            var distance = Vector3.Distance(Object.Position, player.Eyes.Position);
            if (distance < Shyness)
            {
                Chirp(2.1f);
                // Frightened at 100, it sees nobody until 108. Roam therefore walks off and
                // doesn't follow again at once.
                _shyUntil = Runtime.Clock.Game + Fright;
                return;
            }

            if (distance > Respect)
            {
                _legs.GoTo(player.Object.Position);
            }
            else
            {
                // Drops the goal given while he was farther off, or it would creep on into the
                // range that frightens it.
                _legs.ClearPath();
            }

            if (seen >= BlushAfter)
            {
                _body.Lights.Color = Blush;
            }

            await Runtime.Waits.Seconds(Glance, stop);
        }
    }

    /// <summary>
    /// A player who is off or already caught counts as unseen. The clock and the distance are
    /// checked first, so the sight line is tested only when they allow it.
    /// </summary>
    private bool SeesPlayer() =>
        Runtime.Clock.Game >= _shyUntil
        && PlayerControllerNew.Instance is { IsOn: true, IsCaught: false } player
        && Vector3.Distance(player.Object.Position, Object.Position) < DistToDetect
        && SightLine.IsFree(Object.Position, player, Object.Get<Body>());

    private void Chirp(float pitch)
    {
        // Without Speakers, or if Play gives no voice, there is no pitch to set and the chirp is
        // passed over.
        if (Runtime.Find<Speakers>()?.Play("ProbeChirp", Object.Position) is { } voice)
        {
            voice.Pitch = pitch;
        }
    }
}
