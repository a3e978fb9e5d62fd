/*
 * Plays the whole game through text commands and puts small accidents in its way: lost
 * preferences, damaged files, costumes won twice, a thing dropped too early. Each test has its own
 * Play, whose "start" command must come first because Get reads the services of the scene that is
 * open. Between commands the tests call those services directly to set up or read state, and then
 * start again or go on clicking to see that nothing was lost or paid twice.
 */
using System.Numerics;
using System.Text;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Skins;
using Playtest;

namespace GameTests.Save;

/// <summary>Small misfortunes that must cost the player nothing.</summary>
public sealed class MishapTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Fact]
    public void What_is_bought_around_a_ghosts_run_is_the_players_own()
    {
        _play.Do("start");
        _play.Do("difficulty Ghost");
        Get<IInventoryProvider>().Purchase(ItemType.Saw, 1);
        _play.Do("go Level1");
        // The run begins without the saw from the menu, though it was bought with Ghost already
        // chosen.
        Assert.Equal(0, Get<IInventoryProvider>().GetInventoryItemsCount(ItemType.Saw));
        Get<IInventoryProvider>().Purchase(ItemType.Lollipop, 1);
        _play.Do("go MainMenu");
        Get<IInventoryProvider>().Purchase(ItemType.Saw, 1);
        Get<GameProgressCtrl>().StartGhostMode();
        _play.Wait(0.5f);
        _play.Do("start Level1");
        // One saw from before the run and one from after it make 2. The lollipop was bought inside
        // the run and is gone with it.
        Assert.Equal((2, 0), (Get<IInventoryProvider>().GetInventoryItemsCount(ItemType.Saw), Get<IInventoryProvider>().GetInventoryItemsCount(ItemType.Lollipop)));
    }

    [Theory]
    [InlineData(Const.LEVEL_2, "Basement", false, "0")]
    [InlineData(Const.LEVEL_1, Const.TutorialChapterName, false, "1")]
    [InlineData(Const.LEVEL_1, Const.TutorialChapterName, true, "0")]
    public void A_story_goes_on_without_the_preferences(string level, string chapter, bool isFinished, string isDay)
    {
        _play.Do("start");
        var data = new ChapterDataContainer();
        data.ChaptersData.Add(new ChapterData { ChapterName = chapter, isFinished = isFinished, QuestsData = [new QuestData { isDone = true }] });
        Get<ChapterProgress>().Save(data, level);
        // Only the chapter record is left to tell where the player was. The next start must write
        // both entries anew: the level, and "1" for the tutorial only while the tutorial chapter
        // is unfinished.
        _play.Runtime.Preferences.DeleteAll();
        _play.Do("start");
        Assert.Equal((level, isDay), (_play.Runtime.Preferences.GetString(Const.LAST_VISITED_LEVEL), _play.Runtime.Preferences.GetString(Const.TUTORIAL)));
        _play.Do("click Play");
        _play.Do("wait 0.5");
        _play.Do("click Continue");
    }

    [Fact]
    public void A_levels_progress_outlives_damage()
    {
        _play.Do("start");
        var data = new ChapterDataContainer();
        data.ChaptersData.Add(new ChapterData { ChapterName = "Night", QuestsData = [new QuestData { isDone = true }] });
        Get<ChapterProgress>().Save(data, Const.LEVEL_1);
        // The save above is not awaited, so a second passes for it to reach the disk before the
        // damage.
        _play.Wait(1);
        _play.Do("damage ChapterDataContainer_Level1");
        _play.Do("start");
        // A missing chapter gives null here, which fails the check just as false does.
        Assert.True(Get<ChapterProgress>().Load(Const.LEVEL_1).GetChapterData("Night")?.QuestsData[0].isDone);
    }

    [Theory]
    [InlineData("unfinished.json", "")]
    [InlineData("DeviceId", "")]
    [InlineData("preferences.json", "{\"\u00ff\":\"\u00ff\"}")]
    [InlineData("preferences.json", "{\"DeviceId\":\"\"}")]
    [InlineData("DBDto.data", "")]
    [InlineData("", "")]
    [InlineData("", "null")]
    [InlineData("", "[\u00ff")]
    public void Saving_goes_on_whichever_files_are_damaged(string ending, string rubbish)
    {
        _play.Do("start");
        var saves = new Dictionary<string, byte[]>(_play.CopySaves()) { [Path.Combine("Story", "unfinished.json")] = "{}"u8.ToArray() };
        // An empty ending matches all paths, so the last three rows damage the whole folder at
        // once.
        var damaged = saves.Keys.Where(path => path.EndsWith(ending, StringComparison.Ordinal)).ToList();
        // Catches a file that has been renamed, which would otherwise leave its row testing
        // nothing.
        Assert.NotEmpty(damaged);
        damaged.ForEach(path => saves[path] = Encoding.Latin1.GetBytes(rubbish));

        using var next = new Play(new PlayOptions { Saves = saves });
        next.Do("start");
        next.Do("earn 500");
        // Read after the earning instead of assumed, since the balance that survives depends on
        // the damaged file. What counts is that the next start finds the same number.
        var apples = next.Run.Host.App.Resolve<ProtectedDataHolder>().GetApples();
        next.Do("start");
        next.Do($"expect apples {apples}");
    }

    [Fact]
    public void A_second_costume_is_paid_for_as_soon_as_its_box_opens()
    {
        _play.Do("start");
        foreach (var skin in Get<Wardrobe>().Skins)
        {
            // With all costumes owned, whichever one the box draws is a second one.
            Get<SkinsController>().UnlockSkin(skin.Id);
        }

        var apples = Get<ProtectedDataHolder>().GetApples();
        var drawn = Get<SkinboxOpenController>().OpenSkinbox();
        // The price is paid on opening, before any click, so leaving at this point loses nothing.
        // The Sell button later must not pay it again.
        Assert.Equal(apples + drawn.SellPrice, Get<ProtectedDataHolder>().GetApples());
        _play.Do("wait 5");
        _play.Do("click Sell");
        Assert.Equal(apples + drawn.SellPrice, Get<ProtectedDataHolder>().GetApples());
    }

    [Fact]
    public void The_catalogue_sells_nothing_that_a_box_gave()
    {
        _play.Do("start");
        _play.Do("earn 500");
        _play.Do("click Costumes");
        _play.Do("wait 1");
        _play.Do("click ShiftDown");
        _play.Do("wait 0.6");
        foreach (var skin in Get<Wardrobe>().Skins)
        {
            Get<SkinsController>().UnlockSkin(skin.Id);
        }

        // The catalogue is already open when the costumes are unlocked, so it gets one frame to
        // swap Buy for Select.
        _play.Frame();
        Assert.Throws<PlayException>(() => _play.Do("click Buy"));
        _play.Do("click Select");
    }

    [Fact]
    public void A_thing_dropped_on_its_way_into_the_pocket_lies_before_the_feet()
    {
        _play.Do("start Course");
        _play.Do("wait 0.5");
        _play.Do("carry Saw");
        _play.Do("lay Pumpkin 1 p");
        var mediator = Get<ItemsReferencesMediator>();
        var pumpkin = mediator.FindReference("p")!;
        PlayerControllerNew.Instance!.InteractSystem.EnableCanTakeItems();
        pumpkin.WorldItem.Interact();
        // Long enough for the pumpkin to set off and short enough that it has not arrived when it
        // is dropped.
        _play.Wait(0.1f);
        mediator.DropItem(mediator.GetItem(pumpkin)!, forceThrow: false);
        _play.Wait(1);
        // The lower bound rules out a pumpkin left inside the player, the upper one a pumpkin
        // thrown or left far away.
        Assert.InRange(Vector3.Distance(pumpkin.Object.Position, PlayerControllerNew.Instance.Object.Position), 0.3f, 1.5f);
    }

    /// <summary>
    /// Resolves afresh at each call, because "start" and "go" change the scene and a service kept
    /// from before would belong to the old one.
    /// </summary>
    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();
}
