/*
 * Checks what the game's analytics write to their file. Run starts the whole program once on a
 * temporary data folder, lets the test send events through the resolved services, and afterwards
 * reads the file back without the times. Each test has its own folder, as xUnit makes a new
 * instance for each, and Dispose deletes it. Starts within one test share that folder, so the
 * second sees what the first has left. The size test does without the program and feeds an
 * AnalyticsFile directly.
 */
using Engine;
using GoldenApples.App;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Save;
using GoldenApples.Services;

namespace GameTests.Online;

public sealed class ReportTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("reports").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Reports_bear_the_agreed_names()
    {
        var reports = Run(app =>
        {
            var design = app.Resolve<DesignAnalytics>();
            design.DesignEvent(EventId.ShowPopup);
            design.DesignEventTapButton(WindowType.PopupTimeOff, ButtonId.Close);
            design.DesignEventTapBatton(PopupId.QuillTv, ButtonId.Tap, "2");
            // Belt leaves no line among the expected reports, while Journal on the next line does.
            design.DesignEventTapIcon(IconId.Belt, SubEventId.GameWindow);
            design.DesignEventTapIcon(IconId.Journal, SubEventId.GameWindow);
            var progress = app.Resolve<ProgressAnalytics>();
            // Starting another quest completes the one before: "B" after "A" gives Complete A,
            // then Start B. Starting "B" again gives just another Start, and even the failed "B"
            // is completed once "C" starts.
            foreach (var (status, quest) in (ReadOnlySpan<(ProgressionStatus, string)>)
                [(ProgressionStatus.Start, "A"), (ProgressionStatus.Start, "B"), (ProgressionStatus.Start, "B"), (ProgressionStatus.Fail, "B"), (ProgressionStatus.Start, "C")])
            {
                progress.ReportQuestProgress(status, new Quest(quest), DifficultyMode.Hard);
            }

            // Seven shots and five hits give a total of 5 / 7, cut to 71 percent. The shares of
            // the characters are parts of the hits, not of the shots: 4 / 5 is 80 for Neighbor and
            // 1 / 5 is 20 for Policeman.
            var shots = new ShootsStatistic();
            for (var i = 0; i < 7; i++)
            {
                shots.OnPlayerShoot();
            }

            foreach (var npc in (string[])["Neighbor", "Neighbor", "Neighbor", "Policeman", "Neighbor"])
            {
                shots.OnMissileHitNpc(npc);
            }

            progress.ReportShootsStatistics(new Mission().ChapterName, shots);
            progress.ReportMissionFail(new Mission(), new Quest("Run"), ChapterFailReason.HealthOff);
            app.Resolve<ResourceAnalytics>().ResourceEventSink(ResourceCurrency.Batteries, 2.5f, ResourceAnalytics.ItemType.Play, ResourceAnalytics.Charge("Blaster"));
        });
        Assert.Equal(
            [
                "LaunchGame:Game:All", "LaunchGame:Game:First",
                "ShowPopup", "TapButton:PopupTimeOff:Close", "TapButton:QuillTv:Tap:2", "TapIcon:GameWindow:Journal",
                "Start:20:A 0", "Complete:20:A 0", "Start:20:B 0", "Start:20:B 0", "Fail:20:B 0", "Complete:20:B 0", "Start:20:C 0",
                "Complete:Boss:SuccessfulShootsPercentage:Total 71",
                "Complete:Boss:SuccessfulShootsPercentage:Neighbor 80",
                "Complete:Boss:SuccessfulShootsPercentage:Policeman 20",
                "Fail:Boss:Run:HealthOff 90", "Sink:Batteries:Play:ChargeBlaster 2.5",
            ],
            reports);
        // The file is appended to, so skipping the reports of the first start leaves those of the
        // second. "First" must not be among them.
        Assert.Equal(["LaunchGame:Game:All"], Run(_ => { }).Skip(reports.Length));
    }

    [Fact]
    public void The_log_never_grows_beyond_two_full_files()
    {
        using var runtime = new Runtime();
        using (var file = new AnalyticsFile(new StorageRoots(_folder, _folder, _folder, _folder, _folder), runtime.Clock, runtime.Log))
        {
            for (var i = 0; i < 60_000; i++)
            {
                file.DesignEvent("TapButton:Somewhere:Something", i);
            }
        }

        var files = new DirectoryInfo(_folder).GetFiles();
        Assert.Equal([AnalyticsFile.Name, AnalyticsFile.OldName], files.Select(f => f.Name).Order());
        // A file may pass the limit by a tenth, but neither may be empty.
        Assert.All(files, f => Assert.InRange(f.Length, 1, AnalyticsFile.MostBytes * 1.1));
        // The counter is the value of each event, so 59999 proves that the newest one is in the
        // current file and not in the old one.
        Assert.EndsWith("Something 59999", File.ReadLines(Path.Combine(_folder, AnalyticsFile.Name)).Last());
    }

    /// <summary>One start of the program; returns all reports ever written but those of advertisements, without their times.</summary>
    private string[] Run(Action<Context> act)
    {
        using var runtime = new Runtime(new RuntimeOptions { DataFolder = _folder, Wall = new StoppedClock() });
        string path;
        using (runtime.Enter())
        {
            using var app = new Context(new PlatformInstaller(runtime, GameVariant.Story, _folder), new MurkwellProjectInstaller());
            app.Initialize(runtime);
            act(app);
            // The path is asked for while the context lives, but the file is read only after the
            // context is disposed.
            path = app.Resolve<AnalyticsFile>().Path;
        }

        // Cuts each line after its first space, where the time ends. A line without a space stays
        // whole, since IndexOf then gives -1 and the cut begins at 0.
        return [.. File.ReadLines(path).Select(line => line[(line.IndexOf(' ') + 1)..]).Where(line => !line.Contains("advernoe"))];
    }

    private sealed record Quest(string ShortDescription) : IReportedQuest
    {
        public string LanguageKey => "QUEST_" + ShortDescription;
    }

    /// <summary>
    /// The duration of 90 is the value that the report of the failed mission ends with.
    /// </summary>
    private sealed class Mission : IReportedMission
    {
        public string ChapterName => "Boss";

        public int Stars => 3;

        public int Duration => 90;
    }
}
