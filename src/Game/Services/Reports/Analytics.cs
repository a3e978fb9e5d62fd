using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;

namespace GoldenApples.Services;

/// <summary>Counts the starts of the program and keeps the time since the player's last entry into a level.</summary>
public sealed class Analytics(DesignAnalytics design, IConfigHolder config, Preferences preferences, Clock clock, Runtime runtime) : IInitializable
{
    private const string DefaultMissionOrder = "012340123401234";
    private const int MissionsOfAChapter = 5;

    private DateTimeOffset _spawned = clock.Now;

    /// <summary>For each chapter of missions the order in which they are played; null until the configuration is there.</summary>
    public int[][]? MissionOrders => field ??= config.IsInit ? ReadOrders(config.RemoteText("missionOrder")) : null;

    public void Initialize()
    {
        // Going over to the other game is no new start.
        var launch = runtime.Single<Launch>();
        if (launch.IsCounted)
        {
            return;
        }

        launch.IsCounted = true;
        var launches = preferences.GetInt(Const.GAME_LAUNCH) + 1;
        preferences.Set(Const.GAME_LAUNCH, launches);
        preferences.SetBool(Const.IS_UPDATE_POPUP_SHOWED, false);
        design.DesignEvent(EventId.LaunchGame, $"{SubEventId.Game}", $"{SubEventId.All}");
        if (launches == 1)
        {
            preferences.Set(Const.FIRST_START_TIME, $"{clock.Now.Ticks}");
            design.DesignEvent(EventId.LaunchGame, $"{SubEventId.Game}", $"{SubEventId.First}");
        }
    }

    public void SetTimeSpawn() => _spawned = clock.Now;

    public TimeSpan GetElapsedTimeFromSpawn() => clock.Now - _spawned;

    private static int[][] ReadOrders(string? text)
    {
        text = text?.Length >= DefaultMissionOrder.Length ? text : DefaultMissionOrder;
        return [.. text[..DefaultMissionOrder.Length].Chunk(MissionsOfAChapter).Select(row => row.Select(c => char.IsAsciiDigit(c) ? c - '0' : 0).ToArray())];
    }

    private sealed class Launch
    {
        public bool IsCounted { get; set; }
    }
}
