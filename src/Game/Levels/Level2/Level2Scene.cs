using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Level2;

/// <summary>The laboratory, the sewers and the portal that lie below an ordinary house.</summary>
public sealed class Level2Scene(Context app) : GameScene(app)
{
    private readonly Context _app = app;
    private const string Basement = "models/levels/Level2.glb";

    /// <summary>Green dusk: neither sun nor sky gets down here.</summary>
    private static readonly Atmosphere Dusk = new()
    {
        LightSet = "night",
        SunDirection = Vector3.UnitY,
        SunLight = Vector3.Zero,
        SkyLight = new Vector3(0.02f, 0.045f, 0.038f),
        Exposure = 1.9f,
        Mood = new Color(0.35f, 1.35f, 1.15f, 0.35f),
        Zenith = Color.Hex("#06130f"),
        Horizon = Color.Hex("#0d2a22"),
        FogDistance = 46,
        Clouds = 0,
        IsNight = true,
    };

    public override void Prepare(Runtime runtime, Action<float> progress)
    {
        runtime.PrepareLevel(Basement, Dusk);
        progress(0.9f);
        LevelSpawnController.Prepare(runtime);
        progress(1);
    }

    protected override IInstaller Furnish(Scene scene)
    {
        scene.Runtime.Single<Stage>().Atmosphere = Dusk;
        var basement = scene.PlaceLevel(Basement);
        basement.Fit();
        var locks = Level2Machines.Furnish(basement);
        Level2Guards.AddTo(basement);
        basement.AddWorldItems();
        var isFromMars = _app.Resolve<SceneController>().PreviousLoadedLevelName == Const.LEVEL_3;
        scene.AddPlayer(basement.Require(isFromMars ? Level2Places.PortalReturn : Level2Places.PlayerStart)).Object.Add(new TargetTriggersInteractor());
        scene.Create("Air").Add(new Ambience(ThemeClips.LevelTwoTheme, "AmbientBasement"));
        return new LevelInstaller
        {
            Chapters = new Level2QuestsInstaller(Level2People.Guard(basement)), People = Level2People.Of(basement), Locks = locks,
        };
    }
}
