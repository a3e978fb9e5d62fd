using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.Menu;

/// <summary>
/// What must be there before anything can be played: the configuration, then the saves. Those of earlier versions are brought over
/// first; otherwise the game would load what isn't there yet, and save it.
/// </summary>
public sealed class StartUp(
    IConfigHolder configHolder, DataMigrationHandler migrations, DataHolderLoader dataHolderLoader, Notices notices, Log log, Waits waits)
{
    private const float Pause = 2;

    public async Task Run(CancellationToken cancel)
    {
        await waits.Until(() => configHolder.IsInit, cancel);
        if (!dataHolderLoader.IsLoaded)
        {
            await Insist(migrations.MigrateRecords, cancel);
            await Insist(dataHolderLoader.LoadDataHolders, cancel);
            await Insist(migrations.MigrateBelongings, cancel);
        }
    }

    /// <summary>To go on without the saves would in time write over them.</summary>
    private async Task Insist(Func<Task> load, CancellationToken cancel)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                await load();
                return;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                log.Error(error.Message);
                if (tries == 1)
                {
                    notices.Add(Notices.SavesUnreadable);
                }

                await waits.RealSeconds(Pause, cancel);
            }
        }
    }
}
