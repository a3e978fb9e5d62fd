namespace GoldenApples.Tasks;

/// <summary>What was done with which thing, over several visits to a level.</summary>
public sealed class Streaks
{
    private readonly Dictionary<string, int> _times = [];
    private string _last = "";

    /// <summary>Notes that something was done with a thing; true if it was never done so often with any one.</summary>
    public bool IsBest(string thing)
    {
        var best = _times.Values.DefaultIfEmpty().Max();
        return (_times[thing] = _times.GetValueOrDefault(thing) + 1) > best;
    }

    /// <summary>Notes a thing; false if another one came before. The one after it is free then.</summary>
    public bool Continues(string thing)
    {
        var continues = _last == "" || _last == thing;
        _last = continues ? thing : "";
        return continues;
    }

    public void Clear()
    {
        _times.Clear();
        _last = "";
    }
}

/// <summary>One of the day's tasks, and how far it is.</summary>
public sealed class DailyTask(DailyTaskKind kind, Streaks streaks)
{
    private readonly HashSet<string> _seen = [];

    public DailyTaskKind Kind => kind;

    public int Done { get; private set; }

    public bool IsComplete => Done >= kind.Target;

    public bool IsRewardGetted { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float GetProgressValue() => (float)Done / kind.Target;

    public string GetProgressString() => $"{Done}\\{kind.Target}";

    /// <summary>Restores a saved state.</summary>
    public void SetTaskProgress(float progress, bool isRewardGetted) =>
        (Done, IsRewardGetted) = ((int)MathF.Round(Math.Clamp(progress, 0, 1) * kind.Target), isRewardGetted);

    /// <summary>True if the deed changed anything. What is complete stays so.</summary>
    public bool Count(Deed deed)
    {
        if (IsComplete || kind.Fits?.Invoke(deed) != true)
        {
            return false;
        }

        switch (kind.Counting)
        {
            case Counting.EachOnce when !_seen.Add(deed.What):
            case Counting.InOrder when deed.What != kind.Order[Done]:
            case Counting.BestThing when !streaks.IsBest(deed.What):
                return false;
            case Counting.SameThing when !streaks.Continues(deed.What):
                Done = 0;
                break;
        }

        Done++;
        return true;
    }

    /// <summary>Looks into the player's pockets. True if that changed anything.</summary>
    public bool Count(Pockets pockets)
    {
        if (IsComplete || kind.Holds is null || Math.Min(kind.Holds(pockets), kind.Target) is var held && held == Done)
        {
            return false;
        }

        Done = held;
        return true;
    }

    /// <summary>The player leaves for another level. True if that changed anything.</summary>
    public bool EndVisit()
    {
        if (IsComplete || !kind.IsForOneVisit || Done == 0)
        {
            return false;
        }

        Done = 0;
        return true;
    }
}
