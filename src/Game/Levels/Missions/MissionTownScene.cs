/*
 * Turns the plain town into the stage of one mission. Stage finds the mission, places its model
 * and the common one, sets the player's visitor at the start, and returns the level with the
 * mission's own chapters, HUD, people and costume.
 */
using Engine;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Levels.Town;
using GoldenApples.Player;
using GoldenApples.Skins;
using GoldenApples.World;

namespace GoldenApples.Levels.Missions;

/// <summary>The town with the things of a mission laid over it.</summary>
public sealed class MissionTownScene(Context app, Atmosphere atmosphere) : TownScene(app, atmosphere)
{
    /// <summary>
    /// Read while the scene is being constructed, so the mission must have been chosen before.
    /// </summary>
    private readonly string _costume =
        app.Resolve<IMissionsConfigHolder>().GetChapterConfig(app.Resolve<Chapters.ChosenMissionHolder>().MissionChapter).defaultSkin;

    protected override LevelInstaller Stage(Scene scene, PlacedModel town, LevelInstaller level)
    {
        // Throws if no loaded scene holds a MissionRoot, so MissionScene has to be built first.
        var mission = MissionRoot.Find(scene.Runtime);
        var things = scene.PlaceModel(mission.Model);
        things.Fit();
        things.AddWorldItems();
        things.CloseWays();
        var common = scene.PlaceModel(MissionScene.Common);
        common.CloseWays();
        common.Require(CommonPlaces.TripBook).Add(new TripBook(common.Require(CommonPlaces.TripBookCover)));
        AddVisitor(scene, things.Require(MissionInstaller.Start));
        // Comes after both models are placed, since a mission may switch things in either its own
        // model or the town.
        mission.Furnish(things, town);
        return level with
        {
            Chapters = new MissionLevelInstaller(mission),
            Hud = mission.Hud,
            Windows = MissionLevelInstaller.Views,
            People = mission.Cast(level.People!, things),
            HasHouseSkins = false,
            Costume = string.IsNullOrEmpty(_costume) ? null : new NeighborCostume(_costume),
        };
    }
}
