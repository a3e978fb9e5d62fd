/*
 * Keeps the current quest in step with what the player really does, by listening to three events
 * from Initialize on. Stepping into the gallery finishes the quests that lead there, opening the
 * green lock early jumps ahead, and losing a needed thing leads back to the search for it.
 * Handlers act only while the current chapter is a BasementChapter, and places in the story are
 * compared by QuestIndex.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Services;
using GoldenApples.World;
using static GoldenApples.Levels.Level2.Level2Places;

namespace GoldenApples.Levels.Level2;

/// <summary>Takes the story along with a player who runs ahead of it, and back with one who loses what he is going to need.</summary>
public sealed class BasementQuestsSkipper(
    ChaptersController chaptersController, ItemsReferencesMediator items, AchievementEvent achievementEvent, Scene scene)
    : IInitializable, IDisposable
{
    public void Initialize()
    {
        achievementEvent.Publish(AchievementKeys.BasementReached, false);
        items.OnDropItem += PlayerLost;
        scene.Require(GalleryZone).Require<ZoneTrigger>().OnPlayerInZone += PlayerIsThrough;
        scene.Require(GreenLock).Require<LockBase>().OnLockOpen += PlayerOpenedGreenLock;
    }

    public void Dispose() => items.OnDropItem -= PlayerLost;

    /// <summary>Whoever is in the gallery needs neither the card for it nor the door.</summary>
    private void PlayerIsThrough()
    {
        if (chaptersController.CurrentChapter is not BasementChapter chapter)
        {
            return;
        }

        if (chapter.CurrentQuest is FindBlueCardBasementQuest)
        {
            chapter.CurrentQuest.FinishQuest();
        }

        // Asks for CurrentQuest afresh, with no else: if finishing the card quest has moved the
        // chapter on to the gallery door, that one is finished in the same call.
        if (chapter.CurrentQuest is OpenGalleryBasementQuest)
        {
            chapter.CurrentQuest.FinishQuest();
        }
    }

    private void PlayerOpenedGreenLock()
    {
        // Only a jump forward. With no current quest the comparison with null is false, and a
        // player already at the green lock quest stays there, as that quest itself waits for the
        // lock to open.
        if (chaptersController.CurrentChapter is BasementChapter chapter
            && chapter.CurrentQuest?.QuestIndex < chapter.Find<OpenGreenLockBasementQuest>().QuestIndex)
        {
            chapter.SetCurrentQuest(chapter.Find<FuseElectricFieldBasementQuest>());
        }
    }

    /// <summary>What a machine has taken isn't lost.</summary>
    private void PlayerLost(BackpackItem item)
    {
        var portal = scene.OfType<PortalPanelController>().First();
        switch (item.ItemType)
        {
            // No machine is asked here: once the story is past the green lock quest, the range
            // check in GoBack leaves the loss without effect.
            case ItemType.CardGreen:
                GoBack<FindGreenCardBasementQuest, DisableTurretBasementQuest, OpenGreenLockBasementQuest>();
                break;
            // The basin and the pipe gate each have a panel that may hold the valve, so all of
            // them are asked.
            case ItemType.WaterValve when !scene.OfType<DoorVertical>().Any(panel => panel.Held == item):
                GoBack<FindValveBasementQuest, FindAlienKeyBasementQuest, DrainWaterBasementQuest>();
                break;
            case ItemType.AlienKey when !portal.IsAlienKeySetup && !scene.Require(KeyConsole).Require<AlienKeyButtonActivationPanel>().IsKeySetup:
                GoBack<FindAlienKeyBasementQuest, ActivateAlienKeyBasementQuest, ActivatePortalBasementQuest>();
                break;
            case ItemType.CardRed when !portal.IsCardRedSetup:
                GoBack<FindRedCardBasementQuest, UseElevatorBasementQuest, ActivatePortalBasementQuest>();
                break;
        }
    }

    /// <summary>Lets the player look for a thing again, if he is at one of the quests that need it.</summary>
    private void GoBack<TFind, TFirst, TLast>()
        where TFind : Quest
        where TFirst : Quest
        where TLast : Quest
    {
        // Both ends count: a green card lost during the green lock quest itself still leads back.
        if (chaptersController.CurrentChapter is BasementChapter { CurrentQuest: { } current } chapter
            && current.QuestIndex >= chapter.Find<TFirst>().QuestIndex
            && current.QuestIndex <= chapter.Find<TLast>().QuestIndex)
        {
            var find = chapter.Find<TFind>();
            chapter.SetCurrentQuest(find);
            // The arrow is shown only if the chapter has really taken the search as its current
            // quest.
            if (chapter.CurrentQuest == find)
            {
                find.ShowMainArrowHint();
            }
        }
    }
}
