using GoldenApples.Chapters;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>Pays for chapters that were won in an earlier version of the game, which forgot about it when the player left too soon.</summary>
public sealed class MissedPrizes(IEnumerable<SO_ChapterCardData> chapters, ChapterProgress progress, ChapterPrizes prizes) : IWindowQueueRule
{
    public WindowQueueCondition Condition => WindowQueueCondition.HasMissedPrize;

    public bool Holds(WindowQueueSettings settings)
    {
        List<Reward> paid = [];
        foreach (var chapter in chapters)
        {
            var data = progress.Load(chapter.ChapterName);
            if (prizes.Pay(chapter.Chapter, data) is { Count: > 0 } prize)
            {
                progress.Save(data, chapter.ChapterName);
                paid.AddRange(prize);
            }
        }

        settings.OpenData = new ChapterWinPopup.OpenData([.. paid.GroupBy(static one => one.Sprite, (picture, all) => new Reward(picture, all.Sum(static one => one.Count)))]);
        return paid.Count > 0;
    }
}
