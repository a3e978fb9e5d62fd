/*
 * Holds the mission's own quests, those that need more than a stock quest offers. Those that wait
 * for something in the world override Play: they hook an event, wait for it and then raise the
 * shared ScareController. Those at an object override OnInteracted, whose result says whether the
 * interaction has done its job. The coat hanger does both and leaves the scare alone, but hands
 * the neighbour over to BehaviourNeighbour4_1. Whatever a quest hooks up for its wait is undone
 * when it ends.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Missions.Haunted;

/// <summary>A window breaks, and nobody is there.</summary>
public sealed class BrokeGlassQuest(SO_QuestConfig config, QuestComponents components, ScareController scare, QuestInfrastructure infrastructure)
    : Quest(config, infrastructure, components)
{
    protected override async Task Play()
    {
        // Whoever came in through one has done it already.
        var panes = Scene.OfType<BrokenGlass>().ToArray();
        var isBroken = false;
        void Break(SceneObject by) => isBroken = true;
        // Hooks first and reads isBroken after, so a pane that broke before the quest began counts
        // too. With |= one broken pane is enough, and a later whole one doesn't clear it. AtEnd
        // unhooks each pane however many have broken.
        foreach (var pane in panes)
        {
            pane.OnGlassBroken += Break;
            isBroken |= pane.isBroken;
            AtEnd(() => pane.OnGlassBroken -= Break);
        }

        await Until(() => isBroken);
        scare.Increase();
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Scene.Require(Town.TownPlaces.WindowLivingSouth1) : null;
}

/// <summary>A cat that is stared at long enough says so.</summary>
public sealed class MakeVoiceCat(SO_QuestConfig config, QuestComponents components, ScareController scare, AlienCatAlertEvent alertEvent, QuestInfrastructure infrastructure)
    : Quest(config, infrastructure, components), AlienCatAlertEvent.ISubscribed
{
    private bool _isHeard;

    private AlienCat Cat => Scene.OfType<AlienCat>().First();

    /// <summary>
    /// Only sets a flag; Play waits for it and does the rest. Where the cry came from and whether
    /// it was aggressive make no difference.
    /// </summary>
    public void OnEvent(Vector3 position, bool isAggressive) => _isHeard = true;

    protected override async Task Play()
    {
        // The flag is cleared before listening starts, so only a cry during this quest counts.
        // Petting is off for as long as the quest runs, and AtEnd gives it back.
        var cat = Cat;
        (cat.CanPet, _isHeard) = (false, false);
        alertEvent.Listen(this);
        AtEnd(() =>
        {
            alertEvent.UnListen(this);
            cat.CanPet = true;
        });
        await Until(() => _isHeard);
        scare.Increase();
        // Reads the cat's position after the wait, so he goes to where it is now and not to where
        // it was when the quest began.
        Neighbor.Current?.WalkToDestination(cat.Object.Position);
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Cat.Object : null;
}

/// <summary>His own cameras cry for help.</summary>
public sealed class MakeActiveCameraQuest(SO_QuestConfig config, QuestComponents components, ScareController scare, QuestInfrastructure infrastructure)
    : Quest(config, infrastructure, components)
{
    private const float HowlSeconds = 1;

    protected override async Task Play()
    {
        // Taken once as an array, so that the very cameras that were hooked are unhooked and later
        // switched off.
        var cameras = Scene.OfType<SecurityCameraController>().ToArray();
        var howls = Hears(heard => Array.ForEach(cameras, camera => camera.ActiveCamera += heard), heard => Array.ForEach(cameras, camera => camera.ActiveCamera -= heard));
        await Until(howls);
        scare.Increase();
        // Isn't awaited: the quest ends at once, while the cameras go on for HowlSeconds and are
        // then all disabled, whichever of them saw the player.
        Scene.Run(async stop =>
        {
            await Scene.Runtime.Waits.Seconds(HowlSeconds, stop);
            Array.ForEach(cameras, static camera => camera.DisableCamera());
        });
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Scene.Require(Town.TownPlaces.SecurityCamera4Zone) : null;
}

public sealed class InteractWithWaterTapComponents : InteractWithObjectComponents
{
    /// <summary>The wheel that turns.</summary>
    public required string Valve { get; init; }
}

public sealed class InteractWithWaterTap(
    SO_QuestConfig config, InteractWithWaterTapComponents components, ScareController scare, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    private const float TurnSeconds = 2;

    protected override async Task<bool> OnInteracted()
    {
        // The base decides whether the interaction counts. If it doesn't, there is no scare, no
        // turning and nobody is called.
        if (!await base.OnInteracted())
        {
            return false;
        }

        scare.Increase();
        _ = Scene.Runtime.Find<Tweener>()!.TurnBy(Scene.Require(components.Valve), new Vector3(0, 360, 0), TurnSeconds);
        Neighbor.Current?.WalkToDestination(Target.Position);
        // Half of TurnSeconds is 1, so the water is heard when the wheel has had half its time. It
        // runs beside the quest, which doesn't wait for it.
        Scene.Run(async stop =>
        {
            await Scene.Runtime.Waits.Seconds(TurnSeconds / 2, stop);
            Infrastructure.AudioSystem.PlaySound(Clips.WaterNoise);
        });
        return true;
    }
}

public sealed class InteractWithCoatHangerComponents : InteractWithObjectComponents
{
    /// <summary>What hangs there, once it does.</summary>
    public required IReadOnlyDictionary<ItemType, string> Parts { get; init; }

    public required IReadOnlyList<string> RoomPatrolPoints { get; init; }

    public required string RoomZoneTrigger { get; init; }
}

/// <summary>Head, body and legs make somebody who wasn't there before.</summary>
public sealed class InteractWithCoatHangerQuest(
    SO_QuestConfig config, InteractWithCoatHangerComponents components, BehaviourNeighbour4_1 behaviourNeighbour, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    /// <summary>
    /// The neighbour moves into the room before the interaction starts, so he is on guard for the
    /// whole quest.
    /// </summary>
    protected override Task Play()
    {
        behaviourNeighbour.StartLogic(components);
        return base.Play();
    }

    /// <summary>
    /// Worked out afresh on each read from what hangs there: with the head up, only the legs and
    /// the body are still needed.
    /// </summary>
    protected override IEnumerable<ItemType> Needs => components.Parts.Where(part => !Scene.Require(part.Value).Active).Select(static part => part.Key);

    /// <summary>
    /// Hangs up every part the player carries, so the set may come in several visits. A part that
    /// hangs already is skipped before the inventory is touched, and one appears only if its item
    /// could be removed. The result is true only when all of them hang; with the head and body
    /// alone it is false, and the other remark is given.
    /// </summary>
    protected override Task<bool> OnInteracted()
    {
        foreach (var (kind, part) in components.Parts)
        {
            if (!Scene.Require(part).Active && Infrastructure.ItemsReferencesMediator.RemoveFromInventory(kind))
            {
                Scene.Require(part).Active = true;
            }
        }

        var isWhole = components.Parts.Values.All(part => Scene.Require(part).Active);
        Remark(isWhole ? "SCARECROW_HINT_4_1_COLLECTED" : "SCARECROW_HINT_4_1_INSTALL");
        return Task.FromResult(isWhole);
    }
}

/// <summary>Out go the lights, in the whole street.</summary>
public sealed class InteractWithLeversQuest(SO_QuestConfig config, InteractWithObjectComponents components, ScareController scare, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    protected override async Task<bool> OnInteracted()
    {
        if (!await base.OnInteracted())
        {
            return false;
        }

        // Darkness takes two steps: the atmosphere gets the dark light set and loses its power,
        // and each lamp in the scene is switched off by itself. "with" keeps the atmosphere's
        // other settings.
        var stage = Scene.Runtime.Single<Stage>();
        stage.Atmosphere = stage.Atmosphere with { LightSet = "dark", HasPower = false };
        foreach (var lamp in Scene.OfType<Lamp>().ToArray())
        {
            lamp.Enabled = false;
        }

        _ = Scene.Runtime.Find<Tweener>()!.TurnBy(Scene.Require(HauntedPlaces.Lever), new Vector3(110, 0, 0), 0.4f);
        // What was missing to the top.
        scare.Increase();
        return true;
    }
}
