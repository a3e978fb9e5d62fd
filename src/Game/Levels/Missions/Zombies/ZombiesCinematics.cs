/*
 * Builds the intro and the success film of the mission with the transmitters, which ZombiesMission
 * hands over as methods. Both put actors and props on a Film's clock and return its Cutscene
 * wrapped in a BaseCinematic. Service also hides the level's own people, since actors play them
 * there.
 */
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using static GoldenApples.Levels.Missions.Zombies.ZombiesPlaces;

namespace GoldenApples.Levels.Missions.Zombies;

/// <summary>First they work for him. Then it's the other way round.</summary>
internal static class ZombiesCinematics
{
    /// <summary>
    /// The order counts: the entry at index 0 stands at Friend1, the one at index 3 at Friend4. A
    /// fifth entry would need a Friend5 in the model.
    /// </summary>
    private static readonly (string Who, string Does)[] Friends = [("Brancy", "Happy"), ("Piter", "Greet"), ("Mery", "Talk"), ("MrCao", "Greed")];

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "ZombiesIntro", 9);
        var neighbour = film.Actor("Neighbour", GrillSpot);
        film.Shot(0, GrillView, of: neighbour)
            .Clip(0, neighbour, "Happy").Say(0.3f, neighbour, "NeighborChuckle");
        film.Shot(3.4f, BedsView, of: TownCast.Mery.Name)
            .Say(3.5f, MaryPlace, "RadioTransmitter");
        film.Shot(5.6f, PorchView, of: neighbour)
            .Walk(neighbour, (5.6f, AppleSpot))
            .Clip(5.6f, neighbour, "Greed").Say(6, neighbour, "NeighborChuckle");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true });
    }

    /// <summary>Nobody knows who has put it on his head. Four people look at the sky.</summary>
    public static BaseCinematic Service(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "ZombiesService", 11);
        var neighbour = film.Actor("Neighbour", ServiceComes);
        // The plate appears at 3.2, just when he arrives at ServiceSpot and changes from Walk to
        // Zombie.
        var (transmitter, plate) = (film.Prop("ZombieTransmitter"), film.Prop("Plate", from: 3.2f));
        transmitter.LocalScale = new(1.7f);
        // Both hang on him by an offset, so they need no moves of their own while he walks.
        film.Put(transmitter, on: neighbour, new(0, 2, 0)).Put(plate, on: neighbour, new(0, 1.3f, 0.66f));
        for (var i = 0; i < Friends.Length; i++)
        {
            var friend = film.Actor(Friends[i].Who, $"Friend{i + 1}");
            // All of them turn Happy at 7.6, when the camera cuts back to ServiceView.
            film.Clip(0, friend, Friends[i].Does).Clip(7.6f, friend, "Happy");
        }

        film.Shot(0, ServiceView, of: neighbour)
            .Say(0.2f, neighbour, "RadioTransmitter")
            .Walk(neighbour, (0, ServiceComes), (3.2f, ServiceSpot))
            .Clip(0, neighbour, "Walk")
            .Clip(3.2f, neighbour, "Zombie");
        film.Shot(4.4f, ServiceNearView, of: neighbour)
            .Say(4.8f, neighbour, "NeighborMumble");
        film.Shot(7.6f, ServiceView, of: neighbour);
        // The list of people to hide is gathered now, while the film is being built. An Npc that
        // comes into the scene later isn't in it.
        return film.Add(new BaseCinematic(film.Cutscene)
        {
            EndsOpen = true, ObjectsToHide = [.. film.Scene.OfType<Npc>().Select(static somebody => somebody.Object)],
        });
    }
}
