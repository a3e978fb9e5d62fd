using System.Globalization;
using GoldenApples.Save;
using GoldenApples.Services;

namespace GoldenApples.Hud;

public struct TaskJournalData
{
    /// <summary>When the last hint for an advertisement was granted.</summary>
    public string LastAdsHint;
}

/// <summary>Remembers when the player last earned a hint, so that he has to wait for the next.</summary>
public sealed class TaskJournalDataHolder(ILocalDataProvider localDataProvider, TimeHelper time)
    : SingleStorageDataHolder<TaskJournalData>(localDataProvider)
{
    /// <summary>Whole seconds; 0 if there was none yet.</summary>
    public long TimeFromLastWatch =>
        DateTime.TryParse(Data.LastAdsHint, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var last)
            ? (long)(time.NowDateTime() - last).TotalSeconds
            : 0;

    public void SetWatched() =>
        _ = Save(new TaskJournalData { LastAdsHint = time.NowDateTime().ToString("O", CultureInfo.InvariantCulture) });

    protected override TaskJournalData CreateDefault() => new() { LastAdsHint = "" };
}
