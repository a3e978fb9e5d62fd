namespace Engine;

/// <summary>A system of the engine with its turns in every frame, in the order of these methods.</summary>
public abstract class Module : IDisposable
{
    /// <summary>First of all in a frame: what came in from outside since the last one.</summary>
    public virtual void Listen()
    {
    }

    /// <summary>Before the parts' own steps.</summary>
    public virtual void BeforeStep(float seconds)
    {
    }

    /// <summary>A simulation step, after the parts' own.</summary>
    public virtual void Step(float seconds)
    {
    }

    /// <summary>After the steps of a frame, before the parts' frame callbacks.</summary>
    public virtual void BeforeFrame()
    {
    }

    /// <summary>After the parts' frame callbacks, before the late ones: animation poses its bones here.</summary>
    public virtual void AfterFrame()
    {
    }

    /// <summary>When everything stands where it will be seen and heard: layout, sound, drawing.</summary>
    public virtual void Present()
    {
    }

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
    }
}
