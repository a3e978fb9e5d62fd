using GoldenApples.App.Composition;
using GoldenApples.Ui.Framework;

namespace GoldenApples.Scenes;

/// <summary>Opens the first window, which leads on to the menu.</summary>
public sealed class PreloaderLoader(IWindowHandler windowHandler) : IInitializable
{
    public void Initialize() => windowHandler.OpenWindow(WindowType.Preloader);
}
