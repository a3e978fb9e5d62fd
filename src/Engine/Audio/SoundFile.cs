using System.Buffers.Binary;

namespace Engine.Audio;

/// <summary>An Ogg Vorbis file. Its length is known without decoding it.</summary>
public sealed record SoundFile(string Path, float Seconds)
{
    /// <exception cref="InvalidDataException">The file isn't whole, or is something else.</exception>
    public static SoundFile Read(string path)
    {
        using var file = File.OpenRead(path);
        Span<byte> head = stackalloc byte[58];
        if (file.ReadAtLeast(head, head.Length, false) < head.Length
            || !head.StartsWith("OggS"u8) || !head[28..].StartsWith("\u0001vorbis"u8))
        {
            throw new InvalidDataException("not an Ogg Vorbis file");
        }

        var rate = BinaryPrimitives.ReadInt32LittleEndian(head[40..]);
        // The last page tells how many samples there are; a page is at most 64 KiB long.
        var tail = new byte[Math.Min(file.Length, 65_307)];
        file.Seek(-tail.Length, SeekOrigin.End);
        file.ReadExactly(tail);
        var page = tail.AsSpan().LastIndexOf("OggS"u8);
        const int lastPage = 4;
        if (page < 0 || page + 14 > tail.Length || (tail[page + 5] & lastPage) == 0 || rate <= 0)
        {
            throw new InvalidDataException("the end of the file is missing");
        }

        return new SoundFile(path, BinaryPrimitives.ReadInt64LittleEndian(tail.AsSpan(page + 6)) / (float)rate);
    }
}
