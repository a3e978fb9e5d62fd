using System.Numerics;

namespace Engine.Rendering;

/// <summary>Paints a ring of round-topped clouds to lay around the horizon. Red is how much light they get.</summary>
internal static class CloudBand
{
    private const int Width = 2048;
    private const int Height = 256;

    public static Texture Paint()
    {
        var random = new Random(11);
        var puffs = new List<(Vector3 Center, float Radius)>();
        const int clouds = 17;
        for (var i = 0; i < clouds; i++)
        {
            var x = (i + (random.NextSingle() * 0.7f)) * Width / clouds;
            var near = random.NextSingle();
            var size = 13 + (13 * near);
            var ground = Height - 34 - (near * (i % 3) * 42);
            var count = random.Next(5, 10);
            for (var p = 0; p < count; p++)
            {
                var side = ((p + 0.5f) / count * 2) - 1;
                // High in the middle, thin at both ends.
                var radius = size * (0.35f + (0.65f * (1 - (side * side)))) * (0.75f + (0.4f * random.NextSingle()));
                puffs.Add((new Vector3(x + (side * size * 2.2f), ground - (radius * 0.55f), random.NextSingle() * 6), radius));
            }
        }

        var texture = new Texture(Width, Height) { Repeat = true };
        Parallel.For(0, Height, y => PaintRow(texture.Pixels, y, puffs));
        return texture;
    }

    private static void PaintRow(byte[] pixels, int y, List<(Vector3 Center, float Radius)> puffs)
    {
        var light = Vector3.Normalize(new Vector3(-0.35f, -0.8f, 0.5f));
        for (var x = 0; x < Width; x++)
        {
            var (cover, shade, front) = (0f, 0f, -1e9f);
            foreach (var (center, radius) in puffs)
            {
                var dx = x - center.X;
                dx -= MathF.Round(dx / Width) * Width;
                // The underside is flat.
                var dy = y - center.Y;
                dy = dy > 0 ? dy * 1.9f : dy;
                var squared = ((dx * dx) + (dy * dy)) / (radius * radius);
                if (squared >= 1)
                {
                    continue;
                }

                var depth = MathF.Sqrt(1 - squared);
                cover = MathF.Max(cover, MathF.Min(1, (1 - squared) * 2.6f));
                var before = center.Z + (depth * radius);
                if (before > front)
                {
                    front = before;
                    shade = 0.5f + (0.5f * Vector3.Dot(light, new Vector3(dx / radius, dy / radius, depth)));
                }
            }

            var at = ((y * Width) + x) * 4;
            pixels[at] = pixels[at + 1] = pixels[at + 2] = (byte)(Math.Clamp(shade * 1.15f, 0, 1) * 255);
            pixels[at + 3] = (byte)(cover * 255);
        }
    }
}
