using GoldenApples.Config;

namespace GoldenApples.Chapters;

/// <summary>A chapter of missions as the menu shows it. Texts are terms, pictures paths below the assets.</summary>
public sealed record SO_ChapterCardData
{
    public required MissionChapter Chapter { get; init; }

    public required string ChapterImage { get; init; }

    public required string TitleKey { get; init; }

    public string MissionsKey { get; init; } = "MISSIONS_DONE";

    /// <summary>In playing order.</summary>
    public required IReadOnlyList<SO_MissionCardData> Missions { get; init; }

    /// <summary>Under which it is saved.</summary>
    public string ChapterName => $"{Chapter}";
}

/// <summary>A mission as the menu shows it, and the way into it.</summary>
public sealed record SO_MissionCardData
{
    public required MissionChapter Chapter { get; init; }

    /// <summary>The name of the mission's class, which finds its tuning and its save.</summary>
    public required string MissionName { get; init; }

    public required string MissionImage { get; init; }

    public required string Title { get; init; }

    public required string DescriptionKey { get; init; }

    /// <summary>The scene with the place where it happens.</summary>
    public required string environmentScene { get; init; }

    /// <summary>The scene with what belongs to the mission itself.</summary>
    public required string missionScene { get; init; }
}
