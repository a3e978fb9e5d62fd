using System.Collections.Concurrent;

namespace Engine.Models;

/// <summary>Models that several runs in one process share, so that each file is read once.</summary>
public sealed class ReadModels
{
    private readonly ConcurrentDictionary<string, Lazy<Model?>> _models = new();

    /// <summary>What couldn't be read is tried again by the next run, so that each run's log tells of it.</summary>
    internal Model? Get(string path, Func<Model?> read)
    {
        var model = _models.GetOrAdd(path, _ => new Lazy<Model?>(read));
        if (model.Value is null)
        {
            _models.TryRemove(KeyValuePair.Create(path, model));
        }

        return model.Value;
    }
}
