/*
 * Builds the two films of a mission, an opening at the porch and a closing scare that starts in
 * the hall. Each method places an actor, lays shots, walks, clips and sounds on one time line, and
 * hands the finished cutscene to film.Add. Times count from the start of the film and not of the
 * shot, so moving a cut means moving everything that plays in it.
 */
using GoldenApples.Chapters;
using static GoldenApples.Levels.Missions.Haunted.HauntedPlaces;

namespace GoldenApples.Levels.Missions.Haunted;

/// <summary>There's no such thing as ghosts. There's only somebody by the coats.</summary>
internal static class HauntedCinematics
{
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "HauntedIntro", 7);
        var neighbour = film.Actor("Neighbour", PorchSpot);
        film.Shot(0, PorchView, of: neighbour)
            .Ride(0, 5, PorchNearView)
            .Clip(0, neighbour, "Greed", 4).Say(0.4f, neighbour, "NeighborChuckle")
            .Clip(4, neighbour, "Yawn").Say(4.1f, neighbour, "NeighborYawn");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true });
    }

    /// <summary>Whoever doesn't believe in ghosts sleeps elsewhere tonight.</summary>
    public static BaseCinematic Boo(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "HauntedBoo", 13);
        var neighbour = film.Actor("Neighbour", HallEnd);
        // Start and length join without a gap: Prowl 0 + 3, Wonder 3 + 1, Gasp 4 + 1.4, and the
        // next shot cuts in at 5.4.
        film.Shot(0, HallView, of: neighbour)
            .Walk(neighbour, (0, HallEnd), (3, HallMeets))
            .Clip(0, neighbour, "Prowl", 3).Say(0.2f, neighbour, "NeighborMumble")
            .Clip(3, neighbour, "Wonder", 1)
            .Clip(4, neighbour, "Gasp", 1.4f).Say(4, neighbour, "NeighborNotice");
        film.Shot(5.4f, FleesView, of: neighbour)
            .Walk(neighbour, (5.4f, FleesPorch), (7.6f, FleesGate))
            .Clip(5.4f, neighbour, "Run", 4.6f).Say(5.5f, neighbour, "NeighborLost");
        // At 7.6 the walk jumps from FleesGate to FleesStreet, and the cut at the same moment
        // covers it.
        film.Shot(7.6f, KnocksView, of: neighbour)
            .Walk(neighbour, (7.6f, FleesStreet), (10, FleesToPlayer))
            .Clip(10, neighbour, "GiveUp").Say(10.1f, neighbour, "KnockWood").Say(10.5f, neighbour, "KnockWood")
            .Say(11.4f, neighbour, "NeighborWonder");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true });
    }
}
