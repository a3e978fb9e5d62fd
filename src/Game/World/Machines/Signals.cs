using Engine;
using Engine.Rendering;

namespace GoldenApples.World;

/// <summary>What lamps of machines say.</summary>
internal static class Signals
{
    private static readonly Color _yes = Color.Hex("#35ff8a");
    private static readonly Color _no = Color.Hex("#ff3524");
    private static readonly Color _asleep = Color.Hex("#33403c");

    /// <summary>Green or red.</summary>
    public static void Signal(this SceneObject lamp, bool isGood) => lamp.Look().Tint = isGood ? _yes : _no;

    /// <summary>Green, or out.</summary>
    public static void Light(this SceneObject lamp, bool isOn) => lamp.Look().Tint = isOn ? _yes : _asleep;

    /// <summary>A line around what is waiting for a hand.</summary>
    public static void Beckon(this SceneObject thing, bool isWanted) => thing.Look().Outline = isWanted ? Color.Hex("#ffd24a") : null;
}
