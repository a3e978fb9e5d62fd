/*
 * Takes GameHost through its scenes on a Runtime that the tests step frame by frame. Start builds
 * runtime and host over one temporary folder, so a test that calls it again sees what the earlier
 * run saved. Until steps frames, pressing Enter where a scene waits for it, until a scene of the
 * given name is active; Leave steps until a given scene is no longer the active one. Logged errors
 * are gathered in _errors for the tests that expect none.
 */
using Engine;
using GoldenApples.App;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Scenes;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GameTests.App;

public sealed class SceneFlowTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("game").FullName;
    private readonly List<string> _errors = [];
    private Runtime _runtime = null!;
    private GameHost _host = null!;

    public SceneFlowTests() => Start();

    /// <summary>
    /// Resolved at each use, because starting the other game replaces the host's App and disposes
    /// the old one.
    /// </summary>
    private SceneController Scenes => _host.App.Resolve<SceneController>();

    public void Dispose()
    {
        // The runtime has to end before the folder it works in is deleted.
        _runtime.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>What a newcomer finds in the menu.</summary>
    private const int Gift = 100;

    [Fact]
    public void The_way_from_the_start_through_a_level_to_the_menu()
    {
        var seen = new List<string>();
        _runtime.Scenes.Loaded += scene => seen.Add(scene.Name);
        Until("MainMenu");
        Scenes.GameLoadingEvent += () => seen.Add("(in)");
        Scenes.GameExitingEvent += () => seen.Add("(out)");
        // This pause is never resumed; the scale of 1 in the level shows that the way there lifts
        // it.
        _host.App.Resolve<TimeManager>().PauseGame();
        Scenes.LoadLoadingScene("Level");
        Until("Level");
        Assert.Equal(1, _runtime.Clock.Scale);
        Assert.True(Scenes.IsActiveLevelIs("Level"));
        Scenes.LoadMainMenu();
        Until("MainMenu");
        // The way into a level passes through LoadScene, while the way back to the menu does not.
        // StartScene is in the list although the host was started in the constructor, since scenes
        // load in later frames.
        Assert.Equal(["StartScene", "MainMenu", "(in)", "LoadScene", "Level", "(out)", "MainMenu"], seen);
        Assert.Empty(_errors);
    }

    /// <summary>
    /// "Nowhere" is not registered at all, while "Broken" is registered and throws as it is
    /// furnished.
    /// </summary>
    [Theory]
    [InlineData("Nowhere")]
    [InlineData("Broken")]
    public void A_level_that_cannot_be_entered_leads_back_to_the_menu_and_says_so(string level)
    {
        Until("MainMenu");
        var menu = _runtime.Scenes.Active;
        Scenes.LoadLoadingScene(level);
        // Until("MainMenu") alone would return at once, as the old menu is still active and has
        // the same name. So the old scene is left first, and the two are told apart by reference.
        Leave(menu);
        Until("MainMenu");
        Assert.NotSame(menu, _runtime.Scenes.Active);
        Frames(2);
        Assert.True(_host.App.Resolve<IWindowHandler>().IsOpen(WindowType.ErrorPopup));
        // The popup has used up the notice, so nothing is left to take.
        Assert.Null(_host.App.Resolve<Notices>().Take());
    }

    [Fact]
    public void What_nobody_answered_is_told_again_in_the_next_scene()
    {
        Until("MainMenu");
        var menu = _runtime.Scenes.Active;
        var windows = _host.App.Resolve<IWindowHandler>();
        _host.App.Resolve<Notices>().Add(Notices.SaveFailed);
        Frames(2);
        Assert.True(windows.IsOpen(WindowType.ErrorPopup));
        // Loads the menu from the menu: a new scene of the same name, with the popup still
        // unanswered.
        Scenes.LoadMainMenu();
        Leave(menu);
        Frames(2);
        Assert.True(windows.IsOpen(WindowType.ErrorPopup));
    }

    [Fact]
    public void A_window_asked_for_on_the_way_out_opens_in_the_next_scene()
    {
        Until("MainMenu");
        var menu = _runtime.Scenes.Active;
        Scenes.LoadMainMenu();
        // The change is already under way but the old menu is still active, so the window must
        // wait for the next scene instead of vanishing with this one.
        _host.App.Resolve<IWindowHandler>().OpenWindow(WindowType.RateUs);
        Leave(menu);
        Frames(2);
        Assert.True(_host.App.Resolve<IWindowHandler>().IsOpen(WindowType.RateUs));
    }

    [Fact]
    public void Settings_and_apples_survive_the_end_of_a_run()
    {
        Until("MainMenu");
        _host.App.Resolve<SettingsHolder>().Music = false;
        _host.App.Resolve<ProtectedDataHolder>().AddApples(30);
        // No save is asked for, so both values must have reached the folder by the time the
        // runtime is disposed.
        _runtime.Dispose();
        Start();
        Until("MainMenu");
        Assert.False(_host.App.Resolve<SettingsHolder>().Music);
        // 130 also shows that the gift is not handed out a second time, which would give 230.
        Assert.Equal(Gift + 30, _host.App.Resolve<ProtectedDataHolder>().GetApples());
    }

    [Fact]
    public void The_two_games_change_places_and_share_no_saves()
    {
        Until("MainMenu");
        var story = _host.App;
        story.Resolve<ProtectedDataHolder>().AddApples(30);
        _host.Start(GameVariant.Missions);
        Until("MissionMainMenu");
        // The missions begin with their own 100 apples, not with the 130 of the story.
        Assert.Equal(Gift, _host.App.Resolve<ProtectedDataHolder>().GetApples());
        Assert.Throws<ObjectDisposedException>(() => story.Resolve<SceneController>());
        _host.Start(GameVariant.Story);
        Until("MainMenu");
        Assert.Equal(Gift + 30, _host.App.Resolve<ProtectedDataHolder>().GetApples());
    }

    [Fact]
    public void A_level_can_be_entered_from_either_game_and_given_up_while_it_waits()
    {
        Until("MainMenu");
        _host.Start(GameVariant.Missions);
        Until("MissionMainMenu");
        Scenes.LoadLoadingScene("Level");
        Until("Level");
        Scenes.LoadLoadingScene("Level");
        // Steps frames without pressing a key, unlike Until, so the level gets loaded but is not
        // entered.
        while (Scenes.CurrentAsyncOperation is not { Name: "Level", IsReady: true })
        {
            Frames(1);
        }

        Scenes.LoadMissionsMainMenu();
        Until("MissionMainMenu");
        // Another two seconds of game time, in which the abandoned level could still push itself
        // in.
        Frames(100);
        Assert.Equal("MissionMainMenu", _runtime.Scenes.Active?.Name);
        Assert.Empty(_errors);
    }

    private void Start()
    {
        _runtime = new Runtime(new RuntimeOptions { DataFolder = _folder, LoadInBackground = true });
        _runtime.Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Error)
            {
                _errors.Add(entry.Message);
            }
        };
        _host = _runtime.Use(new GameHost(_runtime, _folder));
        // The lambda reads App when the level is built, so the level belongs to whichever game
        // runs then.
        _runtime.Scenes.Register("Level", () => new Level(_host.App));
        _runtime.Scenes.Register("Broken", () => new BrokenLevel(_host.App));
        _host.Start(GameVariant.Story);
    }

    private void Until(string scene) => _runtime.Until(() =>
    {
        // Checked before a frame is stepped, so a scene that is already active ends the wait at
        // once.
        if (_runtime.Scenes.Active?.Name == scene)
        {
            return true;
        }

        // The first picture asks for consent, the loading picture for any key.
        if (_runtime.Scenes.Active?.Name is "StartScene" or "MissionStartScene" or "LoadScene")
        {
            _runtime.Input.Press(Key.Enter);
        }

        Frames(1);
        // Released after each frame, so that the next round counts as a fresh press.
        _runtime.Input.Release(Key.Enter);
        return false;
    });

    private void Leave(Scene? scene)
    {
        // Gives up silently after 2000 frames; it is left to the caller's assertions to notice.
        for (var i = 0; i < 2000 && _runtime.Scenes.Active == scene; i++)
        {
            Frames(1);
            // Scenes load in the background, and frames without a real pause could run out before
            // loading is done.
            Thread.Sleep(1);
        }
    }

    private void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            _runtime.Frame(0.02f);
        }
    }

    /// <summary>
    /// Its own installer with no bindings: the least that a level needs in order to be entered.
    /// </summary>
    private sealed class Level(Context app) : GameScene(app), IInstaller
    {
        public void InstallBindings(Bindings bind)
        {
        }

        protected override IInstaller Furnish(Scene scene) => this;
    }

    private sealed class BrokenLevel(Context app) : GameScene(app)
    {
        protected override IInstaller Furnish(Scene scene) => throw new InvalidOperationException("no walls");
    }
}
