/*
 * Tests the window handler with small windows that write each call they get into one shared Log.
 * The app context holds the handler and lives through the whole test, while NewScene makes a child
 * context with the views and popup settings, which a test may dispose and replace. A click on a
 * view's button publishes CloseClick, the controller hears it and closes its window. Expected
 * lists are in order, so they pin down the sequence of calls as well as their number.
 */
using Engine;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GameTests.Ui;

public sealed class WindowHandlerTests : IDisposable
{
    private readonly Runtime _runtime = new();
    private readonly CanvasSet _canvases;
    private readonly Context _app;
    private readonly IWindowHandler _windows;
    private Context _scene;

    public WindowHandlerTests()
    {
        _canvases = _runtime.Use(new CanvasSet(_runtime));
        // What outlives a scene is bound here. Log is bound too, so that the controllers made by
        // the container write into the list that the tests read.
        _app = new Context(new Installer(bind =>
        {
            bind.Instance(_runtime);
            bind.Instance(_runtime.Log);
            bind.Instance(_runtime.Clock);
            bind.Instance(_runtime.Random);
            bind.Instance(_canvases);
            bind.Instance(_runtime.Use(new Tweener(_runtime)));
            bind.Single<Silence>().As<IAudioSystem>();
            bind.Single<WindowHandlerGlobal>().As<IWindowHandler>();
            bind.Instance(Log);
        }));
        _windows = _app.Resolve<IWindowHandler>();
        _scene = NewScene();
    }

    private List<string> Log { get; } = [];

    /// <summary>
    /// From the inside out: the scene's windows use the app's services, and those use the runtime.
    /// </summary>
    public void Dispose()
    {
        _scene.Dispose();
        _app.Dispose();
        _runtime.Dispose();
    }

    [Fact]
    public void A_window_is_made_once_and_hears_its_own_buttons()
    {
        _windows.OpenWindow(WindowType.Shop, "a");
        Assert.True(_windows.IsOpen(WindowType.Shop));
        Press("Close");
        Assert.False(_windows.IsOpen(WindowType.Shop));
        _windows.OpenWindow(WindowType.Shop, "b");
        _windows.CloseWindow(WindowType.Shop);
        // The second opening brings no further init, so the window was kept after closing and only
        // got new data.
        Assert.Equal(["Shop init", "Shop open a", "Shop closed", "Shop open b", "Shop closed"], Log);
        Assert.Single(_canvases.Canvases);
    }

    [Fact]
    public void Transient_windows_stand_beside_each_other_each_with_its_own_buttons()
    {
        _windows.OpenWindow(WindowType.RewardPanel, 1);
        _windows.OpenWindow(WindowType.RewardPanel, 2);
        Assert.Equal(2, _canvases.Canvases.Count(c => c.Visible));
        Press("Close");
        Assert.Equal("RewardPanel closed", Log[^1]);
        Assert.True(_windows.IsOpen(WindowType.RewardPanel));
        // Takes up the window closed just before: there are still two canvases and two inits.
        _windows.OpenWindow(WindowType.RewardPanel, 3);
        Assert.Equal(2, _canvases.Canvases.Count);
        Assert.Equal(2, Log.Count(l => l.EndsWith("init")));
        Press("Close");
        Press("Close");
        Assert.False(_windows.IsOpen(WindowType.RewardPanel));
        for (var i = 0; i < 12; i++)
        {
            _windows.OpenWindow(WindowType.RewardPanel);
        }

        // Twelve were asked for, but no more than ten stand open at once.
        Assert.Equal(10, _canvases.Canvases.Count(c => c.Visible));
    }

    [Fact]
    public void Modal_windows_block_down_to_the_next_modal_one()
    {
        _windows.OpenWindow(WindowType.DailyTasks);
        _windows.OpenWindow(WindowType.Shop);
        _windows.OpenWindow(WindowType.Chapters);
        _windows.OpenWindow(WindowType.Missions);
        Log.Clear();
        // Requirements is modal and blocks from the top downwards, up to and including Shop, the
        // next modal one. DailyTasks isn't told again, as it lies below Shop, which already blocks
        // it.
        _windows.OpenWindow(WindowType.Requirements);
        Assert.Equal(["Requirements init", "Missions block", "Chapters block", "Shop block", "Requirements open "], Log);
        Log.Clear();
        _windows.CloseWindow(WindowType.Requirements);
        Assert.Equal(["Requirements closed", "Missions unblock", "Chapters unblock", "Shop unblock"], Log);
        // Closed windows are left out; the others must stand in the order in which they were
        // opened.
        var orders = _canvases.Canvases.Where(c => c.Visible).Select(c => c.Name);
        Assert.Equal(["DailyTasks", "Shop", "Chapters", "Missions"], orders);
    }

