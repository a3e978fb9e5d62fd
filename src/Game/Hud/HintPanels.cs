/*
 * Builds the hint elements that quests fill with text and keeps them as children of one layer
 * across the whole screen. HudControllerBarView calls Make from its Initialize, and
 * HudControllerBar's controller then hands the resulting ScreenHint objects to the
 * ScreenHintsHandler. The elements start hidden, and Make adds to Children without clearing them,
 * so a second call would leave a second set on the layer.
 */
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The places where quests write over a level.</summary>
public sealed class HintPanels : Element
{
    public HintPanels()
    {
        Anchor = Anchor.Fill;
        // The layer covers the screen and is added after the buttons and the stick, so it must
        // leave the pointer to them.
        CatchesPointer = false;
    }

    /// <param name="usePrompt">What the key for using things does, as long as no quest says it better.</param>
    public IReadOnlyList<ScreenHint> Make(Tweener tweens, Prompt usePrompt) =>
    [
        Ribbon(tweens, ScreenHintType.Main, new Anchor(0.5f, 0.2f), 36, null),
        Loud(tweens, ScreenHintType.CenterBig, new Anchor(0.5f, 0.36f)),
        Ribbon(tweens, ScreenHintType.Interact, usePrompt.Anchor, 36, usePrompt, PlayerKeys.UseName),
        Ribbon(tweens, ScreenHintType.Throw, new Anchor(0.5f, 0.83f), 32, null, PlayerKeys.ThrowName),
        Ribbon(tweens, ScreenHintType.SitJump, new Anchor(0.5f, 0.83f), 32, null, PlayerKeys.SitName, PlayerKeys.JumpName),
        Ribbon(tweens, ScreenHintType.Joystick, new Anchor(0.5f, 0.83f), 32, null, PlayerKeys.WalkNames),
    ];

    private ScreenHint Ribbon(Tweener tweens, ScreenHintType type, Anchor anchor, float size, Element? replaces, params ReadOnlySpan<string> keys)
    {
        var body = new Ribbon { Name = $"Hint{type}", Anchor = anchor, Visible = false };
        if (keys.Length > 0)
        {
            // Only a ribbon with key caps gets this padding; without keys it keeps its default.
            body.Padding = new Edges(16, 11, 28, 11);
        }

        var caps = new List<Element>();
        foreach (var key in keys)
        {
            caps.Add(new KeyCap(key));
        }

        // The caps go in before the text, so the line starts with the keys.
        body.Line.Children.Add([.. caps]);

        var text = new LoudText { Size = size, MaxWidth = 900, Wraps = true };
        body.Line.Children.Add(text);
        Children.Add(body);
        return new ScreenHint(type, body, text, tweens) { Keys = caps, Replaces = replaces };
    }

    private ScreenHint Loud(Tweener tweens, ScreenHintType type, Anchor anchor)
    {
        var text = new LoudText { Name = $"Hint{type}", Anchor = anchor, Size = 68, MaxWidth = 1300, Wraps = true, Color = Palette.Apple, OutlineWidth = 7, Visible = false };
        Children.Add(text);
        // There is no ribbon here, so the text serves as both the body and the words.
        return new ScreenHint(type, text, text, tweens);
    }
}
