/*
 * Supplies font data from two sources: Inter files from a resource inside an assembly beside the
 * program, and system fonts that can draw '中'. ReadInter reads the assembly as a plain PE file,
 * finds the resource by name and lets Pick copy one file out of it. FindEastAsian is lazy: it
 * yields the system's own match first, and walks the font folders only if the caller asks for
 * more.
 */
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using System.Text;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>Finds the files of the faces: those of Inter in their package, those for further scripts on the system.</summary>
internal static class FontFiles
{
    private const string Package = "Avalonia.Fonts.Inter.dll";
    private const string Resource = "!AvaloniaResources";

    private static readonly string[] _eastAsian =
    [
        "NotoSansCJK", "NotoSansSC", "NotoSansJP", "SourceHanSans", "PingFang", "Hiragino", "msyh", "YuGoth", "meiryo",
        "wqy-", "DroidSansFallback", "simhei", "msgothic", "STHeiti", "ipag", "TakaoGothic", "VL-Gothic",
    ];

    /// <summary>Reads a file such as "Inter-Bold.ttf".</summary>
    public static unsafe byte[] ReadInter(string name)
    {
        using var package = new PEReader(File.OpenRead(Path.Combine(AppContext.BaseDirectory, Package)));
        var metadata = package.GetMetadataReader();
        foreach (var handle in metadata.ManifestResources)
        {
            var resource = metadata.GetManifestResource(handle);
            if (metadata.GetString(resource.Name) != Resource)
            {
                continue;
            }

            var start = package.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress;
            var section = package.GetSectionData(start);
            var from = section.Pointer + resource.Offset;
            // An embedded resource starts with its length in four bytes, then comes the content.
            // The pointer holds only while the package is open, so Pick has to return a copy.
            using var stream = new UnmanagedMemoryStream(from + 4, *(int*)from);
            return Pick(new BinaryReader(stream, Encoding.UTF8), name);
        }

        throw new InvalidDataException($"{Package} holds no fonts");
    }

    /// <summary>Faces of the player's system that know Chinese and Japanese; none if there are none.</summary>
    public static IEnumerable<SKTypeface> FindEastAsian()
    {
        if (SKFontManager.Default.MatchCharacter('中') is { } match)
        {
            yield return match;
        }

        var files = Folders().Where(Directory.Exists).SelectMany(Files).ToList();
        // The order of the names decides which faces a caller gets that takes only the first few.
        foreach (var name in _eastAsian)
        {
            foreach (var file in files.Where(f => Path.GetFileName(f).StartsWith(name, StringComparison.OrdinalIgnoreCase)).Order(StringComparer.Ordinal))
            {
                if (SKTypeface.FromFile(file) is { } face)
                {
                    using var probe = new SKFont(face);
                    // A file's name is only a hint, so the face must prove that it has the glyph.
                    if (probe.ContainsGlyph('中'))
                    {
                        yield return face;
                    }
                }
            }
        }
    }

    /// <summary>
    /// The pattern lets .ttf, .ttc and .otf through.
    /// </summary>
    private static IEnumerable<string> Files(string folder) => Directory.EnumerateFiles(
        folder, "*.?t?", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true });

    private static IEnumerable<string> Folders()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        yield return Path.Combine(home, ".local", "share", "fonts");
        yield return "/usr/share/fonts";
        yield return "/usr/local/share/fonts";
        yield return "/System/Library/Fonts";
        yield return Environment.GetFolderPath(Environment.SpecialFolder.Fonts);
    }

    // An index of names, places and lengths stands before the files.
    private static byte[] Pick(BinaryReader reader, string name)
    {
        // Offsets count from the end of the index. The first number is the index's length without
        // its own four bytes: 100 puts the files at 104.
        var files = 4 + reader.ReadInt32();
        _ = reader.ReadInt32();
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var (path, offset, length) = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
            // The slash makes the whole file name match, not just the end of a longer one.
            if (path.EndsWith("/" + name, StringComparison.Ordinal))
            {
                reader.BaseStream.Position = files + offset;
                return reader.ReadBytes(length);
            }
        }

        throw new FileNotFoundException($"{Package} lacks {name}");
    }
}
