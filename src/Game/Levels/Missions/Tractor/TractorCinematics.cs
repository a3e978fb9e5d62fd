/*
 * Builds the two films of the tractor mission, which TractorMission hands over as its intro and
 * success cinematics. Each method makes a Film with a name and a length, hangs shots, moves, clips
 * and sounds on it at times counted from its start, and returns its Cutscene wrapped in a
 * BaseCinematic. Most place names come in through using static.
 */
using GoldenApples.Chapters;
using GoldenApples.Levels.Town;
using GoldenApples.Sound;
using GoldenApples.World;
using static GoldenApples.Levels.Missions.Tractor.TractorPlaces;

namespace GoldenApples.Levels.Missions.Tractor;

/// <summary>A tractor dreams of the road, and then drives on it.</summary>
internal static class TractorCinematics
{
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "TractorIntro", 6.5f);
        film.Shot(0, BedroomView, of: TownPlaces.WindowBedroomWest)
            .Say(0.3f, TownPlaces.WindowBedroomWest, "NeighborSnore");
        // The class name is needed here: inside this namespace a bare Tractor would mean the
        // namespace itself.
        film.Shot(2.6f, YardView, of: TractorPlaces.Tractor)
            .Ride(2.6f, 6.2f, YardNearView);
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true });
    }

    /// <summary>Through the gate and away. Somebody runs after it in his slippers.</summary>
    public static BaseCinematic Ride(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "TractorRide", 9);
        // This runs while the film is being built and not at a time on its clock. Both leaves have
        // to be out of the way when the tractor reaches RideGate at 4.4.
        foreach (var leaf in (string[])[TownPlaces.GateLeft, TownPlaces.GateRight])
        {
            film.Find(leaf).Require<DoorBase>().ForceUnlockAndOpen();
        }

        var tractor = film.Find(TractorPlaces.Tractor);
        var boy = film.Actor("Player");
        var neighbour = film.Actor("Neighbour", from: 3.4f);
        // He sits on the tractor at an offset from it, so only the tractor is given a Move.
        film.Put(boy, on: tractor, new(0, 0.5f, -0.45f)).Clip(0, boy, "Sit");

        film.Shot(0, RideView, of: tractor)
            .Sound(0, Clips.TractorStart)
            .Move(tractor, (0.7f, RideStart), (2.9f, RideCurve), (4.4f, RideGate), (5.8f, RideStreet), (9, RideAway));
        // The tractor's Move goes on beneath this shot: at 3.6 it is between RideCurve (2.9) and
        // RideGate (4.4).
        film.Shot(3.6f, StreetView, of: neighbour)
            .Walk(neighbour, (3.6f, SlippersStart), (6.6f, SlippersEnd))
            .Clip(3.4f, neighbour, "Run")
            .Clip(6.6f, neighbour, "Angry").Say(6.6f, neighbour, "NeighborAngryRuk");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true });
    }
}
