using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.World;

namespace Playtest;

/// <summary>
/// Steers the player by key and mouse towards places, by what the camera sees of the result. It knows nothing of how
/// the player moves.
/// </summary>
internal sealed class Walker(Play play)
{
    private const float SlowestSpeed = 0.8f;
    private const float StuckSeconds = 4;

    // Learned from what the mouse did. Rather too much at first: who turns too little just turns on.
    private float _degreesPerPixel = 0.3f;

    /// <summary>Asked at every step: whoever has a reason to stop there doesn't go on.</summary>
    public Func<bool> Stops { get; init; } = static () => false;

    public SceneObject Eyes => play.Runtime.Single<Stage>().MainCamera?.Object ?? throw new PlayException("the game has no camera");

    public void Walk(Vector3 to, float near) => Follow(to, near, null, () => Way(to));

    /// <summary>Runs straight at a place, whatever lies between, and jumps this many metres before it.</summary>
    public void Dash(Vector3 to, float near, float? jump) => Follow(to, near, jump, () => [Eyes.Position, to]);

    private void Follow(Vector3 to, float near, float? jump, Func<IReadOnlyList<Vector3>> find)
    {
        var way = find();
        var left = 5 + (way.Zip(way.Skip(1), Vector3.Distance).Sum() / SlowestSpeed);
        var corner = 1;
        var (best, since) = (float.MaxValue, 0f);
        var opened = new HashSet<SceneObject>();
        var tries = 0;
        try
        {
            while (corner < way.Count && !Stops())
            {
                var offset = Flat(way[corner] - Eyes.Position);
                var far = offset.Length();
                if (far < (corner == way.Count - 1 ? near : 0.3f))
                {
                    (corner, best) = (corner + 1, float.MaxValue);
                    continue;
                }

                (best, since) = far < best - 0.1f ? (far, 0) : (best, since + play.FrameSeconds);
                if ((left -= play.FrameSeconds) < 0 || since > StuckSeconds)
                {
                    var rest = Flat(to - Eyes.Position).Length();
                    throw new PlayException($"stuck at {Eyes.Position:0.0}, {rest:0.0} m before the goal");
                }

                if (since > 0.9f && tries++ < 3)
                {
                    // Perhaps at the edge of a door frame, and the way from here is another.
                    (way, corner, best, since) = (find(), 1, float.MaxValue, 0);
                    continue;
                }

                if (ClosedDoor(offset) is { } door && opened.Add(door))
                {
                    Open(door);
                    // The open door may stand in the way.
                    (way, corner, best) = (find(), 1, float.MaxValue);
                    continue;
                }

                var error = Turning(offset);
                play.Hands.Walk(MathF.Abs(error) < 25);
                if (far < jump && MathF.Abs(error) < 25)
                {
                    jump = null;
                    play.Hands.Jump();
                }

                MoveMouse(error, 0);
            }
        }
        finally
        {
            play.Hands.Rest();
        }

        play.Wait(0.2f);
    }

    /// <summary>A closed door within reach on the way, which the player would open without being told.</summary>
    private SceneObject? ClosedDoor(Vector3 way) =>
        PhysicsWorld.Of(play.Runtime).SphereCast(
            Eyes.Position, 0.15f, Vector3.Normalize(way), MathF.Min(way.Length(), 1.2f), Layers.All, Triggers.Ignore, out var hit, Eyes.GetInParents<Body>())
        && hit.Object.Get<DoorBase>() is DoorRegular { IsOpened: false } or DoorGate { IsOpened: false }
            ? hit.Object
            : null;

    private void Open(SceneObject door)
    {
        play.Hands.Walk(false);
        Look(door.Get<Collider>()!.WorldCenter);
        play.Wait(0.1f);
        play.Hands.Use();
        play.Wait(0.8f);
    }

