using System.Numerics;
using Raylib_cs;

namespace Engine.Rendering;

internal enum Blending
{
    /// <summary>Covers what is behind by alpha.</summary>
    Over,

    /// <summary>Adds light.</summary>
    Add,
}

internal static class GlState
{
    private const int CullFront = 0;
    private const int CullBack = 1;

    /// <summary>Call it before a shader or vertices are bound: the library lets go of both.</summary>
    /// <param name="covers">The picture's alpha grows with what is drawn, instead of telling what glows.</param>
    public static void Blend(Blending blending, bool covers)
    {
        var alpha = covers ? Rlgl.ONE : Rlgl.ZERO;
        var (behind, behindAlpha) = blending == Blending.Over
            ? (Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.ONE_MINUS_SRC_ALPHA)
            : (Rlgl.ONE, Rlgl.ONE);
        Rlgl.SetBlendFactorsSeparate(Rlgl.SRC_ALPHA, behind, alpha, behindAlpha, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
    }

    /// <summary>Leaves all of a picture alone but what lies between two corners, from −1 to 1, and some pixels around it.</summary>
    public static void Limit(Vector2 low, Vector2 high, Vector2 size, float margin)
    {
        var from = Vector2.Clamp(((low + Vector2.One) * size / 2) - new Vector2(margin), Vector2.Zero, size);
        var to = Vector2.Clamp(((high + Vector2.One) * size / 2) + new Vector2(margin), Vector2.Zero, size);
        Rlgl.Scissor((int)from.X, (int)from.Y, (int)(to.X - from.X) + 1, (int)(to.Y - from.Y) + 1);
    }

    /// <summary>Leaves out the triangles that look away, or those that look here.</summary>
    public static void Cull(bool front) => Rlgl.SetCullFace(front ? CullFront : CullBack);
}
