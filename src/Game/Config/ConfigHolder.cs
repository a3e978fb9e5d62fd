/*
 * Holds the game's tuning records, taking each from remote config where that gives a usable text
 * and otherwise from JSON files among the assets. The constructor starts Fetch, which stores the
 * remote texts, has ProcessConfigs parse the records in order, and then sets IsInit.
 * ParseOverwrite picks the text, and Take keeps a record only if it is valid and changed, then
 * tells its event. Load reads other JSON types by name in the same remote-first way, without
 * keeping them.
 */
using Engine;
using GoldenApples.Save;

namespace GoldenApples.Config;

public class ConfigHolder : IConfigHolder
{
    private const string CommonFolder = "RemoteConfigs";

    private readonly IRemoteConfig _remoteConfig;
    private readonly Assets _assets;
    private readonly Log _log;
    /// <summary>
    /// Empty rather than null until Fetch replaces it, so earlier lookups find nothing and Load
    /// turns to the local text.
    /// </summary>
    private IReadOnlyDictionary<string, string> _remote = new Dictionary<string, string>();

    public ConfigHolder(IRemoteConfig remoteConfig, Assets assets, Log log, DeviceId deviceId)
    {
        _remoteConfig = remoteConfig;
        _assets = assets;
        _log = log;
        UserId = deviceId.GetId();
        // If the fetch is already complete when awaited, ProcessConfigs runs inside this
        // constructor, before a subclass's constructor body, so an override can't count on fields
        // set there.
        Fetch();
    }

    /// <summary>
    /// Like the other record events except VersionDataEvent, raised through Take and only on a
    /// change. A late subscriber has to read the property for what was told before.
    /// </summary>
    public event Action<QuillTvSettings>? QuillTvSettingsEvent;

    public event Action<DifficultySettings>? DifficultySettingsNormalEvent;

    public event Action<DifficultySettings>? DifficultySettingsHardEvent;

    public event Action<DifficultySettings>? DifficultySettingsInsaneEvent;

    public event Action<DifficultySettings>? DifficultySettingsGhostEvent;

    /// <summary>
    /// Raised when the held version isn't up to date, even if Take found no change.
    /// </summary>
    public event Action<VersionConfig>? VersionDataEvent;

    public event Action<BatteriesSpawnConfig>? BatteriesSpawnConfigEvent;

    public event Action<CommonConfig>? CommonConfigEvent;

    public event Action<DeviceRequirementsConfig>? DeviceRequirmentsConfigEvent;

    public event Action<SlotsConfig>? SlotsConfigEvent;

    public event Action<ItemsConfig>? ItemsConfigEvent;

    public event Action<ProductCatalogConcrete>? ProductCatalogConcreteEvent;

    public event Action<AdsConfig>? AdsConfigEvent;

    public event Action<SkinboxConfig>? SkinboxConfigEvent;

    public event Action<QuestsConfigs>? QuestsConfigsEvent;

    public event Action<HouseSkinCatalogConfig>? HouseSkinCatalogConfigEvent;

    public string UserId { get; }

    /// <summary>
    /// True once ProcessConfigs has finished, also after a response whose status isn't Success.
    /// Listeners called during that first pass still see false.
    /// </summary>
    public bool IsInit { get; private set; }

    /// <summary>
    /// Like the other records, holds the struct's default until a valid text has been taken.
    /// </summary>
    public QuillTvSettings QuillTvSettings { get; private set; }

    public DifficultySettings DifficultySettingsNormal { get; private set; }

    public DifficultySettings DifficultySettingsHard { get; private set; }

    public DifficultySettings DifficultySettingsInsane { get; private set; }

    public DifficultySettings DifficultySettingsGhost { get; private set; }

    public VersionConfig VersionConfig { get; private set; }

    public BatteriesSpawnConfig BatteriesSpawnConfig { get; private set; }

    public CommonConfig CommonConfig { get; private set; }

    public DeviceRequirementsConfig DeviceRequirementsConfig { get; private set; }

