using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Chapters;

/// <summary>The words in which quests are written.</summary>
public abstract partial class Quest
{
    private readonly Advice _advice;
    private readonly Stack<Action> _atEnd = new();
    private CancellationToken _stop;

    /// <summary>The player, who is there as long as quests are.</summary>
    protected static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    /// <summary>A part of the level by the name of its object.</summary>
    protected T Part<T>(string name)
        where T : class => Scene.Require(name).Require<T>();

    /// <summary>Whether the player owns such a thing.</summary>
    protected bool Has(ItemType kind) => _infrastructure.ItemsHolder.IsInInventory(kind);

    /// <summary>Whether the player could use a thing right now.</summary>
    protected bool LooksAt(SceneObject thing) => _infrastructure.PlayerRaycaster.FoundTarget == thing;

    /// <summary>A thing of the story, wherever it is by now.</summary>
    protected SceneObject? Thing(string uid) => _infrastructure.ItemsReferencesMediator.FindReference(uid)?.Object;

    /// <summary>A thing of a kind that lies about, or null.</summary>
    protected SceneObject? FindLying(ItemType kind) => AllLying(kind).FirstOrDefault();

    /// <summary>Every thing of a kind that lies about.</summary>
    protected IEnumerable<SceneObject> AllLying(ItemType kind) => Scene.OfType<BackpackItem>().Where(
        thing => thing is { Object.ActiveInScene: true, WorldItem.Enabled: true } && thing.ItemType == kind
            && !_infrastructure.ItemsReferencesMediator.IsConcreteItemInInventory(thing)).Select(static thing => thing.Object);

    /// <summary>The step that comes before all others when something is missing.</summary>
    protected QuestStep Fetch(SceneObject lost) => new("TASK_FETCH", lost, _infrastructure.Texts.Find(
        lost.Get<BackpackItem>() is { } item && _infrastructure.ItemsReferencesMediator.GetItem(item) is { } unit ? ItemFace.Of(unit, _infrastructure.ConfigHolder.ItemsConfig).Name
        : $"TASK_{lost.Get<QuestObject>()?.QuestObjectType}".ToUpperInvariant()));

    /// <summary>Things for <see cref="Items"/>, by the name of their list in the configuration.</summary>
    protected IEnumerable<InventoryItemSpawnData> Listed(string itemsConfig) => _infrastructure.QuestInventoryController.LoadItems(itemsConfig);

    /// <summary>A thing for <see cref="Items"/>. It stays where it is until somebody takes it.</summary>
    /// <param name="uid">The same in every run.</param>
    /// <param name="place">Where it lies, by the name of a marker.</param>
    protected InventoryItemSpawnData Lay(ItemType kind, string uid, string place) => new()
    {
        itemType = kind, uid = uid, spawnPoint = Scene.Require(place), isActive = true, isKinematic = true,
        attribute = _infrastructure.Variant.Lent(),
    };

    /// <summary>Writes over the level what is to be done, until it says something else, and points at where.</summary>
    protected void Say(string? term, SceneObject? at = null)
    {
        Advise(ScreenHintType.Main, term);
        ShowArrowHint(at);
    }

    /// <summary>Says something in passing.</summary>
    protected void Remark(string term) => _infrastructure.WindowHandler.OpenWindow(WindowType.PopupText, _infrastructure.Texts.Find(term));

    /// <summary>Says what fits to how things are, until something has happened.</summary>
    protected async Task Guide(Func<(string? Term, SceneObject? At)> find, Func<bool> until)
    {
        (string?, SceneObject?) said = default;
        while (!until())
        {
            var (term, at) = find();
            if (said != (term, at))
            {
                said = (term, at);
                Say(term, at);
            }

            await Runtime.Waits.NextFrame(_stop);
        }

        Say(null);
    }

    /// <summary>Shows what a key would do, for as long as the condition holds.</summary>
    /// <param name="key">Which of the keys that belong to this kind, if it is one alone.</param>
    protected void Advise(ScreenHintType type, string? term, Func<bool>? when = null, int? key = null)
    {
        if (_advice.IsEmpty)
        {
            Beside(async stop =>
            {
                while (true)
                {
                    _advice.Refresh();
                    await Runtime.Waits.NextFrame(stop);
                }
            });
            AtEnd(_advice.Clear);
        }

        _advice.Set(type, term, when, key);
    }

