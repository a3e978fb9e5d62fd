using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;

namespace GoldenApples.World;

/// <summary>Something that wants a thing from the player's pockets, takes it in, and then gets to work.</summary>
/// <param name="wanted">The kind of thing.</param>
/// <param name="holdPlace">Where the thing goes.</param>
public abstract class Socket(ItemType wanted, SceneObject holdPlace) : HouseThing
{
    private const float Near = 0.4f;

    private ItemsHolder _itemsHolder = null!;
    private ItemsReferencesMediator _things = null!;

    /// <summary>It has got what it wanted, and gets to work.</summary>
    public event Action? OnReceived;

    /// <summary>What it has taken and not given back.</summary>
    public BackpackItem? Held { get; protected set; }

    protected SceneObject HoldPlace => holdPlace;

    [Inject]
    public void InstallSocket(ItemsHolder itemsHolder, ItemsReferencesMediator things) => (_itemsHolder, _things) = (itemsHolder, things);

    /// <summary>Lets the player take the thing out again.</summary>
    public void Release()
    {
        if (Held is { } thing)
        {
            thing.WorldItem.Enabled = true;
            Held = null;
            Offer(thing);
        }
    }

    protected override void OnStart() => Run(async cancel =>
    {
        await Runtime.Waits.Until(() => _things.IsInit, cancel);
        // Left in it at an earlier visit.
        if (Scene.OfType<BackpackItem>().FirstOrDefault(t => t.ItemType == wanted && t.Object.Active && IsInPlace(t)) is { } left)
        {
            PlayerControllerNew.Instance!.InteractSystem.InsertItem(left.Object, holdPlace, makeColliderTrigger: false);
            Recall(left);
        }
    });

    protected override void Use()
    {
        if (Held is not null)
        {
            Refuse();
        }
        else if (_itemsHolder.Items.FirstOrDefault(i => i.Type == wanted && Suits(i)) is { } item)
        {
            Hold(_things.FindReference(item));
            _things.RemoveFromInventory(Held);
            PlayerControllerNew.Instance!.InteractSystem.InsertItem(Held.Object, holdPlace, makeColliderTrigger: false);
            // There it lies still when the player comes back to the level.
            Remember(Held);
            Run(cancel => Work(Held, cancel));
            OnReceived?.Invoke();
        }
        else
        {
            Miss();
        }
    }

    /// <summary>Whether it takes such an item, as a rule any that the player has with him.</summary>
    protected virtual bool Suits(Item item) => item.CanBeTaken();

    /// <summary>The player used it while it holds something.</summary>
    protected virtual void Refuse()
    {
    }

    /// <summary>The thing has been here since an earlier visit. Unless told otherwise it can be taken out again.</summary>
    protected virtual void Recall(BackpackItem left) => Offer(left);

    /// <summary>The player has nothing that it would take.</summary>
    protected abstract void Miss();

    /// <summary>Nobody takes the thing out until <see cref="Release"/>, and hands reach what is behind its volume.</summary>
    [MemberNotNull(nameof(Held))]
    protected void Hold(BackpackItem thing)
    {
        Held = thing;
        thing.WorldItem.Enabled = false;
        Object.Get<Collider>()?.Enabled = false;
    }

    /// <summary>Notes how the thing is and where, for the next visit.</summary>
    protected void Remember(BackpackItem thing) => _things.Leave(thing);

    /// <summary>What it does once the thing is in its place.</summary>
    protected abstract Task Work(BackpackItem thing, CancellationToken cancel);

    /// <summary>Keeps its own volume out of the way of hands until the thing was taken.</summary>
    private void Offer(BackpackItem thing)
    {
        Object.Get<Collider>()?.Enabled = false;
        Run(async cancel =>
        {
            await Runtime.Waits.Until(() => thing.IsDestroyed || Held is not null || !IsInPlace(thing), cancel);
            Object.Get<Collider>()?.Enabled = Held is null;
        });
    }

    private bool IsInPlace(BackpackItem thing) => Vector3.Distance(thing.Object.Position, holdPlace.Position) < Near;
}
