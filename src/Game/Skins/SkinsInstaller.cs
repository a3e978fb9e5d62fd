using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Save;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>What the player owns of looks, in either game.</summary>
public sealed class SkinsInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Saved<SkinsDataHolder>();
        bind.Saved<SkinboxesDataHolder>();
        bind.Saved<HouseSkinSavesHolder>();
        bind.Single<Wardrobe>();
        bind.Single<HouseSkinSettingsSO>();
    }
}

/// <summary>What a scene needs whose neighbour wears skins, or that opens boxes.</summary>
public sealed class SceneSkinsInstaller : IInstaller
{
    /// <summary>The windows about boxes, wherever they are sold or opened.</summary>
    public static IReadOnlyList<ScenarioViewPoolObject> Views => [new OpeningSkinboxPanelView(), new SkinOhNoPanelView(), new EquippedSkinView(), new SkinBoxesInfoView()];

    /// <summary>Where looks are chosen.</summary>
    public static IReadOnlyList<ScenarioViewPoolObject> MenuViews =>
        [new SkinsCatalogView(), new HouseSkinCatalogWindowView(), new SeasonRewardView(), new OpenSkinBoxPopupView()];

    public void InstallBindings(Bindings bind)
    {
        bind.Eager<SkinboxOpenController>();
        bind.Eager<SkinsController>().As<ISkinPayouts>();
        bind.Single<SkinsPool>();
        bind.Single<SkinSwipeParts>();
    }
}
