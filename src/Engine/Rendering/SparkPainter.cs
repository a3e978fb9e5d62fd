/*
 * Turns particles and beams into flat quads that face the camera and draws them with blending.
 * Collect picks what the camera's layers show, and the public Draw goes through it from far to
 * near, since blending depends on the order. The Add methods work out corners and colours, and
 * Quad appends them to _vertices and to a batch. The private Draw then uploads the vertices in one
 * go and draws the batches in the order they were opened. _count is both the place of the next
 * vertex and the amount to upload, so it is reset before anything is added.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>Draws particles and beams.</summary>
internal sealed unsafe class SparkPainter(Runtime runtime, CardStore card) : IDisposable
{
    /// <summary>
    /// Room for 8192 quads of two triangles.
    /// </summary>
    private const int MostVertices = 6 * 8192;

    private readonly Stage _stage = runtime.Single<Stage>();
    private readonly DrawOrder<Component> _order = new();
    private readonly List<Batch> _batches = [];
    private readonly Vertex[] _vertices = new Vertex[MostVertices];
    private readonly Texture _shapes = SparkShapes.Paint();
    private ShaderProgram? _shader;
    /// <summary>
    /// Zero until something is drawn for the first time; Dispose relies on that.
    /// </summary>
    private uint _array;
    private uint _buffer;
    private int _count;

    public void Draw(Camera camera, in Matrix4x4 viewProjection, bool covers)
    {
        Collect(camera);
        if (_order.IsEmpty)
        {
            return;
        }

        (_count, var eye) = (0, camera.Object);
        _batches.Clear();
        foreach (var thing in _order.FarFirst())
        {
            if (thing is Particles particles)
            {
                Add(particles, eye);
            }
            else
            {
                Add((Beam)thing, eye.Position);
            }
        }

        if (_count > 0)
        {
            Draw(viewProjection, covers);
        }
    }

    public void Dispose()
    {
        _shader?.Dispose();
        if (_array != 0)
        {
            Rlgl.UnloadVertexArray(_array);
            Rlgl.UnloadVertexBuffer(_buffer);
        }
    }

    private void Collect(Camera camera)
    {
        _order.Clear();
        foreach (var particles in _stage.Particles)
        {
            if (particles.Count > 0)
            {
                Consider(particles);
            }
        }

        foreach (var beam in _stage.Beams)
        {
            // A single point makes no segment.
            if (beam.Points.Length > 1)
            {
                Consider(beam);
            }
        }

        void Consider(Component thing)
        {
            if ((camera.LayerMask & (1u << thing.Object.Layer)) != 0)
            {
                // Squares sort like the distances themselves and save the root. The object's own
                // position counts, so the particles of one object aren't sorted among themselves.
                _order.Add(thing, Vector3.DistanceSquared(thing.Object.Position, camera.Object.Position));
            }
        }
    }

    private void Add(Particles particles, SceneObject eye)
    {
        var style = particles.Style;
        // A picture of the style's own is shown whole, a built-in shape is one cell of the shared
        // picture.
        var uv = style.Picture is null ? SparkShapes.Place(style.Shape) : new Vector4(0, 0, 1, 1);
        // Looked up once at the object's position, and used for all its particles.
        var light = style.Shines ? Vector3.One : LightAt(particles.Object.Position);
        var (right, up) = (eye.Right, eye.Up);
        for (var i = 0; i < particles.Count; i++)
        {
            if (!particles.TryGet(i, out var at, out var size, out var turn, out var color))
            {
                continue;
            }

            var (sin, cos) = MathF.SinCos(turn * Turn.ToRadians);
            // Half edges of the quad, turned in the picture's plane. At 0 degrees x points right
            // and y up; at 90 degrees x points up and y left.
            var x = ((right * cos) + (up * sin)) * (size / 2);
            var y = ((up * cos) - (right * sin)) * (size / 2);
            Quad(style.Picture ?? _shapes, style.Shines, at - x + y, at + x + y, at + x - y, at - x - y, uv, Lit(color, light), Lit(color, light));
        }
    }

    private void Add(Beam beam, Vector3 eye)
    {
        var points = beam.Points;
        var shape = SparkShapes.Place(ParticleShape.Soft);
        var middle = (shape.X + shape.Z) / 2;
        // Both ends take the same column through the middle of the soft shape, so the picture
        // varies across the beam alone and fades towards its two long edges.
        var uv = new Vector4(middle, shape.Y, middle, shape.W);
        for (var i = 0; i + 1 < points.Length; i++)
        {
            var from = beam.InWorld ? points[i] : beam.Object.ToWorldPoint(points[i]);
            var to = beam.InWorld ? points[i + 1] : beam.Object.ToWorldPoint(points[i + 1]);
            // At right angles to the segment and to the line of sight, which turns the strip's
            // flat side to the viewer. It vanishes when the segment has no length or points
            // straight at the eye, and normalizing it would then give NaN.
            var side = Vector3.Cross(to - from, eye - from);
            if (side.LengthSquared() < 1e-10f)
            {
                continue;
            }

            side = Vector3.Normalize(side) * (beam.Width / 2);
            // Five points make four segments; the second runs from a share of 0.25 to 0.5 of the
            // way between the two colours.
            var steps = points.Length - 1f;
            Quad(_shapes, beam.Shines, from + side, to + side, to - side, from - side, uv, ColorAt(from, i / steps), ColorAt(to, (i + 1) / steps));
        }

        uint ColorAt(Vector3 place, float share)
        {
            var color = Color.Mix(beam.StartColor, beam.EndColor, share);
            // Opacity falls with the square of the distance: at half of FadesNear a quarter is
            // left. The lower bound avoids a division by zero.
            var near = Vector3.Distance(place, eye) / MathF.Max(beam.FadesNear, 1e-3f);
            return color.WithAlpha(color.A * MathF.Min(near * near, 1)).Pack(1);
        }
    }

    private void Quad(
        Texture picture, bool shines, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector4 uv, uint left, uint right)
    {
        // When the array is full, further quads are dropped. As far things come first, those are
        // the nearer ones.
        if (_count + 6 > MostVertices)
        {
            return;
        }

        // Just the last batch may grow. Joining an earlier one would save a draw call but upset
        // the order from far to near.
        if (_batches.Count > 0 && _batches[^1] is var last && last.Picture == picture && last.Shines == shines)
        {
            _batches[^1] = last with { Count = last.Count + 6 };
        }
        else
        {
            _batches.Add(new Batch(picture, shines, _count, 6));
        }

        var to = _vertices.AsSpan(_count, 6);
        _count += 6;
        // Two triangles, a b c and a c d. The left colour goes to a and d, the right one to b and
        // c, so a beam's colour runs along its length.
        to[0] = to[3] = new Vertex(a, new Vector2(uv.X, uv.Y), left);
        to[1] = new Vertex(b, new Vector2(uv.Z, uv.Y), right);
        to[2] = to[4] = new Vertex(c, new Vector2(uv.Z, uv.W), right);
        to[5] = new Vertex(d, new Vector2(uv.X, uv.W), left);
    }

    private void Draw(in Matrix4x4 viewProjection, bool covers)
    {
        if (_array == 0)
        {
            _array = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(_array);
            // Reserves the full size without data; later pictures overwrite the beginning.
            _buffer = Rlgl.LoadVertexBuffer(null, MostVertices * sizeof(Vertex), true);
            Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(Vertex), 0);
            Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, sizeof(Vertex), 12);
            // Offsets follow the fields of Vertex: 12 bytes of position, 8 of uv, then the colour
            // at 20, whose bytes reach the shader as 0 to 1. A change to Vertex has to be repeated
            // here.
            Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Vertex), 20);
            Rlgl.EnableVertexAttribute(0);
            Rlgl.EnableVertexAttribute(1);
            Rlgl.EnableVertexAttribute(2);
        }

        fixed (Vertex* first = _vertices)
        {
            Rlgl.UpdateVertexBuffer(_buffer, first, _count * sizeof(Vertex), 0);
        }

        _shader ??= ShaderProgram.Load(runtime, "spark.vert", "spark.frag");
        _shader.Use();
        ShaderProgram.Set(_shader["view"], viewProjection);
        Rlgl.DisableBackfaceCulling();
        Rlgl.ActiveTextureSlot(0);
        foreach (var batch in _batches)
        {
            GlState.Blend(batch.Shines ? Blending.Add : Blending.Over, covers || batch.Shines);
            _shader.Use();
            Rlgl.EnableVertexArray(_array);
            Rlgl.EnableTexture(card[batch.Picture]);
            card.DrawCorners(batch.First, batch.Count);
        }
    }

    /// <summary>
    /// The root brightens dim light, 0.25 becoming 0.5, and the cap at 1 keeps light from raising a
    /// particle's own colour.
    /// </summary>
    private Vector3 LightAt(Vector3 place)
    {
        var floor = MovingLight.FloorLight(_stage, place) * _stage.Atmosphere.Exposure;
        return Vector3.Min(Vector3.One, new Vector3(MathF.Sqrt(floor.X), MathF.Sqrt(floor.Y), MathF.Sqrt(floor.Z)));
    }

    private static uint Lit(Color color, Vector3 light) =>
        new Color(color.R * light.X, color.G * light.Y, color.B * light.Z, color.A).Pack(1);

    /// <summary>
    /// First and Count are in vertices, not quads.
    /// </summary>
    private readonly record struct Batch(Texture Picture, bool Shines, int First, int Count);

    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Vertex(Vector3 Position, Vector2 Uv, uint Color);
}
