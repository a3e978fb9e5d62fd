namespace GoldenApples.Config;

/// <summary>
/// The game's tuning values. They arrive shortly after the start: whoever is there before <see cref="IsInit"/> listens to
/// the event of a record, whoever comes later reads it.
/// </summary>
public interface IConfigHolder
{
    bool IsInit { get; }

    QuillTvSettings QuillTvSettings { get; }

    DifficultySettings DifficultySettingsNormal { get; }

    DifficultySettings DifficultySettingsHard { get; }

    DifficultySettings DifficultySettingsInsane { get; }

    DifficultySettings DifficultySettingsGhost { get; }

    VersionConfig VersionConfig { get; }

    BatteriesSpawnConfig BatteriesSpawnConfig { get; }

    CommonConfig CommonConfig { get; }

    DeviceRequirementsConfig DeviceRequirementsConfig { get; }

    SlotsConfig SlotsConfig { get; }

    ItemsConfig ItemsConfig { get; }

    ProductCatalogConcrete ProductCatalogConcrete { get; }

    AdsConfig AdsConfig { get; }

    SkinboxConfig SkinboxConfig { get; }

    QuestsConfigs QuestsConfigs { get; }

    HouseSkinCatalogConfig HouseSkinCatalogConfig { get; }

    event Action<QuillTvSettings>? QuillTvSettingsEvent;

    event Action<DifficultySettings>? DifficultySettingsNormalEvent;

    event Action<DifficultySettings>? DifficultySettingsHardEvent;

    event Action<DifficultySettings>? DifficultySettingsInsaneEvent;

    event Action<DifficultySettings>? DifficultySettingsGhostEvent;

    /// <summary>Raised when the program is older than it should be.</summary>
    event Action<VersionConfig>? VersionDataEvent;

    event Action<BatteriesSpawnConfig>? BatteriesSpawnConfigEvent;

    event Action<CommonConfig>? CommonConfigEvent;

    event Action<DeviceRequirementsConfig>? DeviceRequirmentsConfigEvent;

    event Action<SlotsConfig>? SlotsConfigEvent;

    event Action<ItemsConfig>? ItemsConfigEvent;

    event Action<ProductCatalogConcrete>? ProductCatalogConcreteEvent;

    event Action<AdsConfig>? AdsConfigEvent;

    event Action<SkinboxConfig>? SkinboxConfigEvent;

    event Action<QuestsConfigs>? QuestsConfigsEvent;

    event Action<HouseSkinCatalogConfig>? HouseSkinCatalogConfigEvent;

    /// <summary>Reads another record: the remote value of that name, with or without its folder, or the text asset "configs/{name}.json".</summary>
    T Load<T>(string textAsset);

    /// <summary>What the remote configuration says under a key, or null.</summary>
    string? RemoteText(string key);
}
