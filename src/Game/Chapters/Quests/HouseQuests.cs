/*
 * Plays visits to houses of the town, each a fixed sequence of waits. HouseQuest seals Play: it
 * switches on the props, aims the guide arrow at the zone and then hands over to the subclass's
 * Visit, whose return ends Play. A Visit waits for a condition, calls Stage with the terms of the
 * next step and moves Goal where the arrow should lead from then on; GetHintTarget reads Goal
 * whenever it is asked. Where the first wait also accepts a later deed, a player who does it from
 * outside the zone isn't held up.
 */
using Engine;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.World;

namespace GoldenApples.Chapters;

/// <summary>A visit to a house of the town.</summary>
public class HouseComponents : QuestComponents
{
    /// <summary>The house's surroundings, a <see cref="ZoneTrigger"/>.</summary>
    public required string Zone { get; init; }

    /// <summary>What stands there only for the quest.</summary>
    public string? Props { get; init; }
}

/// <param name="way">The term of the hint that tells how to get there, before the arrow shows it.</param>
public abstract class HouseQuest(SO_QuestConfig config, HouseComponents components, QuestInfrastructure infrastructure, string way)
    : Quest(config with { hints = [way, SO_QuestConfig.GreenArrow] }, infrastructure, components)
{
    /// <summary>What the guide arrow points at.</summary>
    protected SceneObject? Goal { get; set; }

    protected ZoneTrigger Zone => Part<ZoneTrigger>(components.Zone);

    // Sealed, so that a visit can neither skip the props nor start without a Goal; subclasses put
    // their steps into Visit.
    protected sealed override async Task Play()
    {
        if (components.Props is { } props)
        {
            Scene.Require(props).Active = true;
        }

        // Set before Visit runs, so the arrow leads to the house until the visit chooses another
        // Goal. One that never does, like the collector's, keeps this.
        Goal = Zone.Object;
        await Visit();
    }

    protected abstract Task Visit();

    // Goal is null until Play has set it, so the arrow has no target before that.
    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Goal : null;
}

public sealed class KittensHouseComponents : HouseComponents
{
    /// <summary>
    /// Needs at least one name, as the visit aims the arrow at the first.
    /// </summary>
    public required IReadOnlyList<string> Kittens { get; init; }

    /// <summary>The one that was picked acts in it.</summary>
    public required Func<QuestInfrastructure, SceneObject, BaseCinematic> Film { get; init; }
}

/// <summary>Find the kittens and stroke one.</summary>
public sealed class KittensHouseQuest(SO_QuestConfig config, KittensHouseComponents components, QuestInfrastructure infrastructure)
    : HouseQuest(config, components, infrastructure, "MISSION_1_1_HINT1")
{
    protected override async Task Visit()
    {
        Kitten[] kittens = [.. components.Kittens.Select(Part<Kitten>)];
        // Runs parallel to the kittens: strokes[i] tells about kittens[i]. Made before the first
        // wait, so that a kitten stroked before the player enters the zone counts too.
        Func<bool>[] strokes = [.. kittens.Select(Uses)];
        Goal = kittens[0].Object;
        // A stroke from outside the zone ends this wait as well, and then the next one at once.
        await Until(() => Zone.IsPlayerInside || strokes.Any(static isStroked => isStroked()));
        Stage("MISSION_1_1_PET_CAT", "MISSION_1_1_HINT2", "MISSION_1_1_HINT4", SO_QuestConfig.GreenArrow);
        await Until(() => strokes.Any(static isStroked => isStroked()));
        // Asks the strokes again after the wait, so it relies on them still answering true. If
        // only the second kitten was stroked, the index is 1 and kittens[1] acts in the film; if
        // several were, the first in the list wins.
        var picked = kittens[Array.FindIndex(strokes, static isStroked => isStroked())];
        await Watch(i => components.Film(i, picked.Object));
    }
}

public sealed class PolicemanHouseComponents : HouseComponents
{
    public required string Note { get; init; }
}

