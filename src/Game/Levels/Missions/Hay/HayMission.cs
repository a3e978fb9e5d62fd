/*
 * Sets up the mission of the cow and the hay, from the bales to the dung at the back door.
 * HayMission places and tags the things and binds the quests; Mission_2_1 shows on a progress bar
 * how many bales FeedTheCowQuest has taken. The tags are what joins them: a delivery quest asks
 * for a QuestObjectType, and Furnish gives that type to the parts. The dung stays hidden until the
 * cow is fed, and only then can it be carried to the door.
 */
using Engine;
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Hud;
using GoldenApples.Levels.Town;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Hay;

/// <summary>What goes into a cow comes out of it. The neighbour's doorstep has been waiting for that.</summary>
public sealed class Mission_2_1(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure, QuestsProgressBar progress)
    : Mission(quests, components, infrastructure)
{
    private FeedTheCowQuest Feeding => Find<FeedTheCowQuest>();

    public override void StartChapter()
    {
        base.StartChapter();
        progress.SetIcon("ui/icons/cow.svg");
        progress.Show();
        // Hooked up here and released in FinishChapter. The call to Count right after fills the
        // bar before the first bale arrives.
        Feeding.ItemDelivered += Count;
        Count();
    }

    protected override void OnQuestFinished(Quest finishedQuest)
    {
        base.OnQuestFinished(finishedQuest);
        // Other quests finish too, and the bar must outlast them: only the end of the feeding
        // hides it.
        if (finishedQuest == Feeding)
        {
            // It has eaten enough.
            progress.Hide();
        }
    }

    protected override void FinishChapter()
    {
        Feeding.ItemDelivered -= Count;
        base.FinishChapter();
    }

    private void Count() => progress.SetProgress(Feeding.DeliveredItems, Feeding.ItemsToDeliver);
}

internal sealed class HayMission() : MissionInstaller<Mission_2_1>(MissionChapter.Chapter2)
{
    /// <summary>
    /// Furnish tags these bales and the Feed quest asks for as many as there are, now 3. A new bale
    /// also needs its own BindBale call, or no quest will point to it.
    /// </summary>
    private static readonly string[] Bales = [HayPlaces.BaleOfPiter, HayPlaces.BaleOfMary, HayPlaces.BaleOfBrancy];

    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint,
        doors = new() { doorsToUnlock = [TownPlaces.GateLeft] },
        Cinematics = new() { introCinematic = HayCinematics.Intro, successCinematic = HayCinematics.Slip },
    };

    public override void Furnish(PlacedModel things, PlacedModel town)
    {
        Cow.AddTo(things.Root.Scene, things.Require(HayPlaces.CowPlace));
        foreach (var bale in Bales)
        {
            things.Require(bale).Add(new QuestObject(QuestObjectType.HayBale));
        }

        // Tagged while it is hidden, ready for the Door quest. The Feed quest's StageProperties
        // name this same part with QuestFinish, which is what brings it out.
        var dung = things.Require(HayPlaces.CowDung);
        dung.Add(new QuestObject(QuestObjectType.CowDung));
        dung.Active = false;
    }

    protected override void InstallQuestsBindings()
    {
        BindBale("Peter", HayPlaces.BaleOfPiter);
        BindBale("Mary", HayPlaces.BaleOfMary);
        BindBale("Brancy", HayPlaces.BaleOfBrancy);
        // Starts with the chapter, as the three bale quests do, so the bales can be fetched and
        // delivered in any order.
        BindQuest<FeedTheCowQuest, DeliverItemsComponents>("Feed", new()
        {
            ActivationTrigger = QuestActivationTrigger.ChapterStart, PlaceItemsZoneTrigger = HayPlaces.CowZone, ObjectType = QuestObjectType.HayBale,
            ItemsCount = Bales.Length, Width = 3.6f,
            StageProperties = [new(HayPlaces.CowDung, StagePropertyActivationTrigger.QuestFinish, StagePropertyActivationTrigger.None)],
        }, isPraised: true);
        BindQuest<PickupRequiredBackPackItemQuest, PickupBackpackItemComponents>("Gun", new()
        {
            ItemType = ItemType.GravityGun, SpawnPoint = HayPlaces.GunSpot, HighlightAtQuestStart = true, LastUse = "Mission_2_1Door",
        });
        BindQuest<PickupRegularItemQuest, PickupRegularItemComponents>("Dung", new() { Item = HayPlaces.CowDung, HighlightAtQuestStart = true });
        BindQuest<DeliverItemsQuest, DeliverItemsComponents>("Door", new()
        {
            PlaceItemsZoneTrigger = HayPlaces.BackDoorZone, ObjectType = QuestObjectType.CowDung, DeliverSound = Clips.StickyGunShot,
            RemoveCollectedItemsOnQuestFinish = true, Width = 1.8f,
        });
    }

    private void BindBale(string name, string bale) => BindQuest<PickupRegularItemQuest, PickupRegularItemComponents>(name, new()
    {
        ActivationTrigger = QuestActivationTrigger.ChapterStart, Item = bale, HighlightAtQuestStart = true,
    });
}

/// <summary>A bale is gone as soon as the cow sees it. The last one makes it so happy that the neighbour comes running.</summary>
public sealed class FeedTheCowQuest(SO_QuestConfig config, DeliverItemsComponents components, QuestInfrastructure infrastructure)
    : DeliverItemsQuest(config, components, infrastructure)
{
    protected override string Title => DeliveredItems < ItemsToDeliver ? base.Title : "MISSION_2_1_FEED_ALL";

    /// <summary>
    /// Counts down what is left: with 1 of 3 delivered the title gets 2. At 3 of 3 the other title
    /// takes over.
    /// </summary>
    protected internal override object[] TitleArguments => [ItemsToDeliver - DeliveredItems];

    /// <summary>
    /// The base goes first, since the title and the check below read DeliveredItems.
    /// CurrentQuestChanged is raised by hand because the title has changed although the quest is
    /// still the same. On the last bale the commotion is raised at the gates, away from the cow.
    /// </summary>
    protected override void OnItemCollected(SceneObject thing)
    {
        base.OnItemCollected(thing);
        thing.Active = false;
        Part<Cow>(nameof(Cow)).Enjoy();
        Infrastructure.TaskJournalHandler.CurrentQuestChanged.Invoke();
        if (DeliveredItems == ItemsToDeliver)
        {
            Commotion.Raise(Scene, Scene.Require(TownPlaces.GatesZone).Position);
        }
    }
}
