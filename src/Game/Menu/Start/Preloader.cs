/*
 * Prepares the game behind the first picture and leads into the menu, or straight into a level if
 * the launch options name one. On the way to the menu two tasks run side by side: GetReady loads
 * the saves and works through the popups, while LoadSceneAsync fills the bar and loads the scene.
 * They meet in _activateScene, which GetReady sets last and the loading loop waits for. The way to
 * a level awaits GetReady first and shows no bar.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Scenes;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>
/// The first picture. While the saves are read and the first popups answered, the menu is loaded; it takes over as soon as
/// both are done.
/// </summary>
public sealed class Preloader : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(
        PreloaderView view,
        IWindowHandler windowHandler,
        WindowHandlerWrapper windowHandlerWrapper,
        StartUp startUp,
        PrivacyPolicyDataHolder policy,
        SceneController sceneController,
        GameVariant variant,
        LaunchOptions launch,
        Localization texts,
        Scene scene,
        Waits waits,
        Clock clock,
        MissionDoor? missions = null) : Controller<PreloaderView>(view, windowHandler)
    {
        private const float Pause = 1;
        private const float PauseShare = 0.4f;
        private const float FillSeconds = 1;

        private bool _activateScene;

        public override void Open(object? openData)
        {
            if (launch.TakeLevel() is { } level)
            {
                scene.Run(async cancel =>
                {
                    await GetReady(cancel);
                    await waits.Until(() => policy.MatureAccepted, cancel);
                    // Without a MissionDoor the call yields null, which also differs from true, so
                    // a missing door and a refused level both end at the loading scene.
                    if (missions?.Enter(level) != true)
                    {
                        sceneController.LoadLoadingScene(level);
                    }
                });
                return;
            }

            // Looks through the system's fonts now, so that the settings open at once later.
            _ = texts.Available;
            scene.Run(GetReady);
            scene.Run(LoadSceneAsync);
        }

        private async Task GetReady(CancellationToken cancel)
        {
            // The sequence counts: the queue of popups is filled only after the configuration and
            // saves are there, and the menu may appear only once the chain of popups has ended.
            await startUp.Run(cancel);
            windowHandlerWrapper.PopulateQueue();
            windowHandlerWrapper.OpenMostPrioritizedWindow(true);
            await waits.Until(() => !windowHandlerWrapper.IsChainRunning, cancel);
            _activateScene = true;
        }

        private async Task LoadSceneAsync(CancellationToken cancel)
        {
            await waits.Until(() => policy.MatureAccepted, cancel);
            ConcreteView.ShowProgressBar();
            var progress = 0f;
            // Fills the first 0.4 of the bar by the clock alone, in about one second, before any
            // loading starts. At 60 frames a second each frame adds about 0.0067.
            for (; progress < PauseShare; await waits.NextFrame(cancel))
            {
                progress += clock.RealFrameSeconds * PauseShare / Pause;
                ConcreteView.SetProgress(progress);
            }

            if (variant == GameVariant.Story)
            {
                sceneController.LoadMainMenu();
            }
            else
            {
                sceneController.LoadMissionsMainMenu();
            }

            var load = sceneController.CurrentAsyncOperation!;
            // Keeps the loaded scene from taking over while popups are still open or the bar is
            // still filling.
            load.AllowActivation = false;
            for (; !_activateScene || progress < 1; await waits.NextFrame(cancel))
            {
                // Until the load is ready the bar may reach only part of the way: a load at 0.5
                // allows 0.4 + 0.5 * 0.6 * 0.9 = 0.67, and one at 1 allows 0.94. The rest is kept
                // for IsReady.
                var most = load.IsReady ? 1 : PauseShare + (load.Progress * (1 - PauseShare) * 0.9f);
                // The inner Min limits the pace to a full bar per second, however fast the load
                // is; the outer Max keeps the bar from running back when the limit lies below what
                // is already shown.
                progress = MathF.Max(progress, MathF.Min(progress + (clock.RealFrameSeconds / FillSeconds), most));
                ConcreteView.SetProgress(progress);
            }

            load.AllowActivation = true;
        }
    }
}

public sealed class PreloaderView : Contractor.View<Preloader>
{
    private readonly VisitorBar _progressBar = new() { Anchor = Anchor.Bottom, Width = 900, Margin = new Edges(0, 0, 0, 120), Visible = false };

    public override WindowType Type => WindowType.Preloader;

    public override void Initialize()
    {
        Children.Add(new EveningSky());
        Children.Add(new Logo { Anchor = new Anchor(0.5f, 0.4f) });
        Children.Add(_progressBar);
    }

    public void ShowProgressBar()
    {
        _progressBar.Visible = true;
        SetProgress(0);
    }

    /// <summary>
    /// A long frame can carry the value past 1: one of two seconds adds 0.8 in the first loop.
    /// </summary>
    public void SetProgress(float value) => _progressBar.Value = MathF.Min(1, value);
}
