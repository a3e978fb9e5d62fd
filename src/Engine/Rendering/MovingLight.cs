using System.Numerics;

namespace Engine.Rendering;

/// <summary>The light on one moving thing: from above, from below, and from one strongest side.</summary>
internal sealed class MovingLight
{
    // Walking from sun to shade takes the light this long to follow.
    private const float FollowSeconds = 0.12f;

    // Metres from the middle to the places where the floor is asked.
    private const float Around = 0.5f;

    // Whoever was out of sight for so long shows up in the light he stands in.
    private const double Unseen = 0.5;

    private double _seen = double.NegativeInfinity;

    public Vector3 Above { get; private set; }

    public Vector3 Below { get; private set; }

    public Vector3 KeyWay { get; private set; } = Vector3.UnitY;

    public Vector3 KeyLight { get; private set; }

    public void Follow(Stage stage, Vector3 at, Clock clock)
    {
        var (above, below, way, key) = Measure(stage, at);
        var t = clock.Real - _seen < Unseen ? 1 - MathF.Exp(-clock.RealFrameSeconds / FollowSeconds) : 1;
        _seen = clock.Real;
        Above = Vector3.Lerp(Above, above, t);
        Below = Vector3.Lerp(Below, below, t);
        KeyLight = Vector3.Lerp(KeyLight, key, t);
        var turned = Vector3.Lerp(KeyWay, way, t);
        KeyWay = turned.LengthSquared() > 1e-4f ? Vector3.Normalize(turned) : way;
    }

    /// <summary>What a white floor below a point would show.</summary>
    public static Vector3 FloorLight(Stage stage, Vector3 at)
    {
        var air = stage.Atmosphere;
        foreach (var level in stage.Levels)
        {
            var (sum, count) = (Vector3.Zero, 0);
            // A door stands between two lights; one spot below it would know one of them only.
            for (var i = 0; i < 4; i++)
            {
                var beside = new Vector3((i & 1) == 0 ? -Around : Around, 0, i < 2 ? -Around : Around);
                if (level.Geometry.Field.TryGet(air.LightSet, at + beside, out var baked))
                {
                    sum += baked;
                    count++;
                }
            }

            if (count > 0)
            {
                return sum / count;
            }
        }

        return (air.SunLight * MathF.Max(0, air.SunDirection.Y)) + air.SkyLight;
    }

    private static (Vector3 Above, Vector3 Below, Vector3 Way, Vector3 Key) Measure(Stage stage, Vector3 at)
    {
        var air = stage.Atmosphere;
        var sunUp = air.SunLight * MathF.Max(0, air.SunDirection.Y);
        var floor = FloorLight(stage, at);
        var (way, key, fromLamps) = (Vector3.Zero, Vector3.Zero, Vector3.Zero);
        foreach (var lamp in stage.Lamps)
        {
            var light = LightOf(lamp, air, at, out var toLamp);
            key += light;
            way += toLamp * Bright(light);
            fromLamps += light * MathF.Max(0, toLamp.Y);
        }

        // Lamps know nothing of walls, but the floor does: what they would have to leave there and didn't was blocked.
        var arrived = Math.Clamp(Bright(floor) / MathF.Max(Bright(fromLamps), 1e-3f), 0, 1);
        (key, way, fromLamps) = (key * arrived, way * arrived, fromLamps * arrived);
        // What lamps don't explain came from sky and sun; what is brighter than shade, from the sun.
        var outdoors = Vector3.Max(floor - fromLamps, floor * 0.12f);
        var sunny = Math.Clamp((Bright(outdoors) - (Bright(air.SkyLight) * 0.9f)) / MathF.Max(Bright(sunUp), 1e-3f), 0, 1);
        key += air.SunLight * sunny;
        way += air.SunDirection * Bright(air.SunLight) * sunny;
        var around = Vector3.Max(outdoors - (sunUp * sunny), floor * 0.12f);
        // Light from several sides at once has no clear direction and counts as being all around.
        var strength = Bright(key);
        var clear = strength > 1e-4f ? MathF.Min(1, way.Length() / strength) : 0;
        var direction = way.LengthSquared() > 1e-8f ? Vector3.Normalize(way) : Vector3.UnitY;
        around += key * (1 - clear) * 0.5f;
        return (around * 1.1f, (around * 0.45f) + (floor * 0.16f), direction, key * clear);
    }

    private static Vector3 LightOf(Lamp lamp, Atmosphere air, Vector3 at, out Vector3 way)
    {
        way = lamp.Object.Position - at;
        var squared = way.LengthSquared();
        if (squared > lamp.Range * lamp.Range || (lamp.When is { } when && when != air.LightSet))
        {
            return Vector3.Zero;
        }

        var distance = MathF.Sqrt(squared);
        way /= MathF.Max(distance, 1e-3f);
        var edge = 1 - (squared / (lamp.Range * lamp.Range));
        var strength = lamp.Intensity / MathF.Max(squared, 0.35f) * edge * edge;
        if (lamp.Angle < 359)
        {
            var rim = MathF.Cos(lamp.Angle * Turn.ToRadians / 2);
            var inside = Vector3.Dot(way, lamp.Object.Up);
            strength *= Math.Clamp((inside - rim) / MathF.Max(1e-3f, (1 - rim) * 0.5f), 0, 1);
        }

        return lamp.Color.ToLinear() * strength;
    }

    public static float Bright(Vector3 light) => (light.X * 0.3f) + (light.Y * 0.59f) + (light.Z * 0.11f);
}
