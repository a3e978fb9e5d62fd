/*
 * Draws the part of the map around the player, turned by the way he faces, with doors over it and
 * a fixed arrow in the middle. Animate follows the map's radius and asks for a new drawing, and
 * OnDraw reads the player's position afresh each time. Without a map or a player only the frame
 * and the arrow appear.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>A round piece of the map that turns with the player, who stands in its middle.</summary>
public sealed class MapDisc : Element, IAnimated
{
    /// <summary>Metres from the middle to the rim.</summary>
    private float _radius;

    public MapDisc(float size) => (Width, Height) = (size, size);

    public MinimapCameraController? Map { get; set; }

    public Color BorderColor { get; set => Repaint(ref field, value); } = Color.White;

    bool IAnimated.Animate(float seconds)
    {
        if (IsVisible && Map is not null)
        {
            var goal = Map.Radius;
            // Zero means that no radius has been taken yet. The first one is adopted at once, so
            // the map doesn't open from a point.
            _radius = _radius == 0 ? goal : Glide.Towards(_radius, goal, 7, seconds, end: 0.02f);
            Touch();
        }

        // Goes on while attached, even when hidden or without a map, so that it picks up again by
        // itself. OnAttach signs it up anew.
        return Canvas is not null;
    }

    protected override void OnAttach()
    {
        base.OnAttach();
        Canvas?.Set?.Animate(this);
    }

    protected override void OnDraw(Painter painter)
    {
        var list = painter.List;
        var area = new Rect(0, 0, Extent.X, Extent.Y);
        list.Box(area with { Y = 8 }, new BoxStyle(Palette.Shade) { Radius = 999, Softness = 14 });
        list.Box(area, new BoxStyle(Palette.Bark) { Radius = 999 });
        if (Map is { } map && PlayerControllerNew.Instance is { } player)
        {
            var place = player.Object.Position;
            var (toPicture, around) = (map.ToPicture, new Vector2(place.X, place.Z));
            var at = Vector2.Transform(around, toPicture);
            // Metres become units of the picture. The scale may be negative if the picture is
            // mirrored, but a size may not: 20 metres at -4 give 80.
            var half = _radius * MathF.Abs(toPicture.M11);
            var ahead = player.Object.Forward;
            var outer = list.Transform;
            // The angle is 0 when facing along Z and a quarter turn along X. It is applied before
            // the outer transform, which is put back below so that rim and arrow don't turn.
            list.Transform = Matrix3x2.CreateRotation(MathF.Atan2(ahead.X, ahead.Z), Extent / 2) * outer;
            var disc = area.Grow(-12);
            list.Image(map.Picture, disc, map.Light, new Rect(at.X - half, at.Y - half, half * 2, half * 2), 999);
            if (map.Floor is { } floor)
            {
                // From the world to the picture, then the player to the origin, then scaled to the
                // disc, then to its middle. With a disc 200 wide and half at 80 the scale is 1.25,
                // so a door 40 picture units away lands 50 from the middle.
                var toDisc = toPicture * Matrix3x2.CreateTranslation(-at) * Matrix3x2.CreateScale(disc.Width / 2 / half) * Matrix3x2.CreateTranslation(Extent / 2);
                map.Plan.DrawDoors(list, floor, toDisc, around, _radius - 0.6f);
            }

            list.Transform = outer;
        }

        list.Box(area.Grow(-6), new BoxStyle(BorderColor) { Radius = 999, Border = 7 });
        Arrow(list, Extent / 2);
    }

    private static void Arrow(DrawList list, Vector2 at)
    {
        Span<Vector2> corners = [at + new Vector2(0, -13), at + new Vector2(10, 11), at + new Vector2(0, 5), at + new Vector2(-10, 11)];
        // The whole outline is drawn dark and wide first, then bright and narrow. Done side by
        // side, a dark line would cover the end of its bright neighbour.
        for (var round = 0; round < 2; round++)
        {
            for (var i = 0; i < 4; i++)
            {
                list.Line(corners[i], corners[(i + 1) % 4], round == 0 ? 11 : 5, round == 0 ? Palette.Bark : Palette.Apple);
            }
        }

        list.Line(at + new Vector2(0, -6), at + new Vector2(0, 4), 8, Palette.Apple);
    }
}
