/*
 * Creates one unit under this class's name when the menu starts, and describes in a template what
 * it is made of: a particle effect and the Burst component that the template returns.
 */
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Inventory;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>Sparks fly where somebody pokes at the menu's picture.</summary>
public sealed class MenuSpark(DodUnitFactory units) : IInitializable
{
    /// <summary>
    /// The stars shrink from 0.05 to 0.01 while their colour runs to an alpha of 0, so they fade
    /// away.
    /// </summary>
    private static readonly ParticleStyle Sparks = new()
    {
        Shape = ParticleShape.Star, Burst = 14, Duration = 0.1f, Life = new(0.4f, 0.9f), Speed = new(0.15f, 0.7f), Spread = 180, Drag = 1.5f,
        Size = new(0.05f, 0.01f), Turning = 300, Start = Color.Hex("#ffe08a"), End = Color.Hex("#ff9a3c").WithAlpha(0), Shines = true,
        Pull = new(0, -0.5f, 0), InRealTime = true,
    };

    public static ViewTemplate Views { get; } = new("Spark", spark =>
    {
        spark.Add(new Particles(Sparks));
        return spark.Add(new Burst());
    });

    public void Initialize() => units.Create(nameof(MenuSpark));
}
