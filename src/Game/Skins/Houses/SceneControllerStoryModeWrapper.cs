using Engine;
using GoldenApples.Common;
using GoldenApples.Scenes;

namespace GoldenApples.Skins;

/// <summary>Enters the variant of a level that the look of the neighbour's house asks for.</summary>
public sealed class SceneControllerStoryModeWrapper(
    SceneSet scenes,
    TimeManager timeManager,
    Notices notices,
    GameVariant variant,
    Runtime runtime,
    HouseSkinSettingsSO houseSkinSettingsSo,
    HouseSkinSavesHolder houseSkinSavesHolder)
    : SceneController(scenes, timeManager, notices, variant, runtime)
{
    /// <summary>The mode of the level entered last. It isn't the chosen look's where the level has no such variant.</summary>
    public HouseSkinMode LoadedMode { get; private set; }

    public override SceneLoad LoadLevelToLoad()
    {
        LoadedMode = houseSkinSettingsSo.GetSkinById(houseSkinSavesHolder.EquippedSkin).mode;
        var target = LoadedMode == HouseSkinMode.Default ? LevelToLoad : $"{LevelToLoad}_{LoadedMode}";
        OnLoadSceneEvent();
        if (!HasScene(target))
        {
            Runtime.Log.Info($"Cannot find scene to load: {target}, force to default: {LevelToLoad}");
            (LoadedMode, target) = (HouseSkinMode.Default, LevelToLoad);
        }

        return Load(target);
    }
}
