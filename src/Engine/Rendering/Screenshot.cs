/*
 * Reads the frame buffer into managed memory, four bytes a pixel, and passes it on to be written
 * as PNG.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Rendering;

internal static unsafe class Screenshot
{
    /// <summary>Writes what is in the current frame buffer.</summary>
    public static bool Write(string path, int width, int height)
    {
        var data = Rlgl.ReadScreenPixels(width, height);
        var pixels = new byte[width * height * 4];
        Marshal.Copy((nint)data, pixels, 0, pixels.Length);
        // Raylib allocated it, so the garbage collector won't free it.
        Raylib.MemFree(data);
        return ImageFile.WritePng(path, width, height, pixels);
    }
}
