/*
 * Chooses a house look, goes to a level, and compares the loaded scene, its mode and the log with
 * the row. The rows cover a variant that exists, a variant missing for that level and an unknown
 * look; the last two must load the plain level and complain.
 */
using GoldenApples.Scenes;
using GoldenApples.Skins;
using Playtest;

namespace GameTests.Skins;

public sealed class HouseSkinTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData("HOUSE_VERNAK", "Level1", "Level1_Vernak", HouseSkinMode.Vernak, null)]
    [InlineData("HOUSE_VERNAK", "Yard", "Yard", HouseSkinMode.Default, "Cannot find scene to load: Yard_Vernak, force to default: Yard")]
    [InlineData("HOUSE_OF_CARDS", "Level1", "Level1", HouseSkinMode.Default, "HOUSE_OF_CARDS")]
    public void The_look_of_the_house_chooses_the_variant_of_a_level_if_there_is_one(
        string look, string level, string scene, HouseSkinMode mode, string? complaint)
    {
        _play.Do("start");
        _play.Do($"house {look}");
        var log = new List<string>();
        _play.Runtime.Log.Written += entry => log.Add(entry.Message);
        _play.Do($"go {level}");
        _play.Wait(0.1f);
        var scenes = (SceneControllerStoryModeWrapper)_play.Run.Host.App.Resolve<SceneController>();
        Assert.Equal((scene, mode), (_play.Scene.Name, scenes.LoadedMode));
        // The level answers to its plain name even when its variant, such as Level1_Vernak, is
        // loaded.
        Assert.True(scenes.IsActiveLevelIs(level));
        // Without an expected complaint, the search is for "force to default", which must then be
        // absent.
        Assert.Equal(complaint is not null, log.Exists(text => text.Contains(complaint ?? "force to default")));
    }
}
