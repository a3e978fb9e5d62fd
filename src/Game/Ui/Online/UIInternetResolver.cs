using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Scenes;
using GoldenApples.Services;

namespace GoldenApples.Ui;

/// <summary>Sets guards on what needs the internet. Ask for one once the window has its elements.</summary>
public sealed class UIInternetResolver(
    InternetCheckerController internet, Tweener tweens, IWindowHandler windows, SceneController scenes, DesignAnalytics analytics)
{
    /// <param name="badgeScale">Half of the button's height over 20 looks right.</param>
    public NoInternetDisablerUI Guard(Area button, float badgeScale = 1.5f) => new(button, internet, Badge(badgeScale), tweens);

    /// <summary>An element to lay over the minimap.</summary>
    public NoInternetDisablerMap GuardMap(float badgeScale = 1.5f) => new(internet, Badge(badgeScale), tweens);

    private NoInternetNotifierController Badge(float scale) => new(scale, tweens, windows, scenes, analytics);
}
