using Engine;
using GoldenApples.Composition;

namespace GoldenApples.World;

/// <summary>One bit of the basement that lasts. What it means is up to the machine that it belongs to.</summary>
/// <param name="index">By this number its state is saved.</param>
/// <param name="isLock">How it is before anybody has touched it.</param>
public abstract class SaveComponentBase(int index, bool isLock) : Component
{
    private SaveComponentModel _model = null!;

    public int Index => index;

    public bool IsLock { get; private set; } = isLock;

    [Inject]
    public void InstallModel(SaveComponentModel model) => _model = model;

    /// <summary>As it was when the level was left.</summary>
    public virtual void SetState(bool isLock) => IsLock = isLock;

    /// <summary>The player has changed it for good.</summary>
    public void Write(bool isLock)
    {
        IsLock = isLock;
        _model.SaveLock(this);
    }
}
