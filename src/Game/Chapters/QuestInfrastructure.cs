/*
 * Hands quests the scene and its services as one record, so that their constructors take a single
 * argument for them, and plays their films through one method that clears up after each showing.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

/// <summary>What every quest and chapter may use.</summary>
public sealed record QuestInfrastructure(
    Scene Scene,
    GameVariant Variant,
    IAudioSystem AudioSystem,
    IAdvertisementHandler Advertisement,
    DifficultyDataHolder DifficultyDataHolder,
    IWindowHandler WindowHandler,
    TaskJournalHandler TaskJournalHandler,
    ScreenHintsHandler ScreenHintsHandler,
    InputSystem InputSystem,
    PlayerRaycaster PlayerRaycaster,
    AchievementEvent AchievementEvent,
    IConfigHolder ConfigHolder,
    SceneObjectsHolder SceneObjectsHolder,
    ProgressAnalytics ProgressAnalytics,
    Localization Texts,
    ItemsReferencesMediator ItemsReferencesMediator,
    ItemsHolder ItemsHolder,
    QuestInventoryController QuestInventoryController)
{
    /// <summary>Makes a film, shows it and clears the stage.</summary>
    public async Task Show(Func<QuestInfrastructure, BaseCinematic> make, CancellationToken stop)
    {
        // Stands before the try, since a film that fails in the making leaves nothing to destroy
        // there.
        var film = Scene.Assemble(() => make(this));
        try
        {
            await film.Play(stop);
        }
        finally
        {
            // Reached also when Play throws, as a wait does once stop is cancelled, so the film's
            // object goes even if the quest is undone halfway.
            film.Object.Destroy();
        }
    }
}
