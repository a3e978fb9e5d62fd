/*
 * Puts together the second mission of chapter 1. Two parcels go to Brancy and Mr Cao, three are
 * fetched back from people who don't want them, and those three end on the neighbour's doormat.
 * The five errands start with the chapter; the doormat is bound last. BindDelivery and BindReturn
 * fill in what errands of a kind share, and the mission class adds a sound that lasts as long as
 * the chapter.
 */
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Levels.Town;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Parcels;

/// <summary>The galaxy's parcel service is short of a postman. Nobody on earth wants to keep what it brings.</summary>
public sealed class Mission_1_2(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : Mission(quests, components, infrastructure)
{
    /// <summary>
    /// Null until the chapter has started; kept only so that FinishChapter can stop the sound.
    /// </summary>
    private IClipHolder? _gurgle;

    public override void StartChapter()
    {
        base.StartChapter();
        // Something in those parcels needs water.
        _gurgle = Infrastructure.AudioSystem.PlaySound(Clips.WaterNoise);
    }

    protected override void FinishChapter()
    {
        _gurgle?.Stop();
        base.FinishChapter();
    }
}

internal sealed class ParcelsMission() : MissionInstaller<Mission_1_2>(MissionChapter.Chapter1)
{
    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint,
        doors = new() { doorsToUnlock = [TownPlaces.GateLeft] },
        Cinematics = new() { introCinematic = ParcelsCinematics.Intro, successCinematic = ParcelsCinematics.Unpacked },
    };

    protected override void InstallQuestsBindings()
    {
        BindDelivery("Brancy", AlienParcelReceiver.Brancy, TownCast.Brancy, ParcelsPlaces.ForBrancySpot, ParcelsPlaces.BrancyZone);
        BindDelivery("Cao", AlienParcelReceiver.MrCao, TownCast.MrCao, ParcelsPlaces.ForMrCaoSpot, ParcelsPlaces.MrCaoZone);
        // The name makes the text key, here MISSION_1_2_FROMPETER, while receiver and marker spell
        // it Piter. The two needn't match, but each must match its own texts or model.
        BindReturn("FromPeter", AlienParcelReceiver.Piter, ParcelsPlaces.FromPiterSpot);
        BindReturn("FromAgatha", AlienParcelReceiver.Agata, ParcelsPlaces.FromAgataSpot);
        BindReturn("FromBrancy", AlienParcelReceiver.Brancy, ParcelsPlaces.FromBrancySpot);
        // ItemsCount is the number of BindReturn calls above, as each yields one parcel for the
        // neighbour. Change one and the other must follow, or the quest can't be filled. There is
        // no SpawnPoint, so the quest lays out no parcel of its own.
        BindQuest<RingAndRunQuest, DeliverAlienParcelComponents>("Neighbor", new()
        {
            Receiver = AlienParcelReceiver.Neighbor, PlaceItemsZoneTrigger = ParcelsPlaces.DoormatZone, ItemType = ItemType.AlienParcel, ItemsCount = 3,
            DeliverSound = Clips.BellRing, RemoveCollectedItemsOnQuestFinish = true, Width = 2.2f,
        });
    }

    // Whoever plans his round well walks it once.
    private void BindDelivery(string name, AlienParcelReceiver receiver, NpcCharacter who, string parcel, string place) =>
        BindQuest<DeliverAlienParcel, DeliverAlienParcelComponents>(name, new()
        {
            ActivationTrigger = QuestActivationTrigger.ChapterStart, Receiver = receiver, SpawnPoint = parcel,
            PlaceItemsZoneTrigger = place, ItemType = ItemType.AlienParcel, Npc = who.Name, DeliverSound = Clips.MissionStar,
        });

    /// <summary>
    /// The sender is only noted on the parcel. PickupAlienParcelQuest addresses it to the
    /// neighbour, and by that the last quest accepts it.
    /// </summary>
    private void BindReturn(string name, AlienParcelReceiver sender, string parcel) => BindQuest<PickupAlienParcelQuest, PickupAlienParcelComponents>(name, new()
    {
        ActivationTrigger = QuestActivationTrigger.ChapterStart, ItemType = ItemType.AlienParcel, SpawnPoint = parcel, HighlightAtQuestStart = true, Sender = sender,
    });
}
