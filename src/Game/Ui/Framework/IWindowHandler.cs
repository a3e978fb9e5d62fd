using GoldenApples.Common;

namespace GoldenApples.Ui;

/// <summary>Opens and closes windows by name. Whoever wants a window on the screen asks here.</summary>
public interface IWindowHandler
{
    /// <summary>Subscriptions end with the scene.</summary>
    event Action<WindowType>? OpenWindowEvent;

    /// <inheritdoc cref="OpenWindowEvent"/>
    event Action<WindowType>? CloseWindowEvent;

    bool IsOpen(WindowType type);

    /// <summary>Opens a window; between two scenes it waits for the next one.</summary>
    /// <param name="openData">What the window wants to know; each documents its own.</param>
    void OpenWindow(WindowType type, object? openData = null);

    /// <summary>Closes the window of this type that was opened last; harmless if there is none.</summary>
    void CloseWindow(WindowType type);

    /// <summary>The window opened last of those still open.</summary>
    IWindowController? GetTopWindow();
}
