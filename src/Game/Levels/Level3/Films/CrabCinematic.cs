/*
 * Builds the 9.5 second film in which the crab wakes the sleeping neighbour. Three fixed shots and
 * a ride are laid on one timeline, with times in seconds from the start. Several movements begin
 * shortly before the cut that shows them, so that they are already under way.
 */
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Sound;
using static GoldenApples.Levels.Level3.Level3Places;

namespace GoldenApples.Levels.Level3;

/// <summary>Far away an alarm goes off. The neighbour would have slept through it, but for the crab.</summary>
internal static class CrabCinematic
{
    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "CrabFilm", 9.5f);
        var neighbour = film.Actor("Neighbour", NapSpot);
        var crab = film.Prop("Crab", CrabFar);
        var chair = film.Prop("DeckChair", NapSpot);

        film.Shot(0, NapView, of: neighbour)
            .Sound(0, Clips.BasementAlarm).Music(0.4f, Clips.Crab)
            .Clip(0, neighbour, "Doze");
        // The crab sets off at 1.8, before the cut at 2, and arrives at 4.2, just ahead of the
        // jump at 4.4.
        film.Shot(2, NapPinchView, of: crab)
            .Move(crab, (1.8f, CrabFar), (4.2f, CrabBehindHim));
        // The chair falls from 4.4 to 4.9, and the knock sounds as it lands.
        film.Shot(4.5f, NapFistView, of: neighbour)
            .Clip(4.4f, neighbour, "Jump", 0.8f).Say(4.4f, neighbour, "NeighborWonder")
            .Move(chair, Ease.InQuad, (4.4f, NapSpot), (4.9f, NapChairFallen)).Say(4.9f, chair, "KnockWood")
            .Clip(5.1f, neighbour, "Angry", 0.9f).Sound(5.1f, Clips.NeighborAngryRuk);
        // From 5.9 the crab's place is an offset from the neighbour, so it hangs behind him as he
        // runs and needs no path of its own.
        film.Ride(6.2f, 6.7f, NapAlarmView)
            .Clip(6, neighbour, "Run")
            .Walk(neighbour, (5.9f, NapSpot), (6, NapRunsOff), (9, NapDoor))
            .Move(crab, (5.9f, film.On(neighbour, new(0, 0.75f, -0.6f))));
        return film.Add(new BaseCinematic(film.Cutscene) { HoldAudioTheme = false });
    }
}
