/*
 * Checks when the button for the alien tablet is shown and when a request for the tablet gets
 * through. Enter starts the third level and puts a Level in its place, whose bindings supply a
 * Tablet that only counts requests. The test then drives the HUD and the input through services
 * resolved from the running scene.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Hud;
using GoldenApples.Levels;
using GoldenApples.Scenes;
using GoldenApples.World;
using Playtest;

namespace GameTests.Player;

public sealed class AlienTabletTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    /// <summary>
    /// Searched for anew at each use, because Enter replaces the scene. Single throws unless
    /// exactly one canvas has the button.
    /// </summary>
    private Button Button => _play.Runtime.Find<CanvasSet>()!.Canvases.Select(c => c.Find<Button>("Tablet")).Single(b => b is not null)!;

    public void Dispose() => _play.Dispose();

    [Fact]
    public void The_tablet_is_offered_once_it_was_found_and_only_when_it_is_not_on_its_way()
    {
        Enter();
        Get<HudHandler>().SetHudActive(true);
        Assert.False(Button.IsVisible);
        // This must outlast the next Enter, for the button of the second level depends on it.
        Get<Level3ProgressDataHolder>().SetTabletTaken();

        Enter();
        Assert.False(Button.IsVisible, "the level begins with a scene to be watched");
        Get<HudHandler>().SetHudActive(true);
        Assert.True(Button.IsVisible);
        var tablet = (Tablet)Get<IAlienTablet>();
        // The journal key asks for the tablet too. The second call comes before the tablet has
        // arrived and must not count, so Asked stays 1 until Arrive raises the signal and the
        // click makes it 2.
        Get<InputSystem>().OnJournalInvoke();
        Get<InputSystem>().OnJournalInvoke();
        Assert.Equal(1, tablet.Asked);
        tablet.Arrive();
        Button.Click();
        Assert.Equal(2, tablet.Asked);
    }

    private void Enter()
    {
        _play.Start(GameVariant.Story, Const.LEVEL_3, seed: 1);
        // The replacement bears the same name, so the wait below is for the scene with the test's
        // bindings.
        _play.Runtime.Scenes.Replace(Const.LEVEL_3, () => new Level(_play.Run.Host.App));
        _play.Do("wait scene Level3");
    }

    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().Single().Context.Resolve<T>();

    private sealed class Level(Context app) : GameScene(app), IInstaller
    {
        public void InstallBindings(Bindings bind)
        {
            bind.Single<Tablet>().As<IAlienTablet>();
            bind.Single<VisitChaptersController>().As<ChaptersController>();
        }

        protected override IInstaller Furnish(Scene scene) => new LevelInstaller { Chapters = this, Hud = LevelHud.Mars };
    }

    private sealed class Tablet : IAlienTablet
    {
        public Signal<bool> OnAlienTabletActivated { get; set; } = new();

        public int Asked { get; private set; }

        public void Arrive() => OnAlienTabletActivated.Invoke(true);

        public void ShowTablet() => Asked++;
    }
}
