/*
 * Builds the hidden hints that quests write into and hands each out as a ScreenHint, which ties a
 * type to its body, text and tweens. Make uses Ribbon for texts on a panel, with any keys before
 * them, and Loud for the big bare one; both add what they build to the children here. Call Make
 * once: a second call would add a second set.
 */
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Ui.Theme;

namespace GoldenApples.Player;

/// <summary>The places where quests write over a level.</summary>
public sealed class HintPanels : Element
{
    public HintPanels()
    {
        Anchor = Anchor.Fill;
        CatchesPointer = false;
    }

    /// <summary>
    /// Throw, SitJump and Joystick share one place, so two of them shown together would overlap.
    /// </summary>
    public IReadOnlyList<ScreenHint> Make(Tweener tweens) =>
    [
        Ribbon(tweens, ScreenHintType.Main, new Anchor(0.5f, 0.13f), 36),
        Loud(tweens, ScreenHintType.CenterBig, new Anchor(0.5f, 0.36f)),
        Ribbon(tweens, ScreenHintType.Interact, new Anchor(0.5f, 0.75f), 30, PlayerKeys.UseName),
        Ribbon(tweens, ScreenHintType.Throw, new Anchor(0.5f, 0.83f), 30, PlayerKeys.ThrowName),
        Ribbon(tweens, ScreenHintType.SitJump, new Anchor(0.5f, 0.83f), 30, PlayerKeys.SitName, PlayerKeys.JumpName),
        Ribbon(tweens, ScreenHintType.Joystick, new Anchor(0.5f, 0.83f), 30, "W", "A", "S", "D"),
    ];

    private ScreenHint Ribbon(Tweener tweens, ScreenHintType type, Anchor anchor, float size, params ReadOnlySpan<string> keys)
    {
        var line = new Stack { Along = Along.Right, Gap = 10 };
        // Main names no keys, and its line then holds just the text.
        foreach (var key in keys)
        {
            line.Children.Add(new KeyCap(key));
        }

        var text = new LoudText { Size = size, MaxWidth = 900, Wraps = true };
        line.Children.Add(text);
        var body = new Panel
        {
            Name = $"Hint{type}", Anchor = anchor, Padding = new Edges(34, 14), Visible = false, Solid = false,
            Style = new BoxStyle(Palette.Night.WithAlpha(0.7f)) { Radius = 34 },
            Over = new BoxStyle(Palette.Bark) { Radius = 34, Border = 5 },
            Children = { line },
        };
        Children.Add(body);
        return new ScreenHint(type, body, text, tweens);
    }

    private ScreenHint Loud(Tweener tweens, ScreenHintType type, Anchor anchor)
    {
        var text = new LoudText { Name = $"Hint{type}", Anchor = anchor, Size = 76, MaxWidth = 1300, Wraps = true, Color = Palette.Apple, OutlineWidth = 7, Visible = false };
        Children.Add(text);
        // The text is its own body here, so it goes in twice; a ribbon gives its panel as the
        // body.
        return new ScreenHint(type, text, text, tweens);
    }
}
