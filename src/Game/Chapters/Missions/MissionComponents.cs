using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Sound;

namespace GoldenApples.Chapters;

/// <summary>What is written about a mission, apart from its quests. Places and things are named by their markers.</summary>
public class MissionComponents
{
    /// <summary>The term of what the player is told when it begins.</summary>
    public string mainHintKey { get; init; } = "";

    public ThemeClips Music { get; init; } = ThemeClips.MissionsTheme;

    /// <summary>Things that are there from its beginning on.</summary>
    public IReadOnlyList<string> activeStageProperties { get; init; } = [];

    public NpcSpawnComponents policeman { get; init; } = new();

    /// <summary>The policeman minds the player here, even where the difficulty has him look away.</summary>
    public bool IsPolicemanStrict { get; init; }

    public NpcSpawnComponents neighbor { get; init; } = new();

    /// <summary>The doors as they are when its quests begin.</summary>
    public DoorsSetupComponents doors { get; init; } = new();

    /// <summary>Whoever wins it finds his own face on a poster.</summary>
    public bool EndsWanted { get; init; }

    public MissionCinematics Cinematics { get; init; } = new();
}

/// <summary>The films of a mission; each may be missing.</summary>
public sealed record MissionCinematics
{
    public Func<QuestInfrastructure, BaseCinematic>? introCinematic { get; init; }

    public Func<QuestInfrastructure, BaseCinematic>? successCinematic { get; init; }

    public Func<QuestInfrastructure, BaseCinematic>? failCinematic { get; init; }
}

/// <summary>What every mission may use.</summary>
public sealed record MissionInfrastructure(
    QuestInfrastructure Quests,
    MissionTimer MissionTimer,
    TimeManager Time,
    IMissionsConfigHolder ConfigHolder,
    ChosenMissionHolder ChosenMissionHolder,
    MissionPurse Purse);
