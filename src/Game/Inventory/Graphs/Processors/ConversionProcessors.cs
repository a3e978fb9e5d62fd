/*
 * Graph nodes that turn one kind of value into another, so that the output of one node fits the
 * input of the next. Each reads its input with GetData, stores the result with SetData and only
 * then calls NextInvoke. That order matters, because MoveNext calls ExecuteData for the node
 * before it queues the nodes that follow.
 */
using Engine;
using Engine.Physics;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

[InputNames("View"), OutputNames("Transform")]
public sealed class ViewToTransformProcessor : Processor, IProcessor, IInputProcessor<View>, IOutputProcessor<SceneObject>
{
    public override void Invoke()
    {
        var view = this.GetData();
        this.SetData(Given(view).Object);
        this.NextInvoke();
    }
}

/// <summary>The first part that a view knows under an id, or nothing.</summary>
[InputNames("View", "ComponentId"), OutputNames("Component")]
public sealed class GetComponentProcessor : Processor, IProcessor, IInputProcessor<View, string>, IOutputProcessor<Component>
{
    public override void Invoke()
    {
        var (view, id) = this.GetData();
        this.SetData(Given(view).GetViewComponent<Component>(Given(id)));
        this.NextInvoke();
    }
}

/// <summary>What was hit.</summary>
[InputNames("Collision"), OutputNames("Collider")]
public sealed class CollisionToColliderProcessor : Processor, IProcessor, IInputProcessor<Contact?>, IOutputProcessor<Collider>
{
    /// <summary>
    /// Needs a contact: on null, Value throws before anything is stored, and the invoker wraps that
    /// in a GraphException that names the node.
    /// </summary>
    public override void Invoke()
    {
        this.SetData(this.GetData()!.Value.Other);
        this.NextInvoke();
    }
}

/// <summary>The view on the object of a collider, or nothing.</summary>
[InputNames("Collider"), OutputNames("BulletView")]
public sealed class ColliderToUnitViewProcessor : Processor, IProcessor, IInputProcessor<Collider>, IOutputProcessor<UnitView>
{
    public override void Invoke()
    {
        var collider = this.GetData();
        this.SetData(Given(collider).Object.Get<UnitView>());
        this.NextInvoke();
    }
}

[InputNames("Object"), OutputNames("Collision")]
public sealed class ObjectToCollisionProcessor : Processor, IProcessor, IInputProcessor<object>, IOutputProcessor<Contact?>
{
    /// <summary>
    /// The cast unboxes: null stays an empty Contact?, while an object of another type throws
    /// InvalidCastException.
    /// </summary>
    public override void Invoke()
    {
        this.SetData((Contact?)this.GetData());
        this.NextInvoke();
    }
}

[InputNames("InputObject"), OutputNames("ConvertedView")]
public sealed class ObjectToViewProcessor : Processor, IProcessor, IInputProcessor<object>, IOutputProcessor<View>
{
    /// <summary>
    /// Null passes the cast and is stored as null; an object that is no View throws.
    /// </summary>
    public override void Invoke()
    {
        this.SetData((View?)this.GetData());
        this.NextInvoke();
    }
}
