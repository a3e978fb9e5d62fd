/*
 * Holds a texture on the card by its id. Upload creates it from a picture's pixels, Refresh later
 * sends just the changed rows, and both note the picture's version, so that comparing versions
 * shows whether the copy is behind. Dispose frees the id once, however often it is called.
 */
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>A picture's copy on the graphics card.</summary>
internal sealed unsafe class GpuTexture(uint id) : IDisposable
{
    public uint Id { get; } = id;

    public int Version { get; set; }

    public bool IsDisposed { get; private set; }

    public static GpuTexture Upload(Texture texture)
    {
        var format = Format(texture);
        uint id;
        fixed (byte* pixels = texture.Pixels)
        {
            id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, format, 1);
        }

        // Only after the upload has read the pixels may they be let go.
        texture.ForgetPixels();
        var wrap = texture.Repeat ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, wrap);
        var filter = texture.Smooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, filter);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, filter);
        return new GpuTexture(id) { Version = texture.Version };
    }

    /// <summary>
    /// Sends the rows from ChangedFrom up to, but not including, ChangedTo, cut to the picture's
    /// height. Rows 10 to 20 of a picture 64 wide with 4 bytes per pixel are 10 rows, starting at
    /// byte 2,560.
    /// </summary>
    public void Refresh(Texture texture)
    {
        var from = Math.Max(0, texture.ChangedFrom);
        var rows = Math.Min(texture.Height, texture.ChangedTo) - from;
        fixed (byte* pixels = texture.Pixels)
        {
            var first = pixels + (from * texture.Width * texture.BytesPerPixel);
            Rlgl.UpdateTexture(Id, 0, from, texture.Width, rows, Format(texture), first);
        }

        // Empties the range, so the next refresh doesn't send these rows again.
        texture.ChangedFrom = texture.ChangedTo = 0;
        Version = texture.Version;
    }

    public void Dispose()
    {
        if (!IsDisposed)
        {
            IsDisposed = true;
            Rlgl.UnloadTexture(Id);
        }
    }

    private static PixelFormat Format(Texture texture) => texture.Format == TextureFormat.Rgba
        ? PixelFormat.UncompressedR8G8B8A8
        : PixelFormat.UncompressedGrayscale;
}
