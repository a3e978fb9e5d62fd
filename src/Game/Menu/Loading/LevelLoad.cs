using Engine;
using GoldenApples.Scenes;

namespace GoldenApples.Menu;

/// <summary>The way from the loading scene into what the player has chosen.</summary>
public interface ILevelLoad
{
    /// <summary>Everything is read; the level waits for <see cref="Activate"/>.</summary>
    bool IsReady { get; }

    void Start();

    void Activate();
}

public sealed class StoryLevelLoad(SceneController sceneController) : ILevelLoad
{
    private SceneLoad? _load;

    public bool IsReady => _load is { IsReady: true };

    public void Start()
    {
        _load = sceneController.LoadLevelToLoad();
        _load.AllowActivation = false;
    }

    public void Activate() => _load!.AllowActivation = true;
}

/// <summary>A mission is two scenes: itself, and the place where it happens.</summary>
public sealed class MissionLevelLoad(SceneController sceneController, SceneSet scenes, Scene loadingScene) : ILevelLoad
{
    private readonly List<SceneLoad> _loads = [];

    public bool IsReady => _loads.Count > 0 && _loads.TrueForAll(load => load.IsReady);

    public void Start()
    {
        // The place looks for its mission while it is built, so the mission comes first.
        foreach (var name in (string[])[sceneController.Playing!.Mission!, sceneController.Playing.Place])
        {
            _loads.Add(scenes.Load(name, additive: true, allowActivation: false));
        }

        sceneController.OnLoadSceneEvent();
    }

    public async void Activate()
    {
        _loads.ForEach(load => load.AllowActivation = true);
        try
        {
            await _loads[0].Done;
            // What is played happens in the place.
            scenes.Active = await _loads[^1].Done;
            scenes.Unload(loadingScene);
        }
        catch (Exception)
        {
            // The log has the reason.
            sceneController.LoadMissionsMainMenu();
        }
    }
}
