namespace Engine.Animation;

/// <summary>Moves everything that animates, after the frame callbacks and before the late ones.</summary>
internal sealed class Animations(Runtime runtime) : Module
{
    private readonly StableList<IAnimated> _animated = new();
    private readonly StableList<Skeleton> _skeletons = new();

    public override void AfterFrame()
    {
        _skeletons.Walk(0, runtime, static (s, _) => s.BeginFrame());
        _animated.Walk(0, runtime, static (a, _) => a.Advance());
        _skeletons.Walk(0, runtime, static (s, _) => s.MoveSockets());
    }

    // Late frames may have moved bones once more.
    public override void Present() => _skeletons.Walk(0, runtime, static (s, _) => s.MoveSockets());

    public static Animations Of(Component part) =>
        part.Runtime.Find<Animations>()!;

    public void Add(IAnimated part) => _animated.Add(part);

    public void Remove(IAnimated part) => _animated.Remove(part);

    public void Add(Skeleton skeleton) => _skeletons.Add(skeleton);

    public void Remove(Skeleton skeleton) => _skeletons.Remove(skeleton);
}

internal interface IAnimated
{
    void Advance();
}
