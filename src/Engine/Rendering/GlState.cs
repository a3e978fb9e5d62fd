using Raylib_cs;

namespace Engine.Rendering;

internal enum Blending
{
    /// <summary>Covers what is behind by alpha.</summary>
    Alpha,

    /// <summary>Adds light.</summary>
    Add,
}

internal static class GlState
{
    private const int Zero = 0;
    private const int One = 1;
    private const int SourceAlpha = 0x0302;
    private const int OneMinusSourceAlpha = 0x0303;
    private const int FuncAdd = 0x8006;

    public static void Blend(Blending blending)
    {
        if (blending == Blending.Alpha)
        {
            Rlgl.SetBlendFactorsSeparate(SourceAlpha, OneMinusSourceAlpha, One, OneMinusSourceAlpha, FuncAdd, FuncAdd);
        }
        else
        {
            Rlgl.SetBlendFactorsSeparate(SourceAlpha, One, Zero, One, FuncAdd, FuncAdd);
        }

        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
    }
}
