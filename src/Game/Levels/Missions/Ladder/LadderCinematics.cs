/*
 * Builds the two cutscenes that LadderMission names as its intro and its success film. Each method
 * opens a Film with a name and a length, hangs shots, clips, sounds and movements on it by the
 * second, and wraps the finished cutscene in a BaseCinematic. LadderMission passes the methods
 * themselves, so a film is built only when somebody calls one.
 */
using Engine.Tweens;
using GoldenApples.Chapters;
using static GoldenApples.Levels.Missions.Ladder.LadderPlaces;

namespace GoldenApples.Levels.Missions.Ladder;

/// <summary>Up he goes, and down he comes, and in between he falls asleep.</summary>
internal static class LadderCinematics
{
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "LadderIntro", 7);
        var neighbour = film.Actor("Neighbour", LadderFoot, to: 4);
        film.Shot(0, TreeView, of: neighbour)
            .Ride(0, 3.8f, TreeNearView)
            .Clip(0, neighbour, "Greed").Say(0.3f, neighbour, "NeighborChuckle");
        film.Shot(4, PotionsView, of: PotionTable)
            .Say(4.2f, PotionTable, "PotBubble");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true });
    }

    /// <summary>He doesn't even wake up.</summary>
    public static BaseCinematic SweetDreams(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "LadderSweetDreams", 11);
        var (neighbour, ladder) = (film.Actor("Neighbour", LadderFoot), film.Find(LadderTop));
        // Man and ladder share one clock. He is up at 4.4, dozes there until 6.2 and lies at 6.9,
        // the moment the ladder reaches LadderDown and knocks. Whoever shifts one row of times
        // must shift the other.
        film.Shot(0, LadderView, of: neighbour)
            .Clip(0, neighbour, "Yawn").Say(0.1f, neighbour, "NeighborYawn")
            .Walk(neighbour, (2.2f, LadderFoot), (4.4f, LadderHigh), (6.2f, LadderHigh), (6.6f, LadderFalls), (6.9f, LadderLies))
            .Clip(2.2f, neighbour, "Climb")
            .Clip(4.4f, neighbour, "Yawn", 1.6f).Say(4.5f, neighbour, "NeighborSnore")
            .Clip(6, neighbour, "Asleep").Say(6, ladder, "HitObstacle")
            .Move(ladder, Ease.InSine, (6, film.Beside(ladder, default)), (6.5f, LadderTilts), (6.9f, LadderDown)).Say(6.9f, ladder, "KnockWood");
        film.Shot(7.4f, DreamsView, of: neighbour)
            .Say(7.8f, neighbour, "NeighborSnore");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true });
    }
}
