using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Common;

namespace GoldenApples.Enemies;

/// <summary>How an enemy gets about.</summary>
public abstract partial class BaseAI
{
    /// <summary>How deep the feet hang of who swims.</summary>
    public const float FloatDepth = 1.25f;

    // He looks this far around a place for ground that he can stand on.
    private const float NearestGround = 8;

    private const float RiseSpeed = 4;

    private const float StandingTurn = 300;
    private const float SettleSeconds = 0.6f;

    // Who hasn't moved for so long won't get any further.
    private const float Patience = 3;
    private const float PatienceAtAnEnd = 0.7f;
    private const float Tread = 0.1f;

    // Glue leaves him this share of his speed, for so many seconds.
    private const float GluedShare = 0.25f;
    private const float GluedSeconds = 6;

    private List<SceneObject> _patrolPoints = [];
    private int _currentPatrolPointIndex;
    private float _pace;
    private bool _swims;
    private double _gluedUntil;
    private Vector3? _floor;

    public PatrolMode PatrolMode { get; set; }

    public bool HasPatrolPoints => _patrolPoints.Count > 0;

    /// <summary>The body that walks, and that flies when it is thrown.</summary>
    public Body Body { get; private set; } = null!;

    /// <summary>The route begins at its first point.</summary>
    public void SetPatrolPoints(IEnumerable<SceneObject> points) => (_patrolPoints, _currentPatrolPointIndex) = ([.. points], 0);

    public IReadOnlyList<SceneObject> GetPatrolPoints() => _patrolPoints;

    public SceneObject GetCurrentPatrolPoint() => _patrolPoints[_currentPatrolPointIndex];

    /// <summary>Moves on along the route.</summary>
    public SceneObject GetNextPatrolPoint()
    {
        if (++_currentPatrolPointIndex >= _patrolPoints.Count)
        {
            _currentPatrolPointIndex = 0;
            if (PatrolMode == PatrolMode.PingPong && _patrolPoints.Count > 1)
            {
                _patrolPoints.Reverse();
                _currentPatrolPointIndex = 1;
            }
        }

        return GetCurrentPatrolPoint();
    }

    /// <summary>Moves on to any other point of the route.</summary>
    public SceneObject GetRandomPatrolPoint()
    {
        if (_patrolPoints.Count > 1)
        {
            _currentPatrolPointIndex = (_currentPatrolPointIndex + Runtime.Random.Next(1, _patrolPoints.Count)) % _patrolPoints.Count;
        }

        return GetCurrentPatrolPoint();
    }

    /// <summary>Puts him elsewhere at once.</summary>
    public void SetPosition(Vector3 position)
    {
        _floor = null;
        NavAgent.Enabled = true;
        NavAgent.Hover = 0;
        NavAgent.Jump(position);
    }

    /// <summary>Goes as near to a place as one gets.</summary>
    /// <returns>False if there is no ground anywhere near it.</returns>
    public bool GoToTargetPosition(Vector3 position)
    {
        if (NavAgent.GoTo(position))
        {
            return true;
        }

        if (NavWorld.Of(Runtime).FindNearest(position, NearestGround, NavAgent.Areas, out var ground) && NavAgent.GoTo(ground.Position))
        {
            return true;
        }

        Runtime.Log.Warning($"Cannot find nearest navMesh point! {CharacterId} wanted to {position:0.0}");
        return false;
    }

    public bool IsOnSwimmingArea() => NavAgent.Area == NavWorld.Of(Runtime).Areas[Const.SWIM_NAVIGATION_AREA_NAME];

    /// <summary>Keeps his eyes on something; on nothing he looks ahead.</summary>
    internal void LookAt(SceneObject? target) => CharacterSkin.LookAt(target);

    /// <summary>Stands still.</summary>
    internal void Halt()
    {
        NavAgent.ClearPath();
        NavAgent.Brakes = true;
        _pace = 0;
        NavAgent.Speed = 0;
    }

