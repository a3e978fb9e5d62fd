/*
 * Graph nodes that bring views, items and further units into play and take them away again. The
 * creating nodes pop from a pool or call the unit factory, fill in what the new thing needs and
 * hand it on before the next node runs. Views and items that belong to the unit get its id from
 * the external data under DodConst.Id. DespawnProcessor alone has no way on.
 */
using System.Numerics;
using Engine;
using GoldenApples.Config;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>Brings a view that bears the unit's id.</summary>
[InputNames("ViewName", "Position", "Rotation", "Parent"), OutputNames("View")]
public sealed class CreateViewProcessor(ViewPool viewPool)
    : Processor, IProcessor, IInputProcessor<string, Vector3, Quaternion, SceneObject>, IOutputProcessor<UnitView>
{
    public override void Invoke()
    {
        var (name, position, rotation, parent) = this.GetData();
        var view = viewPool.Pop<UnitView>(Given(name), position, rotation, parent);
        // The view comes from a pool, so its id has to be set anew on each pop, before later nodes
        // see the view.
        view.Id = this.Node().GetExternal<int>(DodConst.Id);
        this.SetData(view);
        this.NextInvoke();
    }
}

/// <summary>
/// Takes neither rotation nor parent and sets no id: the view is popped with the identity rotation.
/// </summary>
[InputNames("ViewName", "Position"), OutputNames("View")]
public sealed class CreatePoolableViewProcessor(ViewPool viewPool)
    : Processor, IProcessor, IInputProcessor<string, Vector3>, IOutputProcessor<ViewPoolable>
{
    public override void Invoke()
    {
        var (name, position) = this.GetData();
        this.SetData(viewPool.Pop<ViewPoolable>(Given(name), position, Quaternion.Identity));
        this.NextInvoke();
    }
}

/// <summary>Makes a thing that the player can keep. It becomes known as an item once it has its place.</summary>
[InputNames("ViewName", "Position", "Rotation", "Parent"), OutputNames("View")]
public sealed class CreateBackpackItem(ItemBodies items)
    : Processor, IProcessor, IInputProcessor<string, Vector3, Quaternion, SceneObject>, IOutputProcessor<BackpackItem>
{
    public override void Invoke()
    {
        var (name, position, rotation, parent) = this.GetData();
        // The name must match a member of ItemType, including case; Enum.Parse throws on an
        // unknown one.
        var item = items.Pop(Enum.Parse<ItemType>(Given(name)));
        item.RandomUid();
        item.Object.SetParent(parent);
        item.Object.Place(position, rotation);
        item.Id = this.Node().GetExternal<int>(DodConst.Id);
        this.SetData(item);
        this.NextInvoke();
    }
}

/// <summary>Gives views back to their pool.</summary>
[InputNames("View", "Views")]
public sealed class DespawnViewProcessor : Processor, IProcessor, IInputProcessor<ViewPoolable, ViewPoolable[]>
{
    /// <summary>
    /// Both inputs are optional. A single view that is null or destroyed is passed over, and a
    /// missing array counts as an empty one.
    /// </summary>
    public override void Invoke()
    {
        var (view, views) = this.GetData();
        if (view is { IsDestroyed: false })
        {
            view.Push();
        }

        foreach (var one in views ?? [])
        {
            one.Push();
        }

        this.NextInvoke();
    }
}

/// <summary>Brings another graph to life, with the given data and a place.</summary>
[InputNames("Name", "Position", "Rotation", "Parent", "ExternalData")]
public sealed class CreateUnitProcessor(DodUnitFactory unitFactory)
    : Processor, IProcessor, IInputProcessor<string, Vector3, Quaternion, SceneObject, Dictionary<string, object?>>
{
    public override void Invoke()
    {
        var (name, position, rotation, parent, externalData) = this.GetData();
        externalData ??= [];
        // Add throws on a key that is already there, so the given data must not bring its own
        // Parent, Position or Rotation.
        externalData.Add("Parent", parent);
        externalData.Add("Position", position);
        externalData.Add("Rotation", rotation);
        unitFactory.Create(Given(name), externalData);
        this.NextInvoke();
    }
}

/// <summary>Ends the unit; nothing of it runs after this.</summary>
public sealed class DespawnProcessor : Processor, IProcessor
{
    /// <summary>
    /// Finds the unit itself in the external data under DodConst.ProcessorsHolder and pushes it.
    /// NextInvoke isn't called, so this node queues nothing.
    /// </summary>
    public override void Invoke() => this.Node().GetExternal<DodUnit>(DodConst.ProcessorsHolder)!.Push();
}
