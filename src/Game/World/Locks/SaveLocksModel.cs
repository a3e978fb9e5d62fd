using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Scenes;

namespace GoldenApples.World;

/// <summary>All locks of a scene.</summary>
public sealed record SceneLocks(params IReadOnlyList<LockBase> Locks);

/// <summary>Remembers which of the scene's locks the player has opened.</summary>
public sealed class SaveLocksModel : IInitializable
{
    private readonly LockDataProvider _lockDataProvider;
    private readonly DifficultyDataHolder _difficulty;
    private readonly string _scene;
    private readonly IReadOnlyList<LockBase> _locks;

    /// <exception cref="InvalidOperationException">Two locks have one index.</exception>
    public SaveLocksModel(LockDataProvider lockDataProvider, DifficultyDataHolder difficulty, Scene scene, SceneLocks locks)
    {
        (_lockDataProvider, _difficulty, _scene, _locks) = (lockDataProvider, difficulty, scene.LevelName(), locks.Locks);
        foreach (var twins in _locks.GroupBy(l => l.LockIndex).Where(g => g.Count() > 1))
        {
            throw new InvalidOperationException($"found same key id: {twins.Key} ({string.Join(", ", twins.Select(l => l.Object.Name))})");
        }
    }

    private DifficultyMode Mode => _difficulty.GetCurrentDifficultyMode;

    /// <summary>Opens what was opened in an earlier visit. Locks that the record doesn't know stay as the level has them.</summary>
    public void Initialize()
    {
        if (!LockDataProvider.Remembers(_scene))
        {
            return;
        }

        foreach (var saved in _lockDataProvider.Load(_scene, Mode).locks ?? [])
        {
            _locks.FirstOrDefault(l => l.LockIndex == saved.index)?.Init(saved.isLocked);
        }
    }

    /// <summary>Remembers how this one lock is now, if it is one that stays open. What the record says of others stays true.</summary>
    public void SaveLock(LockBase value)
    {
        if (!LockDataProvider.Remembers(_scene) || !_locks.Contains(value))
        {
            return;
        }

        var others = (_lockDataProvider.Load(_scene, Mode).locks ?? []).Where(l => l.index != value.LockIndex);
        _lockDataProvider.Save(
            new LockData
            {
                locks =
                [
                    .. others,
                    new() { lockDescription = value.LockDescription, index = value.LockIndex, isLocked = value.IsLocked },
                ],
            },
            _scene,
            Mode);
    }
}