    /// <summary>Lights up a place on the ground for as long as the quest runs.</summary>
    protected ZoneEffect Mark(SceneObject place, float width = 1.5f)
    {
        var ring = Scene.Assemble(() => Scene.Create("Mark").Add(new ZoneEffect(width, Palette.Apple)));
        ring.Object.Position = FloorBelow(place.Position);
        Beside(async stop =>
        {
            // Some places go about.
            for (var at = place.Position; ; await Runtime.Waits.NextFrame(stop))
            {
                if (at != place.Position)
                {
                    at = place.Position;
                    ring.Object.Position = FloorBelow(at);
                }
            }
        });
        AtEnd(ring.Object.Destroy);
        return ring;
    }

    /// <summary>Draws a bright line around a thing for as long as the quest runs.</summary>
    protected void Line(SceneObject thing)
    {
        Beside(async stop =>
        {
            while (!thing.IsDestroyed)
            {
                // Whoever looks at a thing changes its line, and takes that away again.
                thing.Look().Outline ??= HelpArrow.Rim;
                await Runtime.Waits.NextFrame(stop);
            }
        });
        AtEnd(() => thing.Look().Outline = null);
    }

    /// <summary>Puts something right again when the quest ends, in whatever way. The last one comes first.</summary>
    protected void AtEnd(Action putRight) => _atEnd.Push(putRight);

    /// <summary>Lets something happen beside the quest, and end with it.</summary>
    protected void Beside(Func<CancellationToken, Task> behaviour) => AtEnd(Scene.Run(behaviour).Stop);

    protected ValueTask Frame() => Runtime.Waits.NextFrame(_stop);

    protected ValueTask Until(Func<bool> condition) => Runtime.Waits.Until(condition, _stop);

    /// <summary>Waits in game time.</summary>
    protected ValueTask Seconds(float seconds) => Runtime.Waits.Seconds(seconds, _stop);

    protected ValueTask Entered(ZoneTrigger zone) => Until(() => zone.IsPlayerInside);

    /// <summary>Waits for a lock to open. Without its key the story goes back to where that was found.</summary>
    protected async Task Opened(LockBase gate, ItemType key, string uid)
    {
        await Until(() => !gate.IsLocked || !Has(key));
        if (gate.IsLocked && Thing(uid) is { } lost)
        {
            DropQuestItem(lost);
        }

        await Until(() => !gate.IsLocked);
    }

    /// <summary>Lets the player pull at something, and tells him how it went.</summary>
    protected async Task Pull(TugOfWar rope)
    {
        const float tellSeconds = 2.5f;
        rope.Open();
        await Until(() => rope.Winner is not null);
        Advise(ScreenHintType.CenterBig, rope.Verdict);
        await Seconds(tellSeconds);
        Advise(ScreenHintType.CenterBig, null);
        // Whoever was caught meanwhile has to get free first.
        await Until(static () => Neighbor.Current is not { State: EnemyState.Catch });
    }

    /// <summary>The player has failed, and nothing more can be done.</summary>
    protected async Task Lose()
    {
        FailQuest();
        await Until(static () => false);
    }

    /// <summary>Shows a film. Whoever ends the quest meanwhile ends that, too.</summary>
    protected Task Watch(Func<QuestInfrastructure, BaseCinematic> film) => _infrastructure.Show(film, _stop);

    /// <summary>Draws a slow curtain, behind which the scene is left.</summary>
    protected async Task GoDark()
    {
        var isDark = false;
        _infrastructure.WindowHandler.OpenWindow(
            WindowType.ScreenBlocker, new ScreenBlocker.OpenData(ScreenBlocker.OpenData.OpenTypeEnum.FadeIn, () => isDark = true));
        await Until(() => isDark);
    }

    /// <returns>Tells whether the player has used a thing since this call.</returns>
    protected Func<bool> Uses(IInteractable thing) => Hears(heard => thing.OnInteracted += heard, heard => thing.OnInteracted -= heard);

    /// <returns>Tells whether an event was raised since this call.</returns>
    protected Func<bool> Hears(Action<Action> subscribe, Action<Action> unsubscribe)
    {
        var isHeard = false;
        void Hear() => isHeard = true;
        subscribe(Hear);
        AtEnd(() => unsubscribe(Hear));
        return () => isHeard;
    }

    /// <summary>Passes by whatever lies or walks there.</summary>
    private Vector3 FloorBelow(Vector3 place)
    {
        const float deepest = 5;
        var (physics, from, passed) = (PhysicsWorld.Of(Runtime), place + new Vector3(0, 0.1f, 0), (Body?)null);
        while (physics.Ray(from, -Vector3.UnitY, deepest, Layers.All, Triggers.Ignore, out var hit, passed))
        {
            if (hit.Body is null)
            {
                return hit.Point;
            }

            (from, passed) = (hit.Point, hit.Body);
        }

        return place;
    }

    private void TakeAway()
    {
        while (_atEnd.TryPop(out var putRight))
        {
            putRight();
        }
    }
}