    [Fact]
    public void What_a_window_opens_while_opening_follows_it_even_if_one_fails()
    {
        _windows.OpenWindowEvent += type => Log.Add($"{type} told");
        // The controller runs an Action given as data while it opens, so these two calls come in
        // the middle of another opening.
        _windows.OpenWindow(WindowType.Chapters, () =>
        {
            _windows.OpenWindow(WindowType.Difficulty);
            _windows.OpenWindow(WindowType.Missions);
            Log.Add("later");
        });
        // "later" stands before anything of Missions: the inner wishes wait until Chapters is open
        // and told. Difficulty has no view in the scene and fails, which mustn't keep Missions
        // from opening.
        Assert.Equal(["Chapters init", "Chapters open ", "later", "Chapters told"], Log.Take(4));
        Assert.True(_windows.IsOpen(WindowType.Missions));
        // Asked for directly, the same failure does reach the caller.
        Assert.Throws<KeyNotFoundException>(() => _windows.OpenWindow(WindowType.Difficulty));
        // An opening that throws must leave the window closed and able to open again, which the
        // next lines check.
        Assert.Throws<InvalidOperationException>(() => _windows.OpenWindow(WindowType.Shop, new Action(() => throw new InvalidOperationException())));
        Assert.False(_windows.IsOpen(WindowType.Shop));
        _windows.OpenWindow(WindowType.Shop);
        Assert.Equal(WindowType.Shop, _windows.GetTopWindow()?.Type);
    }

    [Fact]
    public void Between_two_scenes_wishes_wait_for_the_next_one()
    {
        _windows.OpenWindow(WindowType.Shop);
        _scene.Dispose();
        Assert.Equal("Shop closed", Log[^1]);
        Assert.Empty(_canvases.Canvases);
        // No scene is there to make the windows, so the wishes are kept. They are carried out in
        // their order once the new scene has had a frame, which puts Shop on top.
        _windows.OpenWindow(WindowType.Chapters);
        _windows.OpenWindow(WindowType.Shop);
        Assert.False(_windows.IsOpen(WindowType.Shop));
        _scene = NewScene();
        _runtime.Frame(0.02f);
        Assert.Equal(WindowType.Shop, _windows.GetTopWindow()?.Type);
        Assert.True(_windows.IsOpen(WindowType.Chapters));
    }

    [Fact]
    public void Due_popups_follow_each_other_at_most_three_in_a_row()
    {
        var handler = _scene.Resolve<WindowHandlerWrapper>();
        handler.PopulateQueue();
        // Filling the queue twice adds nothing: four settings ask for NoInternet, and DailyTasks
        // with None stays out.
        handler.PopulateQueue();
        Assert.Equal(4, handler.PopupsToShow);
        handler.OpenMostPrioritizedWindow(true);
        var shown = new List<WindowType>();
        // The bound of 9 ends the loop if the chain never stops, so a failure shows up in the list
        // instead of hanging.
        for (var i = 0; handler.IsChainRunning && i < 9; i++)
        {
            shown.Add(handler.GetTopWindow()!.Type);
            // Another window closing meanwhile ends nothing.
            _windows.OpenWindow(WindowType.RewardPanel);
            _windows.CloseWindow(WindowType.RewardPanel);
            // Closing the popup that is shown makes the chain go on to the next.
            _windows.CloseWindow(shown[^1]);
        }

        Assert.Equal([WindowType.Missions, WindowType.Chapters, WindowType.Shop], shown);
        Assert.Equal(1, handler.PopupsToShow);
        // One popup is left, but the row of three is used up, so this opens nothing.
        handler.OpenMostPrioritizedWindow(true);
        Assert.Null(handler.GetTopWindow());
    }

    /// <summary>
    /// Six views for the windows that the tests open. Difficulty has none on purpose, as one test
    /// needs a window that can't be made.
    /// </summary>
    private Context NewScene()
    {
        static WindowQueueSettings Popup(WindowType type) => new(type, WindowQueueCondition.NoInternet);

        var scene = _app.Child(
            new UiScenarioInstaller
            {
                windowPrefabs = [new Shop(), new Reward(), new Chapters(), new Missions(), new Daily(), new Needs()],
                windowQueueSettings =
                [
                    Popup(WindowType.Chapters), Popup(WindowType.Requirements), Popup(WindowType.Shop), Popup(WindowType.Missions),
                    new(WindowType.DailyTasks, WindowQueueCondition.None),
                ],
            },
            new Installer(bind => bind.Single<Offline>().As<IWindowQueueRule>()));
        return scene;
    }

