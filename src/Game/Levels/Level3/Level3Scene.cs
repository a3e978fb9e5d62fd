/*
 * Loads and furnishes the Mars level. Prepare readies the model and what the spawner needs while
 * reporting progress, and Furnish then places that same model and hangs doors, machines, player
 * and ambient life on it. The placed model and the MarsThings made from it are passed along to the
 * later steps and into the returned LevelInstaller.
 */
using Engine;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>The base on Mars: hub, crew's quarters, corridor, greenhouse, and the ship home.</summary>
public sealed class Level3Scene(Context app) : GameScene(app)
{
    private const string Base = "models/levels/Level3.glb";

    private readonly Context _app = app;

    public override void Prepare(Runtime runtime, Action<float> progress)
    {
        runtime.PrepareLevel(Base, MarsAir.Dusk);
        progress(0.9f);
        LevelSpawnController.Prepare(runtime);
        progress(1);
    }

    protected override IInstaller Furnish(Scene scene)
    {
        // Only the starting sky: MarsWeather, added below, keeps replacing it with its own mix
        // based on Dusk.
        scene.Runtime.Single<Stage>().Atmosphere = MarsAir.Dusk;
        var mars = scene.PlaceLevel(Base);
        mars.Fit();
        mars.AddWorldItems();
        MarsDoors.Hang(mars);
        // Has to exist before the machines, the people and the installer's data, which all take
        // it.
        var things = new MarsThings(mars, new KnownCells(_app.Resolve<ItemsHolder>(), _app.Resolve<InventoryDataHolder>(), _app.Resolve<EnergyCellDataHolder>()));
        MarsMachines.AddTo(mars, things);
        scene.AddPlayer(mars.Require(Level3Places.PlayerStart)).Object.Add(new TargetTriggersInteractor());
        MarsLife.AddTo(scene, mars);
        return new LevelInstaller
        {
            Chapters = new Level3QuestInstaller(new InitMarsianBaseData(MarsPeople.Rounds(mars), things.Nippers.Object)),
            Hud = LevelHud.Mars,
            Windows = [new AlienTabletView()],
            People = MarsPeople.Of(mars, things),
            IsLast = true,
        };
    }
}
