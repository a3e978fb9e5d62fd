/*
 * Loads and furnishes the basement level. Prepare readies the model and the spawn assets and
 * reports progress; Furnish then places the model, adds machines, guards, errands, cabins and the
 * player, and returns the installer that carries quests, people and locks. The model must be
 * placed first, since every later step finds its objects in it by name.
 */
using Engine;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.Scenes;

namespace GoldenApples.Levels.Level2;

/// <summary>The laboratory, the sewers and the portal that lie below an ordinary house.</summary>
public sealed class Level2Scene(Context app) : GameScene(app)
{
    private readonly Context _app = app;
    private const string Basement = "models/levels/Level2.glb";

    /// <summary>
    /// Progress goes to 0.9 once the level is prepared and reaches 1 only after the spawn
    /// controller is ready too.
    /// </summary>
    public override void Prepare(Runtime runtime, Action<float> progress)
    {
        runtime.PrepareLevel(Basement, Level2Air.Dusk);
        progress(0.9f);
        LevelSpawnController.Prepare(runtime);
        progress(1);
    }

    protected override IInstaller Furnish(Scene scene)
    {
        scene.Runtime.Single<Stage>().Atmosphere = Level2Air.Dusk;
        var basement = scene.PlaceLevel(Basement);
        basement.Fit(Level2Places.BackDoor);
        var locks = Level2Machines.Furnish(basement);
        Level2Guards.AddTo(basement);
        // The range starts at 1 and has five members, so the model must hold Flask1 to Flask5.
        basement.Require(Level2Places.FlaskShelf).Add(new FlasksController([.. Enumerable.Range(1, 5).Select(i => basement.Require($"Flask{i}"))]));
        Level2People.GiveErrands(basement);
        Level2People.OpenCabins(basement);
        basement.AddWorldItems();
        // Whoever comes back from LEVEL_3 steps out at PortalReturn; from anywhere else he begins
        // at PlayerStart.
        var isFromMars = _app.Resolve<SceneController>().PreviousLoadedLevelName == Const.LEVEL_3;
        scene.AddPlayer(basement.Require(isFromMars ? Level2Places.PortalReturn : Level2Places.PlayerStart)).Object.Add(new TargetTriggersInteractor());
        Level2Air.AddTo(basement);
        return new LevelInstaller
        {
            Chapters = new Level2QuestsInstaller(Level2People.Guard(basement)), People = Level2People.Of(basement), Locks = locks,
        };
    }
}