    /// <summary>Gets behind a thing again and again, and walks it to a place.</summary>
    public void Push(SceneObject thing, Vector3 to)
    {
        const float arm = 1.1f;
        Walk(thing.Position - (Vector3.Normalize(Flat(to - thing.Position)) * arm), 0.5f);
        var left = 10 + (Vector3.Distance(thing.Position, to) * 4);
        var pushing = false;
        try
        {
            while (Flat(to - thing.Position).Length() > 0.5f)
            {
                if ((left -= play.FrameSeconds) < 0)
                {
                    throw new PlayException($"'{thing.Name}' stays at {thing.Position:0.0}");
                }

                var way = Vector3.Normalize(Flat(to - thing.Position));
                var offset = Flat(thing.Position - Eyes.Position);
                var ahead = Vector3.Dot(offset, way);
                var aside = (offset - (way * ahead)).Length();
                pushing = ahead > 0.2f && aside < (pushing ? 0.35f : 0.1f);
                // On the wrong side of the thing the way behind it leads around it.
                var goal = pushing ? offset
                    : ahead > 0.6f ? offset - (way * arm)
                    : offset - (way * arm) + (Vector3.Normalize(offset - (way * ahead) + (way * 0.01f)) * -arm);
                var error = Turning(goal);
                play.Hands.Walk(MathF.Abs(error) < 25);
                MoveMouse(error, 0);
            }
        }
        finally
        {
            play.Hands.Rest();
        }
    }

    public void Look(Vector3 at)
    {
        // Eyes may move on a little after the hand has stopped.
        for (var tries = 0; tries < 3 && !Stops() && !IsSeen(out _); tries++)
        {
            play.Until(
                () =>
                {
                    if (Stops() || IsSeen(out var away))
                    {
                        return true;
                    }

                    MoveMouse(away.X, away.Y);
                    return false;
                },
                4,
                () => $"the view doesn't get there; it goes along {Eyes.Forward:0.00}");
            play.Hands.Rest();
        }

        bool IsSeen(out Vector2 away)
        {
            var to = at - Eyes.Position;
            away = new Vector2(Turning(Flat(to)), Tilt(Eyes.Forward) - Tilt(to));
            return MathF.Abs(away.X) < 1 && MathF.Abs(away.Y) < 1;
        }
    }

    private static Vector3 Flat(Vector3 v) => v with { Y = 0 };

    private static float Tilt(Vector3 v) => MathF.Atan2(v.Y, Flat(v).Length()) / Turn.ToRadians;

    /// <summary>The way's corners, the start first.</summary>
    private IReadOnlyList<Vector3> Way(Vector3 to)
    {
        var ways = NavWorld.Of(play.Runtime);
        // Links through windows and over fences are for those who know how to take them.
        var water = ways.Areas.Mask("Swim") | ways.Areas.Mask("Window") | ways.Areas.Mask("Fence") | ways.Areas.Mask("Roof");
        var path = new NavPath();
        var start = OnGround(Eyes.Position, NavAreas.All);
        // Whoever stands in the water may wade out of it.
        ways.FindPath(start.Position, OnGround(to, ~water).Position, start.Area == ways.Areas["Swim"] ? NavAreas.All : ~water, path);
        return path.State == PathState.Complete
            ? path.Corners
            : throw new PlayException($"no way leads from {Eyes.Position:0.0} to {to:0.0}");

        NavPoint OnGround(Vector3 point, uint areas)
        {
            // What lies below counts, not a roof that may be nearer.
            var low = PhysicsWorld.Of(play.Runtime).Ray(
                    point + new Vector3(0, 0.1f, 0), -Vector3.UnitY, 4, Layers.All, Triggers.Ignore, out var floor, Eyes.GetInParents<Body>())
                ? floor.Point
                : point;
            return ways.FindNearest(low, 1.5f, areas, out var found)
                ? found
                : throw new PlayException($"there is no ground to walk on at {point:0.0}");
        }
    }

    /// <summary>How far to turn towards a direction over the ground, right positive.</summary>
    private float Turning(Vector3 to)
    {
        var (ahead, right) = (Flat(Eyes.Forward), Flat(Eyes.Right));
        return MathF.Atan2(Vector3.Dot(to, right), Vector3.Dot(to, ahead)) / Turn.ToRadians;
    }

    private void MoveMouse(float right, float down)
    {
        var before = Flat(Eyes.Forward);
        var pixels = new Vector2(Math.Clamp(right, -20, 20), Math.Clamp(down, -20, 20)) / _degreesPerPixel;
        play.Hands.Turn(pixels);
        play.Frame();
        var turned = -Turning(before);
        if (MathF.Abs(pixels.X) > 20 && turned / pixels.X > 0.005f)
        {
            _degreesPerPixel = float.Lerp(_degreesPerPixel, turned / pixels.X, 0.5f);
        }
    }
}
