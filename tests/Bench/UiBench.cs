/*
 * Runs the game without a window and yields rows of a name, a measured figure and its aim. Rows is
 * an iterator, so the work between two rows happens only as the caller asks for the next, and the
 * run is disposed when the enumeration ends. Frames pushes the one shared runtime on by fixed
 * steps, and Time measures real milliseconds around an action.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.App;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Ui;

namespace Bench;

/// <summary>The menu and its windows, without a screen.</summary>
internal static class UiBench
{
    public static IEnumerable<(string What, string Measured, string Aim)> Rows()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        var since = Stopwatch.GetTimestamp();
        using var run = new GameRun(new RuntimeOptions { DataFolder = folder }, folder, window: null);
        var runtime = run.Runtime;
        runtime.Single<Stage>().ScreenSize = new Vector2(1920, 1080);
        new PrivacyPolicyDataHolder(runtime.Preferences).MatureAccepted = true;
        run.Host.Start(GameVariant.Story);
        // A frame adds 0.02 s of game time however briefly it computes, so stated waits cost
        // hardly any real time. The loop has no limit: it ends only when the menu is the active
        // scene.
        while (runtime.Scenes.Active?.Name != Const.MENU_SCENE)
        {
            runtime.Frame(0.02f);
        }

        yield return ("from start to menu, stated waits apart", $"{Stopwatch.GetElapsedTime(since).TotalSeconds:0.00} s", "under 3 s");
        Frames(runtime, 100);
        var windows = run.Host.App.Resolve<IWindowHandler>();
        foreach (var time in (string[])["first", "next"])
        {
            yield return ($"opening the settings, {time} time", $"{Time(() =>
            {
                windows.OpenWindow(WindowType.SettingsPopup);
                runtime.Frame(0.02f);
            }):0.0} ms", "under 16 ms");
            Frames(runtime, 100);
            windows.CloseWindow(WindowType.SettingsPopup);
            Frames(runtime, 10);
        }

        windows.OpenWindow(WindowType.SettingsPopup);
        Frames(runtime, 100);
        var canvases = runtime.Find<CanvasSet>()!;
        var layouts = canvases.Canvases.Sum(c => c.LayoutCount);
        yield return ("an open, still window", $"{Time(() => Frames(runtime, 1000)) / 1000:0.000} ms a frame", "under 2 ms");
        // The difference counts the still frames only because the row above has already run them.
        yield return ("layouts in 1000 still frames", $"{canvases.Canvases.Sum(c => c.LayoutCount) - layouts}", "0");
    }

    private static void Frames(Runtime runtime, int count)
    {
        for (var i = 0; i < count; i++)
        {
            runtime.Frame(0.02f);
        }
    }

    private static double Time(Action action)
    {
        var since = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(since).TotalMilliseconds;
    }
}
