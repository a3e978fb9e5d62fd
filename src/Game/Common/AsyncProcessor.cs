using Engine;

namespace GoldenApples.Common;

/// <summary>Runs behaviour over time for services: it ends with the scene.</summary>
public class AsyncProcessor : Component
{
    /// <inheritdoc cref="Component.Run"/>
    public new Routine Run(Func<CancellationToken, Task> behaviour) => base.Run(behaviour);
}

/// <summary>Runs behaviour over time that goes on through scene changes.</summary>
public sealed class GlobalAsyncProcessor : AsyncProcessor;