/// <summary>Read what lies before the policeman's house.</summary>
public sealed class PolicemanHouseQuest(SO_QuestConfig config, PolicemanHouseComponents components, QuestInfrastructure infrastructure)
    : HouseQuest(config, components, infrastructure, "MISSION_1_2_HINT2")
{
    protected override async Task Visit()
    {
        var note = Part<TheNote>(components.Note);
        await Entered(Zone);
        note.SetDescription("NEWSPAPER_HEADER_13_M");
        Goal = note.Object;
        Stage("MISSION_1_2_HINT1", "MISSION_1_2_HINT3", SO_QuestConfig.GreenArrow);
        // Listens only from here on, so a note closed before the player entered the zone doesn't
        // count. It is closing the note that ends the visit, not opening it.
        await Until(Hears(heard => note.OnNoteClosed += heard, heard => note.OnNoteClosed -= heard));
    }
}

public sealed class CaoShopBoxesComponents : HouseComponents
{
    /// <summary>The shopkeeper, or whoever gives the work.</summary>
    public required string MrCao { get; init; }

    public required string PlaceBoxesZone { get; init; }
}

/// <summary>Carry five boxes to the shopkeeper's yard. One that was there has been counted, whatever becomes of it.</summary>
public sealed class MrCaoShopQuest(SO_QuestConfig config, CaoShopBoxesComponents components, QuestInfrastructure infrastructure)
    : HouseQuest(config, components, infrastructure, "MISSION_1_3_HINT2")
{
    private const int Boxes = 5;

    protected override async Task Visit()
    {
        var (keeper, yard) = (Part<IInteractable>(components.MrCao), Part<ZoneTrigger>(components.PlaceBoxesZone));
        await Entered(Zone);
        Goal = keeper.gameObject;
        Stage("MISSION_1_3_TASK_CAO", "MISSION_1_3_HINT3", "MISSION_1_3_HINT5", SO_QuestConfig.GreenArrow);
        // Turning to the keeper counts only once the zone has been entered, because listening
        // starts here.
        await Until(Uses(keeper));
        Goal = yard.Object;
        Stage("MISSION_1_3_HINT4", "MISSION_1_3_HINT6", "MISSION_1_3_HINT1", SO_QuestConfig.GreenArrow);
        Mark(yard.Object);
        // Each round takes one box and marks it as used, which keeps Find from returning it again.
        // With three boxes in the yard, three rounds find one each and the fourth waits for
        // another. Nothing lowers the count when a box is carried off.
        for (var counted = 0; counted < Boxes; counted++)
        {
            QuestObject? box = null;
            // The condition itself stores what it finds, so the box is set once the wait is over.
            await Until(() => (box = Find(yard)) is not null);
            box!.QuestObjectStatus = QuestObjectStatus.Used;
        }
    }

    /// <summary>
    /// A box still in the player's hands is passed over, so carrying it through the yard isn't
    /// enough. Things without a QuestObject yield null, which the pattern rejects.
    /// </summary>
    private static QuestObject? Find(ZoneTrigger yard) => yard.Things.Select(static thing => thing.Get<QuestObject>())
        .FirstOrDefault(static box => box is { QuestObjectType: QuestObjectType.Box, QuestObjectStatus: QuestObjectStatus.NotUsed }
            && box.Object != Player.InteractSystem.ItemInHands);
}

public sealed class CollectorsHouseComponents : HouseComponents
{
    public required string BrokenGlass { get; init; }

    public required string GunSpawnPoint { get; init; }
}

