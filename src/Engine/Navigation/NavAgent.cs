using System.Numerics;

namespace Engine.Navigation;

/// <summary>
/// Walks its object over the ground. Give the object a kinematic body too, so that it is shown moving smoothly between
/// steps. Switched off, it leaves the object alone; switched on again, it goes on from wherever the object is.
/// </summary>
public sealed partial class NavAgent : Component, IStep
{
    // How near to its destination counts as there.
    private const float Near = 0.03f;

    // Corners are walked around, not cut: behind some there is no ground beside the line.
    private const float AtCorner = 0.002f;

    private readonly NavPath _path = new();
    private NavWorld? _world;
    private Ground? _ground;
    private int _spot = Ground.Nowhere;
    private int _next;
    private int _version;
    private float _pace;
    private float _blocked;
    private Vector3 _place;
    private bool _leaves;

    /// <summary>Metres per second.</summary>
    public float Speed { get; set; } = 3.5f;

    public float Acceleration { get; set; } = 12;

    /// <summary>Degrees per second.</summary>
    public float TurnSpeed { get; set; } = 360;

    public float Radius { get; set; } = 0.35f;

    public float Height { get; set; } = 1.8f;

    /// <summary>How high over the ground the object is kept, for things that fly; below 0 for who swims.</summary>
    public float Hover
    {
        get;
        set
        {
            if (value == field)
            {
                return;
            }

            if (IsOn)
            {
                // It keeps to its ground, whatever lies at its new height.
                Object.Position += new Vector3(0, value - field, 0);
            }

            field = value;
            if (IsOn && _spot != Ground.Nowhere)
            {
                _place = Object.Position - Lift;
            }
        }
    }

    /// <summary>How far before its destination it stops.</summary>
    public float StoppingDistance { get; set; }

    /// <summary>Slows down before the destination; without it, it arrives at full speed.</summary>
    public bool Brakes { get; set; } = true;

    /// <summary>Turns the object to where it goes.</summary>
    public bool TurnsObject { get; set; } = true;

    /// <summary>Looks where it goes before it gets up speed, as people do; without it, it may set off sideways.</summary>
    public bool TurnsFirst { get; set; }

    /// <summary>Stands still and keeps its way for later.</summary>
    public bool IsStopped { get; set; }

    /// <summary>A mask of areas it may walk on.</summary>
    public uint Areas { get; set; } = NavAreas.All;

    /// <summary>How it really moved in the latest step; exactly zero when it stood.</summary>
    public Vector3 Velocity { get; private set; }

    public bool IsOnMesh
    {
        get
        {
            if (IsOn && _ground is null)
            {
                Land();
            }

            return _spot != Ground.Nowhere;
        }
    }

    /// <summary>The kind of ground it stands on, as <see cref="NavAreas"/> numbers them; 0 off the ground.</summary>
    public int Area => IsOnMesh ? _ground!.AreaOf(_spot) : 0;

    /// <summary>The last destination taken on; its own place without one.</summary>
    public Vector3 Destination { get; private set; }

    /// <summary>True until it arrived. Where it can't arrive it waits at the end of a partial path for a way to open.</summary>
    public bool HasPath => _path.Corners.Count > 0;

    public PathState PathState => _path.State;

    /// <summary>The rest of the way; 0 without one.</summary>
    public float RemainingDistance
    {
        get
        {
            if (!HasPath)
            {
                return 0;
            }

            var (sum, from) = (0f, _place);
            for (var i = _next; i < _path.Corners.Count; i++)
            {
                sum += Vector3.Distance(from, _path.Corners[i]);
                from = _path.Corners[i];
            }

            return sum;
        }
    }

    /// <summary>The link it stands before, waiting for <see cref="CompleteLink"/>.</summary>
    public NavLink? Link { get; private set; }

    /// <summary>Where the link leads from here.</summary>
    public Vector3 LinkEnd { get; private set; }

    /// <summary>Goes to a point. Returns false, and keeps to its old way, if there is no ground to go to.</summary>
    public bool GoTo(Vector3 destination)
    {
        if (!IsOn || !IsOnMesh)
        {
            return false;
        }

        if (HasPath && destination == Destination && _version == _world!.Version)
        {
            return true;
        }

        if (_world!.Locate(destination, Areas, out _) == Ground.Nowhere)
        {
            return false;
        }

        Destination = destination;
        if (Link is null)
        {
            Plan();
        }

        return true;
    }

    /// <summary>Finds the way to a point without going there.</summary>
    public bool FindPath(Vector3 to, NavPath path) => _world!.FindPath(Object.Position - Lift, to, Areas, path);

    public void ClearPath()
    {
        _path.Clear();
        Link = null;
    }

    /// <summary>Puts the object elsewhere at once, onto the ground there. A link that it stood before is forgotten.</summary>
    public void Jump(Vector3 position)
    {
        Link = null;
        Object.Position = position;
        if (IsOn)
        {
            Land();
        }
    }

    /// <summary>Ends the crossing of a link: it stands at the far end and goes on from there.</summary>
    public void CompleteLink()
    {
        if (Link is null)
        {
            return;
        }

        Link = null;
        Object.Position = LinkEnd + Lift;
        if (IsOn)
        {
            Land();
            Plan();
        }
    }

    public void Step(float seconds)
    {
        if (_ground != _world!.Ground || Object.Position != _place + Lift || (_leaves && _ground.IsOpen(_spot)))
        {
            Land();
        }

        if (!IsOnMesh)
        {
            Stand();
            return;
        }

        if (_version != _world.Version && HasPath && Link is null)
        {
            Plan();
        }

        if (!_ground!.IsOpen(_spot))
        {
            LeaveObstacle(seconds);
        }
        else if (IsStopped || Link is not null || !HasPath || Speed <= 0)
        {
            Stand();
        }
        else
        {
            Follow(seconds);
        }
    }

    protected override void OnEnable()
    {
        _world = NavWorld.Of(Runtime);
        _world.Agents.Add(this);
        _spot = Ground.Nowhere;
        _ground = null;
        _place = Object.Position;
    }

    protected override void OnDisable()
    {
        _world?.Agents.Remove(this);
        _spot = Ground.Nowhere;
        _pace = 0;
        Velocity = Vector3.Zero;
    }

    private Vector3 Lift => new(0, Hover, 0);

    private void Land()
    {
        _ground = _world!.Ground;
        var position = Object.Position - Lift;
        _spot = _world.Locate(position, Areas, out var found);
        _place = position;
        _leaves = false;
        if (IsOnMesh)
        {
            MoveTo(found);
        }

        if (HasPath && Link is null)
        {
            Plan();
        }
    }

    private void Plan()
    {
        _version = _world!.Version;
        if (_world.FindPath(_place, Destination, Areas, _path))
        {
            _next = 1;
        }
    }

    private void MoveTo(Vector3 place)
    {
        if (place != _place || Object.Position != place + Lift)
        {
            Object.Position = place + Lift;
            // As the object tells it, so that a move by others can be told from our own.
            _place = Object.Position - Lift;
        }
    }

    private void Stand()
    {
        _pace = 0;
        Velocity = Vector3.Zero;
    }
}