    public SlotsConfig SlotsConfig { get; private set; }

    public ItemsConfig ItemsConfig { get; private set; }

    public ProductCatalogConcrete ProductCatalogConcrete { get; private set; }

    public AdsConfig AdsConfig { get; private set; }

    public SkinboxConfig SkinboxConfig { get; private set; }

    public QuestsConfigs QuestsConfigs { get; private set; }

    public HouseSkinCatalogConfig HouseSkinCatalogConfig { get; private set; }

    /// <summary>The folder of the texts that serve when there is no remote value. What it lacks is as everywhere.</summary>
    protected virtual string ConfigCacheFolderPath => CommonFolder;

    public virtual T Load<T>(string textAsset)
    {
        try
        {
            // For "quests/day1" the remote key "day1" is tried first, then "quests/day1". An empty
            // text under the short key ends the search and leads to the local file.
            if ((RemoteText(Path.GetFileName(textAsset)) ?? RemoteText(textAsset)) is { Length: > 0 } remote)
            {
                return RecordJson.Read<T>(remote);
            }
        }
        catch (InvalidDataException error)
        {
            _log.Error($"The configuration '{textAsset}' can't be used: {error.Message}");
        }

        // Outside the try, so a fault in the local text reaches the caller.
        return RecordJson.Read<T>(LocalText(textAsset));
    }

    public string? RemoteText(string key) => _remote.GetValueOrDefault(key);

    protected virtual void ProcessConfigs()
    {
        Take(Parse<QuillTvSettings>(nameof(QuillTvSettings)), QuillTvSettings, value => QuillTvSettings = value, QuillTvSettingsEvent);
        // Must come before the three modes below, which lay their texts over
        // DifficultySettingsNormal as it stands then. If Normal sets hintsNumber to 4 and Hard's
        // text leaves it out, Hard gets 4.
        Take(Parse<DifficultySettings>(nameof(DifficultySettingsNormal)), DifficultySettingsNormal, value => DifficultySettingsNormal = value, DifficultySettingsNormalEvent);
        Take(ParseOverwrite(nameof(DifficultySettingsHard), DifficultySettingsNormal, "Hard"), DifficultySettingsHard, value => DifficultySettingsHard = value, DifficultySettingsHardEvent);
        Take(ParseOverwrite(nameof(DifficultySettingsInsane), DifficultySettingsNormal, "Insane"), DifficultySettingsInsane, value => DifficultySettingsInsane = value, DifficultySettingsInsaneEvent);
        Take(ParseOverwrite(nameof(DifficultySettingsGhost), DifficultySettingsNormal, "Ghost"), DifficultySettingsGhost, value => DifficultySettingsGhost = value, DifficultySettingsGhostEvent);
        Take(Parse<VersionConfig>(nameof(VersionConfig)), VersionConfig, value => VersionConfig = value);
        if (!VersionConfig.IsUpToDate)
        {
            Tell(VersionDataEvent, VersionConfig);
        }

        Take(Parse<BatteriesSpawnConfig>(nameof(BatteriesSpawnConfig)), BatteriesSpawnConfig, value => BatteriesSpawnConfig = value, BatteriesSpawnConfigEvent);
        Take(Parse<CommonConfig>(nameof(CommonConfig)), CommonConfig, value => CommonConfig = value, CommonConfigEvent);
        Take(Parse<DeviceRequirementsConfig>(nameof(DeviceRequirementsConfig)), DeviceRequirementsConfig, value => DeviceRequirementsConfig = value, DeviceRequirmentsConfigEvent);
        Take(Parse<SlotsConfig>(nameof(SlotsConfig)), SlotsConfig, value => SlotsConfig = value, SlotsConfigEvent);
        Take(Parse<ItemsConfig>(nameof(ItemsConfig)), ItemsConfig, value => ItemsConfig = value, ItemsConfigEvent);
        Take(Parse<ProductCatalogConcrete>(nameof(ProductCatalogConcrete)), ProductCatalogConcrete, value => ProductCatalogConcrete = value, ProductCatalogConcreteEvent);
        Take(Parse<AdsConfig>(nameof(AdsConfig)), AdsConfig, value => AdsConfig = value, AdsConfigEvent);
        Take(Parse<SkinboxConfig>(nameof(SkinboxConfig)), SkinboxConfig, value => SkinboxConfig = value, SkinboxConfigEvent);
        Take(Parse<QuestsConfigs>(nameof(QuestsConfigs)), QuestsConfigs, value => QuestsConfigs = value, QuestsConfigsEvent);
        Take(Parse<HouseSkinCatalogConfig>(nameof(HouseSkinCatalogConfig)), HouseSkinCatalogConfig, value => HouseSkinCatalogConfig = value, HouseSkinCatalogConfigEvent);
    }

