/*
 * Simulates one emitter's particles. A ring buffer keeps them in order of birth and holds just
 * their starting values; Frame bears new ones and drops old ones, while TryGet works out place,
 * size, turn and colour from the age alone. Times count from the start of the round, so Play
 * shifts those of particles still flying. Enabling registers with the Stage, and disabling
 * unregisters and clears.
 */
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Lets particles fly. It plays from the moment it is enabled unless told otherwise.</summary>
public sealed class Particles(ParticleStyle style) : Component, IFrame
{
    private Born[] _born = new Born[16];
    /// <summary>
    /// The oldest particle's index; the used part of the ring may wrap past the array's end.
    /// </summary>
    private int _first;
    private int _count;
    /// <summary>
    /// Births due but not yet made. At a Rate of 30, a frame of 1/60 s adds 0.5, so one is born
    /// every second frame.
    /// </summary>
    private float _owed;
    private float _time;
    private float _lastBirth = float.NegativeInfinity;
    private bool _isPlaying;

    public ParticleStyle Style { get; set; } = style;

    /// <summary>Multiplies the style's colours.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Multiplies the room in which particles are born.</summary>
    public float RoomScale { get; set; } = 1;

    public bool PlayOnEnable { get; init; } = true;

    /// <summary>True while particles are born.</summary>
    public bool IsPlaying => _isPlaying && (Style.Loops || _time < Style.Duration);

    /// <summary>True while particles are born or still fly.</summary>
    public bool IsAlive => IsPlaying || _time - _lastBirth < Style.Life.Y;

    internal int Count => _count;

    /// <summary>Begins a new round; particles that still fly go on.</summary>
    public void Play()
    {
        // The clock returns to 0, so births move back by as much and ages stay: born at 4 with the
        // clock at 5 becomes -1.
        _lastBirth -= _time;
        for (var i = 0; i < _count; i++)
        {
            At(i).Time -= _time;
        }

        (_isPlaying, _time, _owed) = (true, 0, Style.Burst);
    }

    /// <summary>No more are born.</summary>
    public void Stop() => _isPlaying = false;

    /// <summary>Stops, and takes away those that still fly.</summary>
    public void Clear()
    {
        Stop();
        (_count, _lastBirth) = (0, float.NegativeInfinity);
    }

    public void Frame(float seconds)
    {
        seconds = Style.InRealTime ? Runtime.Clock.RealFrameSeconds : seconds;
        if (IsPlaying)
        {
            _owed += Style.Rate * seconds;
            // True in the frame that reaches the next round: with a Duration of 1, 0.95 + 0.1
            // does.
            if (Style.Loops && _time % Style.Duration + seconds >= Style.Duration)
            {
                _owed += Style.Burst;
            }

            var due = (int)_owed;
            _owed -= due;
            for (var i = 0; i < due; i++)
            {
                // Spreads births over the frame so that they don't clump: 4 in 0.02 s come 0.005 s
                // apart, the last at its end.
                Bear(_time + (seconds * (i + 1) / due));
            }
        }

        _time += seconds;
        // Compares with the longest life, so the ring is emptied strictly from its old end; those
        // with shorter lives stay in it, and TryGet refuses them.
        while (_count > 0 && _time - At(0).Time > Style.Life.Y)
        {
            _first = (_first + 1) % _born.Length;
            _count--;
        }
    }

    /// <summary>Where a particle is now, how large, how turned and in which colour; false if its life is over.</summary>
    internal bool TryGet(int index, out Vector3 position, out float size, out float turn, out Color color)
    {
        ref var p = ref At(index);
        var age = _time - p.Time;
        var part = age / p.Life;
        (position, size, turn, color) = (default, 0, 0, default);
        if (part >= 1 || age < 0)
        {
            return false;
        }

        // Drag makes speed fall off exponentially, and this is its integral: at Drag 2 and age 1,
        // 0.43 of the full way. Without drag the formula would divide by zero.
        var way = Style.Drag > 0 ? (1 - MathF.Exp(-Style.Drag * age)) / Style.Drag : age;
        position = p.From + (p.Speed * way) + (Style.Pull * (age * age / 2));
        // Followers are stored in the object's space, so Pull turns with the object too.
        position = Style.Follows ? Object.ToWorldPoint(position) : position;
        size = (Style.Size.X + ((Style.Size.Y - Style.Size.X) * part)) * p.Size;
        turn = p.Turn + (p.Turning * age);
        color = Color.Mix(Style.Start, Style.End, part) * Tint;
        return true;
    }

    protected override void OnEnable()
    {
        Runtime.Single<Stage>().Add(this);
        if (PlayOnEnable)
        {
            Play();
        }
    }

    protected override void OnDisable()
    {
        Runtime.Single<Stage>().Remove(this);
        Clear();
    }

    private ref Born At(int index) => ref _born[(_first + index) % _born.Length];

    private void Bear(float time)
    {
        // Noted even if nobody looks, so that IsAlive doesn't depend on a renderer.
        _lastBirth = time;
        if (!Runtime.Single<Stage>().IsSeen)
        {
            return;
        }

        if (_count == _born.Length)
        {
            var larger = new Born[_count * 2];
            for (var i = 0; i < _count; i++)
            {
                // At still reads the old array from the old start, which puts the oldest at 0;
                // both fields must then change together.
                larger[i] = At(i);
            }

            (_born, _first) = (larger, 0);
        }

        // Even over the cap of a ball around "up".
        var around = Next(0, MathF.Tau);
        // Equal heights cut equal areas from a ball, so an even pick is right; a Spread of 180
        // gives -1 to 1, the whole ball.
        var up = Next(MathF.Cos(Style.Spread * Engine.Turn.ToRadians), 1);
        var side = MathF.Sqrt(MathF.Max(0, 1 - (up * up)));
        var way = new Vector3(MathF.Cos(around) * side, up, MathF.Sin(around) * side);
        var from = new Vector3(Next(-0.5f, 0.5f), Next(-0.5f, 0.5f), Next(-0.5f, 0.5f)) * Style.Room * RoomScale;
        if (!Style.Follows)
        {
            way = Vector3.Transform(way, Object.Rotation);
            from = Object.ToWorldPoint(from);
        }

        _count++;
        At(_count - 1) = new Born
        {
            Time = time,
            Life = Next(Style.Life.X, Style.Life.Y),
            From = from,
            Speed = way * Next(Style.Speed.X, Style.Speed.Y),
            Size = 1 + Next(-Style.SizeVariation, Style.SizeVariation),
            Turn = Style.Turning > 0 ? Next(0, 360) : 0,
            Turning = Next(-Style.Turning, Style.Turning),
        };
    }

    private static float Next(float from, float to) => from + ((to - from) * Random.Shared.NextSingle());

    private struct Born
    {
        public float Time;
        public float Life;
        public Vector3 From;
        public Vector3 Speed;
        public float Size;
        public float Turn;
        public float Turning;
    }
}
