using Engine;
using Engine.Physics;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.Chapters;

public class DeliverItemsComponents : QuestComponents
{
    /// <summary>Where they belong.</summary>
    public required string PlaceItemsZoneTrigger { get; init; }

    public int ItemsCount { get; init; } = 1;

    /// <summary>What counts, by a quest's mark on it; <see cref="QuestObjectType.Other"/> leaves that to the kind.</summary>
    public QuestObjectType ObjectType { get; init; }

    /// <summary>What counts, by its kind.</summary>
    public ItemType ItemType { get; init; }

    public bool RemoveCollectedItemsOnQuestFinish { get; init; }

    /// <summary>The name of who is glad about the right thing, and sad about a wrong one.</summary>
    public string? Npc { get; init; }

    public Clips? DeliverSound { get; init; }

    /// <summary>How wide the ring is that marks the place, in metres.</summary>
    public float Width { get; init; } = 1.5f;
}

/// <summary>Things to be brought to a place. They count once nobody holds them, and no longer when somebody takes them away.</summary>
public class DeliverItemsQuest(SO_QuestConfig config, DeliverItemsComponents components, QuestInfrastructure infrastructure)
    : Quest(config, infrastructure, components)
{
    private const float LandingSeconds = 1.2f;

    private readonly List<SceneObject> _placedItems = [];
    private readonly List<SceneObject> _refused = [];

    public event Action? ItemDelivered;

    public int DeliveredItems => _placedItems.Count;

    public virtual int ItemsToDeliver => components.ItemsCount;

    /// <summary>What to do with something that is wanted here.</summary>
    public QuestStep Delivery => new(Title, Place, TitleArguments.FirstOrDefault());

    /// <summary>The kinds that count.</summary>
    protected virtual IReadOnlyList<ItemType> Wanted => [components.ItemType];

    protected SceneObject Place => Scene.Require(components.PlaceItemsZoneTrigger);

    protected override async Task Play()
    {
        var zone = Place.Require<ZoneTrigger>();
        Place.Active = true;
        var ring = Mark(Place, components.Width);
        while (_placedItems.Count < ItemsToDeliver)
        {
            Look(zone, ring);
            await Frame();
        }

        if (components.RemoveCollectedItemsOnQuestFinish)
        {
            _placedItems.ForEach(Remove);
        }
    }

    /// <summary>Whether this belongs here.</summary>
    public bool IsWanted(SceneObject thing) => CanCollect(thing);

    /// <summary>Whether this is what was asked for.</summary>
    protected virtual bool CanCollect(SceneObject thing) => components.ObjectType != QuestObjectType.Other
        ? thing.Get<QuestObject>() is { QuestObjectStatus: QuestObjectStatus.NotUsed } marked && marked.QuestObjectType == components.ObjectType
        : thing.Get<BackpackItem>()?.ItemType == components.ItemType;

    /// <summary>The right thing lies in its place.</summary>
    protected virtual void OnItemCollected(SceneObject thing)
    {
        ItemDelivered?.Invoke();
        if (components.DeliverSound is { } sound)
        {
            Infrastructure.AudioSystem.PlaySound(sound);
        }
    }

    protected override QuestStep? Before => FindLost() is { } lost ? Fetch(lost) : null;

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Place : null;

    /// <summary>Takes a thing out of the world.</summary>
    protected void Remove(SceneObject thing)
    {
        if (thing.Get<BackpackItem>() is { } item)
        {
            Infrastructure.ItemsReferencesMediator.Destroy(item);
        }
        else
        {
            thing.Active = false;
        }
    }

    /// <summary>Nobody takes a thing away again, or kicks it out of its place.</summary>
    protected void Leave(SceneObject thing)
    {
        thing.Get<WorldItem>()?.Enabled = false;
        if (thing.Get<Body>() is { } body)
        {
            Scene.Run(async stop =>
            {
                await Scene.Runtime.Waits.Seconds(LandingSeconds, stop);
                body.IsKinematic = true;
            });
        }
    }

    /// <summary>Something that hands can lift, or at least a tool.</summary>
    private static bool IsLoose(SceneObject thing) => thing.Get<WorldItem>()?.Enabled ?? thing.Get<QuestObject>() is not null;

    /// <summary>What the player should bring and has left lying somewhere; null if he has something with him.</summary>
    protected virtual SceneObject? FindLost()
    {
        if (components.ObjectType == QuestObjectType.Other)
        {
            return Wanted.Any(Has) ? null : Lying(Scene.OfType<BackpackItem>().Where(item => CanCollect(item.Object)));
        }

        var marked = Scene.OfType<QuestObject>().Where(thing => CanCollect(thing.Object)).ToArray();
        return marked.Any(thing => thing.Object.Parent == Player.Eyes || thing.Object == Player.InteractSystem.ItemInHands) ? null : Lying(marked);
    }

    private SceneObject? Lying(IEnumerable<Component> things) =>
        things.Select(static thing => thing.Object).FirstOrDefault(thing => thing.ActiveInScene && !_placedItems.Contains(thing));

    private void Look(ZoneTrigger zone, ZoneEffect ring)
    {
        SceneObject[] here = [.. zone.Things.Where(thing => IsLoose(thing) && thing != Player.InteractSystem.ItemInHands)];
        _placedItems.RemoveAll(thing => thing.Active && IsLoose(thing) && !here.Contains(thing));
        _refused.RemoveAll(thing => !here.Contains(thing));
        foreach (var thing in here.Except(_placedItems).Except(_refused))
        {
            var isRight = CanCollect(thing);
            (isRight ? _placedItems : _refused).Add(thing);
            if (isRight)
            {
                OnItemCollected(thing);
                Receiver?.TryMakeHappy();
            }
            else
            {
                Receiver?.TryMakeSad();
                ring.MarkWrong();
            }
        }
    }

    private Npc? Receiver => components.Npc is { } name ? Scene.Find(name)?.Get<Npc>() : null;
}

public class DeliverMultipleItemsComponents : DeliverItemsComponents
{
    /// <summary>One for each thing that is wanted.</summary>
    public IReadOnlyList<ItemType> ItemsType { get; init; } = [];

    /// <summary>Each is gone as soon as it lies there.</summary>
    public bool RemoveCollectedItemsOnDeliver { get; init; }
}

/// <summary>Several kinds of things for one place.</summary>
public class DeliverMultipleItemsQuest(SO_QuestConfig config, DeliverMultipleItemsComponents components, QuestInfrastructure infrastructure)
    : DeliverItemsQuest(config, components, infrastructure)
{
    public override int ItemsToDeliver => components.ItemsType.Count;

    protected override IReadOnlyList<ItemType> Wanted => components.ItemsType;

    protected override bool CanCollect(SceneObject thing) => components.ObjectType != QuestObjectType.Other
        ? base.CanCollect(thing)
        : thing.Get<BackpackItem>() is { } item && components.ItemsType.Contains(item.ItemType);

    protected override void OnItemCollected(SceneObject thing)
    {
        base.OnItemCollected(thing);
        if (components.RemoveCollectedItemsOnDeliver)
        {
            Remove(thing);
        }
    }
}
