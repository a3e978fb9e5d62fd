/*
 * Reaches OpenGL's multisampled renderbuffers through function pointers. RenderTarget asks IsCheap
 * first, because the other methods call the pointers without a check. It then has MakeBuffer
 * create colour and depth, Copy turn the samples into a plain picture, and Free delete the colour
 * buffer.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>Buffers on the card with several samples to a pixel. The drawing library knows how, but doesn't offer it.</summary>
internal static unsafe class Sampling
{
    private const int Samples = 4;
    private const uint Buffer = 0x8D41;
    private const uint Color = 0x8058;
    private const uint Depth = 0x1902;
    private const uint RendererName = 0x1F01;
    private const uint ReadFrom = 0x8CA8;
    private const uint DrawInto = 0x8CA9;
    private const uint ColorBit = 0x4000;
    private const uint DepthBit = 0x0100;
    private const uint Nearest = 0x2600;

    private static readonly string[] SlowRenderers = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic", "Basic Render"];

    /// <summary>
    /// Find yields the place where a function pointer lies, hence the second star at each use.
    /// Static fields are set from top to bottom, so these and SlowRenderers must stay above
    /// IsCheap, which reads them.
    /// </summary>
    private static readonly delegate* unmanaged<uint, uint, void>* Bind = (delegate* unmanaged<uint, uint, void>*)CardFunctions.Find("glBindRenderbuffer");
    private static readonly delegate* unmanaged<int, uint*, void>* Delete = (delegate* unmanaged<int, uint*, void>*)CardFunctions.Find("glDeleteRenderbuffers");
    private static readonly delegate* unmanaged<uint, int, uint, int, int, void>* Store =
        (delegate* unmanaged<uint, int, uint, int, int, void>*)CardFunctions.Find("glRenderbufferStorageMultisample");
    private static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>* Blit =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>*)CardFunctions.Find("glBlitFramebuffer");

    /// <summary>False where the processor has to draw, for which it is too much.</summary>
    public static bool IsCheap { get; } =
        *Bind is not null && *Delete is not null && *Store is not null && *Blit is not null && !IsSlow();

    public static uint MakeBuffer(int width, int height, bool depth)
    {
        // Serves to get a renderbuffer's id, for colour too; the storage it comes with is replaced
        // below.
        var id = Rlgl.LoadTextureDepth(width, height, true);
        (*Bind)(Buffer, id);
        (*Store)(Buffer, Samples, depth ? Depth : Color, width, height);
        (*Bind)(Buffer, 0);
        return id;
    }

    public static void Free(uint buffer) => (*Delete)(1, &buffer);

    /// <summary>Makes one of the samples of each pixel, between targets of one size.</summary>
    public static void Copy(RenderTarget from, RenderTarget to, bool depth)
    {
        // Reading and drawing are bound apart, and afterwards neither target is bound, so callers
        // must bind theirs again before drawing.
        Rlgl.BindFramebuffer(ReadFrom, from.Id);
        Rlgl.BindFramebuffer(DrawInto, to.Id);
        (*Blit)(0, 0, from.Width, from.Height, 0, 0, to.Width, to.Height, depth ? DepthBit : ColorBit, Nearest);
        Rlgl.DisableFramebuffer();
    }

    private static bool IsSlow()
    {
        // Needs a current OpenGL context, so the class must not be used before the window exists;
        // the answer is kept from then on.
        var getString = (delegate* unmanaged<uint, byte*>*)CardFunctions.Find("glGetString");
        var name = *getString is null ? "" : Marshal.PtrToStringUTF8((nint)(*getString)(RendererName)) ?? "";
        // Part of the name is enough, as drivers may add details around it.
        return SlowRenderers.Any(slow => name.Contains(slow, StringComparison.OrdinalIgnoreCase));
    }
}
