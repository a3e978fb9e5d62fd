/*
 * Holds the quests of the night, from getting into the house to the basement door, and the one
 * that waits for a player who returns. Most are pairs of a TakeItemQuest and an OpenLockQuest,
 * tied together by an item type and by the id "Night" plus that type. Play waits for the goal,
 * GetHintTarget says where the arrow points, and Before names a step that has to come first, or
 * null if there is none. The phone, the code lock and the basement door have waits of their own.
 */
using System.Numerics;
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.World;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

public sealed class SneakIntoAHouseQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play() => await Entered(Part<ZoneTrigger>(InHouseZone));

    /// <summary>
    /// The arrow leads to the stepladder, though the quest ends only inside the house. The written
    /// hints have no target.
    /// </summary>
    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Scene.Require(StepladderZone) : null;
}

/// <summary>Something to be found and taken along.</summary>
public abstract class TakeItemQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, ItemType kind) : Quest(config, infrastructure)
{
    /// <summary>The thing's own id, the same in every run.</summary>
    public string Uid => $"Night{kind}";

    /// <summary>
    /// The name of the list follows from the kind: SilverKey gives NightSilverKeyItems. Renaming a
    /// kind therefore means renaming its list.
    /// </summary>
    protected override IEnumerable<InventoryItemSpawnData> Items => Listed($"{Uid}Items");

    protected override async Task Play() => await Until(() => Has(kind));

    protected override SceneObject? GetHintTarget(int hintNumber) => IsLast(hintNumber) ? Thing(Uid) : null;
}

public sealed class BrownKeyQuest(SO_QuestConfig config, QuestInfrastructure infrastructure)
    : TakeItemQuest(config, infrastructure, ItemType.MedKey)
{
    /// <summary>
    /// Moves only the key itself, on a copy; whatever else is in the list stays put. On the other
    /// difficulties the key keeps the place from the list.
    /// </summary>
    protected override IEnumerable<InventoryItemSpawnData> Items => base.Items.Select(thing => Difficulty switch
    {
        DifficultyMode.Hard when thing.uid == Uid => thing with { spawnPoint = Scene.Require(BrownKeyAttic) },
        DifficultyMode.Insane when thing.uid == Uid => thing with { spawnPoint = Scene.Require(BrownKeyBathroom) },
        _ => thing,
    });

    /// <summary>
    /// Must agree with the places chosen in Items: the attic on Hard, and the ground floor for the
    /// bathroom on Insane and for the rest.
    /// </summary>
    protected override object[] GetHintArguments(int hintNumber) =>
        [Infrastructure.Texts.Find(Difficulty == DifficultyMode.Hard ? "HINT_IN_THE_ATTIC" : "HINT_ON_THE_GROUND_FLOOR")];
}

public sealed class SilverKeyQuest(SO_QuestConfig config, QuestInfrastructure infrastructure)
    : TakeItemQuest(config, infrastructure, ItemType.SilverKey);

public sealed class GoldKeyQuest(SO_QuestConfig config, QuestInfrastructure infrastructure)
    : TakeItemQuest(config, infrastructure, ItemType.GoldKey);

/// <summary>What lies about in workshops is never charged, so its list has a battery, too.</summary>
public sealed class ElectroGunQuest(SO_QuestConfig config, QuestInfrastructure infrastructure)
    : TakeItemQuest(config, infrastructure, ItemType.Shocker);

/// <summary>A lock, and what opens it. Without that the story goes back to where it was found.</summary>
public abstract class OpenLockQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, string place, ItemType key)
    : Quest(config, infrastructure)
{
    protected LockBase Lock => Part<LockBase>(place);

    /// <summary>
    /// The id has to equal the Uid of the matching TakeItemQuest, for example NightGoldKey for
    /// GoldKey.
    /// </summary>
    protected override Task Play() => Opened(Lock, key, $"Night{key}");

    protected override SceneObject? GetHintTarget(int hintNumber) => IsLast(hintNumber) ? Lock.Object : null;
}

public sealed class BrownLockQuest(SO_QuestConfig config, QuestInfrastructure infrastructure)
    : OpenLockQuest(config, infrastructure, BrownLock, ItemType.MedKey);

public sealed class SilverLockQuest(SO_QuestConfig config, QuestInfrastructure infrastructure)
    : OpenLockQuest(config, infrastructure, SilverLock, ItemType.SilverKey);

public sealed class GoldLockQuest(SO_QuestConfig config, QuestInfrastructure infrastructure)
    : OpenLockQuest(config, infrastructure, GoldLock, ItemType.GoldKey);

