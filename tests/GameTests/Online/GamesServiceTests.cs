/*
 * Checks that achievements outlive the game and that a lower value doesn't replace a higher one.
 * Run starts the whole application, acts on its service and shuts it down; two runs share one
 * folder, so the second reads what the first has saved.
 */
using Engine;
using GoldenApples.App;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Save;
using GoldenApples.Services;

namespace GameTests.Online;

public sealed class GamesServiceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("achievements").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Achievements_are_kept_and_never_taken_back()
    {
        var answers = new List<bool>();
        Run(service =>
        {
            service.ReportProgress("Windows", 50, answers.Add);
            service.ReportProgress("Windows", 20, answers.Add);
            service.ReportProgress("Windows", double.NaN, answers.Add);
            service.Unlock("Bookcase", answers.Add);
        }, () => answers.Count == 4);
        // Three of the four reports are accepted. The later 20 leaves the 50 standing, and Unlock
        // means 100 percent and completed.
        Assert.Equal(3, answers.Count(kept => kept));
        IReadOnlyList<GameAchievement> found = [];
        Run(service => service.LoadAchievements(achievements => found = achievements), () => found.Count > 0);
        Assert.Equal([("Windows", 50, false), ("Bookcase", 100, true)], found.Select(a => (a.id, a.percentCompleted, a.completed)));
    }

    private void Run(Action<IGamesService> act, Func<bool> isDone)
    {
        using var runtime = new Runtime(new RuntimeOptions { DataFolder = _folder });
        Context app;
        Task loading;
        using (runtime.Enter())
        {
            app = new Context(new PlatformInstaller(runtime, GameVariant.Story, _folder), new MurkwellProjectInstaller());
            Assert.True(app.Resolve<GameService>().Authenticated);
            loading = app.Resolve<DataHolderLoader>().LoadDataHolders();
        }

        // Loading was begun inside the runtime but needs frames to finish, and the service is used
        // only once the data is there.
        runtime.Until(() => loading.IsCompleted);
        using (runtime.Enter())
        {
            act(app.Resolve<IGamesService>());
        }

        // The callbacks must have come before the context is closed.
        runtime.Until(isDone);
        app.Dispose();
    }
}
