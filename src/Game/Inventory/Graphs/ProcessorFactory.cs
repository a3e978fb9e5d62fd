/*
 * Fills the table from which graph nodes get their processors, keyed by class name. The
 * constructor only registers: each creating function runs when Create is first asked for its kind,
 * or at every request for kinds bound with BindEach. A new processor has to be bound here before a
 * graph can name it.
 */
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>All kinds of processors that graphs can name.</summary>
public sealed class ProcessorFactory : ProcessorFactoryBase
{
    /// <param name="items">Null where nobody keeps things, such as in the menu.</param>
    public ProcessorFactory(
        Scene scene,
        CanvasSet canvases,
        Func<ViewPool> viewPool,
        Func<IAudioSystem> audioSystem,
        Func<DodUnitFactory> unitFactory,
        Func<ItemBodies>? items = null)
    {
        // Taken once here and captured by the functions below, which run long after the
        // constructor has returned.
        var runtime = scene.Runtime;

        // The key is the bare class name, so a node whose t is "GetExternalFloatProcessor" gets
        // this kind. Renaming a class breaks the graphs that name it, and binding one twice
        // throws.
        Bind<GetExternalFloatProcessor>();
        Bind<GetExternalIntProcessor>();
        Bind<GetExternalObjectProcessor>();
        Bind<GetExternalQuaternionProcessor>();
        Bind<GetExternalStringProcessor>();
        Bind<GetExternalTransformProcessor>();
        Bind<GetExternalVector3Processor>();
        Bind<SetExternalDataProcessor>();

        Bind<InvertBoolProcessor>();
        Bind<AddIntProcessor>();
        Bind<AddStringProcessor>();
        Bind<StringReplaceProcessor>();
        Bind<IfProcessor>();
        Bind<IfRangeProcessor>();
        Bind<CompareTagProcessor>();
        Bind(() => new LogProcessor(runtime.Log));
        Bind(() => new MousePositionProcessor(runtime.Input));

        // Each node gets its own instance, so what one remembers can't mix with another's.
        BindEach(() => new UpdateInvokeCondition(scene));
        BindEach(() => new DespawnCondition());
        // Shared, though several nodes may wait at once: a wait has to keep the DataFunc it began
        // with, as the property changes with the next run.
        Bind(() => new YieldUpdateCondition(scene));
        Bind(() => new YieldSecondsCondition(scene));
        Bind<ExternalEventCondition>();
        Bind<ViewEventCondition>();
        Bind<RelativeVelocityCondition>();
        Bind(() => new TouchEventCondition(runtime.Input, canvases));

        Bind<ViewPositionProcessor>();
        Bind<ViewRotationProcessor>();
        Bind<SetViewPositionProcessor>();
        Bind<SetLocalPositionProcessor>();
        Bind<SetRotationProcessor>();
        Bind<SetParentProcessor>();
        Bind<ComponentPositionProcessor>();
        Bind<FromToRotationProcessor>();
        Bind(() => new LerpRotationProcessor(runtime.Clock));
        // The stage is looked up when the first such node is created, not while the factory is
        // built.
        Bind(() => new ScreenToWorldPointProcessor(runtime.Single<Stage>()));

        Bind<ViewToTransformProcessor>();
        Bind<GetComponentProcessor>();
        Bind<CollisionToColliderProcessor>();
        Bind<ColliderToUnitViewProcessor>();
        Bind<ObjectToCollisionProcessor>();
        Bind<ObjectToViewProcessor>();

        Bind(() => new CreateViewProcessor(viewPool()));
        Bind(() => new CreatePoolableViewProcessor(viewPool()));
        // Without items the kind is still registered, and the exception comes only when a graph
        // that uses it asks for the processor.
        Bind(() => new CreateBackpackItem(items?.Invoke() ?? throw new InvalidOperationException("Here nobody can keep things")));
        Bind<DespawnViewProcessor>();
        // DodUnitFactory itself needs a processor factory, so it is asked for late; taking it
        // directly in the constructor would close a circle.
        Bind(() => new CreateUnitProcessor(unitFactory()));
        Bind<DespawnProcessor>();

        Bind<IsBehaviourEnabledProcessor>();
        Bind<IsRendererEnabledProcessor>();
        Bind<SetBehaviourEnabledProcessor>();
        Bind<SetRendererEnabledProcessor>();
        Bind<PlayParticleProcessor>();
        Bind<StartParticleProcessor>();
        Bind<AnimatorActiveProcessor>();
        Bind<SetAnimatorTriggerProcessor>();
        Bind<ActivateColliderProcessor>();
        Bind(() => new PlaySoundProcessor(audioSystem()));
        BindEach(() => new ColorTimeProcessor(scene));
    }
}
