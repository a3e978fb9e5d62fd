/*
 * Tests how ConfigHolder comes by its records: from the game's own texts, or from a remote answer
 * where that is usable. Holder builds one around a temporary folder and a given address, a
 * TestServer plays the remote side, and Until runs the runtime until the holder is ready. Messages
 * of the runtime's log gather in _said, where tests look for failures that were reported and not
 * thrown. Two further tests read records from JSON directly, and one reads the service addresses.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Save;
using Playtest;

namespace GameTests.App;

public sealed class ConfigTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("config").FullName;
    private readonly Runtime _runtime = new();
    private readonly List<string> _said = [];
    private readonly WebClient _web = new();

    public ConfigTests() => _runtime.Log.Written += entry => _said.Add(entry.Message);

    /// <summary>
    /// The runtime and the web client end before the folder goes, since Holder hands out that
    /// folder as the place for storage.
    /// </summary>
    public void Dispose()
    {
        _runtime.Dispose();
        _web.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void The_games_own_texts_are_complete_and_heard_by_early_readers()
    {
        var config = Holder("");
        var heard = new List<object>();
        config.CommonConfigEvent += value => heard.Add(value);
        // One listener that throws must not keep the others from hearing; the failure ends up in
        // the log as the single message checked below.
        config.DifficultySettingsNormalEvent += _ => throw new InvalidOperationException("deaf");
        config.DifficultySettingsInsaneEvent += value => heard.Add(value.Mode);
        config.VersionDataEvent += value => heard.Add(value);
        Assert.False(config.IsInit);
        _runtime.Until(() => config.IsInit);

        // The order is that of the holder, not of subscribing: CommonConfig was subscribed first
        // and is heard last. The version event adds to the same list, so it must not have been
        // raised.
        Assert.Equal([DifficultyMode.Insane, config.CommonConfig], heard);
        // There must be one item for each type but None, in the order of the enum's values.
        Assert.Equal(
            Enum.GetValues<ItemType>().Except([ItemType.None]),
            config.ItemsConfig.items.Select(item => item.type));
        IConfigRecord[] records =
        [
            config.AdsConfig, config.BatteriesSpawnConfig, config.CommonConfig, config.DeviceRequirementsConfig,
            config.DifficultySettingsGhost, config.DifficultySettingsHard, config.DifficultySettingsInsane,
            config.DifficultySettingsNormal, config.ItemsConfig, config.ProductCatalogConcrete, config.QuillTvSettings,
            config.SkinboxConfig, config.SlotsConfig, config.VersionConfig, config.QuestsConfigs, config.HouseSkinCatalogConfig,
        ];
        Assert.All(records, record => Assert.True(record.IsValid));
        Assert.Equal(
            (config.DifficultySettingsNormal.freezeDuration, config.DifficultySettingsNormal.flyDroneSettings.viewAngle),
            (config.DifficultySettingsHard.freezeDuration, config.DifficultySettingsHard.flyDroneSettings.viewAngle));
        Assert.Equal("deaf", Assert.Single(_said).Split(": ")[^1]);
    }

    [Fact]
    public void Tuning_is_the_same_when_all_its_numbers_are()
    {
        NeighborAttack2Config Read(string triggers) => RecordJson.Read<NeighborAttack2Config>($$"""{"damage":2,"healthTriggers":{{triggers}},"speedModifiers":[5]}""");
        Assert.True(Read("[60,30]") == Read("[60,30]"));
        Assert.Equal(Read("[60,30]").GetHashCode(), Read("[60,30]").GetHashCode());
        // Arrays compare by their contents, so a shorter one differs. A record whose array is null
        // equals no other, not even one that is null as well.
        Assert.True(Read("[60,30]") != Read("[60]") && Read("[60]") != Read("null") && Read("null") != Read("null"));
        // Unlike the == of floats, that of records takes NaN as equal to NaN.
        Assert.True(new WeaponConfig { damage = float.NaN } == new WeaponConfig { damage = float.NaN });
        Assert.True(new WeaponConfig { initialMissilesCount = 1 } != default(WeaponConfig));
    }

    [Fact]
    public void A_speed_need_not_be_whole() => Assert.Equal(15.5f, RecordJson.Read<MissionConfig>("""{"vehicleSpeed":15.5}""").vehicleSpeed);

    /// <summary>
    /// 100 is the game's own reward. A remote record counts as an object or as text that holds
    /// JSON, but it must carry the marker: the 9 is well formed, lacks it and is passed over.
    /// </summary>
    [Theory]
    [InlineData("""{"CommonConfig":{"correctParseMarker":true,"firstEnterReward":7},"SlotsConfig":""}""", 7)]
    [InlineData("""{"CommonConfig":"{\"correctParseMarker\":true,\"firstEnterReward\":8}"}""", 8)]
    [InlineData("""{"CommonConfig":"rubbish"}""", 100)]
    [InlineData("""{"CommonConfig":{"firstEnterReward":9}}""", 100)]
    [InlineData("""{"CommonConfig":"{\"firstEnterReward\":1,\"firstEnterReward\":2}"}""", 100)]
    [InlineData("""{"CommonConfig":{"firstEnterReward":1},"CommonConfig":{}}""", 100)]
    [InlineData("rubbish", 100)]
    public void A_remote_value_wins_where_there_is_a_good_one(string answer, int reward)
    {
        using var server = new TestServer();
        var config = Holder(server.Address + "/config");
        // The page is found by the user's id, which the holder supplies, so it is set after the
        // holder is made and before the runtime runs.
        server.Pages[$"/config?user={config.UserId}"] = answer;
        _runtime.Until(() => config.IsInit);
        Assert.Equal(reward, config.CommonConfig.firstEnterReward);
        Assert.True(config.SlotsConfig.IsValid);
    }

    [Fact]
    public void A_remote_text_that_is_no_record_leaves_the_games_own()
    {
        using var server = new TestServer();
        var config = Holder(server.Address + "/config");
        const string name = "RemoteConfigs/CommonConfig";
        server.Pages[$"/config?user={config.UserId}"] = $$"""{"{{name}}":"rubbish"}""";
        _runtime.Until(() => config.IsInit);
        // The raw text stays readable as it came; Load is what rejects it, falls back and names
        // the record in the log.
        Assert.Equal("rubbish", config.RemoteText(name));
        Assert.Equal(100, config.Load<CommonConfig>(name).firstEnterReward);
        Assert.Contains(_said, said => said.Contains(name));
    }

    [Fact]
    public void Addresses_that_are_null_are_none()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "configs"));
        File.WriteAllText(Path.Combine(_folder, "configs", "Services.json"), """{"Reachability":null,"Links":{"Store":null}}""");
        var addresses = ServiceAddresses.Read(new Assets(_folder, _runtime.Log), _runtime.Log);
        Assert.Equal(("", ""), (addresses.Reachability, addresses.Links["Store"]));
    }

    private ConfigHolder Holder(string address)
    {
        using (_runtime.Enter())
        {
            // Every root is the temporary folder, so what is stored goes away with it.
            var roots = new StorageRoots(_folder, _folder, _folder, _folder, _folder);
            return new ConfigHolder(
                new RemoteConfig(new ServiceAddresses { RemoteConfig = address }, _web, _runtime.Waits, _runtime.Log),
                _runtime.Assets,
                _runtime.Log,
                new DeviceId(roots, _runtime.Preferences, _runtime.Log));
        }
    }
}
