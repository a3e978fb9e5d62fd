using Engine;
using GoldenApples.App.Advertising;
using GoldenApples.App.Analytics;
using GoldenApples.App.Config;
using GoldenApples.App.Scenes;
using GoldenApples.App.Sound;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.Tasks;
using GoldenApples.Ui.Framework;
using GoldenApples.Ui.Texts;

namespace GoldenApples.Chapters;

/// <summary>What every quest and chapter may use.</summary>
public sealed record QuestInfrastructure(
    Scene Scene,
    IAudioSystem AudioSystem,
    IAdvertisementHandler Advertisement,
    DifficultyDataHolder DifficultyDataHolder,
    IWindowHandler WindowHandler,
    TaskJournalHandler TaskJournalHandler,
    ScreenHintsHandler ScreenHintsHandler,
    InputSystem InputSystem,
    AchievementEvent AchievementEvent,
    IConfigHolder ConfigHolder,
    SceneObjectsHolder SceneObjectsHolder,
    ProgressAnalytics ProgressAnalytics,
    Localization Texts);
