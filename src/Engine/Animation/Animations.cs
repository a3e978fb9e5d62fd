namespace Engine.Animation;

/// <summary>Moves everything that animates, after the frame callbacks and before the late ones.</summary>
internal sealed class Animations(Runtime runtime) : Module
{
    private readonly StableList<IPoser> _posers = new();
    private readonly StableList<Skeleton> _skeletons = new();

    public override void AfterFrame()
    {
        _skeletons.Walk(0, runtime, static (s, _) => s.BeginFrame());
        _posers.Walk(0, runtime, static (a, _) => a.Advance());
        _skeletons.Walk(0, runtime, static (s, _) => s.MoveSockets());
    }

    // Late frames may have moved bones once more.
    public override void Present() => _skeletons.Walk(0, runtime, static (s, _) => s.MoveSockets());

    public static Animations Of(Component part) =>
        part.Runtime.Find<Animations>()!;

    /// <param name="skeleton">What the part poses; without one it moves scene objects.</param>
    public void Add(IPoser part, Skeleton? skeleton)
    {
        skeleton?.Add(part);
        _posers.Add(part);
    }

    public void Remove(IPoser part, Skeleton? skeleton)
    {
        skeleton?.Remove(part);
        _posers.Remove(part);
    }

    public void Add(Skeleton skeleton) => _skeletons.Add(skeleton);

    public void Remove(Skeleton skeleton) => _skeletons.Remove(skeleton);
}

/// <summary>Something that poses bones when they are looked at. The one of order 0 sets every bone.</summary>
internal interface IPoser
{
    int Order { get; }

    /// <summary>Lets a frame's time pass.</summary>
    void Advance();

    void Pose();
}
