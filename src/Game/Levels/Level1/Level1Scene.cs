/*
 * Puts the story into the town scene: a Layout object carries the components for difficulty and
 * for the neighbour's card, and the installer that the base class returns is copied with the
 * story's quests as its Chapters.
 */
using Engine;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Levels.Town;

namespace GoldenApples.Levels.Level1;

/// <summary>The story's day and night in the town.</summary>
public sealed class Level1Scene(Context app, Atmosphere atmosphere) : TownScene(app, atmosphere)
{
    protected override LevelInstaller Stage(Scene scene, PlacedModel town, LevelInstaller level)
    {
        var layout = scene.Create("Layout");
        layout.Add(new DifficultySceneManipulator(town));
        layout.Add(new SilverCardSpawner());
        return base.Stage(scene, town, level) with { Chapters = new Level1QuestsInstaller() };
    }
}
