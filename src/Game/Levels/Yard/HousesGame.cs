/*
 * Sets up six small house missions in one yard. Furnish puts kittens, a sign, a poster and a
 * locked prison gate on named objects, FindPeople adds the shopkeeper, and BindQuests names the
 * same objects again for the quests. The two sides meet only through these names, so a name
 * changed on one side has to change on the other.
 */
using Engine.Models;
using Engine.Physics;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.World;
using static GoldenApples.Levels.Yard.PlaygroundPlaces;

namespace GoldenApples.Levels.Yard;

/// <summary>Visits to six houses, of which little more than the doors stands here.</summary>
public sealed class HousesGame : YardGame
{
    /// <summary>
    /// Used twice, to place the kittens and to name them for their quest, so both lists stay
    /// equally long.
    /// </summary>
    private static readonly string[] Baskets = [Basket1, Basket2, Basket3];

    public override void Furnish(PlacedModel things)
    {
        foreach (var basket in Baskets)
        {
            Kitten.AddTo(things.Root.Scene, things.Require(basket));
        }

        // Written with its class, because ClosedSign alone is also the name of the component.
        things.Require(PlaygroundPlaces.ClosedSign).Add(new ClosedSign());
        things.Require(Poster).Add(new PosterInteractor());
        // The gate is made first, since the lock below needs it as its door.
        var gate = things.Require(PrisonGate).Add(new PrisonPosterDoor([things.Require(PrisonNotice).Require<BoxCollider>()]));
        // One string serves as the object's name, the lock's name and, further down, the quest's
        // BoardLock.
        things.Require(PrisonLock).Add(new LockDefault(0, PrisonLock) { KeyType = ItemType.PrisonKey, Door = gate, MinOpenAngle = 0 });
    }

    public override LevelSpawnData FindPeople(PlacedModel things) => new() { Townsfolk = [(TownCast.MrCao, things.Require(KeeperPlace))] };

    protected override void BindQuests()
    {
        // The quest looks for each kitten under its basket's name with "Kitten" at the end, which
        // must be the name it bears in the scene.
        Quest<KittensHouseQuest, KittensHouseComponents>("Kittens", "MISSION_1_1", new()
        {
            Zone = KittensZone, Kittens = [.. Baskets.Select(static basket => basket + nameof(Kitten))], Film = QuestFilms.CatsHouse,
        });
        // The spot is looked up when the film is asked for, not while binding.
        Quest<PolicemanHouseQuest, PolicemanHouseComponents>("Note", "MISSION_1_2", new()
        {
            Zone = NoteZone, Note = Note13, EndCinematic = static i => QuestFilms.Book(i, i.Scene.Require(NoteSpot)),
        });
        // Uses the name of the same character that FindPeople puts at the keeper's place.
        Quest<MrCaoShopQuest, CaoShopBoxesComponents>("Boxes", "MISSION_1_3", new() { Zone = KeeperZone, MrCao = TownCast.MrCao.Name, PlaceBoxesZone = BoxesZone });
        Quest<CollectorsHouseQuest, CollectorsHouseComponents>("Collector", "MISSION_1_4", new()
        {
            Zone = ShowcaseZone, BrokenGlass = ShowcaseWindow, GunSpawnPoint = ShowcaseSpot,
        });
        Quest<ScaryHotelQuest, ScaryHotelComponents>("Hotel", "MISSION_1_5", new()
        {
            Zone = HotelZone, ClosedSign = PlaygroundPlaces.ClosedSign, Film = static i => QuestFilms.ScaryHotel(i, i.Scene.Require(HotelSpot)),
        });
        // The list of glasses is empty: there is no pane to break at this prison.
        Quest<CityPrisonQuest, CityPrisonComponents>("Prison", "MISSION_1_6", new()
        {
            Zone = PrisonZone, BrokenGlasses = [], BoardLock = PrisonLock, PrisonKeySpawnPoint = PrisonKeySpot, Poster = Poster,
            Film = static i => QuestFilms.CityPrison(i, i.Scene.Require(PrisonSpot)),
        });
    }
}
