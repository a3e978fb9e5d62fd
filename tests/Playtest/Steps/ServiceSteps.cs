/*
 * Fills the step book with steps that watch commercials for apples, switch the game's own test
 * server on and off, and search the log of reports. "serve" has to come before the start that is
 * to use the server; "go offline" and "go online" then change the server and wait in AwaitStatus
 * until the game has noticed. Watch remembers its listeners in a dictionary that lives as long as
 * the step book's lambdas.
 */
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Services;

namespace Playtest;

/// <summary>Steps about advertisements, reports and the game's services.</summary>
internal static class ServiceSteps
{
    /// <summary>
    /// The shop and social links all lead here while the test's own services are in use.
    /// </summary>
    private const string Page = "https://example.com/";

    public static void Add(StepBook steps)
    {
        // Made once and shared by all "watch" steps, so a later one can find and remove the
        // listener of an earlier one.
        var payers = new Dictionary<RewardedState, Action>();
        steps.Add("watch STATE [APPLES]", "Asks for a commercial as a feature of the game does, for Shop, Hint and so on, and pays apples for it.",
            (play, line) => Watch(play, line, payers));
        steps.Add("serve", "Lets the next start ask a server of the test's own whether the player is online, and whether to show the promotion.", (play, _) =>
        {
            play.Server.Pages["/MurkwellPromoOnOff.txt"] = "on";
            play.Services = new ServiceAddresses
            {
                Reachability = play.Server.Address, Promotion = play.Server.Address, Links = { ["Store"] = Page, ["FaceBook"] = Page, ["Instagram"] = Page, ["YouTube"] = Page, ["TicTok"] = Page },
            };
        });
        steps.Add("go offline", "The server goes away. Done when the game has noticed.", (play, _) =>
        {
            play.Server.Go();
            AwaitStatus(play, online: false);
        });
        steps.Add("go online", "The server is back. Done when the game has noticed.", (play, _) =>
        {
            play.Server.Come();
            AwaitStatus(play, online: true);
        });
        steps.Expect("report TEXT", "What the log of reports has in it somewhere.", (play, line) =>
        {
            var file = play.Run.Host.App.Resolve<AnalyticsFile>();
            // Reports may still wait in memory; the file is complete only after the flush.
            file.Flush().Wait();
            var reports = File.ReadAllText(file.Path);
            // Searches the whole log in exact case, so a report from earlier in the play counts as
            // well.
            return reports.Contains(line.Words[2], StringComparison.Ordinal) ? null : $"there is only:\n{reports}";
        });
    }

    /// <summary>Frames pass quickly, but what comes over the wire takes real time.</summary>
    private static void AwaitStatus(Play play, bool online)
    {
        var internet = play.Run.Host.App.Resolve<InternetCheckerController>();
        // The next check by itself may be twenty seconds away.
        internet.StartInternetChecking();
        // Returns at once if the status is already right. Otherwise each round passes one frame
        // and sleeps at least a millisecond, so the game gets more than three real seconds before
        // the play fails.
        for (var i = 0; internet.HasInternet != online; i++)
        {
            if (i > 3000)
            {
                throw new PlayException($"the game still thinks that it is {(online ? "offline" : "online")}");
            }

            play.Frame();
            Thread.Sleep(1);
        }
    }

    private static void Watch(Play play, Line line, Dictionary<RewardedState, Action> payers)
    {
        var app = play.Run.Host.App;
        var ads = app.Resolve<IAdvertisementHandler>();
        var state = Enum.Parse<RewardedState>(line.Words[1]);
        // Without APPLES the commercial is still shown, but pays nothing.
        var apples = line.Words.Count > 2 ? (int)Line.ToNumber(line.Words[2]) : 0;
        // A feature listens only once.
        ads.OnRewardedCompleted -= payers.GetValueOrDefault(state);
        // Stores the listener and subscribes it in one go, so that both are the same delegate.
        ads.OnRewardedCompleted += payers[state] = Pay;
        ads.ShowRewarded(AdPlacement.free_apples, state);
        play.Frame();

        void Pay()
        {
            // The event doesn't say which state it is for, and listeners for other states are
            // still subscribed; without this test they would pay too.
            if (ads.RewardedState == state)
            {
                app.Resolve<ProtectedDataHolder>().AddApples(apples);
            }
        }
    }
}
