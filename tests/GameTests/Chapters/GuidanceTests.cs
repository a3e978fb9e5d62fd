/*
 * Plays missions and levels through Play and checks that what the game tells the player is enough
 * to finish. The theories over OnFoot begin a mission, let Obedient follow its guidance, and then
 * read from the chapter that no quest is open and nothing lost it. Two of them give Obedient a
 * Mischief callback that upsets him while a quest runs. The remaining tests look at the hints of
 * two levels and at what is visible before the opening film. A level has to be started before
 * Chapter or Get is used, because both look for SceneServices in the scene that is loaded.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Levels.Missions;
using GoldenApples.Player;
using GoldenApples.Scenes;
using Playtest;

namespace GameTests.Chapters;

/// <summary>One always knows what to do: text, journal and marker name the same next step, and it can be done where they point.</summary>
public sealed class GuidanceTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so no case inherits the scene or
    /// progress of another one.
    /// </summary>
    private readonly Play _play = new(new PlayOptions());

    /// <summary>Whoever drives or rides is told what to do by the way ahead.</summary>
    public static TheoryData<string> OnFoot =>
        [.. MissionBook.All.Select(static mission => mission.Card.MissionName).Except(["Mission_1_1", "Mission_1_4", "Mission_2_3", "Mission_3_3", "Mission_4_3"])];

    public void Dispose() => _play.Dispose();

    [Theory]
    [MemberData(nameof(OnFoot))]
    public void Who_does_only_what_he_is_told_wins(string mission)
    {
        Begin(mission);
        // Whoever looks around first is left in peace.
        _play.Wait(40);
        Assert.False(PlayerControllerNew.Instance!.IsCaught);
        new Obedient(_play).Follow();
        // The first null says that no quest is left, the second that the mission wasn't lost.
        // Compared as one pair, a failure shows both.
        Assert.Equal((null, null), (Chapter.CurrentQuest, ((Mission)Chapter).LostBy));
    }

    [Theory]
    [MemberData(nameof(OnFoot))]
    public void Also_who_loses_everything_again_and_again(string mission)
    {
        // Pairs of quest and item. Add returns false for a known pair, so an item picked up again
        // stays with him for the rest of that quest and is dropped again in the next one. Without
        // this he would lose it at each call and get nowhere.
        var lost = new HashSet<(string, string)>();
        Begin(mission);
        new Obedient(_play)
        {
            Mischief = quest =>
            {
                foreach (var item in Get<ItemsHolder>().GetItems(item => item.CanBeTaken() && lost.Add((quest.QuestName, item.UId[0]))))
                {
                    Get<ItemsReferencesMediator>().DropItem(item, forceThrow: false);
                }

                _play.Wait(1);
            },
        }.Follow();
        Assert.Equal((null, null), (Chapter.CurrentQuest, ((Mission)Chapter).LostBy));
    }

    [Theory]
    [MemberData(nameof(OnFoot))]
    public void Also_who_is_caught_at_every_step(string mission)
    {
        // One catch for each quest name; otherwise he could be caught again right after going on.
        var caught = new HashSet<string>();
        Begin(mission);
        _play.Do("earn 2000");
        new Obedient(_play)
        {
            Mischief = quest =>
            {
                // The name is added last, after the neighbour is known to be there and active. A
                // quest that finds him absent isn't used up and can still be disturbed by a later
                // call.
                if (Neighbor.Current is { Object.Active: true } neighbor && caught.Add(quest.QuestName))
                {
                    // Sets the state directly, so the catch doesn't depend on his seeing or
                    // reaching the player.
                    neighbor.SetState(new NeighborCatchPlayerState(neighbor), EnemyState.Catch);
                    _play.Wait(0.5f);
                    // The button is clicked only after a catch that really took place.
                    if (PlayerControllerNew.Instance!.IsCaught)
                    {
                        _play.Do("click RebornApples");
                        _play.Wait(0.5f);
                    }
                }
            },
        }.Follow();
        Assert.Equal((null, null), (Chapter.CurrentQuest, ((Mission)Chapter).LostBy));
    }

    [Theory]
    [InlineData("YardHouses", "Normal", "Kittens:w> Note:w> Boxes:w> Collector:w> Hotel:w> Prison:w>")]
    [InlineData("YardTreasure", "Hard", "Puzzle:w> Shovel:w> Card:wwww Weapon:www> SecondCard:w>>> Rocket:w>")]
    public void Hints_say_it_in_words_before_they_point(string level, string mode, string expected)
    {
        var told = new List<string>();
        _play.Do($"start {level} mode={mode}");
        foreach (var quest in Chapter.Quests)
        {
            _play.Do($"reach {quest.QuestName}");
            _play.Wait(6);
            var hints = "";
            // Ends because UseNextHint is expected to use up HintsLeft.
            while (quest.HintsLeft > 0)
            {
                quest.UseNextHint();
                // Read after each hint: w while the arrow has no target, > once it has one.
                // "Kittens:w>" is thus two hints, the second with an arrow; "Card:wwww" is four
                // without any.
                hints += PlayerControllerNew.Instance!.HelpArrow.Target is null ? 'w' : '>';
            }

            Assert.DoesNotContain(quest.GetHints, static hint => hint.Contains('_'));
            told.Add($"{quest.QuestName}:{hints}");
        }

        // Joined into one string, so a failure shows the hints of all quests side by side.
        Assert.Equal(expected, string.Join(' ', told));
    }

    [Theory]
    [InlineData("Mission_1_2")]
    [InlineData(Const.LEVEL_1)]
    public void Nothing_flashes_up_before_the_film_that_opens_a_level(string level)
    {
        _play.Start(level == Const.LEVEL_1 ? GameVariant.Story : GameVariant.Missions, level, seed: 1);
        var seen = 0;
        // The condition also does the work: each poll releases Enter, and every tenth frame
        // presses it again, so the game gets separate presses and not one long one. Polling ends
        // when a film plays, or fails after 60.
        _play.Until(
            () =>
            {
                // The loading picture waits for him.
                _play.Input.Release(Key.Enter);
                if (_play.Runtime.Clock.FrameCount % 10 == 0)
                {
                    _play.Input.Press(Key.Enter);
                }

                var isFilm = _play.Runtime.Scenes.Active?.OfType<BaseCinematic>().Any(static film => film.IsPlaying) == true;
                var canvases = _play.Runtime.Find<CanvasSet>()!.Canvases;
                // Counts a poll in which the player exists, no film plays and neither Darkness nor
                // the loading window covers the view. One such moment is enough to fail.
                seen += !isFilm && PlayerControllerNew.Instance is not null && !canvases.Any(static canvas => canvas is { Visible: true, Name: nameof(Darkness) or nameof(WindowType.LoadingWindow) }) ? 1 : 0;
                return isFilm;
            },
            60,
            static () => "no film begins");
        Assert.Equal(0, seen);
    }

    /// <summary>
    /// Resolved anew at each use, so it follows the scene when that changes.
    /// </summary>
    private Chapter Chapter => Get<ChaptersController>().CurrentChapter!;

    /// <summary>
    /// Leaves a second before Escape and another after it, so that the tests go on from a scene
    /// that has settled.
    /// </summary>
    private void Begin(string mission)
    {
        _play.Do($"start {mission} game=missions");
        _play.Wait(1);
        _play.Do("press Escape");
        _play.Wait(1);
    }

    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();
}
