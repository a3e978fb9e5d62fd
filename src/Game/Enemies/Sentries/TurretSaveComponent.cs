using GoldenApples.World;

namespace GoldenApples.Enemies;

/// <summary>Remembers whether a turret was put to sleep. It sits on its switch.</summary>
public sealed class TurretSaveComponent(int index) : SaveComponentBase(index, isLock: true)
{
    public override void SetState(bool isLock)
    {
        base.SetState(isLock);
        Object.Require<TurrelBtn>().Restore(isLock);
    }

    protected override void OnCreate() => Object.Require<TurrelBtn>().OnSwitched += Write;
}
