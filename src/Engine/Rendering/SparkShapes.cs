/*
 * Paints white cells of 64 by 64 pixels whose alpha holds the shapes, in a picture of 256 by 128.
 * Paint and Place both derive the cell from the number of the ParticleShape, row by row, so they
 * have to change together. The grid has room for the numbers 0 to 7.
 */
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Paints the shapes of particles side by side into one picture.</summary>
internal static class SparkShapes
{
    private const int Side = 64;
    private const int Columns = 4;
    private const int Rows = 2;

    public static Texture Paint()
    {
        var texture = new Texture(Side * Columns, Side * Rows);
        for (var y = 0; y < texture.Height; y++)
        {
            for (var x = 0; x < texture.Width; x++)
            {
                // Pixel (130, 70) lies in column 2 of row 1, which is shape 6.
                var shape = (ParticleShape)((y / Side * Columns) + (x / Side));
                // The pixel's centre within its cell, from about −0.98 to 0.98, with y growing
                // downwards.
                var place = (new Vector2(x % Side, y % Side) + new Vector2(0.5f)) / Side * 2 - Vector2.One;
                var at = ((y * texture.Width) + x) * 4;
                texture.Pixels[at] = texture.Pixels[at + 1] = texture.Pixels[at + 2] = 255;
                // Cover may return less than 0 or more than 1, which the cast to a byte wouldn't
                // limit.
                texture.Pixels[at + 3] = (byte)(Math.Clamp(Cover(shape, place), 0, 1) * 255);
            }
        }

        return texture;
    }

    /// <summary>Left, upper, right and lower edge of a shape in the picture.</summary>
    public static Vector4 Place(ParticleShape shape)
    {
        // Shape 6 gives column 2 and row 1, hence the edges 0.5, 0.5, 0.75 and 1.
        var (column, row) = ((int)shape % Columns, (int)shape / Columns);
        return new Vector4(column / (float)Columns, row / (float)Rows, (column + 1f) / Columns, (row + 1f) / Rows);
    }

    private static float Cover(ParticleShape shape, Vector2 p)
    {
        // Softens edges over two pixels: a pixel is 1/32 wide here, and 16 times a distance of
        // 1/16 reaches 1. The disc is thus solid up to 0.8375 and gone at 0.9.
        const float sharp = Side / 4f;
        var r = p.Length();
        return shape switch
        {
            ParticleShape.Soft => MathF.Pow(MathF.Max(0, 1 - r), 1.6f),
            ParticleShape.Disc => (0.9f - r) * sharp,
            ParticleShape.Ring => (0.1f - MathF.Abs(r - 0.78f)) * sharp,
            ParticleShape.Star => MathF.Pow(MathF.Max(0, 1 - r), 2) * (0.05f / (MathF.Abs(p.X * p.Y) + 0.015f)),
            ParticleShape.Puff => MathF.Max(Ball(p, 0, 0.05f, 0.62f), MathF.Max(
                MathF.Max(Ball(p, -0.42f, 0.2f, 0.46f), Ball(p, 0.42f, 0.22f, 0.44f)),
                MathF.Max(Ball(p, -0.2f, -0.34f, 0.46f), Ball(p, 0.28f, -0.3f, 0.42f)))),
            ParticleShape.Drop => (0.55f + (p.Y * 0.35f) - (MathF.Abs(p.X) * 1.6f) - MathF.Max(0, p.Y - 0.3f)) * sharp * 0.5f,
            ParticleShape.Leaf => (0.85f - MathF.Sqrt(MathF.Pow(MathF.Abs(p.X) + 0.45f, 2) + (p.Y * p.Y * 0.9f))) * sharp,
            _ => (0.8f - MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Y))) * sharp,
        };
    }

    /// <summary>
    /// Solid up to about 0.55 of the radius, then falling evenly to 0 at the rim.
    /// </summary>
    private static float Ball(Vector2 p, float x, float y, float radius) =>
        Math.Clamp((radius - (p - new Vector2(x, y)).Length()) / radius * 2.2f, 0, 1);
}
