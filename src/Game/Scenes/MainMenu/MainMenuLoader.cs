/*
 * Initialize opens the menu's windows, then lets the game run and starts the music. The starting
 * apples depend on the common config: if it is there they are given at once, otherwise
 * AddFreeApples waits for the event, and Dispose takes it off again if the menu closes first.
 */
using Engine;
using GoldenApples.App;
using GoldenApples.App.Advertising;
using GoldenApples.App.Analytics;
using GoldenApples.App.Composition;
using GoldenApples.App.Config;
using GoldenApples.App.Helpers;
using GoldenApples.App.Pause;
using GoldenApples.App.Scenes;
using GoldenApples.App.Settings;
using GoldenApples.App.Sound;
using GoldenApples.Economy;
using GoldenApples.Ui.Framework;

namespace GoldenApples.Scenes;

/// <summary>Sets the menu up: its bars, the popups that are due, the music, and a handful of apples for newcomers.</summary>
public sealed class MainMenuLoader(
    IWindowHandler windowHandler,
    WindowHandlerWrapper windowHandlerWrapper,
    WindowBuilder windowBuilder,
    IConfigHolder configHolder,
    IAudioSystem audioSystem,
    IApplesProvider applesProvider,
    ResolutionManager resolution,
    TimeManager time,
    IAdvertisementHandler ads,
    SceneController scenes,
    Preferences preferences) : IInitializable, IDisposable
{
    public void Initialize()
    {
        windowHandler.OpenWindow(WindowType.MainMenuCenterBar);
        windowHandler.OpenWindow(WindowType.RightBarMainMenu);
        windowBuilder.Prepare(WindowType.SettingsPopup);
        windowHandlerWrapper.PopulateQueue();
        windowHandlerWrapper.OpenMostPrioritizedWindow(true);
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
        // The level's name is empty until the first level is entered and stays after leaving it.
        // Missions don't set it, so they are asked about separately.
        if (scenes.ActiveLevelName().Length > 0 || scenes.MissionScenes is not null)
        {
            // The player comes back from somewhere.
            ads.ShowInterstitial(AdPlacement.main_menu);
        }
    }

    public void Dispose() => configHolder.CommonConfigEvent -= AddFreeApples;

    private void AddFreeApples(CommonConfig commonConfig)
    {
        // One call is enough, so later events must not come here. When called directly from
        // Initialize there is nothing to remove, which does no harm.
        configHolder.CommonConfigEvent -= AddFreeApples;
        if (!preferences.GetBool(Const.FREE_APPLES))
        {
            // The mark is set after the gift, so if giving fails, the next visit to the menu tries
            // again.
            applesProvider.AddGoldenApples(commonConfig.firstEnterReward, ItemType.Play, ItemId.StartReward);
            preferences.SetBool(Const.FREE_APPLES, true);
        }
    }
}
