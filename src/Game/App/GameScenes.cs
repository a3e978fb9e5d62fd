/*
 * Maps each scene name to a function that builds the scene from the services of the running game.
 * GameHost walks through All once, in its constructor, and registers every name. The Context is
 * asked for when a scene is made and not at registration, so one table serves both games. Levels
 * is a separate list of names, grouped by kind; a name in it can be loaded because All has a row
 * for it.
 */
using Engine;
using Engine.Rendering;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Levels.Level1;
using GoldenApples.Levels.Level2;
using GoldenApples.Levels.Level3;
using GoldenApples.Levels.Missions;
using GoldenApples.Levels.Town;
using GoldenApples.Levels.Yard;
using GoldenApples.Menu;
using GoldenApples.Skins;

namespace GoldenApples.App;

/// <summary>Every scene of the game by its name.</summary>
public static class GameScenes
{
    /// <summary>The scenes that are worth going straight into, by what they are.</summary>
    public static readonly IReadOnlyList<(string Kind, string[] Names)> Levels =
    [
        ("The story", [Const.LEVEL_1, Const.LEVEL_2, Const.LEVEL_3]),
        ("The town and the yard, without quests", [Const.LEVEL_1 + "Day", Const.LEVEL_1 + "Night", "Yard", "YardNight"]),
        ("Missions, with --missions", [.. MissionBook.All.Select(mission => mission.Card.MissionName)]),
        ("The yard's games, with --missions", [.. YardGame.All.Select(game => game.Name)]),
    ];

    /// <summary>
    /// LEVEL_1 picks its light when it is made: with IsTutorialAllowed true it is day, otherwise
    /// night. The names with "Day" or "Night" added give a TownScene with fixed light instead.
    /// Mission and yard rows call Begin() inside the function, so it runs again each time the scene
    /// is made. Their casts are needed because a lambda inside a tuple in Select has no type of its
    /// own.
    /// </summary>
    public static readonly IReadOnlyList<(string Name, Func<Context, SceneSetup> Make)> All =
    [
        (GameVariant.Story.FirstScene, app => new StartScene(app)),
        (GameVariant.Missions.FirstScene, app => new StartScene(app)),
        (Const.LOADING_SCENE, app => new LoadScene(app)),
        (Const.MENU_SCENE, app => new MainMenu(app)),
        (Const.MISSION_MAIN_MENU, app => new MainMenu(app)),
        (Const.LEVEL_1, app => new Level1Scene(app, IsDay(app) ? Atmosphere.Day : Atmosphere.Night)),
        ($"{Const.LEVEL_1}_{HouseSkinMode.Vernak}", app => new Level1Scene(app, IsDay(app) ? AppleFever.Day : AppleFever.Night) { Look = AppleFever.Look }),
        (Const.LEVEL_1 + "Day", app => new TownScene(app, Atmosphere.Day)),
        (Const.LEVEL_1 + "Night", app => new TownScene(app, Atmosphere.Night)),
        (Const.LEVEL_2, app => new Level2Scene(app)),
        (Const.LEVEL_3, app => new Level3Scene(app)),
        (MissionInstaller.Environment, app => new MissionTownScene(app, Atmosphere.Day)),
        ($"{MissionInstaller.Environment}_Night", app => new MissionTownScene(app, Atmosphere.Night)),
        .. MissionBook.All.Select(mission => (mission.Card.MissionName, (Func<Context, SceneSetup>)(_ => new MissionScene(mission.Begin())))),
        ("Yard", app => new YardScene(app, Atmosphere.Day)),
        ("YardNight", app => new YardScene(app, Atmosphere.Night)),
        .. YardGame.All.Select(game => (game.Name, (Func<Context, SceneSetup>)(app => new YardScene(app, Atmosphere.Day, game.Begin())))),
    ];

    /// <summary>The story begins by day.</summary>
    private static bool IsDay(Context app) => app.Resolve<TutorialController>().IsTutorialAllowed;
}
