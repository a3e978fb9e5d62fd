/*
 * Listens to zones, a door and item pickups, and moves the tutorial forward when the player has
 * already done what a later quest would ask. Each handler goes through Skip, which compares quest
 * indices, so the story moves only forward here. Outside the tutorial chapter, Chapter is null and
 * the handlers change nothing.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

/// <summary>Takes the day's lessons along with a player who runs ahead of them.</summary>
public sealed class TutorialQuestsSkipper(
    ChaptersController chaptersController, ItemsHolder itemsHolder, ItemsReferencesMediator items, Scene scene) : IInitializable, IDisposable
{
    private TutorialChapter? Chapter => chaptersController.CurrentChapter as TutorialChapter;

    public void Initialize()
    {
        scene.Require(YardDetection).Require<ZoneTrigger>().OnPlayerInZone += PlayerOnYard;
        scene.Require(LookZone).Require<ZoneTrigger>().OnPlayerInZone += () => Skip<CinamaticWindowQuest>();
        scene.Require(HomeDoor).Require<IInteractable>().OnInteracted += CheckIfHeroWannaGoHome;
        items.OnPickUpItem += PlayerTookThing;
    }

    public void Dispose() => items.OnPickUpItem -= PlayerTookThing;

    private void PlayerOnYard()
    {
        Skip<NoiseQuest>();
        // A key picked up before the yard was reached takes the story on from NoiseQuest to
        // GateLockQuest at once.
        PlayerTookKey();
    }

    private void PlayerTookThing(BackpackItem thing)
    {
        if (thing.ItemType == ItemType.GateKey)
        {
            PlayerTookKey();
        }
    }

    private void PlayerTookKey()
    {
        // KeyQuest waits for this key itself and ends on its own, so it isn't skipped from here.
        if (itemsHolder.IsInInventory(ItemType.GateKey) && Chapter?.CurrentQuest is not KeyQuest)
        {
            Skip<GateLockQuest>();
        }
    }

    private void CheckIfHeroWannaGoHome()
    {
        if (Chapter is { CurrentQuest: ChestQuest or MrCaoQuest } chapter)
        {
            // Set before the leap, so that the quest finds it true when it becomes the current
            // one.
            chapter.Find<EscapeToHomeQuest>().IsHome = true;
            Skip<EscapeToHomeQuest>();
        }
    }

    /// <summary>Leaps to a quest unless the player is that far already.</summary>
    private void Skip<TQuest>()
        where TQuest : Quest
    {
        // Strictly less: a quest that is already running isn't started again.
        if (Chapter is { CurrentQuest: { } current } chapter && current.QuestIndex < chapter.Find<TQuest>().QuestIndex)
        {
            chapter.SetCurrentQuest(chapter.Find<TQuest>());
        }
    }
}
