/*
 * Uploads a DrawList's vertices into one growing buffer and draws its batches in list order, so
 * later shapes cover earlier ones. One Draw maps pixels straight to the target and applies clips;
 * the other takes a matrix and places the list in the world. Both go through Prepare, which
 * uploads and sets the blending, and then draw batch by batch. The buffer holds one list at a
 * time, so each list is drawn before the next is uploaded.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>Draws <see cref="DrawList"/>s.</summary>
internal sealed unsafe class FlatPainter : IDisposable
{
    private readonly Runtime _runtime;
    private readonly ShaderProgram _screen;
    private readonly CardStore _card;
    private readonly int _target;
    private readonly uint _array;
    private ShaderProgram? _world;
    private uint _buffer;
    private int _capacity;

    public FlatPainter(Runtime runtime, CardStore card)
    {
        (_runtime, _card) = (runtime, card);
        _screen = ShaderProgram.Load(runtime, "flat.vert", "flat.frag");
        _target = _screen["target"];
        _array = Rlgl.LoadVertexArray();
    }

    /// <param name="upright">False for textures, whose first row lies at the lower edge for the card.</param>
    public void Draw(DrawList list, int width, int height, bool upright = true)
    {
        if (list.IsEmpty)
        {
            return;
        }

        Rlgl.DisableDepthTest();
        Prepare(list, covers: true);
        _screen.Use();
        var up = upright ? 1 : -1;
        // Scale in the first two numbers, offset in the last two. At a height of 600, upright rows
        // 0 and 600 come to 1 and -1; for textures the signs swap.
        ShaderProgram.Set(_target, new Vector4(2f / width, -2f * up / height, -1, up));
        Rlgl.EnableVertexArray(_array);
        var clipped = false;
        foreach (var batch in list.Batches)
        {
            if (batch.Clip is { } clip)
            {
                // Edges are rounded rather than sizes, so clips that share an edge meet without a
                // gap or an overlap.
                var (x, right) = ((int)MathF.Round(clip.X), (int)MathF.Round(clip.Right));
                var (y, bottom) = ((int)MathF.Round(clip.Y), (int)MathF.Round(clip.Bottom));
                Rlgl.EnableScissorTest();
                // Scissor counts rows from the lower edge: with a height of 600, an upright clip
                // from 100 to 150 starts at 450. Clips that don't overlap could give negative
                // sizes, which are raised to 0.
                Rlgl.Scissor(x, upright ? height - bottom : y, Math.Max(0, right - x), Math.Max(0, bottom - y));
                clipped = true;
            }
            else if (clipped)
            {
                Rlgl.DisableScissorTest();
                clipped = false;
            }

            Draw(batch);
        }

        if (clipped)
        {
            // The scissor test is global state and would cut off whatever is drawn next.
            Rlgl.DisableScissorTest();
        }

        Rlgl.DisableVertexArray();
    }

    /// <summary>Draws a list that stands in the world; clips don't work there.</summary>
    public void Draw(DrawList list, in Matrix4x4 toPicture, bool covers)
    {
        // The depth test is left as the caller set it, unlike in the other Draw.
        if (list.IsEmpty)
        {
            return;
        }

        Prepare(list, covers);
        _world ??= ShaderProgram.Load(_runtime, "flat.vert", "flat.frag", "WORLD");
        _world.Use();
        ShaderProgram.Set(_world["view"], toPicture);
        Rlgl.EnableVertexArray(_array);
        foreach (var batch in list.Batches)
        {
            Draw(batch);
        }
    }

    public void Dispose()
    {
        // Deleting buffer 0 does nothing in OpenGL, so this also holds if no list was ever drawn.
        Rlgl.UnloadVertexBuffer(_buffer);
        Rlgl.UnloadVertexArray(_array);
        _screen.Dispose();
        _world?.Dispose();
    }

    private void Prepare(DrawList list, bool covers)
    {
        Upload(list.Vertices);
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        GlState.Blend(Blending.Over, covers);
        Rlgl.ActiveTextureSlot(0);
    }

    private void Draw(in DrawList.Batch batch)
    {
        Rlgl.EnableTexture(_card[batch.Texture]);
        _card.DrawCorners(batch.First, batch.Count);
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

            // Capacity counts vertices, not bytes: 5000 vertices make room for 8192, so slowly
            // growing lists seldom need a new buffer.
            _capacity = Math.Max(4096, (int)BitOperations.RoundUpToPowerOf2((uint)vertices.Length));
            Rlgl.EnableVertexArray(_array);
            _buffer = Rlgl.LoadVertexBuffer(null, _capacity * size, true);
            // Numbers in each field of DrawList.Vertex, in its order; a change there must be made
            // here and in the shader's inputs too. The attributes refer to the buffer bound at
            // this moment, so they are set again for each new one.
            ReadOnlySpan<int> parts = [2, 2, 4, 2, 2, 2, 3];
            var offset = 0;
            for (var i = 0; i < parts.Length; i++)
            {
                var isColor = i == 2;
                Rlgl.SetVertexAttribute(
                    (uint)i, parts[i], isColor ? Rlgl.UNSIGNED_BYTE : Rlgl.FLOAT, isColor, size, offset);
                Rlgl.EnableVertexAttribute((uint)i);
                // The colour's four parts are single bytes, the others floats of four bytes, which
                // adds up to 56 bytes a vertex.
                offset += isColor ? 4 : parts[i] * 4;
            }
        }

        fixed (DrawList.Vertex* first = vertices)
        {
            Rlgl.UpdateVertexBuffer(_buffer, first, vertices.Length * size, 0);
        }
    }
}
