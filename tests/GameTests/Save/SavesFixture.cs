/*
 * Composes just the platform, data protection and data provider installers over one folder, so
 * that saving can be tested without starting a game. Services are resolved from that context, and
 * log entries gather in Said for a test to examine.
 */
using Engine;
using GoldenApples.App;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Save;

namespace GameTests.Save;

/// <summary>The save services over a folder of their own, and what they said.</summary>
internal sealed class SavesFixture : IDisposable
{
    private readonly Runtime _runtime = new();
    private readonly Context _context;
    private readonly bool _ownsFolder;

    public SavesFixture(string? folder = null)
    {
        _ownsFolder = folder is null;
        Folder = folder ?? Directory.CreateTempSubdirectory("saves").FullName;
        _runtime.Log.Written += entry =>
        {
            // The list is its own lock, as entries may come from several threads; whoever reads it
            // during a save needs the same lock.
            lock (Said)
            {
                Said.Add(entry);
            }
        };
        _context = new Context(
            new PlatformInstaller(_runtime, GameVariant.Story, Folder),
            new DataProtectionProviderInstaler(),
            new DataProviderInstaller());
    }

    public string Folder { get; }

    public List<LogEntry> Said { get; } = [];

    public ILocalDataProvider Records => Get<ILocalDataProvider>();

    public T Get<T>()
        where T : notnull => _context.Resolve<T>();

    public string PathOf(string file) => Path.Combine(Folder, "Story", "AppData", file);

    public void Dispose()
    {
        // The context goes before the runtime it was built on, and the folder last. A folder given
        // by the caller stays.
        _context.Dispose();
        _runtime.Dispose();
        if (_ownsFolder)
        {
            Directory.Delete(Folder, recursive: true);
        }
    }
}
