/*
 * Brings old saves of the wheel to the present record in two steps. The first copies the fields of
 * a JSON file, the second replaces the text date with milliseconds and fills missing lists.
 * OldTimes reads the dates for this and for the television's saves.
 */
using System.Globalization;
using GoldenApples.Save;

namespace GoldenApples.Market;

public sealed class FortuneDataMigration1(OldSaves saves) : FileMigration<FortuneData_v1.SaveData, FortuneData_v2.FortuneData>(saves, false, ("/fortune.json", null))
{
    protected override FortuneData_v2.FortuneData Convert(FortuneData_v1.SaveData old) =>
        new() { time = old.Time, secondsLeft = old.SecondsLeft, bundles = old.Bundles, winSectors = old.WinSectors };
}

public sealed class FortuneDataMigration2(OldSaves saves) : RecordMigration<FortuneData_v2.FortuneData, FortuneData>(saves, 2)
{
    protected override FortuneData Convert(FortuneData_v2.FortuneData old)
    {
        // A text without a time zone is taken as local time, where the television's counts as UTC.
        var saved = OldTimes.Read(old.time, DateTimeStyles.AssumeLocal);
        // The old layout kept one moment, so both waits start from it. Empty bundles fail the
        // model's check for eight, which makes it draw new ones and drop the owed sectors.
        return new() { secondsLeft = old.secondsLeft, bundles = old.bundles ?? [], winSectors = old.winSectors ?? [], lastSpeedUpTime = saved, countedFrom = saved };
    }
}

/// <summary>Moments as earlier versions wrote them: the way of the player's country.</summary>
internal static class OldTimes
{
    /// <param name="zone">What a text without a time zone means.</param>
    /// <returns>Milliseconds since 1970; 0 for what is no date.</returns>
    public static long Read(string? text, DateTimeStyles zone) =>
        DateTimeOffset.TryParse(text, CultureInfo.CurrentCulture, zone, out var moment) ? moment.ToUnixTimeMilliseconds() : 0;
}

public static class FortuneData_v1
{
    public sealed class SaveData
    {
        public string? Time;
        public int SecondsLeft;
        public int[]? Bundles;
        public List<int>? WinSectors;
    }
}

public static class FortuneData_v2
{
    public struct FortuneData
    {
        public string? time;
        public int secondsLeft;
        public int[]? bundles;
        public List<int>? winSectors;
    }
}
