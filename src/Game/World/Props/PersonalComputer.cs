using GoldenApples.Common;

namespace GoldenApples.World;

/// <summary>The neighbour's computer. Its password is a row of pictures, as he can't spell.</summary>
public sealed class PersonalComputer : HouseThing
{
    public event Action? Hacked;

    public event Action? UfoCorrectLocationSet;

    /// <summary>The password was right: it shows where the UFO is to land.</summary>
    public void Hack()
    {
        OpenWindow(WindowType.UFOPickUpPoint, this);
        Hacked?.Invoke();
    }

    public void SetCorrectUfoLocation() => UfoCorrectLocationSet?.Invoke();

    protected override void Use() => OpenWindow(WindowType.VisualPassword, this);
}
