namespace Engine.Ui;

public enum Weight
{
    Regular,
    Medium,
    SemiBold,
    Bold,
}

/// <summary>How letters look, apart from size and colour.</summary>
public sealed record Font(Weight Weight = Weight.Medium)
{
    public static readonly Font Plain = new();

    /// <summary>How much fatter and rounder the strokes are than the face draws them, in parts of the size.</summary>
    public float Swell { get; init; }

    /// <summary>Extra room between letters, in parts of the size.</summary>
    public float Spacing { get; init; }

    /// <summary>Strange signs in place of letters, the same ones for the same text.</summary>
    public bool Alien { get; init; }

    public Font Bold => Weight == Weight.Bold ? this : this with { Weight = Weight.Bold };
}
