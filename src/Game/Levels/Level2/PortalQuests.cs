/*
 * Holds the last quests of the basement, from the red card to the portal. Each one names its Goal
 * and waits in Work for its condition. Most conditions look at the state of locks and panels, so a
 * deed done before the quest began still counts. Entering the portal is known only from an event,
 * and EmptyQuest, which builds on that quest, never ends by itself.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.World;
using static GoldenApples.Levels.Level2.Level2Places;

namespace GoldenApples.Levels.Level2;

public sealed class FindRedCardBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : FindItemQuest(config, infrastructure, guard, 3, ItemType.CardRed)
{
    /// <summary>
    /// A card that has left the inventory has done its work if it sits in the portal panel or the
    /// red lock is open. Without those two cases the quest would go on asking for a card already
    /// spent.
    /// </summary>
    protected override async Task Work() =>
        await Until(() => Has(ItemType.CardRed) || PortalPanel.IsCardRedSetup || !Part<LockBase>(RedLock).IsLocked);
}

public sealed class UseElevatorBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : BasementQuest(config, infrastructure, guard, 3)
{
    protected override SceneObject? Goal => Scene.Require(LiftButtonUp);

    /// <summary>Nobody comes to the red door without it.</summary>
    protected override async Task Work()
    {
        // Both button watchers and the lock are fetched once, before the wait, and the condition
        // then only asks them. Using either button is enough. So is an open red lock, or a player
        // who stands lower than LiftButtonLow, since he is then down there already, whichever way
        // he came.
        var (isCalled, isRidden, door) = (Uses(Part<ButtonElevator>(LiftButtonUp)), Uses(Part<ButtonElevator>(LiftCabinButton)), Part<LockBase>(RedLock));
        await Until(() => isCalled() || isRidden() || !door.IsLocked || Player.Object.Position.Y < Scene.Require(LiftButtonLow).Position.Y);
    }
}

/// <summary>
/// Everything but the lock's name and the shared arguments comes from OpenCardLockQuest.
/// </summary>
public sealed class OpenRedDoorBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : OpenCardLockQuest(config, infrastructure, guard, 3, RedLock);

public sealed class ActivatePortalBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : BasementQuest(config, infrastructure, guard, 3)
{
    protected override SceneObject? Goal => Scene.Require(PortalPanelButton);

    protected override IEnumerable<SceneObject> AlsoMeant => [Scene.Require(PortalPanelLampsCard), Scene.Require(PortalPanelLampsKey)];

    /// <summary>
    /// Waits for the activated portal itself; the card and key lamps in AlsoMeant play no part in
    /// the condition.
    /// </summary>
    protected override async Task Work() => await Until(() => PortalPanel.IsPortalActivated);
}

/// <summary>
/// Left unsealed because EmptyQuest inherits its Goal and its Before step and replaces only Work.
/// </summary>
public class EnterToPortalBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : BasementQuest(config, infrastructure, guard, 3)
{
    protected override SceneObject? Goal => Scene.Require(PortalEffect);

    /// <summary>Whoever was caught finds it shut.</summary>
    protected override QuestStep? Before => PortalPanel.IsPortalActivated ? null : new("BASEMENT_PORTAL_QUEST", Scene.Require(PortalPanelButton));

    /// <summary>
    /// Passing through leaves no state that is looked at here, so the quest has to listen. Hears is
    /// given both the adding and the removing of the handler, and both must act on the same portal
    /// object.
    /// </summary>
    protected override async Task Work()
    {
        var portal = Part<EndGame>(PortalZone);
        await Until(Hears(heard => portal.EnterPortalEvent += heard, heard => portal.EnterPortalEvent -= heard));
    }
}

/// <summary>Whoever has been on Mars can go there again; nothing else is left to do down here.</summary>
public sealed class EmptyQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : EnterToPortalBasementQuest(config, infrastructure, guard)
{
    /// <summary>
    /// The condition is never true, so this quest stays open while the inherited Goal and Before go
    /// on pointing to the portal or its panel.
    /// </summary>
    protected override async Task Work() => await Until(static () => false);
}
