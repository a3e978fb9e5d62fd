/*
 * Stores the set of tasks; its list is empty rather than null, so DailyTasksHandler can loop over
 * it.
 */
using GoldenApples.Save;

namespace GoldenApples.Tasks;

public sealed class DailyTasksDataHolder(ILocalDataProvider localDataProvider) : SingleStorageDataHolder<DailyTasksData>(localDataProvider)
{
    protected override DailyTasksData CreateDefault() => new() { tasks = [] };

    // A file may lack the list.
    protected override void OnLoaded() => Data.tasks ??= [];
}
