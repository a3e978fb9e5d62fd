using Engine;

namespace GoldenApples.Enemies;

/// <summary>Somebody who acts in a film under his own name, which can be read from wherever he is shown.</summary>
/// <param name="nameKey">The term of his name.</param>
public sealed class CinematicNpc(string nameKey) : Component
{
    protected override void OnCreate() => Object.Add(new BillboardTextView(nameKey) { Above = 2.5f, IsFilmed = true });
}
