using System.Text;
using Engine;

namespace GoldenApples.Save;

/// <summary>
/// A text that stays the same on this device. It is made up once, since what systems offer changes with hardware and
/// re-installation, and lies beside the saves, which can't be read without it. The preferences keep a second copy.
/// </summary>
public sealed class DeviceId(StorageRoots roots, Preferences preferences, Log log)
{
    private const string Key = "DeviceId";

    private readonly string _id = Find(Path.Combine(roots.Persistent, "DeviceId"), preferences, log);

    public string GetId() => _id;

    private static string Find(string path, Preferences preferences, Log log)
    {
        try
        {
            // Anything else is damaged, and would make rubbish of every save.
            if (File.Exists(path) && File.ReadAllText(path) is var stored && Guid.TryParseExact(stored, "N", out _)
                && (!preferences.Has(Key) || preferences.GetString(Key) == stored || !Opens(preferences.GetString(Key), path)))
            {
                preferences.Set(Key, stored);
                return stored;
            }
        }
        catch (Exception error) when (preferences.Has(Key) && error is IOException or UnauthorizedAccessException)
        {
            log.Warning($"The device's identifier comes from the preferences: {error.Message}");
            return preferences.GetString(Key);
        }

        var id = preferences.GetString(Key, Guid.NewGuid().ToString("N"));
        preferences.Set(Key, id);
        preferences.Flush();
        try
        {
            Folders.WriteWhole(path, Encoding.UTF8.GetBytes(id));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            log.Error($"Can't keep the device's identifier: {error.Message}");
        }

        return id;
    }

    /// <summary>Whether the saves beside the file are written with this identifier.</summary>
    private static bool Opens(string id, string path)
    {
        var saves = new DirectoryInfo(Path.Combine(Path.GetDirectoryName(path)!, "AppData"));
        return saves.Exists && saves.EnumerateFiles("*.data").Any(save => CipherDataParser.IsOf(id, File.ReadAllBytes(save.FullName)));
    }
}
