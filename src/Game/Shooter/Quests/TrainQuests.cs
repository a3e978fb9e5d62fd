/*
 * The train part of a mission: getting on, being taken to a place, a first throw from the standing
 * train, and filling the town's rage. Each Play sets up carriage, timer and hints, then awaits a
 * key, an event or a signal. Most changes that must not outlast a quest are followed by an AtEnd
 * that takes them back. What has none, such as IsMovementAllowed after the ride, stays as it is,
 * so the next quest sets what it needs.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Player;

namespace GoldenApples.Shooter;

/// <summary>The town holds its breath until the player has got on.</summary>
public sealed class InteractWithLocomotiveQuest(
    SO_QuestConfig config, QuestComponents components, QuestInfrastructure infrastructure, PlayerBoss player, MissionTimer timer, TimeManager time)
    : Quest(config, infrastructure, components)
{
    protected override async Task Play()
    {
        timer.Pause();
        AtEnd(timer.Resume);
        var pause = time.HoldGame();
        AtEnd(pause.Dispose);
        var walker = PlayerControllerNew.Instance!;
        walker.ControlDisabled = true;
        AtEnd(() => walker.ControlDisabled = false);
        Infrastructure.WindowHandler.OpenWindow(WindowType.HudBlackout);
        AtEnd(() => Infrastructure.WindowHandler.CloseWindow(WindowType.HudBlackout));
        var title = Infrastructure.ScreenHintsHandler[ScreenHintType.MissionMain];
        title?.ShowHint(GetQuestTitleDescription());
        AtEnd(() => title?.HideHint());
        // Boarding is left for the end, because GetOn switches the walker off and the rider with
        // his eyes on. With mayThrow false, PlayerBoss.Attack does nothing.
        AtEnd(() => player.Rider.GetOn(true, mayThrow: false));
        var isPressed = false;
        // A named local function, so that -= takes away the very handler that += added.
        void Press() => isPressed = true;
        Infrastructure.InputSystem.OnInteract += Press;
        AtEnd(() => Infrastructure.InputSystem.OnInteract -= Press);
        await Until(() => isPressed);
    }
}

public sealed class AutoMoveLocomotiveComponents : QuestComponents
{
    /// <summary>The ride is over where the rails come closest to this place.</summary>
    public required string Destination { get; init; }
}

/// <summary>A ride through the town, with time to look around.</summary>
public sealed class AutoMoveLocomotiveQuest(
    SO_QuestConfig config, AutoMoveLocomotiveComponents components, QuestInfrastructure infrastructure, PlayerBoss player, MissionTimer timer)
    : Quest(config, infrastructure, components)
{
    protected override async Task Play()
    {
        timer.Pause();
        AtEnd(timer.Resume);
        player.Rider.GetOn(true, mayThrow: false);
        // This moves nothing: it notes the point of the way closest to the destination, and
        // PlayerBoss.Frame raises DestinationReached once, when a step leads over it. The way is
        // closed, so a goal that lies behind is reached by going round: on 100 metres, from 30 to
        // 10, the ride is 80 metres long.
        player.MoveTo(Scene.Require(components.Destination).Position);
        player.IsMovementAllowed = true;
        player.Rider.Camera.ResetSmooth();
        await Until(Hears(heard => player.DestinationReached += heard, heard => player.DestinationReached -= heard));
    }
}

public sealed class HitNpcWithWaterBalloonTutorialComponents : QuestComponents
{
    /// <summary>By the name of his object.</summary>
    public required string Npc { get; init; }

    /// <summary>How long the player may enjoy what he did.</summary>
    public float FinishDelay { get; init; } = 3;
}

/// <summary>The first throw, at somebody who stands still, from a train that stands still.</summary>
public sealed class HitNpcWithWaterBalloonTutorialQuest(
    SO_QuestConfig config,
    HitNpcWithWaterBalloonTutorialComponents components,
    QuestInfrastructure infrastructure,
    PlayerBoss player,
    RageController rageController,
    MissionTimer timer)
    : Quest(config, infrastructure, components)
{
    protected override async Task Play()
    {
        timer.Pause();
        AtEnd(timer.Resume);
        player.Rider.GetOn(true);
        player.IsMovementAllowed = false;
        AtEnd(() => player.IsMovementAllowed = true);
        // Rage stays where it is, apart from calming down, until the awaited hit has come.
        rageController.IgnoreHits = true;
        AtEnd(() => rageController.IgnoreHits = false);
        var target = Scene.Require(components.Npc);
        Line(target);
        Advise(ScreenHintType.Throw, $"{LanguageKey}_HOW", () => !player.Weapon.NeedReload);
        Advise(ScreenHintType.Main, "MISSION_1_1_RELOAD", () => player.Weapon.NeedReload);
        await Until(Hears(heard => target.Require<Bystander>().MissileHit += heard, heard => target.Require<Bystander>().MissileHit -= heard));
        PointOutRage();
        // This one counts.
        rageController.IgnoreHits = false;
        // OnNpcHit adds nothing while IgnoreHits is set, so the flag has to be down before this
        // call. The rage is pointed out already, so the player sees it rise.
        rageController.OnNpcHit();
        // Both hints depend on the weapon and would otherwise go on beside the praise.
        Advise(ScreenHintType.Throw, null);
        Advise(ScreenHintType.Main, null);
        Infrastructure.ScreenHintsHandler[ScreenHintType.QuestMain]?.HideHint();
        var praise = Infrastructure.ScreenHintsHandler[ScreenHintType.CenterBig];
        praise?.SetTextKey($"{LanguageKey}_DONE");
        praise?.ShowHint();
        AtEnd(() => praise?.HideHint());
        // The praise, the blackout and the standing train last this long; what was given to AtEnd
        // then clears them.
        await Seconds(components.FinishDelay);
    }

    /// <summary>All else steps back for a moment, so that the player sees what he has to fill.</summary>
    private void PointOutRage()
    {
        Infrastructure.WindowHandler.OpenWindow(WindowType.HudBlackout, true);
        AtEnd(() => Infrastructure.WindowHandler.CloseWindow(WindowType.HudBlackout));
        // Setting this raises RageChanged, so whoever shows the rage hears of it at once.
        rageController.IsPointedOut = true;
        AtEnd(() => rageController.IsPointedOut = false);
    }
}

/// <summary>Nobody in the town may stay calm.</summary>
public sealed class EnrageNpcsQuest(
    SO_QuestConfig config, QuestComponents components, QuestInfrastructure infrastructure, PlayerBoss player, RageController rageController)
    : Quest(config, infrastructure, components)
{
    protected override async Task Play()
    {
        player.Rider.GetOn(true);
        player.IsMovementAllowed = true;
        player.Rider.Camera.Detach();
        // Until he has once found out how.
        var hasReloaded = Hears(player.Weapon.Reloaded);
        Advise(ScreenHintType.Main, "MISSION_1_1_RELOAD", () => player.Weapon is { NeedReload: true, IsReloading: false } && !hasReloaded());
        // Tick drains the rage all the while, so hits have to add more than is lost between them,
        // up to the full MaxRage.
        await Until(Hears(rageController.MaxRageReached));
    }

    /// <summary>
    /// Makes a condition of a signal. Both lambdas change the captured parameter, not the property
    /// it came from, so this counts on += adding the handler to that same Signal object.
    /// </summary>
    private Func<bool> Hears(Signal signal) => Hears(heard => signal += heard, heard => signal -= heard);
}