/// <summary>Whoever gets into the room in another way has done it, too.</summary>
public sealed class MonitorAlienLockQuest(SO_QuestConfig config, QuestInfrastructure infrastructure)
    : OpenLockQuest(config, infrastructure, MonitorLock, ItemType.Shocker)
{
    /// <summary>
    /// Has comes first because All is true for an empty sequence: without it, a player with no
    /// shocker would be sent for a battery. One charged shocker is enough to need no step before.
    /// </summary>
    protected override QuestStep? Before => Has(ItemType.Shocker) && Shockers.All(static shocker => shocker.NeedsBattery)
        ? new("NIGHT_BATTERY_QUEST", NearestBattery)
        : null;

    /// <summary>
    /// Goes from the inventory entries to the things themselves; OfType drops entries whose
    /// reference is null or no Shocker.
    /// </summary>
    private IEnumerable<Shocker> Shockers =>
        Infrastructure.ItemsHolder.GetItemsInInventoryByType(ItemType.Shocker).Select(Infrastructure.ItemsReferencesMediator.FindReference).OfType<Shocker>();

    /// <summary>To where the shocker lay, not to the player: the arrow mustn't change its mind on the way.</summary>
    private SceneObject? NearestBattery => AllLying(ItemType.Battery).MinBy(battery => Vector3.Distance(battery.Position, Scene.Require(ShockerSpot).Position));

    protected override async Task Play()
    {
        var room = Part<ZoneTrigger>(MonitorsZone);
        // Has to start before base.Play, which returns only when its own wait is over. Whichever
        // comes first ends the quest: the opened lock or the player inside the room.
        Beside(async stop =>
        {
            await Scene.Runtime.Waits.Until(() => room.IsPlayerInside, stop);
            FinishQuest();
        });
        await base.Play();
    }
}

public sealed class PhoneCodeQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    /// <summary>
    /// Done as soon as the thing in hand bears the phone's name; empty hands give null and the wait
    /// goes on.
    /// </summary>
    protected override async Task Play() => await Until(static () => Player.InteractSystem.ItemInHands?.Name == Phone);

    protected override SceneObject? GetHintTarget(int hintNumber) => IsLast(hintNumber) ? Scene.Require(Phone) : null;
}

public sealed class CodeLockQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    /// <summary>
    /// Remembers that the code was seen, so that Before doesn't send the player back once he puts
    /// the phone down or looks away.
    /// </summary>
    private bool _isCodeKnown;

    /// <summary>What he read at an earlier visit opens nothing any more.</summary>
    protected override QuestStep? Before => _isCodeKnown || SeesCode ? null : new("NIGHT_NEW_CODE_QUEST", Scene.Require(Phone));

    private LockCode Lock => Part<LockCode>(BasementLock);

    /// <summary>
    /// Three ways to learn the code: the last hint, which spells it out, the phone in hand, or a
    /// look at it.
    /// </summary>
    private bool SeesCode => IsLastHint || Player.InteractSystem.ItemInHands?.Name == Phone || LooksAt(Scene.Require(Phone));

    protected override async Task Play()
    {
        // An open lock ends this wait too, or a player who got it open without the phone would be
        // stuck here. The second wait is then over at once.
        await Until(() => SeesCode || !Lock.IsLocked);
        _isCodeKnown = true;
        await Until(() => !Lock.IsLocked);
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsLast(hintNumber) ? Lock.Object : null;

    /// <summary>
    /// Joins the parts of the code without separators: 4, 7 and 1 become "471".
    /// </summary>
    protected override object[] GetHintArguments(int hintNumber) => [string.Concat(Lock.Code)];
}

/// <summary>The end of the night: something hums below.</summary>
public class BasementDoorQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, QuestComponents? components = null)
    : Quest(config, infrastructure, components)
{
    private DoorBase Door => Part<DoorBase>(BasementDoor);

    /// <summary>
    /// Waits twice: first until the door counts as opened, then until its movement is over, so that
    /// whatever follows doesn't cut into it.
    /// </summary>
    protected override async Task Play()
    {
        await Until(() => Door.IsOpened);
        // From here on nobody spoils the end.
        Neighbor.Current?.IsIgnorePlayer = true;
        await Until(() => !Door.IsProcessOpen);
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsLast(hintNumber) ? Door.Object : null;
}

/// <summary>Whoever comes back to the town stands before the same door.</summary>
public sealed class DummyQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, GameProgressCtrl gameProgress)
    : BasementDoorQuest(config, infrastructure)
{
    /// <summary>
    /// The number is ignored: unlike in the base class, the door is the target at every hint.
    /// </summary>
    protected override SceneObject? GetHintTarget(int hintNumber) => Scene.Require(BasementDoor);

    /// <summary>Ghosts come without what they learned before, so they are told the code again.</summary>
    public override IEnumerable<string> GetHints
    {
        get
        {
            // Built anew at each reading, so a ghost gets the code that the lock has now. The
            // others get the plain text.
            var text = Infrastructure.Texts.Find("CH2_CHECKBASEMENT_DISCR");
            return
            [
                Difficulty == DifficultyMode.Ghost
                    ? $"{text}. {Infrastructure.Texts.Find("HINT_QUEST12", string.Concat(Part<LockCode>(BasementLock).Code))}"
                    : text,
            ];
        }
    }

    protected override async Task Play()
    {
        // The player is put before the door first, so that the wait in base.Play begins with him
        // there.
        var place = Scene.Require(BasementFront);
        Player.Object.Place(place.Position, place.Rotation);
        await base.Play();
        // Comes after base.Play, when the door has stopped moving, and before the change of level.
        await Watch(BasementCinematic.Make);
        gameProgress.EnterLevel(Const.LEVEL_2, Infrastructure.WindowHandler);
        // It is never done: there is nothing else to do up here.
        await Until(static () => false);
    }
}
