using GoldenApples.Composition;
using GoldenApples.Save;

namespace GoldenApples.Chapters;

/// <summary>What is known of the chapters wherever the player is.</summary>
public sealed class ChaptersInstaller : IInstaller
{
    public void InstallBindings(Bindings bind) => bind.Saved<ChapterDataProvider>();
}
