/*
 * Sets up mission 4-5, in which the player spoils the neighbour's brew step by step.
 * CauldronMission prepares the objects of the model and binds the quests, most of which fetch a
 * thing and then bring it to the pot. Mission_4_5 makes the pot react to deliveries. Two quests
 * bend the general ones: UntouchableQuest accepts lifting as well as touching, and SmellyQuest
 * calls the neighbour over. Item kinds tie fetching and delivering together, so they must agree
 * between the bindings.
 */
using Engine;
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Enemies;
using GoldenApples.Levels.Town;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Cauldron;

/// <summary>At every full moon the neighbour cooks himself a little more beautiful. The recipe can be improved.</summary>
public sealed class Mission_4_5(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : Mission(quests, components, infrastructure)
{
    public override void StartChapter()
    {
        // Furnish puts the Brew on this object, so it has to run first; otherwise Require finds
        // none.
        var pot = Infrastructure.Scene.Require(CauldronPlaces.Steam).Require<Brew>();
        // SmellyQuest derives from DeliverItemsQuest, so the dung makes the pot puff just as the
        // water does.
        foreach (var delivery in Quests.OfType<DeliverItemsQuest>())
        {
            delivery.ItemDelivered += pot.Swallow;
        }

        // Comes last, so that the pot is already listening when the quests begin.
        base.StartChapter();
    }
}

internal sealed class CauldronMission() : MissionInstaller<Mission_4_5>(MissionChapter.Chapter4, isNight: true)
{
    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint, Music = ThemeClips.MissionTheme_4, IsPolicemanStrict = true,
        doors = new() { doorsToUnlock = [TownPlaces.GateLeft, TownPlaces.BarnDoor] },
        Cinematics = new() { introCinematic = CauldronCinematics.Intro, successCinematic = CauldronCinematics.Moo },
    };

    public override void Furnish(PlacedModel things, PlacedModel town)
    {
        things.Require(CauldronPlaces.Steam).Add(new Brew());
        // Kept out of sight until the closing film hangs them on the cow.
        things.Require(CauldronPlaces.Whiskers).Active = false;
        // Marks the dung with the type that the Smell quest asks for; with another type it would
        // not count there.
        things.Require(CauldronPlaces.Dung).Add(new QuestObject(QuestObjectType.CowDung));
        Cow.AddTo(things.Root.Scene, things.Require(CauldronPlaces.CowPlace));
    }

    public override LevelDifficultySpawnData Cast(LevelDifficultySpawnData everybody, PlacedModel things) =>
        everybody.Patrolled(things.Require(CauldronPlaces.PumpkinRound1), things.Require(CauldronPlaces.PumpkinRound2), things.Require(CauldronPlaces.PumpkinRound3));

    protected override void InstallQuestsBindings()
    {
        Find<PickupRequiredBackPackItemQuest>("Bucket", ItemType.EmptyBucket, CauldronPlaces.BucketSpot);
        // Trades the empty bucket for a full one: the first is required and removed, the second is
        // the reward that the Pour quest then wants.
        BindQuest<InteractWithObjectQuest, InteractWithObjectComponents>("Water", new()
        {
            Interactable = CauldronPlaces.Well, RequiredItems = [ItemType.EmptyBucket], NoRequiredItemsHintKey = "MISSION_4_5_NO_BUCKET",
            RemoveRequiredItemsOnFinish = true, RewardItems = [ItemType.BucketOfWater], HighlightAtQuestStart = true, InteractSound = Clips.WaterBall,
        });
        BindQuest<DeliverItemsQuest, DeliverItemsComponents>("Pour", new()
        {
            PlaceItemsZoneTrigger = CauldronPlaces.PotZone, Width = 3, ItemType = ItemType.BucketOfWater, RemoveCollectedItemsOnQuestFinish = true,
        });
        // Ends when the player tries to take the dung, or at once when he lifts it by other means.
        BindQuest<UntouchableQuest, InteractWithObjectComponents>("Dung", new()
        {
            Interactable = CauldronPlaces.Dung, HighlightAtQuestStart = true, InteractSound = Clips.CanNotTake,
        }, isPraised: true);
        Find<PickupRequiredBackPackItemQuest>("Gun", ItemType.GravityGun, CauldronPlaces.GunSpot, "Smell");
        // Asks for an ObjectType instead of an ItemType, since the dung is an object in the world
        // and not something from the backpack.
        BindQuest<SmellyQuest, DeliverItemsComponents>("Smell", new()
        {
            PlaceItemsZoneTrigger = CauldronPlaces.PotZone, Width = 3, ObjectType = QuestObjectType.CowDung, RemoveCollectedItemsOnQuestFinish = true,
        }, isPraised: true);
        // They are to be thrown away, and then they aren't lost.
        Find<PickupBackpackItemQuest>("Potion", ItemType.MagicPotion, CauldronPlaces.PotionSpot);
        Find<PickupBackpackItemQuest>("Lollipop", ItemType.Lollipop, CauldronPlaces.LollipopSpot);
        Find<PickupBackpackItemQuest>("Pumpkin", ItemType.Pumpkin, CauldronPlaces.PumpkinSpot);
        // The three kinds must be those of the Potion, Lollipop and Pumpkin quests above. They are
        // removed as they are delivered, not when the quest finishes.
        BindQuest<DeliverMultipleItemsQuest, DeliverMultipleItemsComponents>("Brew", new()
        {
            PlaceItemsZoneTrigger = CauldronPlaces.PotZone, Width = 3, ItemsType = [ItemType.MagicPotion, ItemType.Lollipop, ItemType.Pumpkin], RemoveCollectedItemsOnDeliver = true,
        });
    }

    /// <summary>
    /// LastUse joins the mission's name and a quest's name: the gun passes "Smell" and gets
    /// "Mission_4_5Smell", while the others fall back to "Mission_4_5Brew". Renaming one of those
    /// quests means changing the text here too.
    /// </summary>
    private void Find<TQuest>(string name, ItemType kind, string place, string lastUse = "Brew")
        where TQuest : PickupBackpackItemQuest =>
        BindQuest<TQuest, PickupBackpackItemComponents>(name, new() { ItemType = kind, SpawnPoint = place, HighlightAtQuestStart = true, LastUse = nameof(Mission_4_5) + lastUse });
}

/// <summary>Nobody takes that into his hands. Whoever has lifted it with a tool knows already.</summary>
public sealed class UntouchableQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    protected override async Task Play()
    {
        var isLifted = false;
        PlayerAction.ObjectGrabbed += Lift;
        AtEnd(() => PlayerAction.ObjectGrabbed -= Lift);
        // WhenAny gives back the task that finished first, and the second await unwraps it. With a
        // single await, an error or cancellation inside that task would go unnoticed.
        await await Task.WhenAny(base.Play(), Until(() => isLifted).AsTask());

        // Once true it stays true, even if the player drops the dung and grabs something else.
        void Lift(IGrabable thing) => isLifted |= thing.gameObject == Target;
    }
}

/// <summary>Something that is smelt as far as the bedroom.</summary>
public sealed class SmellyQuest(SO_QuestConfig config, DeliverItemsComponents components, QuestInfrastructure infrastructure)
    : DeliverItemsQuest(config, components, infrastructure)
{
    protected override void OnItemCollected(SceneObject thing)
    {
        base.OnItemCollected(thing);
        // Sends him to the place of delivery; if there is no current neighbour, the delivery
        // counts all the same.
        Neighbor.Current?.WalkToDestination(Place.Position);
    }
}
