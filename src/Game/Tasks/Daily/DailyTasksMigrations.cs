/*
 * Brings older saves of the daily tasks to the current record in two steps: version 1, read from a
 * file, becomes version 2, and version 2 becomes DailyTasksData. Both steps copy the values as
 * they are and turn a missing task list into an empty one. Judging old ids, bundle numbers and
 * time texts is left to DailyTasksHandler, when it loads the set.
 */
using GoldenApples.Save;

namespace GoldenApples.Tasks;

public sealed class DailyTasksDataMigration1(OldSaves saves) : FileMigration<DailyTasksData_v1.SaveData, DailyTasksData_v2.DailyTasksData>(saves, false, ("/daily_tasks.json", null))
{
    protected override DailyTasksData_v2.DailyTasksData Convert(DailyTasksData_v1.SaveData old) => new()
    {
        bonusRewardReceived = old.BonusRewardGetted,
        generatedTime = old.GeneratedTime,
        bundlesId = old.BundlesId,
        tasks = [.. (old.Tasks ?? []).Select(task => new DailyTasksData.TaskData { id = task.Id, groupId = task.GroupId, isRewardReceived = task.IsRewardGetted, progress = task.Progress })],
    };
}

public sealed class DailyTasksDataMigration2(OldSaves saves) : RecordMigration<DailyTasksData_v2.DailyTasksData, DailyTasksData>(saves, 2)
{
    protected override DailyTasksData Convert(DailyTasksData_v2.DailyTasksData old) =>
        new() { bonusRewardReceived = old.bonusRewardReceived, generatedTime = old.generatedTime, bundlesId = old.bundlesId, tasks = old.tasks ?? [] };
}

public static class DailyTasksData_v1
{
    public sealed class SaveData
    {
        public bool BonusRewardGetted;
        public string? GeneratedTime;
        public int BundlesId;
        public List<TaskData>? Tasks;
    }

    public sealed class TaskData
    {
        public string Id = "";
        public int GroupId;
        public bool IsRewardGetted;
        public float Progress;
    }
}

public static class DailyTasksData_v2
{
    public struct DailyTasksData
    {
        public bool bonusRewardReceived;
        public string? generatedTime;
        public int bundlesId;
        /// <summary>
        /// The items are of the current TaskData type, so a change to that struct changes this old
        /// shape too.
        /// </summary>
        public List<Tasks.DailyTasksData.TaskData>? tasks;
    }
}
