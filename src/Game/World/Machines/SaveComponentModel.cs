using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;

namespace GoldenApples.World;

/// <summary>Remembers how the player left the switches of the basement.</summary>
public sealed class SaveComponentModel(SaveComponentDataHolder holder, DifficultyDataHolder difficulty, Scene scene) : IInitializable
{
    private DifficultyMode Mode => difficulty.GetCurrentDifficultyMode;

    /// <summary>Puts them as they were. Those that the record doesn't know stay as the level has them.</summary>
    /// <exception cref="InvalidOperationException">Two switches have one index.</exception>
    public void Initialize()
    {
        var switches = scene.OfType<SaveComponentBase>().ToArray();
        foreach (var twins in switches.GroupBy(s => s.Index).Where(g => g.Count() > 1))
        {
            throw new InvalidOperationException($"Two switches have the index {twins.Key}: {string.Join(", ", twins.Select(s => s.Object.Name))}");
        }

        foreach (var saved in holder.Load(Mode).locks ?? [])
        {
            switches.FirstOrDefault(s => s.Index == saved.index)?.SetState(saved.isLocked);
        }
    }

    /// <summary>Remembers how this one is now. What the record says of others stays true.</summary>
    public void SaveLock(SaveComponentBase saveComponent)
    {
        var others = (holder.Load(Mode).locks ?? []).Where(l => l.index != saveComponent.Index);
        holder.Save(new() { locks = [.. others, new() { index = saveComponent.Index, isLocked = saveComponent.IsLock }] }, Mode);
    }
}
