using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Market;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Settings;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The bars that a menu consists of, the lowest first.</summary>
public sealed record MenuBars(params IReadOnlyList<WindowType> Windows);

/// <summary>Sets the menu up: its bars, the popups that are due, the music, and a handful of apples for newcomers.</summary>
public sealed class MainMenuLoader(
    MenuBars bars,
    IWindowHandler windowHandler,
    WindowHandlerWrapper windowHandlerWrapper,
    WindowBuilder windowBuilder,
    IConfigHolder configHolder,
    IAudioSystem audioSystem,
    IApplesProvider applesProvider,
    ProtectedDataHolder protectedData,
    WheelOfFortuneModel wheel,
    ResolutionManager resolution,
    TimeManager time,
    IAdvertisementHandler ads,
    SceneController scenes,
    Preferences preferences) : IInitializable, IDisposable
{
    public void Initialize()
    {
        foreach (var bar in bars.Windows)
        {
            windowHandler.OpenWindow(bar);
        }

        windowBuilder.Prepare(WindowType.SettingsPopup);
        windowHandlerWrapper.PopulateQueue();
        windowHandlerWrapper.OpenMostPrioritizedWindow(true);
        if (wheel.WinSectors.Count > 0)
        {
            // The game ended during a spin; what it has won is still owed.
            windowHandler.OpenWindow(WindowType.WheelOfFortune);
        }

        resolution.Init();
        if (configHolder.IsInit)
        {
            AddFreeApples(configHolder.CommonConfig);
        }
        else
        {
            configHolder.CommonConfigEvent += AddFreeApples;
        }

        time.ResumeGame();
        audioSystem.SetMusic(ThemeClips.MenuTheme);
        if (scenes.Playing is not null)
        {
            // The player comes back from somewhere.
            ads.ShowInterstitial(AdPlacement.main_menu);
        }
    }

    public void Dispose() => configHolder.CommonConfigEvent -= AddFreeApples;

    private void AddFreeApples(CommonConfig commonConfig)
    {
        configHolder.CommonConfigEvent -= AddFreeApples;
        // Earlier versions remembered it among the preferences.
        if (!preferences.GetBool(Const.FREE_APPLES) && protectedData.TakeGift(Const.FREE_APPLES))
        {
            applesProvider.AddGoldenApples(commonConfig.firstEnterReward, ResourceAnalytics.ItemType.Play, ItemId.StartReward);
        }
    }
}
