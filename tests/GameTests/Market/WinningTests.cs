/*
 * Plays the game by text commands and checks that prizes and purchases arrive and are shown.
 * Commands act as the player would, while Get reaches into the services of the scene now running
 * to read or prepare state. Each "start" brings new services, so whatever was fetched before it
 * must be fetched again. The class itself listens to purchase events and keeps the ids it hears
 * of.
 */
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Market;
using GoldenApples.Save;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Skins;
using GoldenApples.Ui;
using Playtest;

namespace GameTests.Market;

/// <summary>What was won or bought reaches the player, and he sees it.</summary>
public sealed class WinningTests : IDisposable, GoldenApples.Composition.EventHub<PurchaseEvent, ProductConcrete>.ISubscribed
{
    private readonly Play _play = new(new PlayOptions());
    private readonly List<string> _bought = [];

    public void Dispose() => _play.Dispose();

    void GoldenApples.Composition.EventHub<PurchaseEvent, ProductConcrete>.ISubscribed.OnEvent(ProductConcrete value) => _bought.Add(value.id);

    [Fact]
    public void A_box_opens_after_the_player_has_heard_that_he_won_it()
    {
        _play.Do("start");
        _play.Do("click Television");
        _play.Wait(0.5f);
        var television = Get<QuillTvDataHolder>();
        // Rewards come in the order of Items. With the box at index 3, three rewards are watched
        // and closed first, and the fourth is the box.
        var box = television.Items.ToList().FindIndex(item => item.id == Rewards.SkinBox);
        for (var i = 0; i < box; i++)
        {
            television.WatchedVideos();
            Get<IWindowHandler>().CloseWindow(WindowType.RewardPanel);
        }

        television.WatchedVideos();
        _play.Wait(1);
        // The reward panel is still up. The box may open only after the player has clicked it
        // away.
        Assert.False(Get<IWindowHandler>().IsOpen(WindowType.OpeningSkinBoxPanel));
        _play.Do("click \"Grab it\"");
        _play.Wait(0.2f);
        Assert.True(Get<IWindowHandler>().IsOpen(WindowType.OpeningSkinBoxPanel));
    }

    [Fact]
    public void More_spins_give_way_only_until_they_are_paid_and_the_player_comes_again()
    {
        const int sector = 4;
        _play.Do("start");
        // Fixes the sector where the wheel stops, so the test knows which prize it looks at.
        Get<WheelOfFortuneModel>().CheatWinIndex = sector;
        Assert.True(Get<WheelOfFortuneModel>().SaveSpinData());
        var spins = Get<WheelOfFortuneModel>().GiveReward();
        Assert.Equal(WheelOfFortuneModel.Spin, spins.id);
        var saved = Get<SavedRecord<FortuneData>>();
        // Writes the sector back as owed, as if the game had ended with the spin saved but its
        // prize not yet paid.
        _ = saved.Save(saved.Data with { winSectors = [sector] });

        // The game ends in between, and the spin that is owed stops at the same sector.
        _play.Do("start");
        // The extra spins of this sector were given once already, so apples stand in their place
        // and are paid for the spin still owed.
        Assert.Equal(Rewards.GoldenApple, Get<WheelOfFortuneModel>().GiveReward().id);
        _play.Do("expect report WheelOfFortune:Get:ApplesX25");
        _play.Do("pass 25");
        _play.Do("start");
        // With that spin paid, the next visit after the wait finds the first prize in the sector
        // again.
        Assert.Equal(spins, Get<WheelOfFortuneModel>().Sectors[sector]);

        saved = Get<SavedRecord<FortuneData>>();
        // Saves -1 for this sector. The wheel must still come up with the extra spins there.
        saved.Data.bundles[sector] = -1;
        _ = saved.Save(saved.Data);
        _play.Do("start");
        Assert.Equal(WheelOfFortuneModel.Spin, Get<WheelOfFortuneModel>().Sectors[sector].id);
    }

