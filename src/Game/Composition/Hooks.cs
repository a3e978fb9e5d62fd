namespace GoldenApples.Composition;

/// <summary>Bound services of this kind are created when their container starts, then initialised in binding order.</summary>
public interface IInitializable
{
    void Initialize();
}

/// <summary>Bound services of this kind are created when their container starts and ticked once a frame in binding order.</summary>
public interface ITickable
{
    void Tick();
}

/// <summary>Marks the method through which a scene object receives its collaborators, before it is enabled.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute;
