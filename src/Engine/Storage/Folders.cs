namespace Engine;

/// <summary>Where a program keeps its data, by the system's conventions.</summary>
public static class Folders
{
    public static string ForData(string program)
    {
        var root = OperatingSystem.IsMacOS()
            ? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), "Library", "Application Support")
            : Environment.GetFolderPath(
                OperatingSystem.IsWindows() ? Environment.SpecialFolder.ApplicationData : Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(root.Length > 0 ? root : AppContext.BaseDirectory, program);
    }

    /// <summary>
    /// Keeps a folder to one run at a time, until the claim is disposed of or the program ends. False while another run has
    /// it. Where nothing can be written, nobody needs a claim, and there is none.
    /// </summary>
    public static bool TryClaim(string folder, out IDisposable? claim)
    {
        claim = null;
        var path = Path.Combine(folder, "claim");
        try
        {
            Directory.CreateDirectory(folder);
            // To read is enough for a lock, and allowed on a disk that is read-only.
            claim = new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            return true;
        }
        catch (UnauthorizedAccessException)
        {
            return true;
        }
        catch (IOException)
        {
            return !File.Exists(path);
        }
    }

    /// <summary>Replaces a file whole or not at all, even if the program or machine stops meanwhile.</summary>
    public static void WriteWhole(string path, ReadOnlySpan<byte> content)
    {
        Prepare(path, content);
        Accept(path);
    }

    /// <summary>Lays a file's new content beside it.</summary>
    internal static void Prepare(string path, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // Others may look on: a lock of ours would outlive this, held by any program started at the same moment.
        using var file = new FileStream(path + ".new", FileMode.Create, FileAccess.Write, FileShare.Read);
        file.Write(content);
        file.Flush(flushToDisk: true);
    }

    /// <summary>Puts the content that lies beside a file into its place, if it is still there.</summary>
    internal static void Accept(string path)
    {
        if (File.Exists(path + ".new"))
        {
            File.Move(path + ".new", path, overwrite: true);
        }
    }
}
