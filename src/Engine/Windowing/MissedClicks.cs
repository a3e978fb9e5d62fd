namespace Engine.Windowing;

/// <summary>
/// Tells clicks that the window library never saw from those that it only sees in the next frame: they came after it had
/// looked, and before the system was asked.
/// </summary>
internal sealed class MissedClicks
{
    private int _doubted;

    /// <summary>To be asked once a frame for every button.</summary>
    /// <param name="bit">The button.</param>
    /// <param name="seen">The window library knows of a press, or did so until now.</param>
    /// <param name="reported">The system tells of a press since the last frame.</param>
    /// <returns>True if there was a click that nobody else will tell of.</returns>
    public bool Find(int bit, bool seen, bool reported)
    {
        var missed = !seen && (_doubted & bit) != 0;
        _doubted = reported && !seen ? _doubted | bit : _doubted & ~bit;
        return missed;
    }
}
