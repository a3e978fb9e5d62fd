/*
 * Builds the film of going to sleep, 6.4 seconds long, in two camera rides: one beside the bed,
 * one from the pillow.
 */
using GoldenApples.Chapters;
using GoldenApples.Sound;
using static GoldenApples.Levels.Level3.Level3Places;

namespace GoldenApples.Levels.Level3;

/// <summary>Good night. The lid closes, and somebody looks whether the player is asleep.</summary>
internal static class AsleepCinematic
{
    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "Asleep", 6.4f);
        var capsule = film.Find(Capsule1Touch).Require<CapsuleView>();
        // The crab is there only from 4.2, which is 3 + 1.2 in the lid's closing cue below; change
        // these times together.
        var crab = film.Prop("Crab", LidCrabAway, from: 4.2f);

        film.Ride(0, 1.2f, BedsideView, of: CrewFridgeDoor)
            .Cue(0, () => capsule.SetOpen(true, 0.8f))
            .Sound(0.8f, Clips.SleepCinematic);
        // The crab looks in from 4.9 to 5.5, and its knock at 5.3 falls into that pause.
        film.Ride(1.4f, 3, PillowView, of: crab)
            .Cue(3, () => capsule.SetOpen(false, 1.2f))
            .Move(crab, (4.2f, LidCrabAway), (4.9f, LidCrabLooksIn), (5.5f, LidCrabLooksIn), (6, LidCrabNearer))
            .Say(5.3f, crab, "KnockGlass");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsOpen = true, EndsDark = true });
    }
}
