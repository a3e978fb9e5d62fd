using GoldenApples.Common;
using GoldenApples.Enemies;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

/// <summary>Whoever is caught in a mission has lost it. What follows is up to him.</summary>
public sealed class MissionLoss(ChaptersController chapters, IWindowHandler windowHandler) : ILevelRestart
{
    public void RestartCurrentLevel()
    {
        var reason = Policeman.Current is { State: EnemyState.Catch } ? ChapterFailReason.CaughtByPoliceman : ChapterFailReason.CaughtByNeighbor;
        windowHandler.CloseWindow(WindowType.ScreenBlocker);
        (chapters.CurrentChapter as Mission)?.FailChapter(reason);
    }
}
