/*
 * Draws the sky as three corners without vertex data; the view, colours and clouds go to the
 * shader as uniforms. Draw picks one of three variants of sky.frag, loads it on first use and
 * keeps it until Dispose. It leaves blending and culling off, but turns depth writing on again.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>Draws the sky behind everything that is there already.</summary>
internal sealed class SkyPainter(Runtime runtime, CardStore card) : IDisposable
{
    private const float DriftPerSecond = 0.0006f;

    private readonly Lazy<Texture> _clouds = new(CloudBand.Paint);
    /// <summary>
    /// Holds no buffers, but a core OpenGL context refuses to draw without a vertex array bound.
    /// </summary>
    private readonly uint _array = Rlgl.LoadVertexArray();
    private ShaderProgram? _day;
    private ShaderProgram? _night;
    private ShaderProgram? _moons;

    public void Draw(Camera camera, Atmosphere air, in PictureFacts facts)
    {
        // Night wins over moons: a night sky takes the NIGHT variant even if the atmosphere lists
        // moons.
        var shader = air.IsNight
            ? _night ??= ShaderProgram.Load(runtime, "screen.vert", "sky.frag", "NIGHT")
            : air.Moons.Count > 0 ? _moons ??= ShaderProgram.Load(runtime, "screen.vert", "sky.frag", "MOONS")
            : _day ??= ShaderProgram.Load(runtime, "screen.vert", "sky.frag");
        shader.Use();
        var size = camera.PictureSize;
        // Half the picture's height at distance 1: a field of view of 90 degrees gives 1. At 1280
        // by 720, "right" is then 1.78 long.
        var half = MathF.Tan(camera.FieldOfView * Turn.ToRadians / 2);
        var eye = camera.Object;
        // The whole part is dropped before the value becomes a float, which would grow coarse in a
        // long game: 2000 seconds give 1.2, sent as 0.2.
        var drift = (float)(runtime.Clock.Game * DriftPerSecond % 1);
        ShaderProgram.Set(shader["ahead"], new Vector4(eye.Forward, drift));
        ShaderProgram.Set(shader["right"], eye.Right * (half * size.X / MathF.Max(1, size.Y)));
        ShaderProgram.Set(shader["up"], eye.Up * (facts.Flipped ? -half : half));
        ShaderProgram.Set(shader["sun"], Vector3.Normalize(air.SunDirection));
        ShaderProgram.Set(shader["zenith"], Shown(air.Zenith));
        ShaderProgram.Set(shader["horizon"], Shown(air.Horizon));
        ShaderProgram.Set(shader["sunColor"], Shown(air.SunColor));
        ShaderProgram.Set(shader["cloudColor"], new Vector4(Shown(air.CloudColor), air.Clouds));
        ShaderProgram.Set(shader["night"], facts.Night);
        if (air.Moons.Count > 0 && !air.IsNight)
        {
            // The shader has two places for moons. A lone moon fills both, and a third or later
            // one isn't sent.
            for (var i = 0; i < 2; i++)
            {
                var moon = air.Moons[Math.Min(i, air.Moons.Count - 1)];
                ShaderProgram.Set(shader[$"moon{i + 1}"], new Vector4(Vector3.Normalize(moon.Direction), MathF.Sin(moon.Radius * Turn.ToRadians)));
                ShaderProgram.Set(shader[$"moonColor{i + 1}"], Shown(moon.Color));
            }
        }

        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(card[_clouds.Value]);
        Rlgl.DisableColorBlend();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(_array);
        card.DrawCorners(0, 3);
        // A mask left off would also keep later clears from touching the depth buffer.
        Rlgl.EnableDepthMask();
    }

    public void Dispose()
    {
        _day?.Dispose();
        _night?.Dispose();
        _moons?.Dispose();
        Rlgl.UnloadVertexArray(_array);
    }

    private static Vector3 Shown(Color color) => new(color.R, color.G, color.B);
}
