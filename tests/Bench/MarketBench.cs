/*
 * Prints two tables, what golden apples can be earned with and what they buy, so that both can be
 * compared in one currency. Print reads the configuration from the assets, derives a price in
 * apples for single goods from the shop's products, and values wheel, television and daily rewards
 * with it. FirstNight differs from the other rows: it plays a whole script and then counts the
 * medals won.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Market;
using GoldenApples.Save;
using GoldenApples.Tasks;
using Playtest;

namespace Bench;

/// <summary>What golden apples are worth: what they are earned with, and what they buy, from the game's own configuration.</summary>
internal static class MarketBench
{
    private const string Configs = "RemoteConfigs/";

    public static void Print()
    {
        using var runtime = new Runtime();
        T Load<T>(string name) => RecordJson.Read<T>(runtime.Assets.ReadText($"configs/{Configs}{name}.json", nameof(MarketBench))!);
        var common = Load<CommonConfig>(nameof(CommonConfig));
        var products = Load<ProductCatalogConcrete>(nameof(ProductCatalogConcrete)).products;
        // Only products with a price and exactly one payout count, since a mixed bundle has no
        // clear price per piece. The cheapest offer wins: 5 pieces for 100 and 2 for 60 give 20
        // and 30, so 20 is kept. The cast keeps fractions.
        var prices = products
            .Where(p => p is { price: > 0, payouts: [{ id: PayoutId.BackPackItem or PayoutId.SkinBox }] })
            .GroupBy(p => p.payouts[0].name is "" ? Rewards.SkinBox : p.payouts[0].name)
            .ToDictionary(p => p.Key, p => p.Min(product => (float)product.price / product.payouts[0].count));
        // Apples count as themselves, a RndTrap as 45, and whatever has no price of its own in the
        // shop as 10 a piece.
        float Worth(ItemData item) => item.count * (item.id is Rewards.GoldenApple ? 1 : item.id is "RndTrap" ? 45 : prices.GetValueOrDefault(item.id, 10));

        var free = products.First(p => p.attributes.Contains(ProductAttribute.ForAds) && p.payouts[0].id == PayoutId.GoldenApple).payouts[0].count;
        var chain = Load<QuillTvSettings>(nameof(QuillTvSettings)).items;
        var sectors = Load<WheelOfFortuneData>(nameof(WheelOfFortuneData)).FortuneSectorsInfo;
        // Each sector weighs the same, and so does each bundle within it. Spins are worth nothing
        // here because the next line counts them separately.
        var plain = sectors.Average(s => s.bundles.Average(b => b.id == WheelOfFortuneModel.Spin ? 0 : Worth(b)));
        var more = sectors.Average(s => s.bundles.Average(b => b.id == WheelOfFortuneModel.Spin ? b.count : 0));

        Row("Earned", "golden apples", "");
        Row("the first visit", $"{common.firstEnterReward}", "once");
        // Spins that were won are added as one further round: goods worth 40 and 0.1 spins on
        // average give 44.
        Row("a spin of the wheel, all its goods priced", $"{plain * (1 + more):0}", "a day, and every six hours less for a commercial");
        Row("the television's chain, apples in it", $"{chain.Where(i => i.id == Rewards.GoldenApple).Sum(i => i.count)}", $"a day, for {chain.Length} commercials");
        Row("the television's chain, all its goods priced", $"{chain.Sum(Worth):0}", "a day");
        var daily = Load<DailyTasksHandlerData>(nameof(DailyTasksHandlerData)).RewardsData;
        // The first and the last reward of a set are those that need no commercial, so they alone
        // make up the second figure.
        Row("a day's three tasks and their bonus, all priced", $"{daily.Average(set => set.Sum(Worth)):0}", $"a day, for two commercials; {daily.Average(set => Worth(set[0]) + Worth(set[^1])):0} without any");
        Row("all medals", $"{AchievementSettings.All.Sum(medal => medal.ApplesReward)}", $"once, for {AchievementSettings.All.Count} deeds; {AchievementSettings.All.Where(medal => medal.Steps < 10).Sum(medal => medal.ApplesReward)} of them on the way through the story");
        Row(FirstNight());
        Row("an hour of play with a commercial whenever one pays", $"{3600 / common.adsWatchCountDownSec * free}", $"{free} for each");
        Console.WriteLine();
        Row("Spent", "golden apples", "");
        Row("another look into the journal", "10", "a hint");
        Row("to go on after being caught", $"{Const.ApplesForReborn}", "or a commercial, once a level");
        Row("other prizes on the wheel", $"{WheelOfFortuneModel.RefreshPrice}", "");
        foreach (var product in products.Where(p => p.price > 0).OrderBy(p => p.price))
        {
            Row(product.id, $"{product.price}", string.Join(", ", product.payouts.Select(p => $"{p.id} {p.name} ×{p.count}")));
        }
    }

    /// <summary>The medals that somebody wins on the way who has none yet, at the pace of a play script.</summary>
    private static (string What, string Apples, string Remark) FirstNight()
    {
        // A fresh play starts without medals, so whatever is complete after the script was won in
        // it.
        using var play = new Play(new PlayOptions());
        play.Follow(Path.Combine(AppContext.BaseDirectory, "scripts", "Night", "NightNormal.play"));
        var medals = play.Run.Host.App.Resolve<AchievementController>();
        var apples = AchievementSettings.All.Where(medal => medals.StepsDone(medal) >= medal.Steps).Sum(medal => medal.ApplesReward);
        var minutes = play.Runtime.Clock.Real / 60;
        // The clock gives seconds, so 30 apples in 15 minutes are shown as 120 an hour.
        return ("the first night, in medals", $"{apples}", $"once; a script takes {minutes:0.0} minutes, {apples * 60 / minutes:0} an hour");
    }

    private static void Row((string What, string Apples, string Remark) row) => Row(row.What, row.Apples, row.Remark);

    private static void Row(string what, string apples, string remark) => Console.WriteLine($"{what,-55} {apples,13}   {remark}");
}
