/*
 * Graph nodes that read and set where things are and how they are turned. Some read or write the
 * object of a view, others only calculate with positions and rotations, such as a look direction,
 * a step of a turn or a point in the world. Results go out through SetData before NextInvoke, so a
 * chain can calculate a rotation in one node and apply it in the next. Nodes without an output
 * change the scene object directly.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

[InputNames("View"), OutputNames("Position")]
public sealed class ViewPositionProcessor : Processor, IProcessor, IInputProcessor<View>, IOutputProcessor<Vector3>
{
    public override void Invoke()
    {
        var view = this.GetData();
        this.SetData(Given(view).Object.Position);
        this.NextInvoke();
    }
}

[InputNames("View"), OutputNames("Rotation")]
public sealed class ViewRotationProcessor : Processor, IProcessor, IInputProcessor<View>, IOutputProcessor<Quaternion>
{
    public override void Invoke()
    {
        var view = this.GetData();
        this.SetData(Given(view).Object.Rotation);
        this.NextInvoke();
    }
}

[InputNames("View", "Position")]
public sealed class SetViewPositionProcessor : Processor, IProcessor, IInputProcessor<View, Vector3>
{
    /// <summary>
    /// Sets Position, whereas SetLocalPositionProcessor sets LocalPosition; the two differ as soon
    /// as the view has a parent that isn't at the origin.
    /// </summary>
    public override void Invoke()
    {
        var (view, position) = this.GetData();
        Given(view).Object.Position = position;
        this.NextInvoke();
    }
}

/// <summary>Places a view within its parent.</summary>
[InputNames("View", "Position")]
public sealed class SetLocalPositionProcessor : Processor, IProcessor, IInputProcessor<View, Vector3>
{
    public override void Invoke()
    {
        var (view, position) = this.GetData();
        Given(view).Object.LocalPosition = position;
        this.NextInvoke();
    }
}

/// <summary>
/// The rotation comes first here and the view second; the type arguments, InputNames and the
/// deconstruction must keep the same order.
/// </summary>
[InputNames("Rotation", "RotateView")]
public sealed class SetRotationProcessor : Processor, IProcessor, IInputProcessor<Quaternion, View>
{
    public override void Invoke()
    {
        var (rotation, view) = this.GetData();
        Given(view).Object.Rotation = rotation;
        this.NextInvoke();
    }
}

/// <summary>Puts something exactly where its new parent is. Views count before objects; without a parent it goes to the top.</summary>
[InputNames("ParentTransform", "ParentView", "ChildTransform", "ChildView")]
public sealed class SetParentProcessor : Processor, IProcessor, IInputProcessor<SceneObject, View, SceneObject, View>
{
    public override void Invoke()
    {
        var (parentTransform, parentView, childTransform, childView) = this.GetData();
        var child = Given(Alive(childView) ?? childTransform, nameof(childView));
        // The parent must be set before the local values, which count from it. Under a parent at
        // (3, 0, 0) the child ends at (3, 0, 0); with no parent it ends at the origin.
        child.SetParent(Alive(parentView) ?? parentTransform);
        (child.LocalPosition, child.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        this.NextInvoke();
    }

    /// <summary>
    /// A destroyed view counts as missing, so that ?? falls back to the transform input.
    /// </summary>
    private static SceneObject? Alive(View? view) => view is { IsDestroyed: false } ? view.Object : null;
}

/// <summary>Where a part of a view is.</summary>
[InputNames("ViewWithComponent", "ComponentName"), OutputNames("PositionOfComponent")]
public sealed class ComponentPositionProcessor : Processor, IProcessor, IInputProcessor<View, string>, IOutputProcessor<Vector3>
{
    public override void Invoke()
    {
        var (view, name) = this.GetData();
        // The name is an id as in ViewParts; Require throws if the view knows no part under it.
        // The position is that of the part's own object, which may differ from the view's.
        this.SetData(Given(view).Require<Component>(Given(name)).Object.Position);
        this.NextInvoke();
    }
}

/// <summary>The rotation of something at the first place that looks to the second.</summary>
[InputNames("FromPosition", "ToPosition"), OutputNames("Rotation")]
public sealed class FromToRotationProcessor : Processor, IProcessor, IInputProcessor<Vector3, Vector3>, IOutputProcessor<Quaternion>
{
    public override void Invoke()
    {
        var (from, to) = this.GetData();
        // Target minus start gives the direction: from (1, 0, 0) to (1, 0, 5) it is (0, 0, 5).
        // Swapped, it would look away from the target.
        this.SetData(Turn.LookAlong(to - from));
        this.NextInvoke();
    }
}

/// <summary>One frame's part of a turn, in real time.</summary>
[InputNames("FromRotation", "ToRotation", "Speed"), OutputNames("OutputVector")]
public sealed class LerpRotationProcessor(Clock clock)
    : Processor, IProcessor, IInputProcessor<Quaternion, Quaternion, float>, IOutputProcessor<Quaternion>
{
    public override void Invoke()
    {
        var (from, to, speed) = this.GetData();
        // Speed 5 in a frame of 0.02 seconds goes a tenth of the way. Speed 100 would give 2 and
        // is held at 1, which lands on the target instead of beyond it; a negative speed stays at
        // the start.
        this.SetData(Quaternion.Lerp(from, to, Math.Clamp(speed * clock.RealFrameSeconds, 0, 1)));
        this.NextInvoke();
    }
}

/// <summary>The point under a place of the picture, as far ahead as Z tells.</summary>
[InputNames("ScreenPosition"), OutputNames("WorldPosition")]
public sealed class ScreenToWorldPointProcessor(Stage stage) : Processor, IProcessor, IInputProcessor<Vector3>, IOutputProcessor<Vector3>
{
    // A pointer lies on the glass, where nothing could be seen.
    private const float AheadOfPointer = 2;

    public override void Invoke()
    {
        var place = this.GetData();
        // Pointer positions from MousePositionProcessor and TouchEventCondition have Z 0, so (640,
        // 360, 0) becomes (640, 360, 2). Any other Z is kept, so (640, 360, 5) stays 5 ahead.
        this.SetData(Given(stage.MainCamera).ToWorld(place.Z == 0 ? place with { Z = AheadOfPointer } : place));
        this.NextInvoke();
    }
}
