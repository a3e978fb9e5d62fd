/*
 * Tests how chapters and quests advance, are saved and play their films, mostly in a small level
 * made for it. Enter starts the game anew, puts Level in place of the second level and waits for a
 * chapter, while the saved story carries over between calls within a test. Level binds Day with
 * five quests and Night with one. The quests are Errands that never end by themselves, so the
 * tests move the story with FinishQuest and SetCurrentQuest and read it back through Current and
 * Running.
 */
using System.Runtime.CompilerServices;
using Engine;
using Engine.Cutscenes;
using Engine.Physics;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Levels;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.World;
using Playtest;

namespace GameTests.Chapters;

public sealed class ChapterTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    /// <summary>
    /// Looked up at each use, since Enter brings a new scene and the story itself moves on from Day
    /// to Night.
    /// </summary>
    private Chapter Chapter => Get<ChaptersController>().CurrentChapter!;

    private string Current => Chapter.CurrentQuest?.QuestName ?? "nothing";

    /// <summary>
    /// Names come in the order of the chapter's quests, not in the order they began, so the
    /// expected strings depend on the order of binding.
    /// </summary>
    private string Running => string.Join(' ', Chapter.Quests.Where(q => q.isActiveQuest).Select(q => q.QuestName));

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Quests_follow_each_other_run_beside_each_other_and_are_remembered()
    {
        Enter();
        // Cat is bound last but starts with the chapter, so it runs beside Gate from the
        // beginning.
        Assert.Equal("Gate Cat", Running);
        Finish("Gate");
        // Finishing Gate begins Key, and the beginning of Key sets off Dog. Current names just the
        // main one of the three.
        Assert.Equal(("Key", "Key Dog Cat"), (Current, Running));
        // The dog had to be quiet only until the key was found.
        Finish("Key");
        Assert.Equal(("Door", "Door Cat"), (Current, Running));
        // A restart must bring back the quest that was reached as well as the one running beside
        // it.
        Enter();
        Assert.Equal(("Door", "Door Cat"), (Current, Running));
        Finish("Door");
        Assert.Equal("Cat", Current);
        Finish("Cat");
        // With its last quest done Day gives way to Night, without a change of level.
        Assert.Equal(("Night", "Window"), (Chapter.ChapterData.ChapterName, Current));
        Finish("Window");
        Enter();
        // After the last quest of the last chapter the story stays in Night with nothing left to
        // do and does not start over.
        Assert.Equal(("Night", "nothing", ""), (Chapter.ChapterData.ChapterName, Current, Running));
    }

    [Fact]
    public void The_player_can_get_ahead_of_the_story_and_lose_what_he_needs()
    {
        Enter();
        // Jumps from Gate over Key and Dog. Neither is left running, while Cat goes on beside
        // Door.
        Chapter.SetCurrentQuest(Quest("Door"));
        Assert.Equal(("Door", "Door Cat"), (Current, Running));
        _play.Wait(0.1f);
        // Read before the switch, because the count of Door falls back to 0 when it stops.
        var listening = Quest("Door").Listening;
        Chapter.SetCurrentQuest(Quest("Cat"));
        _play.Wait(0.1f);
        // Door listened once and has stopped. Cat was already running when it became current and
        // must not listen twice.
        Assert.Equal((1, 0, 1), (listening, Quest("Door").Listening, Quest("Cat").Listening));
        Chapter.SetCurrentQuest(Quest("Door"));
        // Losing the item takes the story back from Door to Dog, the quest bound just before it.
        // The restart below shows that this step back is saved too.
        Quest("Door").Drop(_play.Scene.Create("Key"));
        Assert.Equal("Dog", Current);
        Enter();
        Assert.Equal("Dog", Current);
    }

    [Fact]
    public void Ghosts_leave_no_traces_in_the_story()
    {
        Enter();
        Finish("Gate");
        Enter(DifficultyMode.Ghost);
        // The story stands at Key, yet a ghost begins at Gate.
        Assert.Equal("Gate", Current);
        Finish("Gate");
        Assert.Equal("Key", Current);
        Enter();
        // The ghost's start at Gate has not thrown the saved story back.
        Assert.Equal("Key", Current);
        Enter(DifficultyMode.Ghost);
        // The ghost had reached Key as well, but none of that was kept for his next run.
        Assert.Equal("Gate", Current);
    }

    [Fact]
    public void A_film_holds_everything_until_it_is_skipped_and_only_then_is_the_quest_done()
    {
        Enter(isStaged: true);
        var thing = _play.Scene.Require("Thing");
        // The second round shows that the same quest can be set again and its film shown and
        // skipped once more.
        for (var round = 0; round < 2; round++)
        {
            Chapter.SetCurrentQuest(Quest("Door"));
            Quest("Door").FinishQuest();
            _play.Wait(1);
            // Finishing again while the film runs must neither complete the quest nor move the
            // story on.
            Quest("Door").FinishQuest();
            Assert.Equal(("Door", false, 0f), (Current, thing.Active, _play.Runtime.Clock.Scale));
            _play.Do("press Escape");
            // The film lasts 60 seconds and the wait allows 2, so it can only be the skipping that
            // ends it.
            _play.Until(() => Current == "Cat", 2, () => "the film goes on");
            Assert.Equal((true, 1f), (thing.Active, _play.Runtime.Clock.Scale));
        }
    }

    [Fact]
    public void A_film_can_be_played_again_and_skipped_by_its_button_while_the_game_stands_still()
    {
        Enter(isStaged: true);
        var (scene, thing) = (_play.Scene, _play.Scene.Require("Thing"));
        var guest = scene.Create("Guest");
        // Hidden to begin with, the reverse of Thing, so that both lists of the film have
        // something to change and to put back.
        guest.Active = false;
        var film = scene.Assemble(() => scene.Create("Film").Add(
            new BaseCinematic(new Cutscene("Film", 60)) { PauseGame = true, ObjectsToHide = [thing], ObjectsToShow = [guest] }));
        for (var round = 0; round < 2; round++)
        {
            scene.Run(film.Play);
            // Asks for a film that is already running. A single skip must still put back both
            // objects and the clock.
            scene.Run(film.Play);
            _play.Wait(1);
            // The clock stands at 0 here, so the button below has to work without game time
            // passing.
            Assert.Equal((false, true, 0f), (thing.Active, guest.Active, _play.Runtime.Clock.Scale));
            _play.Do("click Skip");
            _play.Until(() => !film.IsPlaying, 2, () => "the film goes on");
            Assert.Equal((true, false, 1f), (thing.Active, guest.Active, _play.Runtime.Clock.Scale));
        }
    }

    [Fact]
    public void A_quest_finds_the_doors_as_it_wants_them()
    {
        Enter(isStaged: true);
        Finish("Gate");
        var (left, right) = (Door("Left"), Door("Right"));
        // Key is the current quest now and has no wishes about doors, so they are still as Hang
        // left them: unlocked and closed.
        Assert.Equal((false, false), (left.IsLocked, right.IsOpened));
        Finish("Key");
        // Door begins and applies its setup. Right is listed both for locking and for opening, and
        // it has to end up open.
        Assert.Equal((true, true), (left.IsLocked, right.IsOpened));

        DoorBase Door(string name) => _play.Scene.Require(name).Require<DoorBase>();
    }

    [Fact]
    public void The_last_level_ends_the_story()
    {
        Enter();
        // Level sets IsLast, but here the window is opened directly instead of playing the story
        // to its end.
        _play.Do("open FinishGame");
        _play.Do("expect paused");
        _play.Do("expect text \"3 worlds\"");
        _play.Do("click ToMenu");
        _play.Do("wait scene MainMenu");
        // The pause of the closing window must not follow the player into the menu.
        _play.Do("expect running");
    }

    [Fact]
    public void Missions_keep_their_stars_when_they_are_unlocked()
    {
        var data = new ChapterDataContainer();
        // An empty container must not count as open, though it holds no closed mission.
        Assert.False(data.IsAllOpen());
        data.SetChapterData("Mission_1_1", new ChapterData { ChapterName = "Mission_1_1", stars = 2, time = 40 });
        data.UnlockChapterData("Mission_1_1", 3);
        data.UnlockChapterData("Mission_1_2", 0);
        // Unlocking a mission that has data keeps its 2 stars but sets its time from 40 back to 0.
        Assert.Equal((2, 0f), (data.ChaptersData[0].stars, data.ChaptersData[0].time));
        Assert.Equal((true, false), (data.IsAllOpen(), data.IsAllCompleted()));
        data.ResetChapterData("Mission_1_2");
        // Resetting closes the mission but leaves its entry in place, so the count is still 2.
        Assert.Equal((2, false), (data.ChaptersData.Count, data.IsAllOpen()));
    }

    [Fact]
    public void A_level_that_was_left_stays_in_nobodys_memory()
    {
        var yard = Visit();
        _play.Do("go Course");
        _play.Wait(1);
        // Tries several times with frames in between, as finalizers and later frames may let go of
        // further references. It stops as soon as the scene is gone.
        for (var i = 0; i < 10 && yard.IsAlive; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            _play.Wait(0.1f);
        }

        Assert.False(yard.IsAlive);

        // Apart, so that no local of the test holds the scene.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Visit()
        {
            _play.Do("start Yard");
            _play.Wait(1);
            _play.Do("press Tab");
            _play.Do("press Tab");
            return new WeakReference(_play.Scene);
        }
    }

    /// <summary>Starts the game anew and goes into the level.</summary>
    private void Enter(DifficultyMode mode = DifficultyMode.Normal, bool isStaged = false)
    {
        // Comes first, because the scene is replaced and the preference set on the runtime of the
        // new run.
        _play.Start(GameVariant.Story, Const.LEVEL_2, seed: 1);
        _play.Runtime.Scenes.Replace(Const.LEVEL_2, () => new Level(_play.Run.Host.App, isStaged));
        // Written before the wait below lets the level load, so that the chapters begin in the
        // right mode.
        _play.Runtime.Preferences.Set(Const.DIFFICULTY_MODE, $"{mode}");
        _play.Do("wait scene Level2");
        // The scene can be active before its first chapter has begun, and Chapter would be null
        // until then.
        _play.Until(() => Get<ChaptersController>().CurrentChapter is not null, 5, () => "no chapter begins");
        _play.Wait(0.2f);
    }

    /// <summary>
    /// Looks in the current chapter alone: a quest of the other chapter makes Single throw.
    /// </summary>
    private Errand Quest(string name) => (Errand)Chapter.Quests.Single(q => q.QuestName == name);

    private void Finish(string quest)
    {
        Quest(quest).FinishQuest();
        // Gives the next quest a few frames to begin before the caller looks.
        _play.Wait(0.1f);
    }

    /// <summary>
    /// Takes the services of the scene that is current now, so nothing resolved here should be kept
    /// across Enter.
    /// </summary>
    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().Single().Context.Resolve<T>();

    /// <summary>
    /// Serves as the scene and as the installer of its chapters, which Furnish hands to
    /// LevelInstaller. With isStaged the Door quest also gets a door setup and a closing film.
    /// </summary>
    private sealed class Level(Context app, bool isStaged) : GameScene(app), IInstaller
    {
        public void InstallBindings(Bindings bind)
        {
            bind.Quest<Day, Gate>(Write("Gate"));
            bind.Quest<Day, Key>(Write("Key"));
            // Tied to Key at both ends: it begins when Key begins and is over when Key is
            // finished, so the story goes from Key straight to Door.
            bind.Quest<Day, Dog>(Write("Dog")).With(new QuestComponents
            {
                ActivationTrigger = QuestActivationTrigger.QuestStart, ActivationQuest = typeof(Key),
                CompletionTrigger = QuestCompletionTrigger.QuestFinish, CompletionQuest = typeof(Key),
            });
            bind.Quest<Day, Door>(Write("Door")).With(!isStaged ? new QuestComponents() : new QuestComponents
            {
                Doors = new DoorsSetupComponents { doorsToLock = ["Left", "Right"], doorsToOpen = ["Right"] },
                EndCinematic = static i => i.Scene.Create("Film").Add(
                    new BaseCinematic(new Cutscene("Film", 60)) { PauseGame = true, ObjectsToHide = [i.Scene.Require("Thing")] }),
            });
            bind.Quest<Day, Cat>(Write("Cat")).With(new QuestComponents { ActivationTrigger = QuestActivationTrigger.ChapterStart });
            // Day is bound after its own quests and before Night, and the tests expect the
            // chapters in this order.
            bind.Chapter<Day>();
            bind.Quest<Night, Window>(Write("Window"));
            bind.Chapter<Night>();
            bind.Single<StoryChaptersController>().As<ChaptersController>();
        }

        protected override IInstaller Furnish(Scene scene)
        {
            scene.AddPlayer(scene.Create("Start"));
            scene.Create("Thing");
            // The lists carry the names that the Door quest uses in doorsToLock and doorsToOpen.
            scene.Create("Doors").Add(new SceneObjectsMono().List("Left", Hang("Left")).List("Right", Hang("Right")));
            return new LevelInstaller { Chapters = this, IsLast = true };

            DoorBase Hang(string name)
            {
                var leaf = scene.Create(name);
                leaf.Add(new BoxCollider());
                var door = leaf.Add(new DoorRegular());
                door.Lock = scene.Create(name + "Lock").Add(new LockDefault(0, name));
                // Leaves the door unlocked, so that a lock found later must come from the quest.
                door.ForceUnlock();
                return door;
            }
        }

        private static SO_QuestConfig Write(string name) => new() { ShortDescription = name, LanguageKey = "GOT_IT" };
    }

    private sealed class Day(IReadOnlyList<Quest> quests, QuestInfrastructure infrastructure) : StoryChapter("Day", quests, infrastructure);

    private sealed class Night(IReadOnlyList<Quest> quests, QuestInfrastructure infrastructure) : StoryChapter("Night", quests, infrastructure);

    /// <summary>
    /// A quest that does nothing but wait, so that it ends just when a test or the story ends it.
    /// Listening shows whether its Play is running.
    /// </summary>
    private class Errand(SO_QuestConfig config, QuestInfrastructure infrastructure, QuestComponents? components)
        : Quest(config, infrastructure, components)
    {
        public int Listening { get; private set; }

        public void Drop(SceneObject item) => DropQuestItem(item);

        protected override async Task Play()
        {
            Listening++;
            // Undoes the increment when the quest stops, so the count is 1 while it plays, 0
            // afterwards, and 2 if it were started twice.
            AtEnd(() => Listening--);
            // The condition is never met, so Play does not complete by itself.
            await Until(static () => false);
        }
    }

    /// <summary>
    /// Passes null for the components, as this quest is bound without With; Dog, Door and Cat
    /// receive theirs through the constructor.
    /// </summary>
    private sealed class Gate(SO_QuestConfig config, QuestInfrastructure infrastructure) : Errand(config, infrastructure, null);

    private sealed class Key(SO_QuestConfig config, QuestInfrastructure infrastructure) : Errand(config, infrastructure, null);

    private sealed class Dog(SO_QuestConfig config, QuestInfrastructure infrastructure, QuestComponents components)
        : Errand(config, infrastructure, components);

    private sealed class Door(SO_QuestConfig config, QuestInfrastructure infrastructure, QuestComponents components)
        : Errand(config, infrastructure, components);

    private sealed class Cat(SO_QuestConfig config, QuestInfrastructure infrastructure, QuestComponents components)
        : Errand(config, infrastructure, components);

    private sealed class Window(SO_QuestConfig config, QuestInfrastructure infrastructure) : Errand(config, infrastructure, null);
}
