using System.Numerics;

namespace Engine.Rendering;

public enum ParticleShape
{
    Soft,
    Disc,
    Ring,
    Star,
    Puff,
    Drop,
    Leaf,
    Square,
}

/// <summary>How particles are born, move and look. Shared by all emitters of a kind.</summary>
public sealed record ParticleStyle
{
    public ParticleShape Shape { get; init; }

    /// <summary>Takes the place of the shape.</summary>
    public Texture? Picture { get; init; }

    /// <summary>Particles born in a second.</summary>
    public float Rate { get; init; }

    /// <summary>Particles born at once at the start of every round.</summary>
    public int Burst { get; init; }

    /// <summary>Seconds of a round in which particles are born.</summary>
    public float Duration { get; init; } = 1;

    public bool Loops { get; init; }

    /// <summary>Shortest and longest life in seconds.</summary>
    public Vector2 Life { get; init; } = Vector2.One;

    /// <summary>Slowest and fastest start in metres a second.</summary>
    public Vector2 Speed { get; init; } = Vector2.One;

    /// <summary>Half angle around the object's up into which they start; 180 is everywhere.</summary>
    public float Spread { get; init; } = 25;

    /// <summary>The box in which they are born, around the object.</summary>
    public Vector3 Room { get; init; }

    /// <summary>Metres a second each second.</summary>
    public Vector3 Pull { get; init; }

    /// <summary>How soon the start's speed is lost; 0 keeps it.</summary>
    public float Drag { get; init; }

    /// <summary>Metres at the start and at the end of their lives.</summary>
    public Vector2 Size { get; init; } = new(0.1f);

    /// <summary>Sizes differ by up to this part.</summary>
    public float SizeVariation { get; init; } = 0.3f;

    /// <summary>Fastest turn in degrees a second, either way.</summary>
    public float Turning { get; init; }

    public Color Start { get; init; } = Color.White;

    public Color End { get; init; } = Color.White.WithAlpha(0);

    /// <summary>Adds light instead of covering what is behind.</summary>
    public bool Shines { get; init; }

    /// <summary>Moves along with the object after birth.</summary>
    public bool Follows { get; init; }

    /// <summary>Goes on while game time stands still.</summary>
    public bool InRealTime { get; init; }
}
