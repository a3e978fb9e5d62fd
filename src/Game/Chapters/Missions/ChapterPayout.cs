using GoldenApples.Config;
using GoldenApples.Economy;

namespace GoldenApples.Chapters;

/// <summary>A chapter of missions, all of them open at once. Their stars are still to be earned.</summary>
internal sealed class ChapterPayout(ChapterProgress progress, IEnumerable<SO_MissionCardData> missions) : IPayout
{
    public PayoutId Id => PayoutId.UnlockChapter;

    public bool CanGive(ProductPayout payout) => missions.Any(mission => $"{mission.Chapter}" == payout.name);

    public bool IsOwned(ProductPayout payout) => CanGive(payout) && progress.Load(payout.name).IsAllOpen();

    public void Give(ProductPayout payout) => progress.UnlockChapter(Enum.Parse<MissionChapter>(payout.name), 0);
}
