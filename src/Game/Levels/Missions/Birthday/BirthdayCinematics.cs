/*
 * Builds the opening and the success film of the birthday mission. The success film turns on the
 * moment Bang: the fuses burn up to it, and with it come the blast, the cream, the vanishing cake
 * and the guests' flight. The effects are created while the film is being built and start when
 * their time comes.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Chapters;
using static GoldenApples.Levels.Missions.Birthday.BirthdayPlaces;

namespace GoldenApples.Levels.Missions.Birthday;

/// <summary>Three guests of clay, a cake of three floors, and one wish.</summary>
internal static class BirthdayCinematics
{
    /// <summary>
    /// When the cake goes off in MakeAWish. It must stay above 2.6, since the fuses burn for Bang -
    /// 2.6, and the guests fly until Bang + 1.4, now 6.6, which should stay before the next shot at
    /// 7.2.
    /// </summary>
    private const float Bang = 5.2f;

    /// <summary>
    /// A changed copy; FilmFire.Flames itself stays as it is for other films.
    /// </summary>
    private static readonly ParticleStyle Fuses = FilmFire.Flames with { Rate = 90, Speed = new(0.6f, 2.2f), Spread = 60, Room = new(0.12f, 0, 0.12f), Size = new(0.07f, 0.02f) };

    private static readonly ParticleStyle Cream = new()
    {
        Shape = ParticleShape.Puff, Burst = 130, Life = new(0.8f, 1.9f), Speed = new(2, 8), Spread = 100, Drag = 1.4f, Pull = new Vector3(0, -7, 0), Size = new(0.22f, 0.1f),
        Start = Color.Hex("#fff6e8"), End = Color.Hex("#ffb3c7").WithAlpha(0.2f),
    };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BirthdayIntro", 6);
        var neighbour = film.Actor("Neighbour", HostSpot);
        film.Shot(0, PartyView, of: neighbour)
            .Ride(0, 4.4f, PartyNearView)
            .Clip(0, neighbour, "Happy").Say(0.4f, neighbour, "BathSong")
            .Clip(3.6f, neighbour, "Greed").Say(4, neighbour, "NeighborChuckle");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true });
    }

    /// <summary>He blows. It blows back.</summary>
    public static BaseCinematic MakeAWish(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BirthdayMakeAWish", 11);
        var (cake, neighbour) = (film.Find(Cake), film.Actor("Neighbour", HostSpot));
        var top = film.Beside(cake, new(0, 0.6f, 0));

        film.Shot(0, StreetView, of: neighbour)
            .Ride(0.7f, 2.4f, WishView)
            .Clip(0, neighbour, "Happy").Say(0.6f, neighbour, "BathSong")
            .Burn(2.6f, top.AddFire(Fuses), Bang - 2.6f).Say(2.6f, top, "GasHiss")
            .Clip(3.4f, neighbour, "Wonder").Say(3.5f, neighbour, "NeighborWonder");
        film.Cue(Bang, top.AddBlast()).Cue(Bang, top.AddFire(Cream).Play).Say(Bang, top, "ExplosiveBomb")
            .Clip(Bang, neighbour, "Stunned")
            .Cue(Bang, () =>
            {
                cake.Active = false;
                // Icing, from head to boots.
                (neighbour.Look().Highlight, neighbour.Look().Saturation) = (Color.Hex("#fff1e0").WithAlpha(0.9f), 0.2f);
            });
        // The index starts at 0 and the names at Guest1. It also spreads the guests in the air:
        // they are 3.2, 4.2 and 5.2 up after 0.5, and 9, 11 and 13 up after 1.4.
        for (var i = 0; i < 3; i++)
        {
            // The guests leave early, backwards.
            var guest = film.Find($"Guest{i + 1}");
            // The first point has no offset, so each guest sets out from where he is. The turns
            // are multiplied by his own rotation, read while the film is being built, so that each
            // tumbles from the way he was facing.
            film.Walk(
                guest,
                (Bang, film.Beside(guest, default)),
                (Bang + 0.5f, film.Beside(guest, new(0, 3.2f + i, -1.4f), Turn.Euler(150, 40, 0) * guest.Rotation)),
                (Bang + 1.4f, film.Beside(guest, new(0, 9 + (2 * i), -3), Turn.Euler(290, 90, 0) * guest.Rotation)));
        }

        // By now the last guest's path has ended, so only the neighbour is left to look at, and he
        // gives up at 8.
        film.Shot(7.2f, IcingView, of: neighbour)
            .Clip(8, neighbour, "GiveUp").Say(8.2f, neighbour, "NeighborLost");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true });
    }
}
