/*
 * Builds the opening and closing films of the cauldron mission. In the closing one the neighbour
 * tastes his brew and is swapped for a cow in a cloud, and a second cow comes to admire the first.
 * The swap is done with the times at which actors enter and leave, so those times, the clips and
 * the cues have to be moved together. Places come from CauldronPlaces, the bursts from Brew.
 */
using Engine;
using Engine.Animation;
using GoldenApples.Chapters;
using static GoldenApples.Levels.Missions.Cauldron.CauldronPlaces;

namespace GoldenApples.Levels.Missions.Cauldron;

/// <summary>One spoonful for the skin, one for the hair, and one too many.</summary>
internal static class CauldronCinematics
{
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "CauldronIntro", 7);
        var neighbour = film.Actor("Neighbour", CookSpot);
        film.Shot(0, CookView, of: neighbour)
            .Ride(0, 4.6f, CookNearView)
            .Clip(0, neighbour, "Cook", 4.2f).Say(0.4f, neighbour, "NeighborMumble")
            .Clip(4.2f, neighbour, "Greed").Say(4.4f, neighbour, "NeighborChuckle");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true });
    }

    /// <summary>He has never looked better.</summary>
    public static BaseCinematic Moo(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "CauldronMoo", 12);
        // He leaves at 4.3, just when the bewitched cow enters. The cloud and sparks go off at 4.2
        // and so cover the change.
        var neighbour = film.Actor("Neighbour", CookSpot, to: 4.3f);
        var (bewitched, admirer) = (film.Actor("Cow", BewitchedSpot, from: 4.3f), film.Actor("Cow", AdmirerFar, from: 6.4f));
        var spell = film.Beside(neighbour, new(0, 0.9f, 0));
        Grow(film.Find(Whiskers), bewitched);

        film.Shot(0, TasteView, of: neighbour)
            .Clip(0, neighbour, "Cook", 1.8f).Say(0, Steam, "PotBubble")
            .Clip(1.8f, neighbour, "Greed", 1.4f).Say(1.8f, neighbour, "NeighborChuckle")
            .Clip(3.2f, neighbour, "Gasp").Say(3.2f, neighbour, "NeighborWonder")
            .Cue(4.2f, spell.AddFire(Brew.Cloud with { Burst = 70, Room = new(0.6f, 1.4f, 0.6f) }).Play)
            .Cue(4.2f, spell.AddFire(Brew.Sparks with { Burst = 90, Spread = 180 }).Play)
            .Say(4.2f, spell, "PurplePoof");
        film.Shot(5, BewitchedView, of: bewitched)
            .Clip(4.3f, bewitched, "Angry", 4.6f).Say(5.3f, bewitched, "CowMoo");
        // The admirer sets out at 6.4, a second before the cut, and is already walking when seen.
        // The clip's length of 2.8 is the walk from 6.4 to 9.2; change one and the steps no longer
        // match the way.
        film.Shot(7.4f, AdmirerView, of: admirer)
            .Walk(admirer, (6.4f, AdmirerFar), (9.2f, AdmirerNear))
            .Clip(6.4f, admirer, "Walk", 2.8f)
            .Clip(9.2f, admirer, "Happy").Say(9.3f, admirer, "CowMoo")
            .Clip(10, bewitched, "Happy");
        // Hides the scene's own cow, so that it doesn't stand beside the two the film brings
        // along.
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true, ObjectsToHide = [film.Find("Cow")] });
    }

    /// <summary>
    /// Needs a cow with a Skeleton that has a Head socket. Hung there, the whiskers follow the head
    /// through the clips.
    /// </summary>
    private static void Grow(SceneObject whiskers, SceneObject cow)
    {
        whiskers.Place(cow.Position, cow.Rotation);
        whiskers.SetParent(cow.Require<Skeleton>().Socket("Head"));
        // Furnish switches the whiskers off for the whole mission, so they have to be switched on
        // here.
        whiskers.Active = true;
    }
}
