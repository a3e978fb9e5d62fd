/*
 * Builds the films around the harvester chase: Intro, Bale for a catch and Mockery for an escape.
 * Their places are offsets from an object, not names in a model: Intro measures from the live
 * harvester, the other two from a start point that Begin creates on the middle lane. Bale and
 * Mockery set props there and hide the vehicle's parent, so the harvester from the race doesn't
 * show up beside the one in the film.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Racing;

namespace GoldenApples.Levels.Missions.Harvest;

/// <summary>A man, a field, and something large behind him.</summary>
internal static class HarvestCinematics
{
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "HarvestIntro", 6.6f);
        var harvester = film.Scene.OfType<VehicleView>().First().Object;
        // He stands 9 ahead of the harvester until 3, just when the second shot begins.
        var neighbour = film.Actor("Neighbour", film.Beside(harvester, new(0, 0, 9)), to: 3);
        film.Shot(0, film.ViewBeside(harvester, new(-1.5f, 1.5f, 13.2f), new(0.4f, 1.3f, 6), 54), of: neighbour)
            .Clip(0, neighbour, "Greed").Say(0.3f, neighbour, "NeighborChuckle")
            .Clip(1.7f, neighbour, "Gasp").Say(1.7f, harvester, "TractorStart");
        // The ride ends on the offsets that MakeHarvester gives to CameraSmoothFollow, so the race
        // can take over from the same view.
        film.Shot(3, film.ViewBeside(harvester, new(-2.6f, 0.8f, 6.4f), new(0, 1.5f, 0), 60), of: harvester)
            .Ride(4, 6.5f, film.ViewBeside(harvester, new(0, 6.6f, -8.4f), new(0, 0.6f, 11), 62));
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true, EndsOpen = true });
    }

    /// <summary>The harvester does with him what it does with everything.</summary>
    public static BaseCinematic Bale(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "HarvestBale", 5.5f);
        var (vehicle, start) = Begin(film);
        film.Prop("Harvester", film.Beside(start, new(0, 0, 2)));
        var bale = film.Prop("HayBale", film.Beside(start, new(0, 0.62f, -4.4f)));
        bale.LocalScale = new(1.7f);
        // He shares the bale's x and z, so he appears stuck in it. The yaw of 213 turns him back
        // towards the camera, which stands behind the start at -9.4.
        var neighbour = film.Actor("Neighbour", film.Beside(start, new(0, -0.25f, -4.4f), Turn.Yaw(213) * start.Rotation));
        var boy = film.Actor("Player", film.Beside(start, new(-1.9f, 0, -3.3f), Turn.Yaw(169) * start.Rotation));
        film.Shot(0, film.ViewBeside(start, new(-1.9f, 1.9f, -9.4f), new(-0.5f, 0.9f, -3.6f), 54), of: neighbour)
            .Clip(0, neighbour, "Angry").Say(0.6f, neighbour, "NeighborAngryRuk")
            .Clip(0, boy, "Happy").Say(0.2f, bale, "KnockWood");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true, ObjectsToHide = [vehicle.Parent!] });
    }

    /// <summary>He has got away, and lets everybody know.</summary>
    public static BaseCinematic Mockery(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "HarvestMockery", 5);
        var (vehicle, start) = Begin(film);
        // Sunk by 0.2 and tipped by 7 and 9, the harvester looks broken down.
        film.Prop("Harvester", film.Beside(start, new(0, -0.2f, 0), start.Rotation * Turn.Euler(7, 0, 9)));
        var neighbour = film.Actor("Neighbour", film.Beside(start, new(0.6f, 0, 6.2f), Turn.Yaw(-19) * start.Rotation));
        var boy = film.Actor("Player", film.Beside(start, new(-1.7f, 0, 3.7f), Turn.Yaw(10) * start.Rotation));
        film.Shot(0, film.ViewBeside(start, new(-1.9f, 1.8f, 11), new(0, 1, 4), 54), of: neighbour)
            .Clip(0, neighbour, "Happy").Say(0.2f, neighbour, "NeighborChuckle")
            .Clip(0, boy, "Sad");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true, ObjectsToHide = [vehicle.Parent!] });
    }

    /// <returns>Also where the race has begun, looking along the middle lane.</returns>
    private static (SceneObject Vehicle, SceneObject Start) Begin(Film film)
    {
        // Needs a vehicle whose Data is already set, with at least two lanes, as the next line
        // takes index 1.
        var vehicle = film.Scene.OfType<VehicleView>().First();
        var lane = vehicle.Data.Lanes[1];
        var start = film.Scene.Create("Start of the film");
        // The slope is taken out of the direction, so offsets from the start stay level even where
        // the lane climbs.
        start.Place(lane.PointAt(6), Turn.LookAlong(lane.AheadAt(6) with { Y = 0 }));
        return (vehicle.Object, start);
    }
}