    /// <summary>
    /// Always clicks in the top window, so with several of one type open it reaches the one that
    /// lies uppermost.
    /// </summary>
    private void Press(string name) => ((Element)_windows.GetTopWindow()!.View).Find<Button>(name)!.Click();

    private sealed class Offline : IWindowQueueRule
    {
        public WindowQueueCondition Condition => WindowQueueCondition.NoInternet;

        public bool Holds(WindowQueueSettings settings) => true;
    }

    private sealed class TestWindow<TView> : Contractor
        where TView : TestView<TView>
    {
        protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseClick>();

        /// <summary>
        /// Nested in the generic class, so each view type has an event type of its own and a click
        /// in Shop isn't heard by Chapters.
        /// </summary>
        public sealed class CloseClick : EventHub<CloseClick>;

        public sealed class Controller(TView view, IWindowHandler windowHandler, List<string> log)
            : Controller<TView>(view, windowHandler), CloseClick.ISubscribed
        {
            public override void Init() => log.Add($"{Type} init");

            public override void Open(object? openData)
            {
                // Data that isn't a string leaves the text empty, hence the blank at the end of
                // "Shop open " and its like in the expected lists. The line is logged before the
                // Action runs, so it is there even if that throws.
                log.Add($"{Type} open {openData as string}");
                (openData as Action)?.Invoke();
            }

            public override void OnClose() => log.Add($"{Type} closed");

            public override void Block() => log.Add($"{Type} block");

            public override void Unblock() => log.Add($"{Type} unblock");

            public void OnEvent() => Close();
        }
    }

    /// <summary>
    /// The view names itself as TSelf, which ties it to its own TestWindow and thereby to its own
    /// controller and event.
    /// </summary>
    private abstract class TestView<TSelf> : Contractor.View<TestWindow<TSelf>>
        where TSelf : TestView<TSelf>
    {
        public override void Initialize() =>
            Children.Add(new Button { Name = "Close", Clicked = Publish<TestWindow<TSelf>.CloseClick> });
    }

    private sealed class Shop : TestView<Shop>
    {
        public override WindowType Type => WindowType.Shop;

        public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];
    }

    /// <summary>
    /// Transient: opening it again while it is open makes another one beside it.
    /// </summary>
    private sealed class Reward : TestView<Reward>
    {
        public override WindowType Type => WindowType.RewardPanel;

        public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.AsTransient];
    }

    private sealed class Needs : TestView<Needs>
    {
        public override WindowType Type => WindowType.Requirements;

        public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];
    }

    /// <summary>
    /// Sets no attributes, so it is neither modal nor transient here and doesn't end a block from
    /// above.
    /// </summary>
    private sealed class Chapters : TestView<Chapters>
    {
        public override WindowType Type => WindowType.Chapters;
    }

    private sealed class Missions : TestView<Missions>
    {
        public override WindowType Type => WindowType.Missions;
    }

    private sealed class Daily : TestView<Daily>
    {
        public override WindowType Type => WindowType.DailyTasks;
    }

    /// <summary>
    /// The handler needs an audio system, but none of these tests expects a sound: every call to
    /// play, stop or switch one throws and so shows up as a failure.
    /// </summary>
    private sealed class Silence : IAudioSystem
    {
        public ThemeClips CurrentThemeClip => default;

        public ThemeClips MainBackgroundClip => default;

        public bool IsInit => true;

        public void SetMusic(ThemeClips state) => throw new NotSupportedException();

        public void SetPauseMusic(bool pause) => throw new NotSupportedException();

        public IClipHolder PlayMusic(Clips clip) => throw new NotSupportedException();

        public IClipHolder PlaySound(Clips clip) => throw new NotSupportedException();

        public IClipHolder PlaySound3DAtTransform(Clips clip, SceneObject transform) => throw new NotSupportedException();

        public void StopMusic() => throw new NotSupportedException();

        public void StopSound() => throw new NotSupportedException();

        public void EnableMusic() => throw new NotSupportedException();

        public void EnableSound() => throw new NotSupportedException();

        public void PlayTrapSound(string clip) => throw new NotSupportedException();

        public void SetMainBackgroundTheme(ThemeClips music) => throw new NotSupportedException();
    }
}
