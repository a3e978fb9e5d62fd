/*
 * Builds the film of waking in the capsule: the crab knocks twice, comes nearer and leaves, the
 * capsule opens, and the view rides on and back to the player.
 */
using GoldenApples.Chapters;
using GoldenApples.Sound;
using static GoldenApples.Levels.Level3.Level3Places;

namespace GoldenApples.Levels.Level3;

/// <summary>A strange ceiling, a strange lid, and somebody on it who looks in. Whoever wakes up here has had better mornings.</summary>
internal static class WakeUpCinematic
{
    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "WakeUp", 8);
        var capsule = film.Find(Capsule1Touch).Require<CapsuleView>();
        var crab = film.Prop("Crab", LidCrabLooksIn, to: 3.2f);

        // The crab stays at its nearer place from 1.6 to 2.1, since that place is given twice. It
        // starts away as the cue opens the capsule and is gone by 2.7, before the ride at 2.9.
        film.Shot(0, PillowView, of: crab)
            .Sound(0, Clips.WakeUp)
            .Say(0.9f, crab, "KnockGlass").Say(1.3f, crab, "KnockGlass")
            .Move(crab, (1, LidCrabLooksIn), (1.6f, LidCrabNearer), (2.1f, LidCrabNearer), (2.7f, LidCrabAway))
            .Cue(2.1f, () => capsule.SetOpen(true, 1.6f));
        film.Ride(2.9f, 3.8f, PillowAsideView, of: Capsule2Lid)
            .Ride(4.5f, 6.4f, SittingUpView, of: Capsule2Lid)
            .ToPlayer(6.6f, 7.9f);
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true, EndsOpen = true, Ending = () => capsule.SetOpen(false) });
    }
}
