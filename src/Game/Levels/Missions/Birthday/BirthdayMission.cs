/*
 * Puts together the birthday mission: three firecrackers to find, a cake to put them in, and
 * binoculars to watch with. Furnish adds a BirthdayCake to the cake object, and the cake quest
 * relies on it when it swaps the candles. That quest turns to the inventory twice: Before sends
 * the player after a firecracker that still lies about, and OnInteracted takes out the full number
 * in one go. Mission_2_5 and InteractWithBinocularQuest add nothing to their base classes.
 */
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Levels.Town;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Missions.Birthday;

/// <summary>He celebrates with those who never contradict him. At least his cake speaks up.</summary>
public sealed class Mission_2_5(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : Mission(quests, components, infrastructure);

internal sealed class BirthdayMission() : MissionInstaller<Mission_2_5>(MissionChapter.Chapter2)
{
    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint,
        doors = new() { doorsToUnlock = [TownPlaces.GateLeft] },
        Cinematics = new() { introCinematic = BirthdayCinematics.Intro, successCinematic = BirthdayCinematics.MakeAWish },
    };

    public override void Furnish(PlacedModel things, PlacedModel town) => things.Require(BirthdayPlaces.Cake).Add(
        new BirthdayCake(things.Require(BirthdayPlaces.Candles), things.Require(BirthdayPlaces.Crackers)));

    protected override void InstallQuestsBindings()
    {
        BindFirecracker("Cao", BirthdayPlaces.CaoCracker);
        BindFirecracker("Brancy", BirthdayPlaces.BrancyCracker);
        BindFirecracker("Grill", BirthdayPlaces.GrillCracker);
        // The count of 3 matches the three BindFirecracker calls above. Raise it and more
        // firecrackers have to be placed, or the cake cannot be finished.
        BindQuest<ReplaceCandleWithFirecrackersQuest, ReplaceCandleWithFirecrackersComponents>("Cake", new()
        {
            Interactable = BirthdayPlaces.Cake, HighlightAtQuestStart = true, firecrackersCount = 3,
        }, isPraised: true);
        BindQuest<InteractWithBinocularQuest, InteractWithObjectComponents>("Watch", new()
        {
            Interactable = BirthdayPlaces.Binoculars, HighlightAtQuestStart = true, InteractSound = Clips.Button,
        });
    }

    /// <summary>
    /// The firecracker quests are activated by the start of the chapter and not by one another, so
    /// none has to wait for the one before.
    /// </summary>
    private void BindFirecracker(string name, string place) => BindQuest<PickupBackpackItemQuest, PickupBackpackItemComponents>(name, new()
    {
        ActivationTrigger = QuestActivationTrigger.ChapterStart, ItemType = ItemType.Firecracker, SpawnPoint = place, HighlightAtQuestStart = true,
    });
}

public sealed class ReplaceCandleWithFirecrackersComponents : InteractWithObjectComponents
{
    public required int firecrackersCount { get; init; }
}

/// <summary>All of them at once, or none. Then somebody smells the fuses and comes running.</summary>
public sealed class ReplaceCandleWithFirecrackersQuest(
    SO_QuestConfig config, ReplaceCandleWithFirecrackersComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    /// <summary>
    /// Worked out anew on each read. With 2 of 3 in the inventory and one lying about, it is a step
    /// to fetch that one. With 3 the search is not even made and there is no extra step; nor is
    /// there one when some are missing but none is found.
    /// </summary>
    protected override QuestStep? Before =>
        Infrastructure.ItemsReferencesMediator.GetItemsByTypeFromInventory(ItemType.Firecracker).CountItems() < components.firecrackersCount
        && FindLying(ItemType.Firecracker) is { } lost ? Fetch(lost) : null;

    protected override async Task<bool> OnInteracted()
    {
        // Asked before the inventory is touched, so a refusal by the base class costs no
        // firecrackers.
        if (!await base.OnInteracted())
        {
            return false;
        }

        // Checks and takes the firecrackers in one call. If that fails, the player gets a remark
        // and the arrow, and false leaves the cake with its candles.
        if (!Infrastructure.ItemsReferencesMediator.TryRemoveItemsFromInventory(ItemType.Firecracker, components.firecrackersCount))
        {
            Remark("MISSION_2_5_HINT6");
            ShowMainArrowHint();
            return false;
        }

        // Reached only after the firecrackers have been taken. The component is the one that
        // Furnish put on the cake.
        Target.Require<BirthdayCake>().ReplaceCandlesWithFirecrackers();
        Infrastructure.AudioSystem.PlaySound(Clips.SparkAndStop);
        Commotion.Raise(Scene, Target.Position);
        return true;
    }
}

/// <summary>Looking costs nothing, whatever he has with him.</summary>
public sealed class InteractWithBinocularQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure);
