/*
 * Turns the bytes of a picture file into plain RGBA pixels, and such pixels into a PNG file. Both
 * ways pass through memory owned by the native library, which is freed here after its content was
 * copied or written.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Rendering;

internal readonly record struct DecodedImage(int Width, int Height, byte[] Pixels);

/// <summary>Reads and writes picture files. Needs no window.</summary>
internal static unsafe class ImageFile
{
    public static DecodedImage? Decode(byte[] file)
    {
        // JPEG files begin with these two bytes; everything else is tried as PNG, and null comes
        // back if the library can't read it.
        var ending = file is [0xff, 0xd8, ..] ? ".jpg" : ".png";
        var image = Raylib.LoadImageFromMemory(ending, file);
        if (image.Data is null)
        {
            return null;
        }

        // Brings every picture to four bytes per pixel, which the size of the copy below relies
        // on: 640 by 480 gives 1,228,800 bytes.
        Raylib.ImageFormat(&image, PixelFormat.UncompressedR8G8B8A8);
        var pixels = new byte[image.Width * image.Height * 4];
        Marshal.Copy((nint)image.Data, pixels, 0, pixels.Length);
        var decoded = new DecodedImage(image.Width, image.Height, pixels);
        Raylib.UnloadImage(image);
        return decoded;
    }

    /// <summary>Makes the folder too; false if the file can't be written.</summary>
    public static bool WritePng(string path, int width, int height, byte[] pixels)
    {
        fixed (byte* data = pixels)
        fixed (byte* kind = ".png\0"u8)
        {
            // Borrows the pinned array, so it isn't unloaded; the pixels must hold width × height
            // × 4 bytes.
            var image = new Image
            {
                Data = data,
                Width = width,
                Height = height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            };
            // The library itself can't write to every path that systems allow.
            var size = 0;
            var file = Raylib.ExportImageToMemory(image, (sbyte*)kind, &size);
            if (file is null)
            {
                return false;
            }

            try
            {
                Folders.WriteWhole(path, new ReadOnlySpan<byte>(file, size));
                return true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return false;
            }
            finally
            {
                // Runs on success and on any exception, also those not caught above.
                Raylib.MemFree(file);
            }
        }
    }
}
