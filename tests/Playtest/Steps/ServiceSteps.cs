using GoldenApples.App.Advertising;
using GoldenApples.App.Analytics;
using GoldenApples.Save.Holders;

namespace Playtest;

/// <summary>Steps about advertisements, reports and the game's services.</summary>
internal static class ServiceSteps
{
    public static void Add(StepBook steps)
    {
        steps.Add("watch STATE [APPLES]", "Asks for a commercial as a feature of the game does, for Shop, Hint and so on, and pays apples for it.", Watch);
        steps.Expect("report TEXT", "What the log of reports has in it somewhere.", (play, line) =>
        {
            var file = play.Run.Host.App.Resolve<AnalyticsFile>();
            file.Flush().Wait();
            var reports = File.ReadAllText(file.Path);
            return reports.Contains(line.Words[2], StringComparison.Ordinal) ? null : $"there is only:\n{reports}";
        });
    }

    private static void Watch(Play play, Line line)
    {
        var app = play.Run.Host.App;
        var ads = app.Resolve<IAdvertisementHandler>();
        var state = Enum.Parse<RewardedState>(line.Words[1]);
        var apples = line.Words.Count > 2 ? (int)Line.ToNumber(line.Words[2]) : 0;
        ads.OnRewardedCompleted += Pay;
        ads.ShowRewarded(AdPlacement.free_apples, state);
        play.Frame();

        void Pay()
        {
            if (ads.RewardedState == state)
            {
                app.Resolve<ProtectedDataHolder>().AddApples(apples);
            }
        }
    }
}