/// <summary>Take a gun out of a collector's window.</summary>
public sealed class CollectorsHouseQuest(SO_QuestConfig config, CollectorsHouseComponents components, QuestInfrastructure infrastructure)
    : HouseQuest(config, components, infrastructure, "MISSION_1_4_HINT2")
{
    /// <summary>
    /// Ties the gun that is laid out to the one IsTaken looks for; another gun in the inventory
    /// doesn't count.
    /// </summary>
    private const string Uid = "CollectorsGun";

    protected override IEnumerable<InventoryItemSpawnData> Items => [Lay(ItemType.Gun, Uid, components.GunSpawnPoint)];

    protected override async Task Visit()
    {
        var pane = Part<BrokenGlass>(components.BrokenGlass);
        // Whoever already has the gun passes this wait and both that follow.
        await Until(() => Zone.IsPlayerInside || pane.isBroken || IsTaken());
        Stage("MISSION_1_4_FIND_WEAPON", "MISSION_1_4_HINT3", "MISSION_1_4_HINT4");
        await Until(() => pane.isBroken || IsTaken());
        // The rest is plain to see.
        Stage("MISSION_1_4_HINT1");
        await Until(IsTaken);
    }

    /// <summary>
    /// The var pattern always matches and only gives the mediator a name. A gun that can't be found
    /// counts as not taken.
    /// </summary>
    private bool IsTaken() =>
        Infrastructure.ItemsReferencesMediator is var things && things.FindReference(Uid) is { } gun && things.IsConcreteItemInInventory(gun);
}

public sealed class ScaryHotelComponents : HouseComponents
{
    public required string ClosedSign { get; init; }

    public required Func<QuestInfrastructure, BaseCinematic> Film { get; init; }
}

/// <summary>Shoot the sign off a hotel that is closed, for good reasons.</summary>
public sealed class ScaryHotelQuest(SO_QuestConfig config, ScaryHotelComponents components, QuestInfrastructure infrastructure)
    : HouseQuest(config, components, infrastructure, "MISSION_1_5_HINT2")
{
    protected override async Task Visit()
    {
        var sign = Part<ClosedSign>(components.ClosedSign);
        // Listens before the first wait, so a sign shot down from afar counts. Both waits below
        // read the same answer.
        var isDropped = Hears(heard => sign.OnSignDropped += heard, heard => sign.OnSignDropped -= heard);
        Goal = sign.Object;
        await Until(() => Zone.IsPlayerInside || isDropped());
        Stage("MISSION_1_5_HINT1", "MISSION_1_5_HINT3", "MISSION_1_5_SHOOT", SO_QuestConfig.GreenArrow);
        await Until(isDropped);
        await Watch(components.Film);
    }
}

public sealed class CityPrisonComponents : HouseComponents
{
    /// <summary>
    /// One broken pane is enough to get in.
    /// </summary>
    public required IReadOnlyList<string> BrokenGlasses { get; init; }

    public required string BoardLock { get; init; }

    public required string PrisonKeySpawnPoint { get; init; }

    public required string Poster { get; init; }

    public required Func<QuestInfrastructure, BaseCinematic> Film { get; init; }
}

/// <summary>Get into the prison, by key or by window, and read a poster there.</summary>
public sealed class CityPrisonQuest(SO_QuestConfig config, CityPrisonComponents components, QuestInfrastructure infrastructure)
    : HouseQuest(config, components, infrastructure, "MISSION_1_6_HINT_2")
{
    protected override IEnumerable<InventoryItemSpawnData> Items => [Lay(ItemType.PrisonKey, nameof(ItemType.PrisonKey), components.PrisonKeySpawnPoint)];

    protected override async Task Visit()
    {
        var poster = Part<PosterInteractor>(components.Poster);
        // Can't be used until the prison is open, so that reading it comes last.
        poster.Enabled = false;
        await Until(() => Zone.IsPlayerInside || IsOpen());
        Stage("MISSION_1_6_FIND_ANOUNCEMENT", "MISSION_1_6_HINT_5", "MISSION_1_6_HINT_6");
        await Until(IsOpen);
        poster.Enabled = true;
        Goal = poster.Object;
        Stage("MISSION_1_6_HINT_1", "MISSION_1_6_HINT_3", "MISSION_1_6_HINT_4", SO_QuestConfig.GreenArrow);
        await Until(Uses(poster));
        await Watch(components.Film);
    }

    /// <summary>
    /// Either way in will do: the lock undone or any one pane broken. With no panes listed, only
    /// the lock decides.
    /// </summary>
    private bool IsOpen() => !Part<LockBase>(components.BoardLock).IsLocked || components.BrokenGlasses.Any(pane => Part<BrokenGlass>(pane).isBroken);
}
