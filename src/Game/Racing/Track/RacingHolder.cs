using System.Numerics;
using Engine;
using Engine.Models;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>A race track: its lanes from left to right, and all that stands and moves on them.</summary>
public sealed class RacingHolder : Component
{
    /// <summary>Objects come as near to each other as this share of a lap, on whatever lanes.</summary>
    private const float LeastGap = 0.01f;

    private const float FirstPlace = 0.125f;
    private const float LastPlace = 0.982f;
    private const int Tries = 60;

    // Between two obstacles there is always a way through, whatever lanes they are on and however long the vehicle is.
    private const float WayThrough = 13;

    private readonly List<float> _taken = [];
    private readonly List<float> _blocked = [];
    private readonly float _length;

    private readonly IReadOnlyList<SceneObject> _kept;

    /// <param name="lanes">Two or more, with as many points each.</param>
    /// <param name="kept">Places that stay free, as far around as they are large.</param>
    public RacingHolder(IReadOnlyList<Lane> lanes, params IReadOnlyList<SceneObject> kept)
    {
        _kept = kept;
        ArgumentOutOfRangeException.ThrowIfLessThan(lanes.Count, 2);
        Lanes = lanes.All(lane => lane.Count == lanes[0].Count) ? lanes : throw new ArgumentException("Lanes must run side by side", nameof(lanes));
        _length = Enumerable.Range(0, lanes[0].Count).Sum(place => Vector3.Distance(lanes[0].PointAt(place), lanes[0].PointAt(place + 1)));
    }

    public IReadOnlyList<Lane> Lanes { get; }

    /// <summary>The race is on. Until then everybody waits for the player.</summary>
    public bool IsOpen { get; set; }

    /// <summary>Whatever can be run into.</summary>
    public List<TrackBody> Bodies { get; } = [];

    /// <summary>Makes a track of a mission's model, which has the markers Lane1, Lane2 and so on, and Leap1 where everybody
    /// is in the air.</summary>
    /// <param name="tones">The colours of their lines; none for lanes without.</param>
    public static RacingHolder Read(PlacedModel things, params IReadOnlyList<Tone> tones) => things.Root.Scene.Create("Track").Add(new RacingHolder(
        [.. things.Objects.Where(static part => part.Node.Text("points") != "").OrderBy(static part => part.Node.Name, StringComparer.Ordinal).Select((part, i) => Lane.Read(part.Node, i < tones.Count ? tones[i] : null))],
        [.. things.Objects.Where(static part => part.Node.Name.StartsWith("Leap", StringComparison.Ordinal)).Select(static part => part.Object)]));

    /// <summary>Puts something on a lane, looking along it.</summary>
    /// <param name="share">How far around the lap, from 0 to 1.</param>
    public void Place(SceneObject thing, int lane, float share)
    {
        var (way, place) = (Lanes[lane], share * Lanes[lane].Count);
        thing.Place(way.PointAt(place), Turn.LookAlong(way.AheadAt(place)));
    }

    /// <summary>A share of the lap where nothing stands yet. On a crowded track, the widest gap that some tries find.</summary>
    /// <param name="blocks">It is for something that nobody should run into.</param>
    public float FindGap(bool blocks = false)
    {
        var (best, widest) = (FirstPlace, -1f);
        for (var i = 0; i < Tries && widest < 1; i++)
        {
            var share = float.Lerp(FirstPlace, LastPlace, Runtime.Random.NextSingle());
            var gap = Nearest(_taken, share) / LeastGap;
            gap = blocks ? MathF.Min(gap, Nearest(_blocked, share) * _length / WayThrough) : gap;
            if (gap > widest && !IsKept(share))
            {
                (best, widest) = (share, gap);
            }
        }

        _taken.Add(best);
        if (blocks)
        {
            _blocked.Add(best);
        }

        return best;
    }

    private static float Nearest(List<float> places, float share) => places.Count == 0 ? 1 : places.Min(place => MathF.Abs(place - share));

    private bool IsKept(float share)
    {
        var point = Lanes[0].PointAt(share * Lanes[0].Count);
        return _kept.Any(place => Vector3.Distance(place.Position, point) < place.LocalScale.X);
    }
}

/// <summary>The room that something takes on a track. Whoever runs on lanes notices when he touches it.</summary>
/// <param name="size">Across, up and along, in metres.</param>
public sealed class TrackBody(Vector3 size) : Component
{
    private RacingHolder? _track;

    public Vector3 Size => size;

    /// <summary>Whether it reaches into a box of that size around another object, whose middle lies so far ahead.</summary>
    public bool Reaches(SceneObject other, Vector3 room, float ahead = 0)
    {
        var way = Object.Position - other.Position;
        return MathF.Abs(Vector3.Dot(way, other.Forward) - ahead) < (room.Z + size.Z) / 2
            && MathF.Abs(Vector3.Dot(way, other.Right)) < (room.X + size.X) / 2
            && MathF.Abs(way.Y) < (room.Y + size.Y) / 2;
    }

    protected override void OnEnable() => (_track ??= Object.GetInParents<RacingHolder>())?.Bodies.Add(this);

    protected override void OnDisable() => _track?.Bodies.Remove(this);
}
