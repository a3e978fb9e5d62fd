/*
 * Binds SoundDeskSystem behind IAudioSystem, eagerly like its data holder, and a single Noises for
 * makers and listeners.
 */
using GoldenApples.Composition;

namespace GoldenApples.Sound;

/// <summary>The sound service of a scene.</summary>
public sealed class SoundInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Eager<SoundDeskSystem>().As<IAudioSystem>();
        bind.Eager<SoundDeskDataHolder>();
        bind.Single<Noises>();
    }
}
