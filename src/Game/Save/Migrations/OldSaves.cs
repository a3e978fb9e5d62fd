using Engine;
using GoldenApples.Common;

namespace GoldenApples.Save;

/// <summary>What steps work with: the oldest files, the records of the version before this one, and the present ones.</summary>
public sealed class OldSaves(ILocalDataWriter files, ILocalDataProvider records, Notices notices, Log log)
{
    public LocalDataProvider_v1 Old { get; } = new(files);

    public ILocalDataProvider Records => records;

    public Log Log => log;

    public Task<T?> ReadFile<T>(string path)
        where T : class => Read(files.FileExists(path, PathType.Persistent), () => files.Read(path, PathType.Persistent, content => RecordJson.ReadOld<T>(LocalDataWriter.TextOf(content))));

    /// <summary>A record of the version before this one, in a list that is empty if there is none.</summary>
    public async Task<T[]> ReadRecord<T>(string? postfix) =>
        await Read(Old.Exist<T>(PathType.Persistent, postfix), async () => (T[])[await Old.Load<T>(PathType.Persistent, postfix)]) ?? [];

    public void Write<T>(string path, T content) => _ = files.WriteAllText(path, RecordJson.Write(content), PathType.Persistent);

    public void Delete(string path)
    {
        if (files.FileExists(path, PathType.Persistent))
        {
            _ = files.Delete(path, PathType.Persistent);
        }
    }

    /// <summary>Puts what nobody can make sense of beside its place, and tells the player.</summary>
    public async Task SetAside(string path)
    {
        if (files.FileExists(path, PathType.Persistent))
        {
            await Read<object>(true, () => files.Read<object>(path, PathType.Persistent, _ => throw new InvalidDataException(path)));
        }
    }

    /// <summary>What is damaged is set aside, the player is told, and the game goes on without it.</summary>
    private async Task<T?> Read<T>(bool exists, Func<Task<T>> read)
        where T : class
    {
        try
        {
            return exists ? await read() : null;
        }
        catch (InvalidDataException error)
        {
            log.Warning($"A damaged old save was set aside: {error.Message}");
            notices.Add(Notices.SavesDamaged);
            return null;
        }
    }
}

/// <summary>Turns files of the oldest versions into records.</summary>
/// <param name="isLast">The records are those of this version, and no other step follows.</param>
/// <param name="paths">Each file with the postfix of its record.</param>
public abstract class FileMigration<TFile, TRecord>(OldSaves saves, bool isLast, params (string Source, string? Destination)[] paths) : IDataMigrate
    where TFile : class
{
    public int Version => 1;

    public async Task<bool> Migrate()
    {
        List<(TFile Data, string? Postfix)> found = [];
        foreach (var (source, destination) in paths)
        {
            if (await saves.ReadFile<TFile>(source) is { } data)
            {
                found.Add((data, destination));
            }
        }

        ILocalDataProvider target = isLast ? saves.Records : saves.Old;
        found.ForEach(old => _ = target.Save(Convert(old.Data), PathType.Persistent, old.Postfix));
        return found.Count > 0;
    }

    public IEnumerable<string> OldFiles => paths.Select(static path => path.Source);

    public void DeleteObsoleteData() => Array.ForEach(paths, path => saves.Delete(path.Source));

    protected abstract TRecord Convert(TFile old);
}

/// <summary>Turns records of the version before this one into those of this version.</summary>
/// <param name="postfixes">Of all copies; none for a record that has only one.</param>
public abstract class RecordMigration<TOld, TRecord>(OldSaves saves, int version, params string[] postfixes) : IDataMigrate
{
    private readonly string[] _postfixes = postfixes is [] ? [""] : postfixes;

    public int Version => version;

    public async Task<bool> Migrate()
    {
        List<(TOld Data, string Postfix)> found = [];
        foreach (var postfix in _postfixes)
        {
            found.AddRange((await saves.ReadRecord<TOld>(postfix)).Select(data => (data, postfix)));
        }

        found.ForEach(old => _ = saves.Records.Save(Convert(old.Data), PathType.Persistent, old.Postfix));
        return found.Count > 0;
    }

    public IEnumerable<string> OldFiles => _postfixes.Select(postfix => saves.Old.GetPath<TOld>(postfix));

    public void DeleteObsoleteData() => Array.ForEach(_postfixes, postfix => saves.Old.Delete<TOld>(PathType.Persistent, postfix));

    protected abstract TRecord Convert(TOld old);
}
