/*
 * Shows a round cut of the picture that MinimapCameraController takes from above, turned so that
 * the player's way ahead points up. On attaching it enrols with the canvas for animation, and each
 * step while visible asks for a repaint, since the player moves without telling it. Drawing then
 * reads his place and heading afresh.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Ui.Theme;

namespace GoldenApples.Player;

/// <summary>A round piece of the map that turns with the player, who stands in its middle.</summary>
public sealed class MapDisc : Element, IAnimated
{
    /// <summary>Metres from the middle to the rim.</summary>
    private const float Radius = 17;

    public MapDisc(float size) => (Width, Height) = (size, size);

    public Color BorderColor { get; set => Repaint(ref field, value); } = Color.White;

    bool IAnimated.Animate(float seconds)
    {
        if (IsVisible)
        {
            Touch();
        }

        // Goes on while hidden, so that the map moves again once shown; off the canvas it ends,
        // and OnAttach starts it anew.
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
        if (PlayerControllerNew.Instance is { } player)
        {
            var (picture, away) = (player.Map.Picture, player.Object.Position - player.Map.Middle);
            var pixels = picture.Width / MinimapCameraController.Width;
            // East is −X, which lies to the right of a map with north up.
            var at = new Vector2((picture.Width / 2f) - (away.X * pixels), (picture.Height / 2f) - (away.Z * pixels));
            // With 1024 pixels for 72 metres, 17 metres are about 242 pixels. The picture is
            // retaken once he is 12 metres from its middle, and 12 + 17 stays within the 36 to its
            // edge.
            var half = Radius * pixels;
            var ahead = player.Object.Forward;
            var outer = list.Transform;
            // Facing east, ahead is (−1, 0, 0) and the angle −90°, which brings the map's right
            // side to the top. The turn stands before outer, so it goes around the disc's own
            // middle.
            list.Transform = Matrix3x2.CreateRotation(MathF.Atan2(ahead.X, ahead.Z), Extent / 2) * outer;
            list.Image(picture, area.Grow(-12), Color.White, new Rect(at.X - half, at.Y - half, half * 2, half * 2), 999);
            list.Transform = outer;
        }

        list.Box(area.Grow(-6), new BoxStyle(BorderColor) { Radius = 999, Border = 7 });
        Arrow(list, Extent / 2);
    }

    private static void Arrow(DrawList list, Vector2 at)
    {
        Span<Vector2> corners = [at + new Vector2(0, -13), at + new Vector2(10, 11), at + new Vector2(0, 5), at + new Vector2(-10, 11)];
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
