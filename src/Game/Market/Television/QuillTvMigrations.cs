/*
 * Carries saved television progress over in two steps: the first lifts the values of an old JSON
 * file into a second layout unchanged, the second turns that layout's text date into the
 * milliseconds of the present record.
 */
using System.Globalization;
using GoldenApples.Save;

namespace GoldenApples.Market;

public sealed class QuillTvDtoMigration1(OldSaves saves) : FileMigration<QuillTvDto_v1.QuillTvDto, QuillTvDto_v2.QuillTvDto>(
    saves, false, ("/AppData/PlayerData.QuillTv.Data.QuillTvDto.json", null))
{
    protected override QuillTvDto_v2.QuillTvDto Convert(QuillTvDto_v1.QuillTvDto old) => new() { amountWatchedVideos = old.amountWatchedVideos, lastWatchedAd = old.lastWatchedAd };
}

public sealed class QuillTvDtoMigration2(OldSaves saves) : RecordMigration<QuillTvDto_v2.QuillTvDto, QuillTvDto>(saves, 2)
{
    /// <summary>
    /// A text without a time zone counts as UTC here; a missing or unreadable one becomes 0, the
    /// record's mark for no watch.
    /// </summary>
    protected override QuillTvDto Convert(QuillTvDto_v2.QuillTvDto old) =>
        new() { amountWatchedVideos = old.amountWatchedVideos, lastWatchedVideoAds = OldTimes.Read(old.lastWatchedAd, DateTimeStyles.AssumeUniversal) };
}

public static class QuillTvDto_v1
{
    public sealed class QuillTvDto
    {
        public int amountWatchedVideos;
        public string? lastWatchedAd;
    }
}

public static class QuillTvDto_v2
{
    public struct QuillTvDto
    {
        public int amountWatchedVideos;
        public string? lastWatchedAd;
    }
}
