using GoldenApples.Composition;
using GoldenApples.Save;

namespace GoldenApples.Hud;

/// <summary>What the journal remembers through all levels.</summary>
public sealed class JournalInstaller : IInstaller
{
    public void InstallBindings(Bindings bind) => bind.Saved<TaskJournalDataHolder>();
}
