/*
 * Sets up four chores with paper rolls, a shed and a glue gun, by binding quests to named zones.
 * FindPeople supplies the policeman and the neighbour, each starting at the first of the two
 * points he walks between.
 */
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using static GoldenApples.Levels.Yard.PlaygroundPlaces;

namespace GoldenApples.Levels.Yard;

/// <summary>Paper is thrown about, at the law as well, and glue at the neighbour.</summary>
public sealed class ChoresGame : YardGame
{
    /// <summary>
    /// Empty because these chores need no components on the model: they go by zones and people.
    /// </summary>
    public override void Furnish(PlacedModel things)
    {
    }

    /// <summary>
    /// Both get a detection distance of 0, as the policeman in town does by day.
    /// </summary>
    public override LevelSpawnData FindPeople(PlacedModel things) => new()
    {
        Policeman = new SpawnData(things.Require(Beat1), [things.Require(Beat1), things.Require(Beat2)]) { DetectDistance = 0 },
        Neighbor = new SpawnData(things.Require(NeighborSpot), [things.Require(NeighborSpot), things.Require(NeighborTurn)]) { DetectDistance = 0 },
    };

    protected override void BindQuests()
    {
        // This and the next quest take the same kind of item; only the quest type and the zone
        // tell them apart.
        Quest<DeliverPaperRoll, DeliverItemsComponents>("Roll", "CHORE_ROLL", new() { PlaceItemsZoneTrigger = RollZone, ItemType = ItemType.PaperRoll });
        Quest<DeliverItemToPolicemanBack, DeliverItemsComponents>("Back", "CHORE_BACK", new() { PlaceItemsZoneTrigger = BackZone, ItemType = ItemType.PaperRoll });
        Quest<GetIntoTheBarnQuest, GetIntoTheBarnComponents>("Shed", "CHORE_SHED", new() { ZoneTrigger = ShedZone, GoldCard = "ShedLamp" });
        // Three hits finish it.
        Quest<BeatTheNeighborWithGlueGunQuest, BeatTheNeighborWithGlueGunComponents>("Glue", "CHORE_GLUE", new() { HitsCount = 3 });
    }
}
