/*
 * Draws a text as made-up signs. NumberOf turns a character into a number, and DrawSign reads its
 * bits: the lowest two choose the body, the next three each add a mark. OnDraw sets the signs side
 * by side and shrinks them when the element is narrower than the text needs.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;

namespace GoldenApples.Ui;

/// <summary>
/// Writes letters and digits the way they are written on Mars: each has a sign of its own, so whoever has the patience can
/// learn to read it.
/// </summary>
public sealed class AlienText : Element
{
    private const float Advance = 0.86f;

    public string Text { get; set => Reshape(ref field, value); } = "";

    /// <summary>Height of the signs.</summary>
    public float Size { get; set => Reshape(ref field, value); } = 26;

    /// <summary>
    /// Not part of MeasureContent, unlike Text and Size, so a repaint is enough.
    /// </summary>
    public Color Color { get; set => Repaint(ref field, value); } = Palette.Bark;

    protected override Vector2 MeasureContent(Vector2 room) =>
        new(MathF.Min(room.X, Text.Length * Size * Advance), Size * 1.5f);

    protected override void OnDraw(Painter painter)
    {
        // Ten signs of size 26 need a width of 223.6; with only 172 there, each is drawn at 172 /
        // 8.6 = 20. The 1 keeps an empty text from dividing by zero.
        var size = MathF.Min(Size, Extent.X / MathF.Max(1, Text.Length * Advance));
        for (var i = 0; i < Text.Length; i++)
        {
            var corner = new Vector2(i * size * Advance, (Extent.Y - size) / 2);
            DrawSign(painter.List, Text[i], corner, size);
        }
    }

    /// <summary>
    /// Case makes no difference: g and G both give 6. The mask keeps characters other than digits
    /// within 0 to 31.
    /// </summary>
    private static int NumberOf(char letter) => char.IsAsciiDigit(letter) ? letter - '0' + 24 : (char.ToUpperInvariant(letter) - 'A') & 31;

    /// <summary>One of four bodies, with any of three marks.</summary>
    private void DrawSign(DrawList list, char letter, Vector2 corner, float size)
    {
        // G is 6, binary 00110: body 2, the three strokes, with the dot of bit 4.
        var number = NumberOf(letter);
        var width = size * 0.13f;
        switch (number & 3)
        {
            case 0:
                Ring(0.02f, 0.1f, 0.34f);
                Stroke(0.33f, 0.38f, 0.6f, 0.86f);
                break;
            case 1:
                Stroke(0.62f, 0.15f, 0.12f, 0.5f);
                Stroke(0.12f, 0.5f, 0.62f, 0.85f);
                break;
            case 2:
                Stroke(0.08f, 0.2f, 0.22f, 0.78f);
                Stroke(0.22f, 0.78f, 0.5f, 0.78f);
                Stroke(0.5f, 0.78f, 0.64f, 0.2f);
                break;
            default:
                Ring(0.08f, 0.24f, 0.54f);
                break;
        }

        if ((number & 4) != 0)
        {
            // So short that the line's width makes it a dot.
            Stroke(0.4f, 0.5f, 0.41f, 0.5f);
        }

        if ((number & 8) != 0)
        {
            Stroke(0.1f, 0.02f, 0.6f, 0.02f);
        }

        if ((number & 16) != 0)
        {
            Stroke(0.14f, 0.98f, 0.15f, 0.98f);
            Stroke(0.54f, 0.98f, 0.55f, 0.98f);
        }

        void Ring(float x, float y, float across) => list.Box(
            new Rect(corner.X + (x * size), corner.Y + (y * size), across * size, across * size), new BoxStyle(Color) { Radius = size, Border = width });

        void Stroke(float fromX, float fromY, float toX, float toY) =>
            list.Line(corner + (new Vector2(fromX, fromY) * size), corner + (new Vector2(toX, toY) * size), width, Color);
    }
}
