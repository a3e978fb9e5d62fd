using GoldenApples.Controls;

namespace GoldenApples.World;

/// <summary>A poster that one reads once and remembers.</summary>
public sealed class PosterInteractor : Usable
{
    protected override void Use() => Enabled = false;
}
