/*
 * Builds the films of the broom race: the start, the dance on the roof after a win and the crash
 * by the chimney after a loss. They mix actors and props made for the film with objects of the
 * running race. The start films the real vehicle, while the two endings hide the race and show a
 * boy and a broom of their own. Spots and views come from BroomPlaces, and times count from the
 * start of the film.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Racing;
using static GoldenApples.Levels.Missions.Broom.BroomPlaces;

namespace GoldenApples.Levels.Missions.Broom;

/// <summary>A boy, a broom, and a roof that he doesn't own.</summary>
internal static class BroomCinematics
{
    /// <summary>Out of the shadows and up.</summary>
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BroomIntro", 7);
        // Takes the vehicle of the race itself, so it has to be in the scene before this film is
        // built; First throws if there is none.
        var broom = film.Scene.OfType<VehicleView>().First().Object;
        film.Shot(0, RoofsView, of: RoofSpot)
            .Ride(0, 3.4f, RoofsNearView);
        // Both views are offsets from the broom, so they fit wherever it starts. The camera begins
        // at 5 on one side along z and ends at 6 on the other, behind the rider.
        film.Shot(3.4f, film.ViewBeside(broom, new(-2.2f, 0.4f, 5), new(0, 0.7f, 0), 58), of: broom)
            .Say(3.5f, broom, "PurplePoof")
            .Ride(4.8f, 6.9f, film.ViewBeside(broom, new(0, 2.5f, -6), new(0, 0.6f, 8), 58));
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true, EndsOpen = true });
    }

    /// <summary>Nobody sees him dance up there.</summary>
    public static BaseCinematic Roof(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BroomRoof", 5);
        var boy = film.Actor("Player", RoofSpot);
        film.Prop("FlyingBroom", BroomLeans);
        // The remainder shifts every second ring by 0.12, and the height grows by 0.17: the rings
        // lie at 0, 0.17, 0.34, 0.51 and 0.68.
        for (var i = 0; i < 5; i++)
        {
            // What he has flown through, in a neat pile.
            film.Prop("GoldenRing", film.Beside(RoofRings, new(i % 2 * 0.12f, i * 0.17f, 0), Turn.Euler(90, 0, 0)));
        }

        film.Shot(0, RoofView, of: boy)
            .Clip(0, boy, "Happy").Say(0.3f, boy, "GoldenRing");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true, ObjectsToHide = [Race(film.Scene)] });
    }

    /// <summary>Brooms come down as they like. Somebody is woken by it.</summary>
    public static BaseCinematic Chimney(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BroomChimney", 5);
        // The neighbour enters at 1.4, the moment his first clip and the cry just after it are
        // timed for; move these together.
        var (boy, neighbour) = (film.Actor("Player", LandedSpot), film.Actor("Neighbour", WokenSpot, from: 1.4f));
        film.Prop("FlyingBroom", film.Beside(BroomLeans, new(0, 0.1f, 0), Turn.Euler(14, 50, 70)));
        film.Shot(0, ChimneyView, of: boy)
            .Clip(0, boy, "Sad").Say(0.1f, boy, "HitObstacle")
            .Clip(1.4f, neighbour, "Angry").Say(1.5f, neighbour, "NeighborAngryRuk");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true, ObjectsToHide = [Race(film.Scene)] });
    }

    /// <summary>
    /// The object under which Furnish also hangs the lane beams. It throws without a RacingHolder,
    /// so the endings can't be built outside a race.
    /// </summary>
    private static SceneObject Race(Scene scene) => scene.OfType<RacingHolder>().First().Object;
}
