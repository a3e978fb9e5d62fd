using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <summary>The windows of the market, for the scenes that have them.</summary>
public static class MarketWindows
{
    /// <summary>Wherever something is sold.</summary>
    public static IReadOnlyList<ScenarioViewPoolObject> Shop => [new ShopView(), new PopupNotEnoughApplesView()];

    /// <summary>In the menus only.</summary>
    public static IReadOnlyList<ScenarioViewPoolObject> Games =>
        [new WheelOfFortuneView(), new QuillTvView(), new RewardPanelView(), new WindowPromocodeEnterView(), new WindowPromocodeRewardView(), new AdsSaleView()];
}
