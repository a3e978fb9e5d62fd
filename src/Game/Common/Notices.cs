namespace GoldenApples.Common;

/// <summary>What the player must be told in whatever scene comes next, as term keys. Whoever can show them takes them.</summary>
public sealed class Notices
{
    public const string SaveFailed = "POP_TEXT_SAVE_FAILED";
    public const string SavesUnreadable = "POP_TEXT_SAVES_UNREADABLE";
    public const string SavesDamaged = "POP_TEXT_SAVES_DAMAGED";
    public const string NoBrowser = "POP_TEXT_NO_BROWSER";
    public const string LevelMissing = "POP_TEXT_LEVEL_MISSING";

    private readonly Queue<string> _waiting = new();

    public void Add(string term) => _waiting.Enqueue(term);

    public string? Take() => _waiting.TryDequeue(out var term) ? term : null;
}
