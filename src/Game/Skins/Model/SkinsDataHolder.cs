using GoldenApples.Save;

namespace GoldenApples.Skins;

public sealed class SkinsDataHolder(ILocalDataProvider localDataProvider) : SingleStorageDataHolder<SkinsData>(localDataProvider)
{
    protected override SkinsData CreateDefault() => new() { skinContainers = [] };

    // A file may lack the list.
    protected override void OnLoaded() => Data.skinContainers ??= [];
}
