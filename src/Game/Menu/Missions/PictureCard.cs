/*
 * Builds a clickable card with a photo above and a title below, and sends a click one of two ways
 * according to its lock. An open card calls Choose, which a subclass supplies; a locked one calls
 * Refuse, which shakes the lock panel. The setter of IsLocked keeps the lock panel, the colour of
 * the photo and the hiding of secrets in step, so the lock should be changed only through it.
 * OnDraw paints the shadow, the paper and the focus ring.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>A photograph with a white rim, pinned up a little askew. It can be locked, and shakes its head then.</summary>
public abstract class PictureCard : Button
{
    private const float Rim = 18;

    private readonly Tweener _tweens;
    private readonly bool _isSecret;
    private readonly Panel _lock = new() { Anchor = Anchor.Fill, Solid = false, Visible = false };

    /// <param name="isSecret">While it is locked, it shows a question mark and neither picture nor title.</param>
    protected PictureCard(Tweener tweens, string name, string picture, string title, Vector2 size, int place, bool isSecret = false)
    {
        (_tweens, _isSecret, Name, Width, Height) = (tweens, isSecret, name, size.X, size.Y);
        _lock.Style = new BoxStyle(Palette.Night.WithAlpha(isSecret ? 0.9f : 0.72f)) { Radius = 8 };
        _lock.Children.Add(isSecret
            ? new LoudText { Text = "?", Size = 170, Color = Palette.Apple, Anchor = Anchor.Center }
            : new Image { Source = "ui/icons/lock.svg", Width = 130, Height = 130, Anchor = Anchor.Center });
        // The tilt depends on place alone, so a card hangs the same way each time. From place 0
        // up, the remainder less 3 lies between -3 and 3, which gives -1.8 to 1.8: place 0 gets
        // -1.8, place 1 gets 1.2, place 2 gets 0. It repeats after seven places.
        Angle = (((place * 5) % 7) - 3) * 0.6f;
        Photo = new Image { Source = picture, Covers = true, Anchor = Anchor.Fill, Radius = 8 };
        Header = new BodyText { Term = title, Size = 33, MinSize = 19, Font = LoudText.Face, Width = size.X - 44, Height = 62 };
        Children.Add(
        [
            new Element
            {
                // The photo takes 62 percent of the height, and the strip below the other 38
                // percent less Rim and 8. On a card 400 high that is 248 and 126, so the two
                // shares must be changed together.
                Anchor = Anchor.TopEdge, Height = size.Y * 0.62f, Margin = new Edges(Rim, Rim, Rim, 0), Children = { Photo, _lock }, CatchesPointer = false,
            },
            Below = new Stack
            {
                Anchor = Anchor.Bottom, Height = (size.Y * 0.38f) - Rim - 8, Margin = new Edges(0, 0, 0, 4), Gap = 8, Shift = 0.5f, CatchesPointer = false,
                Children = { Header },
            },
        ]);
        Clicked = () =>
        {
            if (IsLocked)
            {
                Refuse();
            }
            else
            {
                Choose();
            }
        };
    }

    public bool IsLocked
    {
        get;
        set
        {
            (field, _lock.Visible, Photo.Saturation) = (value, value, value ? 0 : 1);
            // A locked card that isn't secret keeps its title and a photo without colour; a secret
            // one loses both until it is unlocked.
            Photo.Visible = Header.Visible = !(value && _isSecret);
            Touch();
        }
    }

    protected Image Photo { get; }

    protected Label Header { get; }

    /// <summary>What is written on the rim.</summary>
    protected Stack Below { get; }

    protected abstract void Choose();

    protected virtual void Refuse()
    {
        // A second click may come during the shake. Without ending the old tweens, two sequences
        // would pull at the same angle, and the new one would start from a crooked lock. The four
        // turns take 4 * 0.08 = 0.32 seconds and end at 0.
        _tweens.KillAllOf(_lock);
        _lock.Angle = 0;
        _tweens.Sequence(_lock)
            .Append(Turn(14)).Append(Turn(-12)).Append(Turn(8)).Append(Turn(0))
            .RealTime();

        Tween Turn(float angle) => _tweens.To(_lock, static l => l.Angle, static (l, v) => l.Angle = v, angle, 0.08f);
    }

    protected override void OnStateChange()
    {
        base.OnStateChange();
        Scale = new Vector2(IsHovered || ShowsFocus ? 1.04f : 1);
    }

    protected override void OnDraw(Painter painter)
    {
        var list = painter.List;
        var area = new Rect(0, 0, Extent.X, Extent.Y);
        list.Box(area with { Y = 12 }, new BoxStyle(Palette.Shade) { Radius = 14, Softness = 22 });
        list.Box(area, new BoxStyle(Palette.Bark) { Radius = 14 });
        // Growing by -4 shrinks the box, which leaves a bark edge 4 wide around the paper.
        list.Box(area.Grow(-4), new BoxStyle(Color.White) { Below = Palette.Paper, Radius = 11 });
        if (ShowsFocus)
        {
            list.Box(area.Grow(8), new BoxStyle(Palette.Apple) { Radius = 20, Border = 5 });
        }
    }
}
