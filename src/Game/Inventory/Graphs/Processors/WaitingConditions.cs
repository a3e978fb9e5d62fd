using Engine;

namespace GoldenApples.Inventory;

/// <summary>Goes on at once and then in every frame, until it is run again or its unit goes.</summary>
[InputNames("EnabledUpdate")]
public sealed class UpdateInvokeCondition(Scene scene) : Processor, IProcessor, IInputProcessor<bool>, IDeSpawned
{
    private Routine? _loop;

    public override void Invoke()
    {
        _loop?.Stop();
        if (!this.GetData())
        {
            return;
        }

        var node = DataFunc;
        _loop = scene.Run(async stop =>
        {
            while (true)
            {
                node.NextInvoke();
                await scene.Runtime.Waits.NextFrame(stop);
            }
        });
    }

    public void OnDeSpawn() => _loop?.Stop();
}

/// <summary>Goes on in the next frame.</summary>
public sealed class YieldUpdateCondition(Scene scene) : Processor, IProcessor
{
    public override void Invoke()
    {
        var node = DataFunc;
        scene.Run(async end =>
        {
            await scene.Runtime.Waits.NextFrame(end);
            node.NextInvoke();
        });
    }
}

/// <summary>Goes on after whole seconds of real time; a pause of the game doesn't hold it up.</summary>
[InputNames("WaitSeconds")]
public sealed class YieldSecondsCondition(Scene scene) : Processor, IProcessor, IInputProcessor<float>
{
    public override void Invoke()
    {
        var (node, seconds) = (DataFunc, (int)this.GetData());
        scene.Run(async end =>
        {
            await scene.Runtime.Waits.RealSeconds(seconds, end);
            node.NextInvoke();
        });
    }
}

/// <summary>Once it was run, it goes on whenever its unit is sent away by others.</summary>
public sealed class DespawnCondition : Processor, IProcessor, IDeSpawned
{
    public override void Invoke()
    {
    }

    public void OnDeSpawn() => this.NextInvoke();
}
