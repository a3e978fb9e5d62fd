/*
 * Plays missions in a simulated game and checks that rewards are paid exactly once. The main test
 * wins a mission, then repeatedly copies the save files on the way to the menu and starts a second
 * game from each new state, as if the first had been killed there. The other tests give a whole
 * chapter as a product and claim chapter prizes that progress alone has earned. Belongings is the
 * common measure: a snapshot from before, plus the expected reward, must equal a later snapshot.
 */
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Levels.Missions;
using GoldenApples.Scenes;
using GoldenApples.Skins;
using GoldenApples.Ui;
using Playtest;

namespace GameTests.Missions;

/// <summary>Whenever the game ends after a victory, the mission is won, and what it earns was paid once.</summary>
public class VictoryTests
{
    private const float Step = 0.5f;

    /// <summary>With a chapter's prize, with a poster before the reward, without a clock: each has a way of its own to the menu.</summary>
    private static readonly string[] Few = ["Mission_1_5", "Mission_2_2", "Mission_3_3"];

    /// <summary>
    /// The button that leaves each window on the way to the menu. A window type that isn't listed
    /// is left alone and simply waited on.
    /// </summary>
    private static readonly Dictionary<WindowType, string> Ways = new()
    {
        [WindowType.PlayerWanted] = "Close", [WindowType.MissionWinpopup] = "Close", [WindowType.ChapterWinPopup] = "Take",
        [WindowType.OpeningSkinBoxPanel] = "Into the wardrobe",
    };

    /// <summary>
    /// Only the presence of the variable counts, not its value. With it the theory runs each
    /// mission in MissionBook, without it those in Few.
    /// </summary>
    private static readonly bool TriesAll = Environment.GetEnvironmentVariable("KILLS") is not null;

    public static TheoryData<string> Missions => [.. MissionBook.All.Select(mission => mission.Card.MissionName).Where(name => TriesAll || Few.Contains(name))];

    [Theory]
    [MemberData(nameof(Missions))]
    public void What_was_won_stays_won_wherever_the_game_ends(string name)
    {
        using var play = new Play(new PlayOptions());
        play.Do("start game=missions");
        play.Wait(0.5f);
        var card = MissionBook.All.Single(mission => mission.Card.MissionName == name).Card;
        var chapter = Get<IMissionsConfigHolder>(play).GetChapterConfig(card.Chapter);
        var config = chapter.GetMissionConfig(name);
        var isLast = chapter.missions[^1].name == name;
        // The filter empties this loop unless the mission is its chapter's last. For the last one
        // the others are finished with 3 stars first, so that winning it completes the chapter and
        // its prize falls due too.
        foreach (var other in chapter.missions.SkipLast(1).Where(_ => isLast))
        {
            Get<ChapterProgress>(play).UnlockMission($"{card.Chapter}", other.name, 3);
        }

        play.Do($"start {name} game=missions");
        play.Until(() => IsFilm(play), 20, () => "it doesn't begin");
        play.Do("press Escape");
        play.Until(() => Mission(play)?.CurrentQuest is not null, 20, () => "there is nothing to do");
        // Taken before the last quest ends, so that the difference to later snapshots is what the
        // victory brought.
        var owned = Belongings.Of(play);
        play.Do($"reach {Mission(play)!.Quests[^1].QuestName}");
        Mission(play)!.Quests[^1].FinishQuest();
        // The chapter's apples and boxes count only for its last mission; otherwise both terms are
        // 0 and the mission's own reward is all that is expected.
        var paid = owned + new Belongings(
            config.reward.apples + (isLast ? chapter.reward.apples : 0), config.reward.items.Sum(item => item.count), isLast ? chapter.reward.item.count : 0);
        var (kills, last) = (0, "");
        // The frame that wins, and the one that sends it to the disk.
        for (play.Wait(play.FrameSeconds * 2); play.Scene.Name != Const.MISSION_MAIN_MENU; play.Wait(Step))
        {
            kills++;
            // These copies stand for what a sudden end would leave on the disk at this moment.
            var saves = play.CopySaves();
            // A fingerprint of the .data files, one line of name and hash for each. Sorting makes
            // it independent of the order in which the saves are listed.
            var state = string.Join('\n', saves.Where(file => file.Key.EndsWith(".data")).Select(file => $"{file.Key} {Convert.ToHexString(System.Security.Cryptography.MD5.HashData(file.Value))}").Order());
            // A second game is started only when the fingerprint has changed, as the same files
            // would give the same result again.
            if (state != last)
            {
                last = state;
                using var later = new Play(new PlayOptions { Saves = saves });
                later.Do("start game=missions");
                later.Wait(1);
                Assert.Equal(paid, Belongings.Of(later));
                Assert.True(Get<ChapterProgress>(later).Load($"{card.Chapter}").GetChapterData(name) is { isFinished: true, stars: > 0 });
            }

            // Only each fourth round presses a button, so a window stays open over several copies
            // of the saves and the states behind it are tried as well.
            if (kills % 4 == 0 && Get<IWindowHandler>(play).GetTopWindow() is { } window && Ways.TryGetValue(window.Type, out var button))
            {
                play.Do($"click \"{button}\"");
            }

            // The hundredth round fails, after about 50 seconds of play at half a second each, and
            // names the window that is in the way.
            Assert.True(kills < 100, $"It never gets to the menu: {Get<IWindowHandler>(play).GetTopWindow()?.Type}");
        }

        // The game that was never interrupted must end with the same amount, so the menu has added
        // nothing.
        Assert.Equal(paid, Belongings.Of(play));
    }

