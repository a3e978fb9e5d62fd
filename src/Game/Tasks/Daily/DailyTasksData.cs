namespace GoldenApples.Tasks;

/// <summary>Today's set of tasks and how far they are.</summary>
public struct DailyTasksData
{
    public bool bonusRewardReceived;

    /// <summary>The local date and time that opened the set.</summary>
    public string? generatedTime;
    public int bundlesId;
    public List<TaskData> tasks;

    public struct TaskData
    {
        public string id;
        public int groupId;
        public bool isRewardReceived;
        public float progress;
    }
}
