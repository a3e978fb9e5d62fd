/*
 * Declares a chapter's search quests: lay items in the world, then wait until the player holds
 * them. A quest yields what it needs through Items, and its async Play runs the steps in order,
 * pausing in Until, Watch or Frame. GetHintTarget is asked separately for the object the hint
 * arrow points at, so quests whose target changes keep it in a field that Play updates before it
 * stages new hints. Laid things are found again by their uid, so the string given to Lay and the
 * one given to Thing or FindReference must stay equal.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.World;

namespace GoldenApples.Chapters;

public class TreasureComponents : QuestComponents
{
    public required string SpawnPoint { get; init; }
}

/// <summary>Something lies there to be found; another one of its kind does as well.</summary>
/// <param name="words">The terms of the hints that come before the arrow.</param>
public abstract class TreasureQuest(SO_QuestConfig config, TreasureComponents components, QuestInfrastructure infrastructure, ItemType wanted, params string[] words)
    : Quest(config with { hints = [.. words, SO_QuestConfig.GreenArrow] }, infrastructure, components)
{
    // Laid under the same Uid that Treasure looks up; a different string in either place would
    // leave the arrow without a target.
    protected override IEnumerable<InventoryItemSpawnData> Items => [Lay(wanted, Uid, components.SpawnPoint)];

    protected SceneObject? Treasure => Thing(Uid);

    private string Uid => $"Treasure{wanted}";

    // Asks for the type and not for the laid object, so another item of that type ends the quest
    // too, even one already held when Play begins.
    protected override async Task Play() => await Until(() => Has(wanted));

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Treasure : null;
}

public sealed class ShovelTreasureQuest(SO_QuestConfig config, TreasureComponents components, QuestInfrastructure infrastructure)
    : TreasureQuest(config, components, infrastructure, ItemType.Shovel, "MISSION_2_2_HINT_3");

public sealed class BrandNewWeaponQuest(SO_QuestConfig config, TreasureComponents components, QuestInfrastructure infrastructure)
    : TreasureQuest(config, components, infrastructure, ItemType.AppleGun, "MISSION_2_4_HINT_1", "MISSION_2_4_HINT_2", "MISSION_2_4_HINT_3")
{
    protected override int HintsAllowed => AllHints;
}

public sealed class PuzzleQuestComponents : QuestComponents
{
    /// <summary>Where the pieces lie, in the order of <see cref="PuzzleType"/>.</summary>
    public required IReadOnlyList<string> SpawnPoints { get; init; }

    public required Func<QuestInfrastructure, BaseCinematic> LetterFilm { get; init; }

    public required Func<QuestInfrastructure, BaseCinematic> PuzzleFilm { get; init; }
}

/// <summary>Find the four pieces of a picture. The title tells where to look for the next one.</summary>
public sealed class PuzzlesQuest(SO_QuestConfig config, PuzzleQuestComponents components, QuestInfrastructure infrastructure)
    : Quest(config, infrastructure, components)
{
    /// <summary>
    /// GetValues returns the members ordered by value, which decides the piece that is asked for
    /// first.
    /// </summary>
    private static readonly PuzzleType[] Pieces = Enum.GetValues<PuzzleType>();

    /// <summary>
    /// The piece the arrow points at. It is null until Play has staged the first hints, so there is
    /// no arrow target during the letter film.
    /// </summary>
    private PuzzleType? _next;

    /// <summary>
    /// The pieces share one item type, so the uid and the puzzleType in the additional data tell
    /// them apart. The enum value is also the index into SpawnPoints, so that list needs an entry
    /// for each value.
    /// </summary>
    protected override IEnumerable<InventoryItemSpawnData> Items => Pieces.Select(piece => Lay(ItemType.Puzzle, $"Puzzle{piece}", components.SpawnPoints[(int)piece]) with
    {
        additionalData = new PuzzleItemAdditionalData { puzzleType = piece },
    });

    protected override async Task Play()
    {
        await Watch(components.LetterFilm);
        // No count of found pieces can equal -1, so the first pass stages hints even when nothing
        // has been found.
        var told = -1;
        // The cast to a nullable type matters: without it FirstOrDefault would give the enum's
        // zero value once no piece is missing, and the loop would not end.
        while (Pieces.Where(piece => !IsFound(piece)).Cast<PuzzleType?>().FirstOrDefault() is { } next)
        {
            // Hints are staged anew when the number of found pieces changes, not in each frame.
            // The number is compared rather than the next piece, because finding a later piece
            // first leaves the next one as it was but still changes the words.
            if (Pieces.Count(IsFound) is var found && found != told)
            {
                (_next, told) = (next, found);
                // With nothing found and piece 0 next, the terms end in 2 and 1. Once one piece is
                // found and piece 1 is next, they end in 3 and 8. If another piece was found
                // before piece 0, they end in 2 and 7.
                Stage($"MISSION_2_1_HINT_{(int)next + 2}", $"MISSION_2_1_HINT_{(found == 0 ? 1 : (int)next + 7)}", SO_QuestConfig.GreenArrow);
            }

            await Frame();
        }

        // The pieces stay in the inventory during the film and are taken away after it.
        await Watch(components.PuzzleFilm);
        Infrastructure.ItemsReferencesMediator.TryRemoveItemsFromInventory(ItemType.Puzzle, Pieces.Length);
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) && _next is { } next ? Thing($"Puzzle{next}") : null;

    /// <summary>
    /// Checks the very object laid for this piece, since a check by type could not tell the four
    /// apart. A piece without a reference counts as not found.
    /// </summary>
    private bool IsFound(PuzzleType piece) =>
        Infrastructure.ItemsReferencesMediator is var things && things.FindReference($"Puzzle{piece}") is { } thing && things.IsConcreteItemInInventory(thing);
}

/// <summary>
/// The policeman carries half a card. It can be taken from him while he is paralysed; the third blow makes him drop it.
/// </summary>
public sealed class PolicemanBrokenCardQuest(SO_QuestConfig config, TreasureComponents components, QuestInfrastructure infrastructure)
    : Quest(config with { hints = ["MISSION_2_3_HINT_1", "MISSION_2_3_HINT_3", "MISSION_2_3_HINT_2", "MISSION_2_3_HINT_4"] }, infrastructure, components)
{
    private const string Uid = "PolicemanCard";
    private const int Blows = 3;

    protected override int HintsAllowed => AllHints;

    protected override IEnumerable<InventoryItemSpawnData> Items => [Lay(ItemType.BrokenCard, Uid, components.SpawnPoint)];

    // Fastens the card to the policeman, lets his state changes decide whether it can be taken,
    // and waits until a broken card is in the inventory. Policeman.Current has to be set by the
    // time this runs.
    protected override async Task Play()
    {
        var (policeman, blows) = (Policeman.Current!, 0);
        // With a broken card already held, or no laid card to be found, nothing is fastened and
        // the wait below is all that remains.
        if (!Has(ItemType.BrokenCard) && Thing(Uid) is { } card)
        {
            card.SetParent(policeman.Object);
            (card.LocalPosition, card.LocalRotation) = (new(0.14f, 1.02f, 0.23f), Turn.Euler(90, 0, 0));
            // While it sticks to him a hand finds it before his coat.
            var box = card.Require<BoxCollider>();
            // Kept so that Loosen can restore the box. It grows by 0.22 in height while its centre
            // rises by half of that, 0.11, so the lower edge stays in place and the growth goes
            // upwards.
            var (middle, size) = (box.Center, box.Size);
            (box.Center, box.Size) = (middle + new Vector3(0, 0.11f, 0), size + new Vector3(0.05f, 0.22f, 0.05f));
            // Registered as soon as the box has been enlarged, so its size is restored at the end
            // even if the third blow never comes.
            AtEnd(Loosen);
            // Closed to the player until Follow sees a state that opens it.
            Offer(card, false);
            policeman.OnStateChanged += Follow;
            // Follow captures this run's card and counter, so it must be taken off the policeman
            // when the quest ends.
            AtEnd(() => policeman.OnStateChanged -= Follow);

            void Follow(BaseAI who, StateMachine? state)
            {
                // After the third blow or once a card is held, later states must not switch the
                // colliders off again.
                if (blows >= Blows || Has(ItemType.BrokenCard))
                {
                    return;
                }

                blows += state is StunnedState ? 1 : 0;
                // Recomputed at each change, so leaving paralysis closes the card again. Stunned,
                // paralysed, stunned gives blow counts of 1, 1, 2 and a card that is closed, open,
                // closed; one more stun opens it for good.
                Offer(card, state is ParalyzedState || blows >= Blows);
                if (blows >= Blows)
                {
                    // Let go of him first, then give the box its own size back, then hand the body
                    // to physics so that it falls. Its colliders were switched on just above.
                    card.SetParent(null);
                    Loosen();
                    card.Get<Body>()?.IsKinematic = false;
                }
            }

            void Loosen() => (box.Center, box.Size) = (middle, size);
        }

        await Until(() => Has(ItemType.BrokenCard));
    }

    private static void Offer(SceneObject card, bool canBeTaken)
    {
        // Goes through the colliders below the card as well, so that no part of it stays touchable
        // while it is closed.
        foreach (var collider in card.GetAllBelow<Collider>())
        {
            collider.Enabled = canBeTaken;
        }
    }
}

/// <summary>Find the other half. Two halves make a card.</summary>
public sealed class BrokenCardSecondPartQuest(SO_QuestConfig config, TreasureComponents components, QuestInfrastructure infrastructure)
    : Quest(config with { hints = ["MISSION_2_5_HINT_1", SO_QuestConfig.GreenArrow, "MISSION_2_5_HINT_3", "MISSION_2_5_HINT_4"] }, infrastructure, components)
{
    private const string Uid = "SecondCard";

    protected override int HintsAllowed => AllHints;

    protected override IEnumerable<InventoryItemSpawnData> Items =>
        [Lay(ItemType.BrokenCard, Uid, components.SpawnPoint) with { additionalData = new BrokenCardAdditionalData { cardType = BrokenCardType.Right } }];

    protected override async Task Play()
    {
        var things = Infrastructure.ItemsReferencesMediator;
        // Both conditions are needed: the first asks for this very half, the second for at least
        // two halves, since the two removed below are taken by type.
        await Until(() => things.FindReference(Uid) is { } second && things.IsConcreteItemInInventory(second)
            && things.GetItemsByTypeFromInventory(ItemType.BrokenCard).CountItems() > 1);
        things.TryRemoveItemsFromInventory(ItemType.BrokenCard, 2);
        things.AddToInventory(ItemType.AssembledCard);
    }

    /// <summary>The arrow stays when more words follow it.</summary>
    protected override SceneObject? GetHintTarget(int hintNumber) => hintNumber > 1 ? Thing(Uid) : null;
}

public sealed class RocketTimeComponents : TreasureComponents
{
    public required string SecondPart { get; init; }

    /// <summary>Where to dig; it is there once the rocket is whole.</summary>
    public required string DiggingZone { get; init; }

    public required Func<QuestInfrastructure, BaseCinematic> Film { get; init; }
}

/// <summary>Put a rocket together, and dig where it points.</summary>
public sealed class RocketTimeQuest(SO_QuestConfig config, RocketTimeComponents components, QuestInfrastructure infrastructure)
    : TreasureQuest(config, components, infrastructure, ItemType.SecretRocket, "MISSION_2_6_HINT_3")
{
    /// <summary>
    /// What the arrow points at now. Play moves it from the rocket to the second part and on to the
    /// digging zone, setting it before the matching Stage call.
    /// </summary>
    private SceneObject? _goal;

    protected override async Task Play()
    {
        var (half, zone) = (Part<RocketTimeSecondPart>(components.SecondPart), Part<ZoneTrigger>(components.DiggingZone));
        _goal = Treasure;
        // The rocket may already be joined to its other part, so a connection ends this wait as
        // well as holding the rocket does.
        await Until(() => half.IsConnected || Has(ItemType.SecretRocket));
        _goal = half.Object;
        Stage("MISSION_2_6_HINT_1", "MISSION_2_6_HINT_4", SO_QuestConfig.GreenArrow);
        // Passes without a further step from the player when the parts were joined before the
        // previous wait ended.
        await Until(() => half.IsConnected);
        _goal = zone.Object;
        Stage("MISSION_2_6_HINT_6", "MISSION_2_6_HINT_5", SO_QuestConfig.GreenArrow);
        Mark(zone.Object);
        await Entered(zone);
        await Watch(components.Film);
    }

    /// <summary>
    /// Replaces the base answer, which would keep pointing at the rocket through the later stages.
    /// </summary>
    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? _goal : null;
}
