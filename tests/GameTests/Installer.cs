using GoldenApples.Composition;

namespace GameTests;

/// <summary>A list of bindings written where it is used.</summary>
internal sealed class Installer(Action<Bindings> install) : IInstaller
{
    public void InstallBindings(Bindings bind) => install(bind);
}
