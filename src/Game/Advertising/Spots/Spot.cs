namespace GoldenApples.Advertising;

/// <summary>A commercial of this world: a short film, told from its beginning to its end in <see cref="Play"/>.</summary>
public abstract class Spot
{
    public static readonly IReadOnlyList<Spot> All = [new TeddyGuard(), new AppleBank(), new Nibbles(), new HoldFast()];

    public abstract Set Set { get; }

    /// <summary>How long it runs.</summary>
    public abstract float Seconds { get; }

    /// <summary>The models that it shows besides the set.</summary>
    public abstract IReadOnlyList<string> Models { get; }

    public abstract Task Play(Studio studio);
}
