namespace GoldenApples.Tasks;

public struct AchievementsData
{
    public List<AchievementContainer> containers;

    /// <summary>Claims left before the next one needs an advertisement.</summary>
    public int freeRewards;

    public struct AchievementContainer
    {
        public string key;
        public bool isRewardReceived;
    }
}