    [Fact]
    public void Odd_products_are_sold_as_far_as_they_make_sense()
    {
        _play.Server.Pages["/config"] = """
            { "ProductCatalogConcrete": { "correctParseMarker": true, "products": [
                { "id": "plasma", "price": 10, "attributes": [400], "payouts": [{ "id": 0 }, { "id": 700 }, { "id": 100, "count": 3 }] },
                { "id": "free", "price": 0, "attributes": [400], "payouts": [{ "id": 100, "count": 3 }] },
                { "id": "unicorn", "price": 10, "attributes": [400], "payouts": [{ "id": 500, "name": "Unicorn", "count": 1 }] } ] } }
            """;
        // Set before the start, so that the game begins with this catalogue.
        _play.Services = new ServiceAddresses { RemoteConfig = _play.Server.Address + "/config" };
        _play.Allow("Unicorn");
        _play.Do("start");
        var said = new List<string>();
        // Listens from here on, so the message counted at the end was said after the start.
        _play.Runtime.Log.Written += entry => said.Add(entry.Message);
        var apples = Get<IApplesProvider>().GetGoldenApplesCount();
        // Plasma costs 10 and pays 3 apples back, while its two odd payouts are passed over: 10 -
        // 3 = 7 apples fewer. The free product is shown, the unicorn is not.
        foreach (var step in (string[])["click Shop", "wait 1", "click \"Buy plasma\"", $"expect apples {apples - 7}", "expect text free", "expect no text unicorn"])
        {
            _play.Do(step);
        }

        // The product without a price can be seen but not bought, so the click itself fails.
        Assert.Throws<PlayException>(() => _play.Do("click \"Buy free\""));
        Assert.Single(said, "Cannot add payout. Wrong inventory item type Unicorn");
    }

    [Fact]
    public void A_commercial_pays_though_its_window_is_gone()
    {
        _play.Do("start");
        var ads = Get<IAdvertisementHandler>();
        ads.RewardedState = RewardedState.QuillTv;
        // No television window was opened. The state set above alone decides that the reward goes
        // to the television.
        ads.OnRewardedCompleted.Invoke();
        Assert.Equal(1, Get<QuillTvDataHolder>().AmountWatchedVideos);
    }

    [Fact]
    public void The_shop_tells_what_boxes_hold_and_they_hold_the_seasons_looks_too()
    {
        _play.Do("start");
        _play.Do("click Shop");
        _play.Wait(0.5f);
        _play.Do("click SkinBoxesInfo");
        _play.Do("expect text \"in the box?\"");
        // The draw is random, so it is repeated often enough that a look in the boxes is hardly
        // missed: one with a chance of 1 in 100 would stay away from 1000 draws about 4 times in
        // 100,000.
        var drawn = Enumerable.Range(0, 1000).Select(_ => Get<SkinboxOpenController>().OpenSkinbox().Id).ToHashSet();
        Assert.Superset(new HashSet<string> { "SKIN_PUMPKIN", "SKIN_SNOWMAN", "SKIN_FIR_TREE" }, drawn);
    }

    [Fact]
    public void Bought_pockets_are_a_purchase()
    {
        _play.Do("start Course");
        _play.Do("earn 250");
        // Must follow the start, because the event is resolved from the running scene.
        Get<PurchaseEvent>().Listen(this);
        _play.Do("press I");
        _play.Wait(0.5f);
        _play.Do("click BuyRoom");
        Assert.Equal(["inventoryslots_10"], _bought);
        Assert.True(Get<InventoryHandler>().IsBought(BackpackSlotProductId.inventoryslots_10));
    }

    [Fact]
    public void There_is_one_spare_battery_however_often_the_player_comes()
    {
        _play.Do("start Level1 mode=Ghost");
        _play.Wait(0.5f);
        // Marks every configured battery as destroyed, so that only the spare one is left to be
        // found.
        foreach (var uid in Get<IConfigHolder>().BatteriesSpawnConfig.uids)
        {
            Get<BatteriesSpawnHolder>().RegisterDestroyed(uid);
        }

        for (var visit = 0; visit < 3; visit++)
        {
            _play.Do("start Level1 mode=Ghost");
            _play.Wait(0.5f);
            // Another one belongs to the story.
            var spare = Assert.Single(_play.Scene.OfType<Battery>(), battery => battery.Uid != "NightBattery");
            var mediator = Get<ItemsReferencesMediator>();
            mediator.AddToInventory(spare);
            // Picked up and thrown away, the battery lies somewhere else when the scene is left.
            // The next visit must again find one, neither none nor two.
            mediator.DropItem(mediator.GetItem(spare)!, forceThrow: true);
            _play.Wait(1.5f);
        }
    }

    /// <summary>
    /// Takes the first SceneServices of the current scene and throws if there is none, so a scene
    /// must have been started.
    /// </summary>
    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();
}
