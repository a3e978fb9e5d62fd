/*
 * Carries saved achievements forward in two steps: the first turns the v1 classes into the v2
 * struct, the second turns v2 into the current AchievementsData. Both keep the keys, the claim
 * flags and the number of free rewards, and both put an empty list where the old one is null.
 */
using GoldenApples.Save;

namespace GoldenApples.Tasks;

public sealed class AchievementsMigration1(OldSaves saves) : FileMigration<AchievementsData_v1.SaveData, AchievementsData_v2.AchievementsData>(saves, false, ("/achievements.json", null))
{
    protected override AchievementsData_v2.AchievementsData Convert(AchievementsData_v1.SaveData old) => new()
    {
        containers = [.. (old.Container ?? []).Select(one => new AchievementsData.AchievementContainer { key = one.Key, isRewardReceived = one.IsRewardGetted })],
        freeRewards = old.FreeRewards,
    };
}

public sealed class AchievementsMigration2(OldSaves saves) : RecordMigration<AchievementsData_v2.AchievementsData, AchievementsData>(saves, 2)
{
    /// <summary>
    /// Only null is replaced; the list itself is handed over, not copied entry by entry.
    /// </summary>
    protected override AchievementsData Convert(AchievementsData_v2.AchievementsData old) => new() { containers = old.containers ?? [], freeRewards = old.freeRewards };
}

public static class AchievementsData_v1
{
    public sealed class SaveData
    {
        public List<AchievementContainer>? Container;
        public int FreeRewards;
    }

    public sealed class AchievementContainer
    {
        public string Key = "";
        public bool IsRewardGetted;
    }
}

public static class AchievementsData_v2
{
    public struct AchievementsData
    {
        /// <summary>
        /// The entries are of the current type, so a change to its fields changes v2 too.
        /// </summary>
        public List<Tasks.AchievementsData.AchievementContainer>? containers;
        public int freeRewards;
    }
}