    /// <summary>
    /// Starts from a default record, so what the text leaves out stays zero, false or null.
    /// </summary>
    protected T Parse<T>(string key, string postfix = "")
        where T : struct, IConfigRecord => ParseOverwrite(key, default(T), postfix);

    /// <summary>Keeps the new value of a record and tells it, if it is one and differs.</summary>
    protected void Take<T>(T parsed, T held, Action<T> keep, Action<T>? changed = null)
        where T : IConfigRecord
    {
        // Compares the JSON forms because a record may hold arrays, such as uids, which struct
        // equality would compare by reference. An invalid record leaves the held one in place.
        if (parsed.IsValid && RecordJson.Write(parsed) != RecordJson.Write(held))
        {
            // Kept before telling, so a listener that reads the property sees the new value.
            keep(parsed);
            Tell(changed, parsed);
        }
    }

    /// <summary>One listener's fault keeps nothing from the others, nor from the records that follow.</summary>
    private void Tell<T>(Action<T>? listeners, T value)
    {
        // Yields nothing for null, so an event without subscribers needs no check.
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(value);
            }
            catch (Exception error)
            {
                _log.Exception(error, listener.Target);
            }
        }
    }

    /// <summary>The text's values over those of another record. A text that is no good changes nothing.</summary>
    private T ParseOverwrite<T>(string key, T objectToOverwrite, string postfix)
        where T : struct, IConfigRecord
    {
        // A missing, empty, unreadable or invalid remote text leads on to the local file.
        if (_remote.GetValueOrDefault(key) is { Length: > 0 } remote && Read(remote) is { IsValid: true } fetched)
        {
            return fetched;
        }

        // The file is named by type and postfix, the remote key by property: Normal has the key
        // DifficultySettingsNormal but the file DifficultySettings.json, while Hard has
        // DifficultySettingsHard for both. Renaming a type or a property changes what is looked
        // up.
        var name = $"{typeof(T).Name}{postfix}";
        var folder = _assets.Exists($"configs/{ConfigCacheFolderPath}/{name}.json") ? ConfigCacheFolderPath : CommonFolder;
        // An unreadable local text gives the default record, which Take drops where validity rests
        // on the marker.
        return Read(LocalText($"{folder}/{name}")) ?? default;

        // Both tries start from the same objectToOverwrite, and null marks a failure that has
        // already been logged.
        T? Read(string text)
        {
            try
            {
                return RecordJson.Overlay(objectToOverwrite, text);
            }
            catch (InvalidDataException error)
            {
                _log.Error($"The configuration '{key}' can't be used: {error.Message}");
                return null;
            }
        }
    }

    private string LocalText(string name) => _assets.ReadText($"configs/{name}.json", nameof(ConfigHolder)) ?? "";

    /// <summary>
    /// Nobody can await an async void method, so others learn of its completion through IsInit or
    /// the events.
    /// </summary>
    private async void Fetch()
    {
        var response = await _remoteConfig.Fetch(UserId);
        _remote = response.Values;
        // A request without success goes through here too; keys missing from its values are served
        // by local files.
        ProcessConfigs();
        IsInit = true;
        if (response.Status != ConfigRequestStatus.Success)
        {
            _log.Warning("Remote config : " + response.Status);
        }
    }
}