    /// <summary>He tears at a shut door, and runs on once it has given way.</summary>
    public void Hold(bool isHeld)
    {
        NavAgent.IsStopped = isHeld;
        if (!IsRushing)
        {
            return;
        }

        if (isHeld)
        {
            CharacterSkin.Play("OpenDoor", 0.1f);
        }
        else
        {
            Hurry(_pace);
        }
    }

    /// <summary>Goes on his way at a speed, or swims where there is water.</summary>
    internal void Hurry(float speed)
    {
        _pace = speed;
        CharacterSkin.SetAnimation(
            IsOnSwimmingArea() ? AnimState.Swim : speed <= WalkSpeed ? AnimState.Walk : speed < RunSpeed ? AnimState.Search : AnimState.Run);
    }

    /// <summary>Ends where his way ends, or where he can't get any further.</summary>
    /// <param name="isDistracted">Ends it earlier, and leaves him his way.</param>
    /// <returns>False if he was distracted.</returns>
    internal async Task<bool> Arrive(CancellationToken stop, Func<bool>? isDistracted = null)
    {
        var (place, stood) = (Object.Position, 0f);
        while (NavAgent.HasPath && stood < (NavAgent.PathState == PathState.Partial ? PatienceAtAnEnd : Patience))
        {
            if (isDistracted?.Invoke() == true)
            {
                return false;
            }

            await Runtime.Waits.NextFrame(stop);
            stood += Runtime.Clock.FrameSeconds;
            // Treading on the spot gets nobody any further.
            if (Vector3.DistanceSquared(place, Object.Position) > Tread * Tread)
            {
                (place, stood) = (Object.Position, 0);
            }
        }

        if (NavAgent is { HasPath: true, PathState: PathState.Complete })
        {
            Runtime.Log.Warning($"Detected {CharacterId} is stuck! At {Object.Position:0.0} on the way to {NavAgent.Destination:0.0}");
        }

        NavAgent.ClearPath();
        return true;
    }

    /// <summary>Turns on the spot, with steps.</summary>
    internal async Task Face(Vector3 point, CancellationToken stop)
    {
        while (Object.TurnTowards(point, StandingTurn * Runtime.Clock.FrameSeconds))
        {
            await Runtime.Waits.NextFrame(stop);
        }
    }

    /// <summary>Sits down, climbs in or steps up to something, off the ground that one can walk on.</summary>
    internal async Task Settle(SceneObject place, string clip, CancellationToken stop)
    {
        await Face(place.Position, stop);
        CharacterSkin.Play(clip, SettleSeconds);
        _floor = Object.Position;
        NavAgent.Enabled = false;
        var (from, facing) = (Object.Position, Object.Rotation);
        for (var share = 0f; share < 1;)
        {
            await Runtime.Waits.NextFrame(stop);
            if (NavAgent.Enabled)
            {
                // Somebody put him elsewhere meanwhile.
                return;
            }

            share = MathF.Min(share + (Runtime.Clock.FrameSeconds / SettleSeconds), 1);
            var eased = share * share * (3 - (2 * share));
            Object.Place(Vector3.Lerp(from, place.Position, eased), Quaternion.Slerp(facing, place.Rotation, eased));
        }
    }

    /// <summary>Back onto his feet, from wherever he settled.</summary>
    internal void Rise()
    {
        if (_floor is { } floor)
        {
            _floor = null;
            NavAgent.Enabled = true;
            NavAgent.Jump(floor);
        }
    }

    protected void Glue() => _gluedUntil = Runtime.Clock.Game + GluedSeconds;

    private void Pace(float seconds)
    {
        if (NavAgent.Enabled)
        {
            var swims = IsOnSwimmingArea();
            // Steps lead out of some water.
            var deeper = (swims ? -FloatDepth : 0) - NavAgent.Hover;
            NavAgent.Hover += Math.Clamp(deeper, -RiseSpeed * seconds, RiseSpeed * seconds);
            if (swims != _swims && _pace > 0)
            {
                Hurry(_pace);
            }

            _swims = swims;
        }

        NavAgent.Speed = (_swims ? MathF.Min(_pace, SwimSpeed) : _pace) * (Runtime.Clock.Game < _gluedUntil ? GluedShare : 1);
    }
}
