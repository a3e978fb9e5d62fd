using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;

namespace GoldenApples.Ui;

/// <summary>A window on a <see cref="Sheet"/> that springs up before a dimmed world. Esc does what its cross does.</summary>
public abstract class Popup<TContractor> : Contractor.View<TContractor>
    where TContractor : Contractor, new()
{
    private readonly Panel _tint = new() { Anchor = Anchor.Fill, Style = new BoxStyle(Palette.Dusk) };

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];

    protected Sheet Root { get; private set; } = null!;

    public override void Initialize()
    {
        Root = Compose();
        Children.Add(_tint);
        Children.Add(Root);
        Canvas!.Escaped = Root.Cross is { } cross ? cross.Click : null;
        Canvas.Default = Loudest(Root.Body);
    }

    public override void OnPop() => UiScenarioHelper.ScaleFadeIn(Tweens, _tint, Root, Const.PopupFadeInOutTime);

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
