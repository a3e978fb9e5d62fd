/*
 * Puts together a night mission of chapter 4: two potions, a flask of oil and a saw are picked up,
 * then the potions are swapped, the oil is poured and the ladder is sawn. The base installer calls
 * InstallQuestsBindings first and reads Components afterwards. Furnish prepares the model for the
 * swap, which exchanges the old potions for the new.
 */
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Levels.Town;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Ladder;

/// <summary>Every night he takes a sip for his courage and climbs for golden apples. It could be another sip, and another ladder.</summary>
public sealed class Mission_4_2(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : Mission(quests, components, infrastructure);

/// <summary>
/// Texts, picture and model are found by the class name Mission_4_2, so renaming that class renames
/// them all: quest "Saw" looks for MISSION_4_2_SAW and MISSION_4_2_SAW_HINT.
/// </summary>
internal sealed class LadderMission() : MissionInstaller<Mission_4_2>(MissionChapter.Chapter4, isNight: true)
{
    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint, Music = ThemeClips.MissionTheme_4, IsPolicemanStrict = true,
        doors = new() { doorsToUnlock = [TownPlaces.GateLeft] },
        Cinematics = new() { introCinematic = LadderCinematics.Intro, successCinematic = LadderCinematics.SweetDreams },
    };

    /// <summary>
    /// They stay hidden until Swap finishes and activates them; otherwise they would be on show
    /// before anybody had swapped anything.
    /// </summary>
    public override void Furnish(PlacedModel things, PlacedModel town) => things.Require(LadderPlaces.NewPotions).Active = false;

    protected override void InstallQuestsBindings()
    {
        // The order of binding is the order of the quests. What is picked up comes first, because
        // Swap asks for both potions, Pour for the flask and Cut for the saw.
        Find("Green", ItemType.GreenPotion, LadderPlaces.GreenSpot);
        Find("Red", ItemType.RedPotion, LadderPlaces.RedSpot);
        // It is to be thrown away, and then it isn't lost.
        BindQuest<PickupBackpackItemQuest, PickupBackpackItemComponents>("Oil", new()
        {
            ItemType = ItemType.FlaskOfOil, SpawnPoint = LadderPlaces.OilSpot, HighlightAtQuestStart = true,
        });
        Find("Saw", ItemType.Saw, LadderPlaces.SawSpot);
        // NoisyQuest sends the neighbour to the noise nine seconds after the swap. Being praised,
        // it also needs the text MISSION_4_2_SWAP_DONE.
        BindQuest<NoisyQuest, InteractWithObjectComponents>("Swap", new()
        {
            Interactable = LadderPlaces.PotionTable, RequiredItems = [ItemType.GreenPotion, ItemType.RedPotion], NoRequiredItemsHintKey = "MISSION_4_2_NO_POTIONS",
            RemoveRequiredItemsOnFinish = true, HighlightAtQuestStart = true, InteractSound = Clips.GreenPoof,
            StageProperties =
            [
                new(LadderPlaces.OldPotions, StagePropertyActivationTrigger.None, StagePropertyActivationTrigger.QuestFinish),
                new(LadderPlaces.NewPotions, StagePropertyActivationTrigger.QuestFinish, StagePropertyActivationTrigger.None),
            ],
        }, isPraised: true);
        BindQuest<DeliverItemsQuest, DeliverItemsComponents>("Pour", new()
        {
            PlaceItemsZoneTrigger = LadderPlaces.LadderZone, ItemType = ItemType.FlaskOfOil, RemoveCollectedItemsOnQuestFinish = true, DeliverSound = Clips.OilSpill,
        });
        BindQuest<InteractWithObjectQuest, InteractWithObjectComponents>("Cut", new()
        {
            Interactable = LadderPlaces.Ladder, RequiredItems = [ItemType.Saw], NoRequiredItemsHintKey = "MISSION_4_2_NO_SAW",
            HighlightAtQuestStart = true, InteractSound = Clips.SawTheWood,
        });
    }

    private void Find(string name, ItemType kind, string place) => BindQuest<PickupRequiredBackPackItemQuest, PickupBackpackItemComponents>(
        name, new() { ItemType = kind, SpawnPoint = place, HighlightAtQuestStart = true });
}
