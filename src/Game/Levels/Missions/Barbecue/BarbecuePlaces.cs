/*
 * Gives the barbecue mission's code the names of spots, views and objects in its model. Each value
 * is its own identifier through nameof, so a rename here also changes the text that is looked up,
 * and the model must carry the same name. TapFront, for instance, is what Lure asks the scene for.
 */
namespace GoldenApples.Levels.Missions.Barbecue;

/// <summary>What Mission_3_4's model has by name. Written by art/build.py.</summary>
public static class BarbecuePlaces
{
    public const string BlastView = nameof(BlastView);
    public const string CookSpot = nameof(CookSpot);
    public const string FluidCrate = nameof(FluidCrate);
    public const string FluidSpot = nameof(FluidSpot);
    public const string GasTap = nameof(GasTap);
    public const string GrillTop = nameof(GrillTop);
    public const string GrillView = nameof(GrillView);
    public const string LawnRun = nameof(LawnRun);
    public const string LawnView = nameof(LawnView);
    public const string PoolEdge = nameof(PoolEdge);
    public const string PoolSwim = nameof(PoolSwim);
    public const string PoolView = nameof(PoolView);
    public const string Sauce = nameof(Sauce);
    public const string SauceView = nameof(SauceView);
    public const string Start = nameof(Start);
    public const string TapFront = nameof(TapFront);
    public const string WrenchSpot = nameof(WrenchSpot);
}
