using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

/// <summary>What becomes of a player who was caught: he goes on where he stands, or begins the level again.</summary>
public sealed class RebornHandler(
    IWindowHandler windowHandler,
    IAdvertisementHandler advertisement,
    ChaptersController chaptersController,
    ILevelRestart levels,
    DifficultyDataHolder difficulty,
    ProgressAnalytics progressAnalytics) : ILevelLoss
{
    /// <summary>A lost level is about to begin again.</summary>
    public event Action? OnPlayerLoose;

    /// <summary>The offers made since the level began.</summary>
    public int RebornCount { get; set; }

    /// <summary>Only the first way out of a level can be had for a commercial.</summary>
    public bool IsFirstReborn => RebornCount < 2;

    /// <summary>Holds the player while he makes up his mind.</summary>
    public void RebornStart()
    {
        RebornCount++;
        // A restart that was on its way would come over the offer.
        windowHandler.CloseWindow(WindowType.ScreenBlocker);
        PlayerControllerNew.Instance?.StopAllEffects();
        PlayerControllerNew.Instance?.StopPlayer();
    }

    /// <summary>Lets the player go where he stands.</summary>
    public void Reborn()
    {
        ResetRewardedState();
        PlayerControllerNew.Instance?.UnStopPlayer();
    }

    public void ResetRewardedState() => advertisement.RewardedState = RewardedState.Hint;

    /// <inheritdoc/>
    public void Reload(string? title = null)
    {
        if (chaptersController.CurrentChapter?.CurrentQuest is { } quest)
        {
            progressAnalytics.ReportQuestProgress(ProgressionStatus.Fail, quest, difficulty.GetCurrentDifficultyMode);
        }

        windowHandler.OpenWindow(WindowType.ScreenBlocker, new ScreenBlocker.OpenData(ScreenBlocker.OpenData.OpenTypeEnum.FadeIn, RestartLevel, title));
    }

    public void RestartLevel()
    {
        OnPlayerLoose?.Invoke();
        levels.RestartCurrentLevel();
    }
}
