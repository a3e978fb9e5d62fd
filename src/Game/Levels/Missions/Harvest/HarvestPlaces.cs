/*
 * Gives compile-time names to the parts of one level's model, so that code can point at a part
 * through a checked identifier and not a loose string. Through nameof each value is its own
 * identifier: Crop1A holds "Crop1A". Renaming a constant therefore changes its text too, and the
 * model has to carry the same name.
 */
namespace GoldenApples.Levels.Missions.Harvest;

/// <summary>What Mission_2_3's model has by name. Written by art/build.py.</summary>
public static class HarvestPlaces
{
    public const string Crop1A = nameof(Crop1A);
    public const string Crop1B = nameof(Crop1B);
    public const string Crop2A = nameof(Crop2A);
    public const string Crop2B = nameof(Crop2B);
    public const string Crop3A = nameof(Crop3A);
    public const string Crop3B = nameof(Crop3B);
    public const string Crop4A = nameof(Crop4A);
    public const string Crop4B = nameof(Crop4B);
    public const string Lane1 = nameof(Lane1);
    public const string Lane2 = nameof(Lane2);
    public const string Lane3 = nameof(Lane3);
    /// <summary>
    /// Numbered 1 to 8 as the Stubble names are, while the crops go from 1 to 4 with an A and a B
    /// each.
    /// </summary>
    public const string Stalks1 = nameof(Stalks1);
    public const string Stalks2 = nameof(Stalks2);
    public const string Stalks3 = nameof(Stalks3);
    public const string Stalks4 = nameof(Stalks4);
    public const string Stalks5 = nameof(Stalks5);
    public const string Stalks6 = nameof(Stalks6);
    public const string Stalks7 = nameof(Stalks7);
    public const string Stalks8 = nameof(Stalks8);
    public const string Start = nameof(Start);
    public const string Stubble1 = nameof(Stubble1);
    public const string Stubble2 = nameof(Stubble2);
    public const string Stubble3 = nameof(Stubble3);
    public const string Stubble4 = nameof(Stubble4);
    public const string Stubble5 = nameof(Stubble5);
    public const string Stubble6 = nameof(Stubble6);
    public const string Stubble7 = nameof(Stubble7);
    public const string Stubble8 = nameof(Stubble8);
}