    [Fact]
    public void A_chapter_that_is_given_opens_all_its_missions_and_leaves_their_stars()
    {
        using var play = new Play(new PlayOptions());
        play.Do("start game=missions");
        var (progress, payout) = (Get<ChapterProgress>(play), new ProductPayout { id = PayoutId.UnlockChapter, name = "Chapter2" });
        // One mission already has 2 stars before the gift, to show that giving the chapter neither
        // raises nor clears them.
        progress.UnlockMission("Chapter2", "Mission_2_2", 2);
        Assert.False(Get<Payouts>(play).CanGive(payout with { name = "Chapter9" }));
        Get<Payouts>(play).Give(payout);
        var data = progress.Load("Chapter2");
        // Sorted by name, Mission_2_2 is second and keeps its 2; the other four are open but
        // without stars.
        Assert.Equal([0, 2, 0, 0, 0], data.ChaptersData.OrderBy(static mission => mission.ChapterName).Select(static mission => mission.stars));
        Assert.True(data.IsAllOpen() && Get<Payouts>(play).IsOwned(payout));
        progress.ResetChapter(MissionChapter.Chapter2);
        Assert.All(progress.Load("Chapter2").ChaptersData, static mission => Assert.False(mission.isFinished || mission.stars > 0));
        progress.UnlockChapter(MissionChapter.Chapter2, 3);
        Assert.All(progress.Load("Chapter2").ChaptersData, static mission => Assert.Equal(3, mission.stars));
    }

    [Fact]
    public void Who_missed_a_chapters_prize_in_an_earlier_version_gets_it_in_the_menu_once()
    {
        using var play = new Play(new PlayOptions());
        play.Do("start game=missions");
        play.Wait(0.5f);
        var owned = Belongings.Of(play);
        // Writes progress for the missions up to Chapter2 without playing them, so they are
        // finished while no prize has been paid.
        foreach (var card in MissionBook.All.Select(mission => mission.Card).Where(card => card.Chapter <= MissionChapter.Chapter2))
        {
            Get<ChapterProgress>(play).UnlockMission($"{card.Chapter}", card.MissionName, 3);
        }

        play.Do("start game=missions");
        play.Do("click Take");
        play.Do("click \"Into the wardrobe\"");
        play.Do("click \"Into the wardrobe\"");
        // The first round checks the claimed prizes, the second checks after another start that
        // nothing was added and the popup stays away.
        for (var visit = 0; visit < 2; visit++)
        {
            play.Wait(1);
            Assert.Equal(owned + new Belongings(130, 0, 2), Belongings.Of(play));
            Assert.False(Get<IWindowHandler>(play).IsOpen(WindowType.ChapterWinPopup));
            play.Do("start game=missions");
        }
    }

    private static bool IsFilm(Play play) => play.Scene.OfType<BaseCinematic>().Any(film => film.IsPlaying);

    private static Mission? Mission(Play play) => Get<ChaptersController>(play).CurrentChapter as Mission;

    /// <summary>
    /// Resolves from the scene that is loaded now, so call it anew after a scene change instead of
    /// keeping the result. It throws when the scene has no SceneServices.
    /// </summary>
    private static T Get<T>(Play play)
        where T : notnull => play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();

    /// <summary>
    /// A record struct compares by value, which is what lets Assert.Equal compare two snapshots.
    /// </summary>
    private readonly record struct Belongings(int Apples, int Things, int Boxes)
    {
        /// <summary>
        /// Mission items are left out, since they aren't rewards. Opened and waiting boxes are
        /// added together, so opening one in the wardrobe doesn't change the sum.
        /// </summary>
        public static Belongings Of(Play play) => new(
            Get<ProtectedDataHolder>(play).GetApples(),
            Get<ItemsHolder>(play).GetItems(item => item.IsInInventory() && !item.HasAttribute(ItemAttribute.Mission)).Sum(item => item.Count),
            Get<SkinboxesDataHolder>(play).Data.skinboxesOpened + Get<SkinsDataHolder>(play).Data.skinboxesNeedToOpen);

        public static Belongings operator +(Belongings some, Belongings more) =>
            new(some.Apples + more.Apples, some.Things + more.Things, some.Boxes + more.Boxes);
    }
}
