/*
 * Sets up the night mission in which the player finds a box of fireworks and a lighter, lays the
 * box on the lawn and lights it. Furnish hides the battery and adds the show; the Lawn quest then
 * reveals the battery, and the Light quest acts on it. LightFireworksBoxQuest starts the show in
 * Sky and calls the neighbour, and the success film starts the show again if it has ended.
 */
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Levels.Town;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Fireworks;

/// <summary>Silence from nine o'clock on, says the neighbour. It is five past.</summary>
public sealed class Mission_3_5(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : Mission(quests, components, infrastructure);

internal sealed class FireworksMission() : MissionInstaller<Mission_3_5>(MissionChapter.Chapter3, isNight: true)
{
    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint, Music = ThemeClips.MissionTheme_3,
        doors = new() { doorsToUnlock = [TownPlaces.GateLeft] },
        Cinematics = new() { introCinematic = FireworksCinematics.Intro, successCinematic = FireworksCinematics.Shower },
    };

    public override void Furnish(PlacedModel things, PlacedModel town)
    {
        // The battery takes the place of the delivered box, so it stays out of sight until the
        // Lawn quest finishes.
        things.Require(FireworksPlaces.Battery).Active = false;
        // Both the Light quest and the Shower film ask Sky for this component, so it has to be
        // here before either of them runs.
        things.Require(FireworksPlaces.Sky).Add(new FireworksShow());
    }

    protected override void InstallQuestsBindings()
    {
        BindQuest<GetIntoZoneQuest, GetIntoZoneComponents>("Snore", new() { ZoneTrigger = FireworksPlaces.SnoreZone }, isPraised: true);
        BindQuest<GetIntoZoneQuest, GetIntoZoneComponents>("Yard", new() { ZoneTrigger = FireworksPlaces.BrancyYardZone, Find = ItemType.FireworksBox });
        BindQuest<PickupBackpackItemQuest, PickupBackpackItemComponents>("Box", new()
        {
            ItemType = ItemType.FireworksBox, SpawnPoint = FireworksPlaces.BoxSpot, HighlightAtQuestStart = true,
        });
        BindQuest<PickupRequiredBackPackItemQuest, PickupBackpackItemComponents>("Lighter", new()
        {
            ItemType = ItemType.Lighter, SpawnPoint = FireworksPlaces.LighterSpot, HighlightAtQuestStart = true,
        });
        BindQuest<DeliverItemsQuest, DeliverItemsComponents>("Lawn", new()
        {
            // What lies there from now on can't be taken back.
            PlaceItemsZoneTrigger = FireworksPlaces.LawnZone, ItemType = ItemType.FireworksBox, RemoveCollectedItemsOnQuestFinish = true,
            StageProperties = [new(FireworksPlaces.Battery, StagePropertyActivationTrigger.QuestFinish, StagePropertyActivationTrigger.None)],
        });
        // Battery is the object that Lawn switches on, so there is nothing to interact with before
        // that quest is done.
        BindQuest<LightFireworksBoxQuest, LightFireworksBoxComponents>("Light", new()
        {
            Interactable = FireworksPlaces.Battery, RequiredItems = [ItemType.Lighter], NoRequiredItemsHintKey = "GAME_HINT_FIREWORKS_BOX",
            RemoveRequiredItemsOnFinish = true, HighlightAtQuestStart = true, neighborChaseStartPoint = FireworksPlaces.ChaseStart,
        });
        BindQuest<GetIntoZoneQuest, GetIntoZoneComponents>("Valve", new() { ZoneTrigger = FireworksPlaces.ValveZone });
    }
}

public sealed class LightFireworksBoxComponents : InteractWithObjectComponents
{
    /// <summary>Where somebody comes out to see who that was.</summary>
    public required string neighborChaseStartPoint { get; init; }
}

/// <summary>From here on nobody sleeps.</summary>
public sealed class LightFireworksBoxQuest(SO_QuestConfig config, LightFireworksBoxComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    protected override async Task<bool> OnInteracted()
    {
        // When the base says no, the false is passed on and neither rockets nor neighbour are set
        // going.
        if (!await base.OnInteracted())
        {
            return false;
        }

        Part<FireworksShow>(FireworksPlaces.Sky).Start();
        // With no current neighbour the whole call is skipped, the lookup of the start point
        // included.
        Neighbor.Current?.ComeRunning(Scene.Require(components.neighborChaseStartPoint).Position);
        return true;
    }
}
