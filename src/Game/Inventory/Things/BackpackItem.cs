using Engine;
using Engine.Physics;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>
/// The body of one unit of an <see cref="Item"/>: what lies in the level, flies, and is held. While the player keeps it
/// elsewhere it waits with him, inactive.
/// </summary>
public class BackpackItem(ItemType itemType) : UnitView, IBelonging
{
    private HeldThings _held = null!;

    public ItemType ItemType => itemType;

    /// <summary>Tells two things of one kind apart, in reports and for quests.</summary>
    public string ItemId { get; set; } = $"{itemType}";

    /// <summary>The unit's id among those of its item.</summary>
    public string Uid { get; private set; } = "";

    public WorldItem WorldItem => Object.Require<WorldItem>();

    public bool IsThrowable => Mediator.GetItem(this)?.IsThrowable() ?? true;

    /// <summary>What its list has marked it with. The next thing made of this one has none.</summary>
    internal Component? QuestMark { get; set; }

    protected ItemsReferencesMediator Mediator { get; private set; } = null!;

    [Inject]
    public void InstallMediator(ItemsReferencesMediator mediator, HeldThings held) => (Mediator, _held) = (mediator, held);

    public void SetItemUId(string uid) => Uid = uid;

    public void RandomUid() => Uid = $"{Guid.NewGuid()}";

    /// <summary>Shows what sets its item apart from others of the kind.</summary>
    public virtual void LookLike(Item item)
    {
    }

    /// <summary>Tools come to life here.</summary>
    public virtual void OnTookInHands()
    {
    }

    public virtual void OnRemoveFromHands()
    {
    }

    /// <summary>What the buttons do while it is in the hands; whatever the player looks at may change that.</summary>
    public virtual void UpdateHud(InputSystem inputSystem)
    {
    }

    public virtual void UpdateAimedHud(InputSystem inputSystem)
    {
    }

    /// <summary>Does something else with a throw than to be thrown.</summary>
    /// <param name="power">How far the arm was drawn back, 0 to 1.</param>
    /// <returns>False if it is to be thrown itself.</returns>
    public virtual bool Hurl(float power) => false;

    /// <summary>Ceases to be: it burst or dissolved.</summary>
    public override void Push()
    {
        Mediator.Forget(this);
        base.Push();
    }

    public override void Clear()
    {
        base.Clear();
        QuestMark?.Destroy();
        QuestMark = null;
        Enabled = true;
        WorldItem.Enabled = true;
        WorldItem.Rigidbody?.IsKinematic = false;
        foreach (var collider in Object.GetAllBelow<Collider>())
        {
            collider.Enabled = true;
        }
    }

    /// <summary>The player reaches for it. False if it stays where it is.</summary>
    public virtual bool Take() => Mediator.Take(this);

    void IBelonging.PutAway() => KnownThings.Park(this);

    void IBelonging.Leave()
    {
        Mediator.Leave(this);
        _held.Reload(itemType);
    }

    void IBelonging.EnterHands()
    {
        _held.Mark(this);
        OnTookInHands();
    }

    void IBelonging.ExitHands()
    {
        _held.Mark(null);
        OnRemoveFromHands();
    }
}
