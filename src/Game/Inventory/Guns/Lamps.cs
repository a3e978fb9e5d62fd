using Engine;
using Engine.Rendering;

namespace GoldenApples.Inventory;

/// <summary>The row of lights on a gun that shows what it has left.</summary>
internal sealed class Lamps
{
    private static readonly Color Off = Color.Hex("#463f4d");

    private readonly Look[] _lamps;

    public Lamps(SceneObject gun)
    {
        var lamps = new List<Look>();
        while (gun.Find($"Lamp{lamps.Count + 1}") is { } lamp)
        {
            lamps.Add(lamp.Look());
        }

        _lamps = [.. lamps];
    }

    /// <param name="left">So many are lit; a fraction glows.</param>
    public void Show(float left) => Show(left, Off, Color.White);

    public void Show(float left, Color off, Color on)
    {
        for (var i = 0; i < _lamps.Length; i++)
        {
            _lamps[i].Tint = Color.Mix(off, on, Math.Clamp(left - i, 0, 1));
        }
    }
}
