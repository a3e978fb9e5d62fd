namespace GoldenApples.Levels.Missions.Barbecue;

/// <summary>What Mission_3_4's model has by name. Written by art/build.py.</summary>
public static class BarbecuePlaces
{
    public const string FluidCrate = nameof(FluidCrate);
    public const string FluidSpot = nameof(FluidSpot);
    public const string GasTap = nameof(GasTap);
    public const string Sauce = nameof(Sauce);
    public const string Start = nameof(Start);
    public const string TapFront = nameof(TapFront);
    public const string WrenchSpot = nameof(WrenchSpot);
}
