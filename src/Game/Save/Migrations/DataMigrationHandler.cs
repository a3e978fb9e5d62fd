using Engine;

namespace GoldenApples.Save;

public sealed class MigrationStatusesDataHolder(ILocalDataProvider localDataProvider) : SingleStorageDataHolder<MigrationStatuses>(localDataProvider)
{
    protected override MigrationStatuses CreateDefault() => new() { statuses = [] };

    protected override void OnLoaded() => Data.statuses ??= [];
}

/// <summary>
/// Brings the saves of earlier versions over, step by step, each of them once. What a step writes, what it deletes and that it is
/// done reach the disk as one: a game killed on the way goes on at the next start where it was.
/// </summary>
public sealed class DataMigrationHandler(IEnumerable<IDataMigrate> migrations, OldSaves saves, MigrationStatusesDataHolder statuses, Log log)
{
    private readonly IDataMigrate[] _migrations = [.. migrations.OrderBy(step => step.Version)];

    /// <summary>Comes before the records are loaded.</summary>
    /// <exception cref="IOException">Something can't be read or written now. Another call goes on there.</exception>
    public async Task MigrateRecords()
    {
        await statuses.LoadAll();
        await TakeOldStatuses();
        await Migrate(_migrations.Where(step => !step.NeedsBelongings));
    }

    /// <summary>Comes once they are loaded.</summary>
    /// <inheritdoc cref="MigrateRecords" path="/exception"/>
    public Task MigrateBelongings() => Migrate(_migrations.Where(step => step.NeedsBelongings));

    /// <summary>The version before this one remembered its steps in a file of its own.</summary>
    private async Task TakeOldStatuses()
    {
        foreach (var old in await saves.ReadRecord<MigrationStatuses>(null))
        {
            foreach (var done in old.statuses?.Where(step => step.completed) ?? [])
            {
                Find(done.type).completed = true;
            }

            saves.Old.Delete<MigrationStatuses>(PathType.Persistent);
            await statuses.Save(statuses.Data);
        }
    }

    private async Task Migrate(IEnumerable<IDataMigrate> steps)
    {
        var hasNews = false;
        foreach (var step in steps)
        {
            var status = Find(step.GetType().Name);
            if (status.completed)
            {
                continue;
            }

            try
            {
                status.completed = hasNews = true;
                if (await step.Migrate())
                {
                    step.DeleteObsoleteData();
                    await statuses.Save(statuses.Data);
                    log.Info($"{status.type} brought an old save over");
                }
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                status.completed = false;
                throw;
            }
            catch (Exception error)
            {
                // Else no start would ever come past it.
                log.Warning($"{status.type} can't make sense of an old save: {error}");
                foreach (var path in step.OldFiles)
                {
                    await saves.SetAside(path);
                }
            }
        }

        if (hasNews)
        {
            _ = statuses.Save(statuses.Data);
        }
    }

    private MigrationStatus Find(string type)
    {
        if (statuses.Data.statuses.Find(status => status.type == type) is { } known)
        {
            return known;
        }

        var status = new MigrationStatus { type = type };
        statuses.Data.statuses.Add(status);
        return status;
    }
}
