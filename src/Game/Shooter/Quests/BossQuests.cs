/*
 * Two stages of a ride in the player's carriage: one waits until he refills his weapon, the other
 * is the fight against the neighbour. Each Play puts him aboard, says who may move and then awaits
 * a condition. Only the fight can be lost, and it waits a moment before it calls Lose.
 */
using GoldenApples.Chapters;
using GoldenApples.Controls;

namespace GoldenApples.Shooter;

public enum ReloadFinishTrigger
{
    Reloading = 0,
    Reloaded = 1,
}

public sealed class ReloadWeaponTutorialComponents : QuestComponents
{
    public ReloadFinishTrigger ReloadFinishTrigger { get; init; }
}

/// <summary>An empty hand, and a full tub.</summary>
public sealed class ReloadWeaponTutorialQuest(SO_QuestConfig config, ReloadWeaponTutorialComponents components, QuestInfrastructure infrastructure, PlayerBoss player)
    : Quest(config, infrastructure, components)
{
    protected override async Task Play()
    {
        player.Rider.GetOn(true);
        player.IsMovementAllowed = false;
        AtEnd(() => player.IsMovementAllowed = true);
        Advise(ScreenHintType.Main, "MISSION_1_1_RELOAD", () => player.Weapon is { NeedReload: true, IsReloading: false });
        // Reloading comes as the refill starts, Reloaded when its countdown has run out. Reloading
        // has the value 0, so it holds where the components set nothing.
        var signal = components.ReloadFinishTrigger == ReloadFinishTrigger.Reloading ? player.Weapon.Reloading : player.Weapon.Reloaded;
        await Until(Hears(heard => signal += heard, heard => signal -= heard));
    }
}

/// <summary>Either the neighbour gives up, or the player's carriage does. Where that isn't the end, they fight again.</summary>
public sealed class KillNeighborBossQuest(SO_QuestConfig config, QuestComponents components, QuestInfrastructure infrastructure, PlayerBoss player, NeighborBoss neighborBoss)
    : Quest(config, infrastructure, components)
{
    private const float TriumphSeconds = 4;

    protected override async Task Play()
    {
        player.Rider.GetOn(true);
        // A player who comes in beaten starts a fresh fight, so both get their strength back
        // together.
        if (!player.IsAlive)
        {
            player.Recover();
            neighborBoss.Recover();
        }

        player.IsMovementAllowed = neighborBoss.IsMovementAllowed = true;
        await Until(() => !neighborBoss.IsAlive || !player.IsAlive);
        player.IsMovementAllowed = neighborBoss.IsMovementAllowed = false;
        // Only the neighbour is asked: if both are down at the same check, the player has won.
        if (neighborBoss.IsAlive)
        {
            neighborBoss.Triumph();
            Remark("BOSS_LOST");
            await Seconds(TriumphSeconds);
            await Lose();
        }
    }
}
