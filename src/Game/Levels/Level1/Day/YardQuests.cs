/*
 * Holds the tutorial quests around the neighbour's yard: ducking at a noise, taking an apple,
 * breaking a window with it, fetching the gate key and unlocking the gate. Each Play shows its
 * text and then waits for a condition in the world or the inventory; when it returns, the quest
 * has nothing more to wait for. AppleQuest and BreakWindowQuest share one apple id and one item
 * list, and GateLockQuest uses the key id of KeyQuest.
 */
using System.Numerics;
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.World;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

public sealed class NoiseQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, HudHandler hud) : Quest(config, infrastructure)
{
    // Whoever doesn't want to duck has read it by then.
    private const float LongestSeconds = 5;

    protected override async Task Play()
    {
        Say("TUTORIAL_NOISE");
        hud.SitAnimate(true);
        AtEnd(() => hud.SitAnimate(false));
        var end = Scene.Runtime.Clock.Game + LongestSeconds;
        // An apple carried from the start must not count, or the wait would end at once. Only one
        // picked up during the quest does.
        var hadApple = Has(ItemType.Apple);
        await Until(() => Player.Movement.IsSitted || (!hadApple && Has(ItemType.Apple)) || Scene.Runtime.Clock.Game > end);
    }
}

public sealed class AppleQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    /// <summary>
    /// BreakWindowQuest looks for its apple by this same id, so the two quests must keep using one
    /// constant.
    /// </summary>
    public const string Apple = "TutorialApple";
    public const string ItemsConfig = "TutorialAppleItems";

    protected override IEnumerable<InventoryItemSpawnData> Items => Listed(ItemsConfig);

    protected override async Task Play()
    {
        Mark(Scene.Require(TutorialApple), width: 1);
        Say("TUTOR_TAKE_BOTTLE", Thing(Apple));
        await Until(() => Has(ItemType.Apple));
    }
}

/// <summary>An apple opens more doors than a key, and windows too.</summary>
public sealed class BreakWindowQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    // An apple is on its way that long.
    private const float Flight = 1.6f;

    /// <summary>
    /// The first pane is the one the player is guided to, but breaking any of the three is enough.
    /// </summary>
    private static readonly string[] Windows = [WindowLivingSouth1, WindowLivingWest, WindowLivingSouth2];

    // Another one falls from the tree when the last is squashed.
    protected override IEnumerable<InventoryItemSpawnData> Items => Listed(AppleQuest.ItemsConfig);

    protected override async Task Play()
    {
        var windows = Windows.Select(Part<BrokenGlass>).ToArray();
        Advise(ScreenHintType.Throw, "TUTOR_BREAK_WINDOW", static () => Player.HasItemInHands);
        // So far in the past that IsArmed is false until something is held for the first time.
        var thrown = double.MinValue;
        await Guide(
            () => IsArmed()
                ? ("TUTOR_WINDOW_QUEST", windows[0].Object)
                : ("TUTOR_TAKE_BOTTLE", NextApple()),
            until: () => Array.Exists(windows, static window => window.isBroken));

        // Stays true for a moment after the throw, so the player isn't sent for another apple
        // while the first still flies. Last held at 10.0, it answers true until just before 11.6.
        bool IsArmed()
        {
            if (Has(ItemType.Apple) || Player.HasItemInHands)
            {
                thrown = Scene.Runtime.Clock.Game;
            }

            return Scene.Runtime.Clock.Game < thrown + Flight;
        }

        SceneObject? NextApple()
        {
            // Guide may ask again and again, so new apples are laid out only when none is found
            // under the id.
            if (Thing(AppleQuest.Apple) is null)
            {
                SpawnItems();
            }

            return Thing(AppleQuest.Apple);
        }
    }
}

public sealed class KeyQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    public const string Key = "TutorialGateKey";

    /// <summary>
    /// Divides a key in its place from a dropped one: 0.8 away from GateKeySpot it still gets
    /// TUTOR_TAKE_KEY, 1.2 away TUTOR_KEY_DROPPED.
    /// </summary>
    private const float Near = 1;

    protected override IEnumerable<InventoryItemSpawnData> Items => Listed("TutorialGateKeyItems");

    protected override async Task Play()
    {
        // Panes are whole again at each visit, and it may have been another one.
        Part<BrokenGlass>(WindowLivingSouth1).StandOpen();
        var sill = Scene.Require(GateKeySpot).Position;
        await Guide(
            () => Thing(Key) is { } key && Vector3.Distance(key.Position, sill) > Near ? ("TUTOR_KEY_DROPPED", key) : ("TUTOR_TAKE_KEY", Thing(Key)),
            until: () => Has(ItemType.GateKey));
    }
}

public sealed class GateLockQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play()
    {
        var gate = Part<LockBase>(GateLock);
        Say("TUTOR_UNLOCK_GATE", gate.Object);
        await Opened(gate, ItemType.GateKey, KeyQuest.Key);
    }
}
