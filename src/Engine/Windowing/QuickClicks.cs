namespace Engine.Windowing;

/// <summary>
/// Asks the system itself whether mouse buttons were pressed. The window library knows only what a button does at the
/// moment of asking, so it misses a press and release between two frames.
/// </summary>
internal abstract class QuickClicks : IDisposable
{
    public static QuickClicks ForThisSystem() => new Nothing();

    /// <summary>A bit for each button pressed since the last call: 1 left, 2 right, 4 middle.</summary>
    public abstract int Take();

    public virtual void Dispose()
    {
    }

    private sealed class Nothing : QuickClicks
    {
        public override int Take() => 0;
    }
}
