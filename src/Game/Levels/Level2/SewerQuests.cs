/*
 * Holds the quests around the laboratory console, the levers and the sewers. A quest for an item
 * ends when the player has it, or when the places that need it have already been served, so a
 * spent item isn't asked for again. The quests for machines and doors wait for the state of the
 * machine itself. The alien key has two quests, one for finding it and one for charging it, and
 * both adapt their hints to a key that is already charged.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.World;
using static GoldenApples.Levels.Level2.Level2Places;

namespace GoldenApples.Levels.Level2;

/// <summary>It serves two panels; when both have had it, nobody needs it any more.</summary>
public sealed class FindValveBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : FindItemQuest(config, infrastructure, guard, 3, ItemType.WaterValve)
{
    /// <summary>
    /// Both panels have to be used before the wheel can be missed. With the drain done and the pipe
    /// door still shut, a player without the wheel must go on looking for it.
    /// </summary>
    protected override async Task Work() =>
        await Until(() => Has(ItemType.WaterValve) || (Part<DoorVertical>(DrainPanel).IsUsed && Part<DoorVertical>(PipePanel).IsUsed));
}

public sealed class FindAlienKeyBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : FindItemQuest(config, infrastructure, guard, 3, ItemType.AlienKey)
{
    /// <summary>
    /// Set in Choose and read in GetHintTarget. Until Choose has run it is false, and the base
    /// class picks the target.
    /// </summary>
    private bool _isCharged;

    /// <summary>Whoever had it charged before he lost it knows what it looks like, and only asks where it is.</summary>
    protected override SO_QuestConfig Choose(SO_QuestConfig config)
    {
        // Looks through the items holder for the key's own saved data, so the charge is recognised
        // even while the key isn't in the player's hands.
        _isCharged = Infrastructure.ItemsHolder.Items.Any(static item => item is AlienKeyItem { AdditionalData.isActivated: true });
        // Keeps only the last hint, which is GreenArrow in the installer's list. The with
        // expression makes a copy and leaves the given config as it was; an empty hint list would
        // throw here.
        return _isCharged ? config with { hints = [config.hints[^1]] } : config;
    }

    /// <summary>
    /// With the list cut to one hint, a hint's number no longer tells which one it was, so a
    /// charged key gives Goal for every number.
    /// </summary>
    protected override SceneObject? GetHintTarget(int hintNumber) => _isCharged ? Goal : base.GetHintTarget(hintNumber);

    /// <summary>
    /// The key may also sit in the console or in the portal panel; either shows that it has been
    /// found.
    /// </summary>
    protected override async Task Work() =>
        await Until(() => Has(ItemType.AlienKey) || Console.IsKeySetup || PortalPanel.IsAlienKeySetup);
}

public sealed class ActivateAlienKeyBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : BasementQuest(config, infrastructure, guard, 3)
{
    protected override SceneObject? Goal => Console.Object;

    /// <summary>
    /// Searched anew at each read, since the key may be charged or taken away at any time. A
    /// charged key whose object is inactive doesn't count, and the result is then null.
    /// </summary>
    private SceneObject? ChargedKey => Scene.OfType<AlienKey>().FirstOrDefault(static key => key is { isActivated: true, Object.ActiveInScene: true })?.Object;

    /// <summary>
    /// Once a charged key is there to be seen, every hint points to it instead of to the console.
    /// </summary>
    protected override SceneObject? GetHintTarget(int hintNumber) => ChargedKey ?? base.GetHintTarget(hintNumber);

    /// <summary>That the key has to be taken out again is shown for nothing.</summary>
    protected override async Task Work()
    {
        // The local makes sure that the handler is taken off the same console it was put on.
        var console = Console;
        console.OnAlienKeyActivated += ShowMainArrowHint;
        AtEnd(() => console.OnAlienKeyActivated -= ShowMainArrowHint);
        // If the key was charged before this quest began, the event has already passed and won't
        // come for it, so the arrow is shown at once.
        if (ChargedKey is not null)
        {
            ShowMainArrowHint();
        }

        // Charging alone isn't enough: the player must hold the active key or have put it into the
        // portal panel.
        await Until(() => HasActiveKey || PortalPanel.IsAlienKeySetup);
    }
}

public sealed class ActivateLeveragesBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : BasementQuest(config, infrastructure, guard, 3)
{
    protected override SceneObject? Goal => Scene.Require(Lever2);

    protected override IEnumerable<SceneObject> AlsoMeant => [Scene.Require(Lever1), Scene.Require(Lever3)];

    /// <summary>
    /// The monitor decides when the levers stand right; the quest sees only that its door has
    /// opened.
    /// </summary>
    protected override async Task Work() => await Until(() => Part<RandomLeverage>(LeverBankMonitor).IsDoorOpened);
}

public sealed class FindSecretDoorBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : BasementQuest(config, infrastructure, guard, 3)
{
    protected override SceneObject? Goal => Scene.Require(SecretDoorLeft);

    protected override IEnumerable<SceneObject> AlsoMeant => [Scene.Require(SecretDoorRight)];

    /// <summary>
    /// Ends when the sewers' zone is entered, not when the secret door moves.
    /// </summary>
    protected override async Task Work() => await Entered(Part<ZoneTrigger>(SewersZone));
}

/// <summary>
/// The filter on Items leaves out only a Crystal, and only once the Pazuzu lock is open; all else
/// on the list stays. Work looks at the drain panel alone, so picking these things up isn't needed
/// to finish.
/// </summary>
public sealed class DrainWaterBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : BasementQuest(config, infrastructure, guard, 3)
{
    protected override SceneObject? Goal => Scene.Require(DrainPanel);

    /// <summary>Whoever looks around on the ground of the basin finds what an idol wants; and what that guards.</summary>
    protected override IEnumerable<InventoryItemSpawnData> Items =>
        Listed("BasementDrainItems").Where(thing => thing.itemType != ItemType.Crystal || Part<LockBase>(Pazuzu).IsLocked);

    protected override async Task Work() => await Until(() => Part<DoorVertical>(DrainPanel).IsUsed);
}

/// <summary>
/// Goal is worked out at each read, so it moves from the wheel to PipePanel as soon as the player
/// holds the valve, and back if he loses it. Work heeds only the panel.
/// </summary>
public sealed class OpenPipeDoorBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : BasementQuest(config, infrastructure, guard, 3)
{
    /// <summary>The wheel, as long as the player hasn't got it back.</summary>
    protected override SceneObject? Goal =>
        Has(ItemType.WaterValve) ? Scene.Require(PipePanel) : Thing(FindItemQuest.Uid(ItemType.WaterValve));

    protected override async Task Work() => await Until(() => Part<DoorVertical>(PipePanel).IsUsed);
}
