namespace GoldenApples.Levels.Missions;

/// <summary>What Common's model has by name. Written by art/build.py.</summary>
public static class CommonPlaces
{
    public const string TripBook = nameof(TripBook);
    public const string TripBookCover = nameof(TripBookCover);
}
