using GoldenApples.Config;

namespace GoldenApples.Chapters;

/// <summary>A whole chapter of missions earns something of its own, once.</summary>
public sealed class ChapterPrizes(IMissionsConfigHolder config, MissionPurse purse)
{
    /// <summary>Pays what is due for a chapter. Its progress has to be saved within the same frame.</summary>
    /// <returns>What the player got, to be shown; empty if there is a mission left to be won, or the prize was paid before.</returns>
    public IReadOnlyList<Reward> Pay(MissionChapter chapter, ChapterDataContainer progress)
    {
        var (missions, reward) = (config.GetChapterConfig(chapter).missions ?? [], config.GetChapterConfig(chapter).reward);
        // The last mission's record remembers it.
        if (missions is [] || progress.GetChapterData(missions[^1].name) is not { rewardReceived: false } last || !CheckAllChaptersFinished(missions, progress))
        {
            return [];
        }

        last.rewardReceived = true;
        return purse.Pay(reward);
    }

    /// <summary>Every mission was won, and with stars.</summary>
    private static bool CheckAllChaptersFinished(MissionConfig[] missions, ChapterDataContainer progress) =>
        Array.TrueForAll(missions, mission => progress.GetChapterData(mission.name) is { isFinished: true, stars: > 0 });
}
