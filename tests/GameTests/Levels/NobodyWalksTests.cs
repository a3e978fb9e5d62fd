/*
 * Plays a level whose own camera sits on a cart and follows it from loading to the main menu. The
 * scene, chapter and quest are declared here: Ride installs Trip with its quest Arrive, Arrive
 * shows the film, and Trip loads the menu when it finishes. The test steers nothing. It polls
 * which camera the stage uses and gathers logged errors meanwhile.
 */
using Engine;
using Engine.Cutscenes;
using Engine.Rendering;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Levels;
using GoldenApples.Scenes;
using Playtest;

namespace GameTests.Levels;

public sealed class NobodyWalksTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Fact]
    public void A_level_without_a_player_on_foot_begins_shows_its_film_and_ends()
    {
        var errors = new List<string>();
        _play.Start(GameVariant.Story, "Ride", seed: 1);
        _play.Runtime.Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Error)
            {
                errors.Add(entry.Message);
            }
        };
        // The name must equal the one given to Start. The lambda reads the app only when the scene
        // is built, not here.
        _play.Runtime.Scenes.Register("Ride", () => new Ride(_play.Run.Host.App));
        _play.Do("wait scene Ride");
        var (stage, cart) = (_play.Runtime.Single<Stage>(), _play.Scene.Require("Cart"));
        // If the film never comes, the errors logged so far become the failure message.
        _play.Until(() => stage.MainCamera?.Object.Name == "Film", 5, () => string.Join("\n", errors));
        Assert.False(cart.Active);
        _play.Until(() => stage.MainCamera?.Object == cart, 5, () => "nobody sees through the driver's eyes again");
        Assert.True(cart.Require<Cart>().IsBack);
        _play.Do("wait scene MainMenu");
        Assert.Empty(errors);
    }

    private sealed class Ride(Context app) : GameScene(app), IInstaller
    {
        public void InstallBindings(Bindings bind)
        {
            bind.Quest<Trip, Arrive>(new SO_QuestConfig { ShortDescription = "Arrive", LanguageKey = "GOT_IT" });
            bind.Chapter<Trip>();
            bind.Single<VisitChaptersController>().As<ChaptersController>();
        }

        protected override IInstaller Furnish(Scene scene)
        {
            var cart = scene.Create("Cart");
            cart.Add(new Camera());
            cart.Add(new Cart());
            // The scene passes itself as the chapters' installer, so the bindings above are its
            // own.
            return new LevelInstaller { Chapters = this, Hud = null };
        }
    }

    private sealed class Cart : Component, IOffStage
    {
        /// <summary>
        /// Goes from false to true only, so it tells that Return was called, not how often.
        /// </summary>
        public bool IsBack { get; private set; }

        public void Return() => IsBack = true;
    }

    private sealed class Trip(IReadOnlyList<Quest> quests, QuestInfrastructure infrastructure, SceneController scenes)
        : StoryChapter("Trip", quests, infrastructure)
    {
        protected override void FinishChapter()
        {
            base.FinishChapter();
            scenes.LoadMainMenu();
        }
    }

    private sealed class Arrive(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
    {
        protected override async Task Play()
        {
            // The object carrying the cinematic is named "Film", the name the test looks for on
            // the main camera.
            await Watch(static i => i.Scene.Create("Film").Add(new BaseCinematic(new Cutscene("Film", 1).Shot(0, i.Scene.Create("View")))));
            // Leaves a while in which the cart's camera is in use again before the chapter ends
            // and the menu replaces the scene. Without it the test could miss that moment.
            await Seconds(0.5f);
        }
    }
}
