using Engine;
using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.World;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

/// <summary>Takes the story along with a player who finds his own way through the house.</summary>
public sealed class NightQuestsSkipper(ChaptersController chaptersController, ItemsReferencesMediator items, Scene scene) : IInitializable, IDisposable
{
    public void Initialize()
    {
        items.OnPickUpItem += PlayerTookKey;
        scene.Require(MonitorsZone).Require<ZoneTrigger>().OnPlayerInZone += () => Skip<PhoneCodeQuest, MonitorAlienLockQuest>();
        scene.Require(BasementLock).Require<LockBase>().OnLockOpen += () => Skip<BasementDoorQuest, BasementDoorQuest>();
    }

    public void Dispose() => items.OnPickUpItem -= PlayerTookKey;

    private void PlayerTookKey(BackpackItem item)
    {
        switch (item.ItemType)
        {
            case ItemType.MedKey:
                Skip<BrownKeyQuest, BrownKeyQuest>();
                break;
            case ItemType.GoldKey:
                Skip<GoldLockQuest, GoldKeyQuest>();
                break;
        }
    }

    /// <summary>Leaps to a quest if the player isn't even at the one that would lead there.</summary>
    private void Skip<TQuest, TBefore>()
        where TQuest : Quest
        where TBefore : Quest
    {
        if (chaptersController.CurrentChapter is NightChapter { CurrentQuest: { } current } chapter
            && current.QuestIndex < chapter.Find<TBefore>().QuestIndex)
        {
            chapter.SetCurrentQuest(chapter.Find<TQuest>());
        }
    }
}
