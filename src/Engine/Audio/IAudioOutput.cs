namespace Engine.Audio;

/// <summary>Where sound goes. Which sounds play, and how long, is decided before it gets here.</summary>
public interface IAudioOutput : IDisposable
{
    /// <summary>Begins to get files ready, so that they start without delay.</summary>
    void Prepare(IEnumerable<SoundFile> files);

    /// <summary>Starts a file; the number stands for this playing until it is stopped. 0 when it can't be heard.</summary>
    int Start(SoundFile file, bool loop, in Hearing hearing);

    void Change(int playing, in Hearing hearing);

    void Pause(int playing, bool paused);

    void Stop(int playing);

    /// <summary>Called once a frame.</summary>
    void Update();
}

/// <summary>How a sound reaches the player.</summary>
/// <param name="Volume">0 is silent, 1 as recorded.</param>
/// <param name="Side">-1 is left, 1 is right.</param>
/// <param name="Pitch">Speed, 1 as recorded.</param>
public readonly record struct Hearing(float Volume, float Side, float Pitch);

/// <summary>For runs that nobody listens to.</summary>
public sealed class SilentOutput : IAudioOutput
{
    public void Prepare(IEnumerable<SoundFile> files)
    {
    }

    public int Start(SoundFile file, bool loop, in Hearing hearing) => 0;

    public void Change(int playing, in Hearing hearing)
    {
    }

    public void Pause(int playing, bool paused)
    {
    }

    public void Stop(int playing)
    {
    }

    public void Update()
    {
    }

    public void Dispose()
    {
    }
}
