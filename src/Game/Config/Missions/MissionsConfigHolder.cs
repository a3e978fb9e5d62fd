/*
 * Adds the mission records to those of the base ConfigHolder: one for all missions, and one for
 * each chapter, kept in a dictionary. ProcessConfigs parses each record and hands it to Take with
 * the value held now, a setter and the event. Until a chapter is stored, GetChapterConfig gives a
 * default record, whose IsValid is false.
 */
using Engine;
using GoldenApples.Save;

namespace GoldenApples.Config;

/// <summary>The tuning values of the missions, besides those of the whole game.</summary>
public interface IMissionsConfigHolder : IConfigHolder
{
    event Action<MissionChapter, MissionChapterConfig>? MissionChapterConfigChanged;

    event Action<MissionsConfigs>? MissionsConfigsChanged;

    MissionsConfigs MissionsConfigs { get; }

    MissionChapterConfig GetChapterConfig(MissionChapter chapter);
}

public sealed class MissionsConfigHolder(IRemoteConfig remoteConfig, Assets assets, Log log, DeviceId deviceId)
    : ConfigHolder(remoteConfig, assets, log, deviceId), IMissionsConfigHolder
{
    private readonly Dictionary<MissionChapter, MissionChapterConfig> _missionChapterConfigs = [];

    public event Action<MissionChapter, MissionChapterConfig>? MissionChapterConfigChanged;

    public event Action<MissionsConfigs>? MissionsConfigsChanged;

    public MissionsConfigs MissionsConfigs { get; private set; }

    protected override string ConfigCacheFolderPath => "MissionsRemoteConfigs";

    public MissionChapterConfig GetChapterConfig(MissionChapter chapter) => _missionChapterConfigs.GetValueOrDefault(chapter);

    protected override void ProcessConfigs()
    {
        base.ProcessConfigs();
        Take(Parse<MissionsConfigs>("MissionsConfig"), MissionsConfigs, value => MissionsConfigs = value, MissionsConfigsChanged);
        foreach (var chapter in Enum.GetValues<MissionChapter>())
        {
            // Both names are made from the enum member, such as "Chapter1" and "_Chapter1", so
            // renaming a member changes what is looked up.
            Take(
                Parse<MissionChapterConfig>($"{chapter}", $"_{chapter}"),
                GetChapterConfig(chapter),
                value => _missionChapterConfigs[chapter] = value,
                value => MissionChapterConfigChanged?.Invoke(chapter, value));
        }
    }
}
