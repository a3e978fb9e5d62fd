using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Player;
using GoldenApples.World;
using Playtest;

namespace Bench;

/// <summary>Carries a player of the bench from place to place with the real keys, and through doors.</summary>
/// <param name="isSoft">Whether he ducks before he opens a door.</param>
/// <param name="opening">Seconds that he waits for a door.</param>
/// <param name="reach">How far before him he opens doors.</param>
internal sealed class Feet(Play play, Func<bool> isSoft, float opening = 0.8f, float reach = 1.1f)
{
    private const float TurnSpeed = 500;

    private readonly NavPath _way = new();
    private int _corner;
    private float _opening;
    private bool _side;
    private float _stuck;
    private Vector3 _last;
    private Vector3 _goal;

    /// <summary>The leaf that he opened last, for who wants to shut it behind him.</summary>
    public DoorRegular? LastDoor { get; private set; }

    /// <summary>He neither swims nor climbs.</summary>
    public uint Legs
    {
        get
        {
            var areas = NavWorld.Of(play.Runtime).Areas;
            return ~(areas.Mask(Const.SWIM_NAVIGATION_AREA_NAME) | areas.Mask("Window") | areas.Mask("Fence") | areas.Mask("Roof"));
        }
    }

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    private static Vector3 Place => Player.Object.Position;

    /// <summary>The next frame looks for a new way.</summary>
    public void Reconsider() => _way.Clear();

    public void Follow(Vector3 goal)
    {
        if (_opening > 0)
        {
            _opening -= play.FrameSeconds;
            play.Hands.Walk(false);
            return;
        }

        _stuck = Vector3.Distance(_last, Place) < 0.01f ? _stuck + play.FrameSeconds : 0;
        _last = Place;
        if (_way.Corners.Count == 0 || _stuck > 1)
        {
            NavWorld.Of(play.Runtime).FindPath(Place, goal, Legs, _way);
            (_corner, _stuck) = (1, 0);
        }

        if (_corner >= _way.Corners.Count || goal != _goal)
        {
            _way.Clear();
            _goal = goal;
            return;
        }

        var next = _way.Corners[_corner];
        if (((next - Place) with { Y = 0 }).Length() < 0.3f)
        {
            _corner++;
            return;
        }

        OpenDoor(next);
        Steer(next);
    }

    /// <summary>Turns round to the door that he came through, once its leaf can pass him, and shuts it.</summary>
    /// <returns>True while he is busy with that.</returns>
    public bool ShutDoor()
    {
        if (LastDoor is not { IsOpened: true, IsProcessOpen: false } door)
        {
            return false;
        }

        var (leaf, frame) = (door.Object.Require<BoxCollider>().WorldCenter, door.Object.Position);
        var away = ((Place - frame) with { Y = 0 }).Length();
        if (away > 2.4f)
        {
            LastDoor = null;
            return false;
        }

        // Out of the frame, and on the far side of it.
        if (away < 1.1f || _opening > 0 || Side(door) == _side)
        {
            return false;
        }

        play.Hands.Walk(false);
        if (!Player.Object.TurnTowards(leaf, TurnSpeed * play.FrameSeconds))
        {
            door.Interact();
            LastDoor = null;
        }

        return true;
    }

    public void Duck(bool isDown)
    {
        if (Player.Movement.IsSitted != isDown)
        {
            Player.Movement.Sit();
        }
    }

    /// <summary>Before or behind the frame; a leaf that stands open has turned away from it.</summary>
    private static bool Side(DoorRegular door) =>
        Vector3.Dot(Place - door.Object.Position, Vector3.Transform(Vector3.UnitZ, door.Object.Parent?.Rotation ?? Quaternion.Identity)) > 0;

    private void Steer(Vector3 to)
    {
        var turns = Player.Object.TurnTowards(to, TurnSpeed * play.FrameSeconds);
        play.Hands.Walk(!turns);
    }

    private void OpenDoor(Vector3 to)
    {
        var way = (to - Place) with { Y = 0 };
        if (PhysicsWorld.Of(play.Runtime).SphereCast(
                Place + new Vector3(0, 0.9f, 0), 0.15f, way, MathF.Min(way.Length() + 0.3f, reach), Layers.All, Triggers.Ignore, out var hit, Player.Body)
            && hit.Object.Get<DoorRegular>() is { IsOpened: false, IsLocked: false } door)
        {
            Duck(isSoft());
            door.Interact();
            (LastDoor, _side) = (door, Side(door));
            _opening = opening;
            _way.Clear();
        }
    }
}
