using System.Numerics;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>Draws <see cref="DrawList"/>s.</summary>
internal sealed unsafe class FlatPainter : IDisposable
{
    private readonly ShaderProgram _shader;
    private readonly CardStore _card;
    private readonly int _target;
    private readonly uint _array;
    private uint _buffer;
    private int _capacity;

    public FlatPainter(Runtime runtime, CardStore card)
    {
        _card = card;
        _shader = ShaderProgram.Load(runtime, "flat.vert", "flat.frag");
        _target = _shader["target"];
        _array = Rlgl.LoadVertexArray();
    }

    /// <param name="upright">False for textures, whose first row lies at the lower edge for the card.</param>
    public void Draw(DrawList list, int width, int height, bool upright = true)
    {
        if (list.IsEmpty)
        {
            return;
        }

        Upload(list.Vertices);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        GlState.Blend(Blending.Alpha);
        _shader.Use();
        var up = upright ? 1 : -1;
        ShaderProgram.Set(_target, new Vector4(2f / width, -2f * up / height, -1, up));
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableVertexArray(_array);
        var clipped = false;
        foreach (var batch in list.Batches)
        {
            if (batch.Clip is { } clip)
            {
                var (x, right) = ((int)MathF.Round(clip.X), (int)MathF.Round(clip.Right));
                var (y, bottom) = ((int)MathF.Round(clip.Y), (int)MathF.Round(clip.Bottom));
                Rlgl.EnableScissorTest();
                Rlgl.Scissor(x, upright ? height - bottom : y, Math.Max(0, right - x), Math.Max(0, bottom - y));
                clipped = true;
            }
            else if (clipped)
            {
                Rlgl.DisableScissorTest();
                clipped = false;
            }

            Rlgl.EnableTexture(_card[batch.Texture]);
            Rlgl.DrawVertexArray(batch.First, batch.Count);
        }

        if (clipped)
        {
            Rlgl.DisableScissorTest();
        }

        Rlgl.DisableVertexArray();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexBuffer(_buffer);
        Rlgl.UnloadVertexArray(_array);
        _shader.Dispose();
    }

    private void Upload(ReadOnlySpan<DrawList.Vertex> vertices)
    {
        var size = sizeof(DrawList.Vertex);
        if (vertices.Length > _capacity)
        {
            if (_buffer != 0)
            {
                Rlgl.UnloadVertexBuffer(_buffer);
            }

            _capacity = Math.Max(4096, (int)BitOperations.RoundUpToPowerOf2((uint)vertices.Length));
            Rlgl.EnableVertexArray(_array);
            _buffer = Rlgl.LoadVertexBuffer(null, _capacity * size, true);
            ReadOnlySpan<int> parts = [2, 2, 4, 2, 2, 2, 3];
            var offset = 0;
            for (var i = 0; i < parts.Length; i++)
            {
                var isColor = i == 2;
                Rlgl.SetVertexAttribute(
                    (uint)i, parts[i], isColor ? Rlgl.UNSIGNED_BYTE : Rlgl.FLOAT, isColor, size, offset);
                Rlgl.EnableVertexAttribute((uint)i);
                offset += isColor ? 4 : parts[i] * 4;
            }
        }

        fixed (DrawList.Vertex* first = vertices)
        {
            Rlgl.UpdateVertexBuffer(_buffer, first, vertices.Length * size, 0);
        }
    }
}
