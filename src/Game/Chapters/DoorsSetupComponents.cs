using Engine;
using GoldenApples.Scenes;
using GoldenApples.World;

namespace GoldenApples.Chapters;

/// <summary>The doors of a level as a quest wants them. They are found by their names in the level's list.</summary>
public sealed class DoorsSetupComponents
{
    /// <summary>Then nothing is locked, either.</summary>
    public bool unlockAllDoors { get; init; }

    public IReadOnlyList<string> doorsToUnlock { get; init; } = [];

    public IReadOnlyList<string> doorsToLock { get; init; } = [];

    /// <summary>They stand open in any case.</summary>
    public IReadOnlyList<string> doorsToOpen { get; init; } = [];

    public void Process(SceneObjectsHolder sceneObjectsHolder, Scene scene)
    {
        if (unlockAllDoors)
        {
            DoorBase.UnlockAllDoors(scene);
        }
        else
        {
            Each(doorsToUnlock, static door => door.ForceUnlock());
            Each(doorsToLock, static door => door.ForceLockAndClose());
        }

        Each(doorsToOpen, static door => door.ForceUnlockAndOpen());

        void Each(IEnumerable<string> doors, Action<DoorBase> act)
        {
            foreach (var name in doors)
            {
                if (sceneObjectsHolder.GetObject<DoorBase>(name) is { } door)
                {
                    act(door);
                }
            }
        }
    }
}
