namespace GoldenApples.Config;

/// <summary>The chapters of missions. Their names are also those of their texts and saves.</summary>
public enum MissionChapter
{
    Chapter1 = 0,
    Chapter2 = 1,
    Chapter3 = 2,
    Chapter4 = 3,
    Chapter5 = 4,
}

/// <summary>What holds for all missions. Times are in seconds, prices in golden apples.</summary>
public struct MissionsConfigs : IConfigRecord
{
    public bool correctParseMarker;
    public bool neighborWalkOutside;

    /// <summary>How long the titles of a mission and of its quests can be read.</summary>
    public float mainHintDuration;
    public float mainHintFadeDuration;
    public int potionPrice;

    /// <summary>What is on the clock again after more time was bought.</summary>
    public int overtimeForApples, overtimeForAds;
    public int overtimePrice;

    /// <summary>How long a mission waits for the advertisement before it.</summary>
    public float introInterstitialLoadTime;

    public readonly bool IsValid => correctParseMarker;
}

/// <summary>The missions of a chapter in playing order, and what they earn.</summary>
public struct MissionChapterConfig : IConfigRecord
{
    public bool correctParseMarker;
    public string name;
    public ChapterReward reward;
    public MissionConfig[] missions;

    /// <summary>What the neighbour wears in this chapter; empty for what the player has chosen.</summary>
    public string defaultSkin;

    public readonly bool IsValid => correctParseMarker;

    /// <summary>The mission's own values; all are 0 if it has none.</summary>
    public readonly MissionConfig GetMissionConfig(string name) => Array.Find(missions ?? [], mission => mission.name == name);
}

public struct ChapterReward
{
    public int index;
    public int apples;
    public ItemReward item;
}

public struct MissionReward
{
    public int missionIndex;
    public int apples;
    public ItemReward[] items;
}

public struct ItemReward
{
    public ItemType itemType;
    public int count;
}
