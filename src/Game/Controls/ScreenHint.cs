using Engine.Tweens;
using Engine.Ui;

namespace GoldenApples.Controls;

public enum ScreenHintType
{
    Undefined = 0,
    SitJump = 1,
    Throw = 2,
    Interact = 3,
    Joystick = 4,
    Main = 5,
    MissionMain = 6,
    CenterBig = 7,
    QuestMain = 8,
}

/// <summary>A short text over the level, put there by a quest.</summary>
public sealed class ScreenHint(ScreenHintType hintType, Element hintBody, Label hintText, Tweener tweens)
{
    public ScreenHintType HintType => hintType;

    /// <summary>The keys that stand before the text.</summary>
    public IReadOnlyList<Element> Keys { get; init; } = [];

    /// <summary>What makes way for it, because it says the same in other words.</summary>
    public Element? Replaces { get; init; }

    public bool IsValid => !hintBody.IsDestroyed;

    public bool IsShowed => IsValid && hintBody.Visible;

    public void ShowHideHint(bool value)
    {
        hintBody.Alpha = 1;
        hintBody.Visible = value;
        Replaces?.Visible = !value;
    }

    public void ShowHint() => ShowHideHint(true);

    /// <summary>Shows one of the keys alone, or all of them.</summary>
    public void ShowKeys(int? only)
    {
        for (var i = 0; i < Keys.Count; i++)
        {
            Keys[i].Visible = only is null || only == i;
        }
    }

    public void ShowHint(string text)
    {
        ShowHint();
        SetText(text);
    }

    public void HideHint() => ShowHideHint(false);

    public void SetText(string text)
    {
        hintText.Term = null;
        hintText.Text = text;
    }

    /// <summary>Shows a term's text and keeps to the player's language.</summary>
    public void SetTextKey(string textKey) => hintText.Term = textKey;

    /// <summary>Shows a text for a while, in game time. A later call ends this one.</summary>
    public void ShowHint(string text, float duration, float fadeDuration, bool useTextKey)
    {
        if (useTextKey)
        {
            SetTextKey(text);
        }
        else
        {
            SetText(text);
        }

        tweens.KillAllOf(hintBody);
        ShowHint();
        hintBody.Alpha = 0;
        tweens.Sequence(hintBody)
            .Append(Fade(1, fadeDuration))
            .Pause(duration)
            .Append(Fade(0, fadeDuration))
            .OnEnd(HideHint);
    }

    private Tween Fade(float to, float seconds) =>
        tweens.To(hintBody, static e => e.Alpha, static (e, v) => e.Alpha = v, to, seconds);
}

/// <summary>Where quests find the hints of a level by their kind.</summary>
public sealed class ScreenHintsHandler(Engine.Log log) : IDisposable
{
    private readonly Dictionary<ScreenHintType, ScreenHint> _hints = [];

    /// <summary>The hint of a kind, or null; the log then tells what is missing.</summary>
    public ScreenHint? this[ScreenHintType type]
    {
        get
        {
            if (_hints.TryGetValue(type, out var hint))
            {
                return hint;
            }

            log.Warning($"This level shows no hints of the kind {type}");
            return null;
        }
    }

    public void SetScreenHint(ScreenHint hint) => _hints[hint.HintType] = hint;

    public void Dispose() => _hints.Clear();
}
