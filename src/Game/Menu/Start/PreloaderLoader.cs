using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>Opens the first window, which leads on to the menu.</summary>
public sealed class PreloaderLoader(IWindowHandler windowHandler) : IInitializable
{
    public void Initialize() => windowHandler.OpenWindow(WindowType.Preloader);
}
