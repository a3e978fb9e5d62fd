/*
 * Makes the cloud texture in two passes: first it scatters puffs for 17 clouds, then it paints
 * them one by one as lit balls. A depth for each pixel decides which puff shows where several
 * overlap, so painting order doesn't matter for the shade. Columns wrap around, which lets the
 * picture close to a ring without a seam.
 */
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Paints a ring of round-topped clouds to lay around the horizon. Red is how much light they get.</summary>
internal static class CloudBand
{
    private const int Width = 2048;
    private const int Height = 256;

    public static Texture Paint()
    {
        // The fixed seed repeats the same picture; one more or less draw from it changes all
        // clouds after it.
        var random = new Random(11);
        var puffs = new List<(Vector3 Center, float Radius)>();
        const int clouds = 17;
        for (var i = 0; i < clouds; i++)
        {
            var x = (i + (random.NextSingle() * 0.7f)) * Width / clouds;
            var near = random.NextSingle();
            var size = 13 + (13 * near);
            // Y grows downwards. With near 0.5, the third cloud stands at 222 - 42 = 180.
            var ground = Height - 34 - (near * (i % 3) * 42);
            var count = random.Next(5, 10);
            for (var p = 0; p < count; p++)
            {
                var side = ((p + 0.5f) / count * 2) - 1;
                // High in the middle, thin at both ends.
                var radius = size * (0.35f + (0.65f * (1 - (side * side)))) * (0.75f + (0.4f * random.NextSingle()));
                // The centre is 0.55 radii above the ground and the flattened underside reaches 1
                // / 1.9, about 0.53, below it, so large and small puffs end on nearly one line.
                puffs.Add((new Vector3(x + (side * size * 2.2f), ground - (radius * 0.55f), random.NextSingle() * 6), radius));
            }
        }

        var texture = new Texture(Width, Height) { Repeat = true };
        var front = new float[Width * Height];
        Array.Fill(front, float.MinValue);
        foreach (var (center, radius) in puffs)
        {
            Paint(texture.Pixels, front, center, radius);
        }

        return texture;
    }

    private static void Paint(byte[] pixels, float[] front, Vector3 center, float radius)
    {
        var light = Vector3.Normalize(new Vector3(-0.35f, -0.8f, 0.5f));
        for (var y = Math.Max(0, (int)(center.Y - radius)); y < Math.Min(Height, center.Y + radius); y++)
        {
            for (var column = (int)(center.X - radius); column < center.X + radius; column++)
            {
                var dx = column - center.X;
                // The underside is flat.
                var dy = y - center.Y;
                dy = dy > 0 ? dy * 1.9f : dy;
                var squared = ((dx * dx) + (dy * dy)) / (radius * radius);
                if (squared >= 1)
                {
                    continue;
                }

                // Column -5 lands on 2043 and 2050 on 2. Rows are clipped instead.
                var x = (column + Width) % Width;
                var at = ((y * Width) + x) * 4;
                var cover = MathF.Min(1, (1 - squared) * 2.6f);
                // The larger cover wins, so a puff's soft rim can't cut into one already painted.
                pixels[at + 3] = Math.Max(pixels[at + 3], (byte)(cover * 255));
                var depth = MathF.Sqrt(1 - squared);
                var before = center.Z + (depth * radius);
                if (before > front[(y * Width) + x])
                {
                    front[(y * Width) + x] = before;
                    // Maps the dot product from -1..1 to 0..1; a surface side-on to the light gets
                    // 0.5, stored as 146.
                    var shade = 0.5f + (0.5f * Vector3.Dot(light, new Vector3(dx / radius, dy / radius, depth)));
                    pixels[at] = pixels[at + 1] = pixels[at + 2] = (byte)(Math.Clamp(shade * 1.15f, 0, 1) * 255);
                }
            }
        }
    }
}
