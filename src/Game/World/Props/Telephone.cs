using GoldenApples.Common;

namespace GoldenApples.World;

/// <summary>Connects with those who deliver unidentified objects.</summary>
public sealed class Telephone : HouseThing
{
    public event Action? UfoSelected;

    public void TriggerUfoSelected() => UfoSelected?.Invoke();

    protected override void Use() => OpenWindow(WindowType.UFOShipping, this);
}
