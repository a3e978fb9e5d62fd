/*
 * Sets up a treasure hunt of six quests, most of which need only a spot where their item appears.
 * The rocket is the exception: Furnish makes its second half a component, and BindQuests names
 * that same object.
 */
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using GoldenApples.World;
using static GoldenApples.Levels.Yard.PlaygroundPlaces;

namespace GoldenApples.Levels.Yard;

/// <summary>A picture in four pieces, a card in two, and a rocket that knows where to dig.</summary>
public sealed class TreasureGame : YardGame
{
    public override void Furnish(PlacedModel things) => things.Require(RocketHalf).Add(new RocketTimeSecondPart(things.Require(RocketTop)));

    /// <summary>
    /// The policeman walks between two points with a detection distance of 0.
    /// </summary>
    public override LevelSpawnData FindPeople(PlacedModel things) => new()
    {
        Policeman = new SpawnData(things.Require(Beat1), [things.Require(Beat1), things.Require(Beat2)]) { DetectDistance = 0 },
    };

    protected override void BindQuests()
    {
        // Four spots, one for each piece of the picture; the letter's film plays at the first of
        // them.
        Quest<PuzzlesQuest, PuzzleQuestComponents>("Puzzle", "MISSION_2_1", new()
        {
            SpawnPoints = [PuzzleSpot1, PuzzleSpot2, PuzzleSpot3, PuzzleSpot4],
            LetterFilm = static i => QuestFilms.Letter(i, i.Scene.Require(PuzzleSpot1)), PuzzleFilm = QuestFilms.Puzzle,
        });
        // This quest and the next three share one kind of components, so the quest type alone
        // decides what is found at the spot.
        Quest<ShovelTreasureQuest, TreasureComponents>("Shovel", "MISSION_2_2", new() { SpawnPoint = ShovelSpot });
        Quest<PolicemanBrokenCardQuest, TreasureComponents>("Card", "MISSION_2_3", new() { SpawnPoint = CardSpot });
        Quest<BrandNewWeaponQuest, TreasureComponents>("Weapon", "MISSION_2_4", new() { SpawnPoint = WeaponSpot });
        Quest<BrokenCardSecondPartQuest, TreasureComponents>("SecondCard", "MISSION_2_5", new() { SpawnPoint = SecondCardSpot });
        // SecondPart must be the object that got its component in Furnish, and the digging zone is
        // separate from the spot the film looks up.
        Quest<RocketTimeQuest, RocketTimeComponents>("Rocket", "MISSION_2_6", new()
        {
            SpawnPoint = RocketSpot, SecondPart = RocketHalf, DiggingZone = DiggingZone, Film = static i => QuestFilms.SciFiBox(i, i.Scene.Require(DiggingSpot)),
        });
    }
}
