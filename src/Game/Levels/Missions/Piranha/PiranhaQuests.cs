using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.World;

namespace GoldenApples.Levels.Missions.Piranha;

public sealed class FindEmptyBucketComponents : PickupBackpackItemComponents
{
    /// <summary>What it stands behind.</summary>
    public required string Door { get; init; }

    /// <summary>Where the door's key lies.</summary>
    public required string KeySpot { get; init; }
}

/// <summary>A bucket behind a locked door, and a key that nobody has hidden very well.</summary>
public sealed class FindEmptyBucketQuest(SO_QuestConfig config, FindEmptyBucketComponents components, QuestInfrastructure infrastructure)
    : PickupRequiredBackPackItemQuest(config, components, infrastructure)
{
    private const string KeyUid = "TreeHouseKey";

    protected override IEnumerable<InventoryItemSpawnData> Items => [.. base.Items, Lay(ItemType.MedKey, KeyUid, components.KeySpot)];

    /// <summary>The key, as long as it is needed and lies about.</summary>
    private SceneObject? LyingKey => Part<DoorBase>(components.Door).IsLocked && !Has(ItemType.MedKey) ? Thing(KeyUid) : null;

    protected override Task Play()
    {
        Part<DoorBase>(components.Door).Lock!.LockedMessage = "GAME_HINT_TREE_HOUSE_KEY";
        Beside(async stop =>
        {
            while (LyingKey is { } key)
            {
                key.Look().Outline ??= HelpArrow.Rim;
                await Scene.Runtime.Waits.NextFrame(stop);
            }

            Thing(KeyUid)?.Look().Outline = null;
        });
        return base.Play();
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) && LyingKey is { } key ? key : base.GetHintTarget(hintNumber);
}

public sealed class CatchPiranhaComponents : InteractWithObjectComponents
{
    public required TugOfWarComponents TugOfWar { get; init; }

    public required string Fish { get; init; }

    /// <summary>Where somebody sets out who has heard it.</summary>
    public required string NeighborChaseStartPoint { get; init; }
}

/// <summary>A net, a bucket, and a fish that sees it the other way round.</summary>
public sealed class CatchPiranhaQuest(SO_QuestConfig config, CatchPiranhaComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure), ITugOfWarQuest
{
    public TugOfWar TugOfWar => field ??= new TugOfWar(components.TugOfWar, Infrastructure, this);

    protected override Task Play()
    {
        Line(Scene.Require(components.Fish));
        return base.Play();
    }

    protected override async Task<bool> OnInteracted()
    {
        if (!await base.OnInteracted())
        {
            return false;
        }

        Infrastructure.ItemsReferencesMediator.RemoveFromInventory(ItemType.EmptyBucket);
        var neighbor = Neighbor.Current;
        // Nobody is caught with a fish on his hook.
        neighbor?.Object.Active = false;
        AtEnd(() => neighbor?.Object.Active = true);
        await Pull(TugOfWar);
        if (!TugOfWar.IsWon)
        {
            await Lose();
        }

        Scene.Require(components.Fish).Active = Target.Active = false;
        neighbor?.Object.Active = true;
        neighbor?.ComeRunning(Scene.Require(components.NeighborChaseStartPoint).Position);
        return true;
    }
}

/// <summary>Swims its rounds before the jetty, and shows its teeth above the water now and then.</summary>
internal sealed class PiranhaRounds : Component, IFrame
{
    private const float Radius = 0.75f;
    private const float SecondsARound = 3.6f;
    private const float Rounds = 3;
    private const float Leap = 0.75f;

    private Vector3 _middle;
    private double _begin;

    /// <summary>Shows its teeth now.</summary>
    public void Show() => _begin = Runtime.Clock.Game + (SecondsARound / 2);

    public void Frame(float seconds)
    {
        var rounds = (float)(((Runtime.Clock.Game - _begin) / SecondsARound % Rounds + Rounds) % Rounds);
        var (sin, cos) = MathF.SinCos(rounds * MathF.Tau);
        // Half of every third round goes through the air.
        var leap = MathF.Max(0, MathF.Sin((rounds - Rounds + 0.5f) * MathF.Tau)) * (rounds > Rounds - 0.5f ? Leap : 0);
        Object.LocalPosition = _middle + new Vector3(cos * Radius, leap, sin * Radius);
        Object.LocalRotation = Turn.LookAlong(new Vector3(-sin, 0, cos)) * Turn.Yaw(9 * MathF.Sin(rounds * 40));
    }

    protected override void OnCreate() => _middle = Object.LocalPosition;
}
