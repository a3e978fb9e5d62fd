/*
 * Checks what the shop, commercials, the wheel, the television and promo codes give and take, with
 * a clock moved by hand. Each test has its own temporary folder and a MarketRun over it. Restart
 * closes that run and opens another over the same folder and clock, which shows what was saved.
 * Services fetched earlier belong to the closed run, so they must be fetched again through _run.
 */
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Market;
using GoldenApples.Services;

namespace GameTests.Market;

public sealed class MarketTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("market").FullName;
    private readonly LeapingClock _clock = new(new DateTimeOffset(2030, 3, 5, 12, 0, 0, TimeSpan.Zero));
    private MarketRun _run;

    public MarketTests() => _run = new MarketRun(_folder, _clock);

    private IStoreProvider Store => _run.Get<IStoreProvider>();

    public void Dispose()
    {
        _run.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_purchase_takes_the_price_once_and_only_if_there_is_something_for_it()
    {
        _run.Get<ProtectedDataHolder>().AddApples(500);
        var told = new List<bool>();
        Store.BuyProduct("battery_1", told.Add);
        Assert.Equal((460, 1), (_run.Apples, _run.Count(ItemType.Battery)));

        // The same battery, but paying out an item that does not exist. The purchase must throw
        // before the price is taken, so 460 apples remain.
        var odd = Store.GetProduct("battery_1")!.With(PayoutId.BackPackItem, "Unicorn")!;
        Assert.Throws<InvalidOperationException>(() => Store.BuyProduct(odd));
        Assert.Equal(460, _run.Apples);

        Store.BuyProduct("inventoryslots_10", told.Add);
        // These pockets can be bought only once: the first purchase takes 200 of the 460 apples,
        // the second is refused and takes nothing.
        Store.BuyProduct("inventoryslots_10", told.Add);
        Assert.Equal(260, _run.Apples);
        var short_ = 0;
        Store.NotEnoughApples += () => short_++;
        Store.BuyProduct("inventoryslots_20", told.Add);
        Assert.Equal((260, 1), (_run.Apples, short_));
        // In order: battery, pockets, the same pockets again, pockets too dear for 260 apples. The
        // odd battery was bought without a callback and left no entry.
        Assert.Equal([true, true, false, false], told);
        Assert.DoesNotContain(Store.GetProducts(ProductAttribute.MainPanel), product => product.id == "skinbox_1");
    }

    [Fact]
    public void A_commercial_pays_once_and_again_after_its_wait_whatever_the_clock_says()
    {
        var ad = Store.GetProduct("apples_ad")!;
        Watch();
        Assert.Equal((20, 300), (_run.Apples, Store.GetTimeLeft(ad)));
        Watch();
        // The second commercial falls within the wait of 300 seconds and pays nothing.
        Assert.Equal(20, _run.Apples);

        // Back by a year: the wait is full again, not a year.
        _clock.Pass(TimeSpan.FromDays(-365));
        Assert.Equal(300, Store.GetTimeLeft(ad));
        _clock.Pass(TimeSpan.FromSeconds(299));
        Restart();
        // The wait counts anew from the earlier date and survives the restart: 299 of 300 seconds
        // are over, so 1 is left.
        Assert.Equal(1, Store.GetTimeLeft(Store.GetProduct("apples_ad")!));
        _clock.Pass(TimeSpan.FromSeconds(1));
        Watch();
        Assert.Equal(40, _run.Apples);

        void Watch()
        {
            var ads = _run.Get<IAdvertisementHandler>();
            Store.BuyProduct("apples_ad");
            ads.RewardedState = RewardedState.Shop;
            ads.OnRewardedCompleted.Invoke();
            // Completion is reported twice on purpose. One commercial pays 20 apples, not 40.
            ads.OnRewardedCompleted.Invoke();
        }
    }

    [Fact]
    public void The_wheel_waits_a_day_and_owes_what_it_has_won()
    {
        Assert.True(_run.Wheel.SaveSpinData());
        Assert.False(_run.Wheel.SaveSpinData());
        var won = _run.Wheel.WinSectors.Single();
        _clock.Pass(TimeSpan.FromDays(2));
        Restart();
        // Two days have passed, but the wheel is not ready while a prize is owed. Paying it out
        // makes it ready at once.
        Assert.Equal((won, false), (_run.Wheel.WinSectors.Single(), _run.Wheel.IsReadyToSpin));
        _run.Wheel.GiveReward();
        Assert.Equal((1, true), (_run.Count(ItemType.Lollipop), _run.Wheel.IsReadyToSpin));

        Assert.True(_run.Wheel.SaveSpinData());
        _run.Wheel.GiveReward();
        _clock.Pass(TimeSpan.FromHours(-100));
        Assert.Equal(WheelOfFortuneModel.TimerTimeSeconds, _run.Wheel.SecondsLeft);
        _clock.Pass(TimeSpan.FromHours(23));
        // The jump back by 100 hours left a full day to wait, no more. After 23 hours, one hour or
        // 3600 seconds remain.
        Assert.Equal(3600, _run.Wheel.SecondsLeft);
    }

    [Fact]
    public void The_television_begins_anew_on_every_other_day()
    {
        var television = _run.Get<QuillTvDataHolder>();
        for (var i = 0; i < 6; i++)
        {
            television.WatchedVideos();
        }

        // Still the same date, so the count must stay at its maximum.
        television.BeginDay();
        Assert.True(television.IsMaxAmountRewards);
        // The same day of the next month is another day.
        _clock.Pass(TimeSpan.FromDays(31));
        // From 5 March it is now 5 April, which a comparison of the day's number alone would miss.
        television.BeginDay();
        Assert.Equal(0, television.AmountWatchedVideos);
    }

    [Fact]
    public void A_code_works_once_however_it_is_written()
    {
        var codes = _run.Get<PromocodeController>();
        Assert.Empty(codes.Find("rubbish"));
        codes.ApplyPromocode(" Give me Core ");
        codes.ApplyPromocode("GIVE ME CORE");
        Restart();
        // Spaces and capitals make no difference, so the two entries are one code and pay 50
        // apples once. After the restart the used code is no longer found.
        Assert.Equal((50, 0), (_run.Apples, _run.Get<PromocodeController>().Find("give me core").Count));
    }

    private void Restart()
    {
        // Runs one more frame so that the last changes reach the writer, then closes the old run
        // before another opens the folder.
        _run.Frame();
        _run.Dispose();
        _run = new MarketRun(_folder, _clock);
    }
}
