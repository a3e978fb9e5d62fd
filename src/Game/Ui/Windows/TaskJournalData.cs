namespace GoldenApples.Ui.Windows;

public struct TaskJournalData
{
    /// <summary>When the last hint for an advertisement was granted.</summary>
    public string LastAdsHint;
}
