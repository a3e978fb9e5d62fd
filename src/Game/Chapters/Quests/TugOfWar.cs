using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.Chapters;

/// <summary>What a tug of war is about. Pictures are paths below the assets.</summary>
public sealed record TugOfWarComponents
{
    public required string TitleKey { get; init; }

    /// <summary>What both pull at.</summary>
    public required string Cursor { get; init; }

    public required string Participant1 { get; init; }

    public required string Participant2 { get; init; }

    public required Clips BackSound { get; init; }

    public required Clips SuccessSound { get; init; }

    /// <summary>The terms of what is said to the winner, and to the loser.</summary>
    public required string SuccessKey { get; init; }

    public required string FailKey { get; init; }
}

/// <summary>A quest in which the player has to pull harder than somebody else.</summary>
public interface ITugOfWarQuest
{
    TugOfWar TugOfWar { get; }
}

/// <summary>Who pulls harder. Begun with <see cref="Open"/>.</summary>
public sealed class TugOfWar(TugOfWarComponents components, QuestInfrastructure infrastructure, IReportedQuest quest)
{
    /// <summary>How long and how hard; the mission says so.</summary>
    public TugOfWarConfig Config { get; set; }

    /// <summary>Null as long as both pull.</summary>
    public TugOfWarParticipant? Winner { get; private set; }

    public bool IsWon => Winner == TugOfWarParticipant.Participant1;

    /// <summary>The term of what there is to say about it.</summary>
    public string Verdict => IsWon ? components.SuccessKey : components.FailKey;

    public void Open()
    {
        Winner = null;
        infrastructure.WindowHandler.OpenWindow(WindowType.TugOfWar, new TugOfWarPopupData(
            components.TitleKey, components.Cursor, components.Participant1, components.Participant2, Config, End, components.BackSound, components.SuccessSound));
        Report(ProgressionStatus.Start);
    }

    private void End(TugOfWarParticipant winner)
    {
        Winner = winner;
        Report(IsWon ? ProgressionStatus.Complete : ProgressionStatus.Fail);
    }

    private void Report(ProgressionStatus status) =>
        infrastructure.ProgressAnalytics.ReportQuestHackProgress(status, quest, Path.GetFileNameWithoutExtension(components.Participant1));
}

/// <summary>A mission that tells its quests how hard the others pull.</summary>
public abstract class TugOfWarMission : Mission
{
    protected TugOfWarMission(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
        : base(quests, components, infrastructure)
    {
        foreach (var quest in quests.OfType<ITugOfWarQuest>())
        {
            quest.TugOfWar.Config = CurrentMissionConfig.tugOfWar;
        }
    }
}
