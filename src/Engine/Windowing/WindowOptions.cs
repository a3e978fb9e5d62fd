namespace Engine.Windowing;

public sealed record WindowOptions
{
    public string Title { get; init; } = "";

    public int Width { get; init; } = 1280;

    public int Height { get; init; } = 720;

    public bool FullScreen { get; init; }

    public bool VerticalSync { get; init; } = true;

    /// <summary>Frames a second at most; 0 leaves the pace to the screen.</summary>
    public int FrameLimit { get; init; }

    /// <summary>False leaves keys and mouse to a script.</summary>
    public bool ReadsHands { get; init; } = true;
}

/// <summary>There is no screen to open a window on; the message is fit for the player.</summary>
public sealed class NoWindowException(string message) : Exception(message);
