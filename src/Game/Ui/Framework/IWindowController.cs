using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;

namespace GoldenApples.Ui;

/// <summary>An open window, as the window handler sees it.</summary>
public interface IWindowController
{
    event Action<IWindowController>? Closed;

    IWindowHandler WindowHandler { get; }

    WindowType Type { get; }

    IWindowView View { get; }

    /// <summary>Once, before the first opening.</summary>
    void Init();

    void Open(object? openData);

    /// <summary>A modal window has opened above.</summary>
    void Block();

    void Unblock();

    void Close();

    /// <summary>After every closing, whatever caused it.</summary>
    void OnClose();
}

/// <summary>What a window looks like.</summary>
public interface IWindowView
{
    Canvas? Canvas { get; }

    IReadOnlyList<WindowAttribute> Attributes { get; }

    /// <summary>How far it lies above the window that was on top when it opened.</summary>
    int OrderRange { get; }

    /// <summary>Off for what lies over a running game, whose keys belong to the player's hands.</summary>
    bool TakesKeys { get; }

    /// <summary>Declares the window in a scene.</summary>
    (WindowType Type, Type Controller) Install(Bindings bind);

    void SetData(WindowInfrastructure windowInfrastructure);

    /// <summary>Once: puts its elements together.</summary>
    void Initialize();

    void Block();

    void Unblock();

    /// <summary>At every opening.</summary>
    void OnPop();

    /// <summary>After every closing.</summary>
    void OnPush();
}

public static class WindowViewExtensions
{
    public static bool Has(this IWindowView view, WindowAttribute attribute) => view.Attributes.Contains(attribute);
}
