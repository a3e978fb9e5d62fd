using System.Buffers.Binary;

namespace Engine.Rendering;

public enum TextureFormat
{
    /// <summary>Four bytes a pixel.</summary>
    Rgba,

    /// <summary>One byte a pixel: white that covers so much. Glyphs are made of it.</summary>
    Coverage,
}

/// <summary>A picture that can be drawn. It lives in memory; the renderer copies it to the graphics card when needed.</summary>
public class Texture
{
    private readonly Func<byte[]?>? _decode;
    private readonly Lock _decoding = new();
    private byte[]? _pixels;

    /// <summary>An empty picture to be filled through <see cref="Pixels"/>, followed by <see cref="Change()"/>.</summary>
    public Texture(int width, int height, TextureFormat format = TextureFormat.Rgba)
        : this(width, height, format, null)
    {
        _pixels = new byte[width * height * BytesPerPixel];
    }

    private protected Texture(int width, int height, TextureFormat format, Func<byte[]?>? decode)
    {
        (Width, Height, Format, _decode) = (width, height, format, decode);
    }

    public int Width { get; private protected set; }

    public int Height { get; private protected set; }

    public TextureFormat Format { get; }

    /// <summary>Off for pictures whose pixels shall stay sharp squares.</summary>
    public bool Smooth { get; init; } = true;

    /// <summary>The picture goes on beyond its edges instead of stretching them.</summary>
    public bool Repeat { get; init; }

    /// <summary>Rows from the top. Read from a file only when first used, by any thread.</summary>
    public byte[] Pixels
    {
        get
        {
            lock (_decoding)
            {
                return _pixels ??= _decode?.Invoke() ?? Missing(Width, Height);
            }
        }
    }

    internal int BytesPerPixel => Format == TextureFormat.Rgba ? 4 : 1;

    internal int Version { get; private set; } = 1;

    internal int ChangedFrom { get; set; }

    internal int ChangedTo { get; set; }

    internal GpuTexture? Gpu { get; set; }

    /// <summary>Gives back the memory of pixels that can be read from their file again.</summary>
    internal void ForgetPixels()
    {
        lock (_decoding)
        {
            _pixels = _decode is null ? _pixels : null;
        }
    }

    /// <summary>Tells the renderer that pixels were changed.</summary>
    public void Change() => Change(0, Height);

    /// <summary>Tells the renderer that only some rows were changed.</summary>
    public void Change(int fromRow, int toRow)
    {
        if (ChangedTo <= ChangedFrom)
        {
            (ChangedFrom, ChangedTo) = (fromRow, toRow);
        }
        else
        {
            (ChangedFrom, ChangedTo) = (Math.Min(fromRow, ChangedFrom), Math.Max(toRow, ChangedTo));
        }

        Version++;
    }

    /// <summary>The picture at a path, kept once; a checkered stand-in after a log entry if it can't be read.</summary>
    public static Texture Load(Runtime runtime, string path, string wantedBy, bool repeat = false) =>
        runtime.Assets.Keep<Texture>(path, p =>
            runtime.Assets.ReadBytes(p, wantedBy) is { } file
                ? FromFile(file, runtime.Log, p, wantedBy, repeat)
                : Checkers())!;

    /// <summary>A picture from an encoded PNG or JPEG file in memory.</summary>
    public static Texture FromFile(byte[] file, Log log, string name, string wantedBy, bool repeat = false)
    {
        // The size stands in the file's head: layout without a window never decodes anything.
        if (SizeOf(file) is not { } size)
        {
            log.Error($"The picture '{name}', wanted by {wantedBy}, is damaged or of an unknown kind");
            return Checkers();
        }

        var (width, height) = size;
        return new Texture(width, height, TextureFormat.Rgba, () =>
        {
            if (ImageFile.Decode(file) is { } image && (image.Width, image.Height) == (width, height))
            {
                return image.Pixels;
            }

            log.Error($"The picture '{name}', wanted by {wantedBy}, is damaged");
            return null;
        })
        { Repeat = repeat };
    }

    internal static Texture Checkers() => new(64, 64, TextureFormat.Rgba, null);

    private static (int Width, int Height)? SizeOf(ReadOnlySpan<byte> file)
    {
        if (file.Length > 24 && file[0] == 0x89 && file[1..4].SequenceEqual("PNG"u8))
        {
            return (BinaryPrimitives.ReadInt32BigEndian(file[16..]), BinaryPrimitives.ReadInt32BigEndian(file[20..]));
        }

        // A JPEG is a row of marked parts; the size stands in the one that begins the picture.
        for (var at = 2; file is [0xff, 0xd8, ..] && at + 9 < file.Length && file[at] == 0xff;)
        {
            if (file[at + 1] is >= 0xc0 and <= 0xcf and not (0xc4 or 0xc8 or 0xcc))
            {
                return (BinaryPrimitives.ReadUInt16BigEndian(file[(at + 7)..]), BinaryPrimitives.ReadUInt16BigEndian(file[(at + 5)..]));
            }

            at += 2 + BinaryPrimitives.ReadUInt16BigEndian(file[(at + 2)..]);
        }

        return null;
    }

    /// <summary>Magenta and black squares, so that nobody overlooks that something is missing.</summary>
    private static byte[] Missing(int width, int height)
    {
        var pixels = new byte[width * height * 4];
        var square = Math.Max(1, Math.Min(width, height) / 8);
        for (var i = 0; i < width * height; i++)
        {
            var on = (((i % width / square) + (i / width / square)) & 1) == 0;
            pixels[i * 4] = pixels[(i * 4) + 2] = on ? (byte)255 : (byte)20;
            pixels[(i * 4) + 1] = on ? (byte)0 : (byte)20;
            pixels[(i * 4) + 3] = 255;
        }

        return pixels;
    }
}
