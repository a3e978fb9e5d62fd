using System.Numerics;
using Engine;
using Engine.Tweens;

namespace GoldenApples.Racing;

/// <summary>Somebody who runs along the lanes of a track. What he touches there hears of it, once each time.</summary>
/// <param name="body">What leans as he turns; null for nothing.</param>
public abstract class PathFollowerView(SceneObject? body = null) : Component, IStep, IFrame
{
    private const float TurnDegrees = 20;

    private (Vector3 Point, Quaternion Turn) _from, _to;
    private float _turn;
    private Feeler _skin = null!;

    /// <summary>He changes lanes.</summary>
    public Signal OnTurned { get; set; } = new();

    /// <summary>Set by whoever puts him on the track.</summary>
    public PathFollowerData Data
    {
        get;
        set
        {
            field = value;
            _from = _to = Pose();
            Object.Place(_to.Point, _to.Turn);
        }
    } = null!;

    protected RacingHolder Track { get; private set; } = null!;

    /// <summary>He can be touched.</summary>
    protected virtual bool IsThere => Data.IsAllowedToMove;

    /// <summary>What leans as he turns.</summary>
    protected SceneObject? Body => body;

    /// <summary>Degrees that he looks to the side, from one lane to the next. Left is positive.</summary>
    protected float SideTurn => _turn;

    /// <summary>Changes lanes, if there is one on that side.</summary>
    public virtual void Turn(Turning turning)
    {
        if (Data.Turn(turning))
        {
            OnTurned.Invoke();
        }
    }

    public virtual void Step(float seconds)
    {
        _from = _to;
        if (Track.IsOpen)
        {
            Data.Advance(seconds);
            _to = Pose();
        }

        Object.Place(_to.Point, _to.Turn);
        if (Track.IsOpen && IsThere)
        {
            _skin.Feel();
        }
    }

    public virtual void Frame(float seconds)
    {
        var share = Runtime.Clock.StepFraction;
        Object.Place(Vector3.Lerp(_from.Point, _to.Point, share), Quaternion.Slerp(_from.Turn, _to.Turn, share));
        _turn = Glide.Towards(_turn, Math.Clamp(Data.Side - Data.LaneIndex, -1, 1) * TurnDegrees, 12, seconds);
    }

    protected override void OnCreate()
    {
        Track = Object.GetInParents<RacingHolder>() ?? throw new InvalidOperationException($"'{Object.Path}' is on no track");
        _skin = new Feeler(Track, Object, Object.Require<TrackBody>().Size, 0, Touch);
    }

    /// <summary>He is on his lane at once, however far off that was.</summary>
    protected void Arrive()
    {
        Data.Arrive();
        _from = _to = Pose();
    }

    /// <summary>He has run into something, or it into him.</summary>
    protected abstract void Touch(TrackBody other);

    private (Vector3 Point, Quaternion Turn) Pose()
    {
        var (point, ahead) = Data.Look();
        return (point, Engine.Turn.LookAlong(ahead));
    }
}
