using Engine;

namespace GoldenApples.Chapters;

/// <summary>What the player's journal tells of: the quests of the chapter that runs.</summary>
public sealed class TaskJournalHandler
{
    private readonly List<Quest> _quests = [];

    /// <summary>Raised at every writing of <see cref="IsTaskJournalAvailable"/>, changed or not.</summary>
    public Signal<bool> OnAvailabilityChanged { get; set; } = new();

    /// <summary>Told by chapters, after their own listeners.</summary>
    public Signal CurrentQuestChanged { get; set; } = new();

    public IReadOnlyList<Quest> Quests => _quests;

    /// <summary>Whether the player has a journal at all; only on the day of the first lessons he has none.</summary>
    public bool IsTaskJournalAvailable
    {
        get;
        set
        {
            field = value;
            OnAvailabilityChanged.Invoke(value);
        }
    } = true;

    public void Init(IEnumerable<Quest> quests)
    {
        _quests.Clear();
        _quests.AddRange(quests);
    }
}
