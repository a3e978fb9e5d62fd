using Engine;
using GoldenApples.Common;

namespace GoldenApples.Scenes;

/// <summary>Changes scenes. Levels and missions are entered through the loading scene, menus directly.</summary>
public class SceneController(SceneSet scenes, TimeManager timeManager, Notices notices, GameVariant variant, Runtime runtime)
{
    /// <summary>Raised before every scene load, and again when the loading scene turns to its target.</summary>
    public event Action? LoadSceneEvent;

    /// <summary>Raised after <see cref="LoadSceneEvent"/> when a menu takes the place of whatever was there.</summary>
    public event Action? GameExitingEvent;

    /// <summary>Raised after <see cref="LoadSceneEvent"/> when a level or mission is entered.</summary>
    public Action? GameLoadingEvent;

    /// <summary>The level before the present one, or empty.</summary>
    public string PreviousLoadedLevelName { get; private set; } = "";

    /// <summary>The level or mission entered last, also after leaving it; null before the first.</summary>
    public Played? Playing { get; private set; }

    /// <summary>The load that was started last.</summary>
    public SceneLoad? CurrentAsyncOperation { get; private set; }

    /// <summary>The level entered last, also after leaving it, and through every mission since.</summary>
    protected string LevelToLoad { get; private set; } = "";

    public void LoadLoadingScene(string sceneName)
    {
        if (IsMissing(sceneName))
        {
            return;
        }

        (PreviousLoadedLevelName, LevelToLoad, Playing) = (LevelToLoad, sceneName, new Played(sceneName));
        EnterGame();
    }

    public void LoadMission(string environmentScene, string missionScene)
    {
        if (IsMissing(environmentScene) || IsMissing(missionScene))
        {
            return;
        }

        Playing = new Played(environmentScene, missionScene);
        EnterGame();
    }

    /// <summary>Leads through the loading scene to where the player is or was last, as that was saved.</summary>
    public void PlayAgain()
    {
        switch (Playing)
        {
            case { Mission: { } mission } playing:
                LoadMission(playing.Place, mission);
                break;
            case { } playing:
                LoadLoadingScene(playing.Place);
                break;
            default:
                LoadMainMenu(variant.Menu);
                break;
        }
    }

    public void LoadMainMenu() => LoadMainMenu(Const.MENU_SCENE);

    public void LoadMissionsMainMenu() => LoadMainMenu(Const.MISSION_MAIN_MENU);

    /// <summary>Starts the load of the chosen level, for the loading scene to hold and let go.</summary>
    public virtual SceneLoad LoadLevelToLoad()
    {
        OnLoadSceneEvent();
        return Load(LevelToLoad);
    }

    public void OnLoadSceneEvent() => LoadSceneEvent?.Invoke();

    public string ActiveLevelName() => LevelToLoad;

    /// <summary>Where the player is, for reports: unlike <see cref="ActiveLevelName"/> it knows the places of missions, too.</summary>
    public string PlayedPlaceName() => Playing?.Place ?? "";

    public string ActiveSceneName() => scenes.Active?.Name ?? "";

    public bool IsActiveLevelIs(string level) => LevelToLoad == level;

    public bool IsMainMenu() => ActiveSceneName() is Const.MENU_SCENE or Const.MISSION_MAIN_MENU;

    protected Runtime Runtime => runtime;

    public bool HasScene(string name) => scenes.Has(name);

    /// <summary>A scene that can't be built leads back to the menu, not into the dark.</summary>
    protected SceneLoad Load(string name)
    {
        var load = CurrentAsyncOperation = scenes.Load(name);
        Watch(load);
        return load;
    }

    private void EnterGame()
    {
        timeManager.ClearTasks();
        OnLoadSceneEvent();
        GameLoadingEvent?.Invoke();
        Load(Const.LOADING_SCENE);
    }

    private void LoadMainMenu(string mainMenuVariant)
    {
        timeManager.ClearTasks();
        OnLoadSceneEvent();
        GameExitingEvent?.Invoke();
        Load(mainMenuVariant);
    }

    private bool IsMissing(string sceneName)
    {
        if (HasScene(sceneName))
        {
            return false;
        }

        runtime.Log.Error("Cannot find scene to load: " + sceneName);
        BackToMenu();
        return true;
    }

    private async void Watch(SceneLoad load)
    {
        try
        {
            await load.Done;
        }
        catch (Exception) when (load.Name is not (Const.MENU_SCENE or Const.MISSION_MAIN_MENU))
        {
            BackToMenu();
        }
        catch (Exception)
        {
            // The log has the reason. Without a menu there is nothing left to show.
            runtime.Close();
        }
    }

    private async void BackToMenu()
    {
        LoadMainMenu(variant.Menu);
        // Told at once, it would go with the scene that is left.
        await Task.WhenAny(CurrentAsyncOperation!.Done);
        notices.Add(Notices.LevelMissing);
    }
}
