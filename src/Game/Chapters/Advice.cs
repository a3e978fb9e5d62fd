/*
 * Keeps two tables: the lines a quest wants, and the terms now on screen. Set changes the first
 * only; Refresh compares them and touches just the hints that differ, so it has to be called again
 * for a condition to take effect.
 */
using GoldenApples.Controls;

namespace GoldenApples.Chapters;

/// <summary>What a quest writes over the level: a line of each kind, some only at their moment.</summary>
internal sealed class Advice(ScreenHintsHandler hints)
{
    /// <summary>
    /// Refresh visits these kinds alone; a line of another kind would be stored but not shown.
    /// </summary>
    private static readonly ScreenHintType[] Kinds =
        [ScreenHintType.Interact, ScreenHintType.Throw, ScreenHintType.SitJump, ScreenHintType.Joystick, ScreenHintType.Main];

    private readonly Dictionary<ScreenHintType, (string Term, Func<bool>? When, int? Key)> _lines = [];
    private readonly Dictionary<ScreenHintType, string> _shown = [];

    public bool IsEmpty => _lines.Count == 0;

    public void Set(ScreenHintType kind, string? term, Func<bool>? when, int? key)
    {
        if (term is null)
        {
            _lines.Remove(kind);
        }
        else
        {
            _lines[kind] = (term, when, key);
        }
    }

    public void Refresh()
    {
        foreach (var kind in Kinds)
        {
            // A line without a condition counts as true. If there is no line at all, the term and
            // the key are both null, which hides the hint.
            Show(kind, _lines.TryGetValue(kind, out var line) && (line.When?.Invoke() ?? true) ? line.Term : null, line.Key);
        }
    }

    public void Clear()
    {
        _lines.Clear();
        Refresh();
    }

    private void Show(ScreenHintType kind, string? term, int? key)
    {
        // A hint that is missing or no longer valid is not recorded as shown, so the next Refresh
        // tries again.
        if (_shown.GetValueOrDefault(kind) == term || hints[kind] is not { IsValid: true } hint)
        {
            return;
        }

        hint.ShowHideHint(term is not null);
        if (term is null)
        {
            _shown.Remove(kind);
            return;
        }

        _shown[kind] = term;
        hint.ShowKeys(key);
        hint.SetTextKey(term);
    }
}
