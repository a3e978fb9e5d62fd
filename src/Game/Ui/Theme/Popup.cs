using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;

namespace GoldenApples.Ui;

/// <summary>A window on a <see cref="Sheet"/> that springs up before a dimmed world. Esc does what its cross does.</summary>
public abstract class Popup<TContractor> : Contractor.View<TContractor>
    where TContractor : Contractor, new()
{
    private readonly Panel _tint = new() { Anchor = Anchor.Fill, Style = new BoxStyle(Palette.Dusk) };
    private readonly Area _beside = new() { Anchor = Anchor.Fill };

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];

    protected Sheet Root { get; private set; } = null!;

    /// <summary>What a click beside the sheet does; null for nothing.</summary>
    protected virtual Action? ClickedBeside => null;

    public override void Initialize()
    {
        Root = Compose();
        Children.Add([_tint, _beside, Root]);
        (_beside.Clicked, _beside.Visible) = (ClickedBeside, ClickedBeside is not null);
        Canvas!.Escaped = Root.Cross is { } cross ? cross.Click : null;
        Canvas.Default = Loudest(Root.Body);
    }

    public override void OnPop()
    {
        // Not while it springs up: the second half of a double click isn't meant to send it away.
        _beside.Interactable = false;
        UiScenarioHelper.ScaleFadeIn(Tweens, _tint, Root, Const.PopupFadeInOutTime, () => _beside.Interactable = true);
    }

    public override void OnPush() => Tweens.KillAllOf(Root);

    /// <summary>Makes the sheet with all that is on it.</summary>
    protected abstract Sheet Compose();

    /// <summary>What the player most likely wants, which Enter presses too.</summary>
    private static BlockButton? Loudest(Element element)
    {
        foreach (var child in element.Children)
        {
            if ((child is BlockButton { Tone: Tone.Leaf or Tone.Apple } button ? button : Loudest(child)) is { } found)
            {
                return found;
            }
        }

        return null;
    }
}
