/*
 * Keeps the chosen difficulty mode and one settings record for each mode. The constructor restores
 * the stored mode, then fills the records from the configuration, whose events replace them later.
 * Readers get the record of the current mode looked up at each call, so they see new configuration
 * on their next read, though OnDifficultyChanged reports only changes of mode.
 */
using Engine;
using GoldenApples.App;
using GoldenApples.App.Config;

namespace GoldenApples.Enemies;

/// <summary>The difficulty that the player has chosen, and the tuning of each.</summary>
public sealed class DifficultyDataHolder : IDisposable
{
    private readonly IConfigHolder _configHolder;
    private DifficultySettings _ghostSettings;
    private DifficultySettings _normalSettings;
    private DifficultySettings _hardSettings;
    private DifficultySettings _insaneSettings;

    public DifficultyDataHolder(IConfigHolder configHolder, Preferences preferences)
    {
        _configHolder = configHolder;
        var stored = preferences.GetString(Const.DIFFICULTY_MODE, nameof(DifficultyMode.Normal));
        // The name must match exactly, case included. Normal applies when nothing is stored; a
        // stored name that matches no mode gives the enum's zero value instead.
        GetCurrentDifficultyMode = Enum.GetValues<DifficultyMode>().FirstOrDefault(mode => $"{mode}" == stored);
        configHolder.DifficultySettingsGhostEvent += SetGhost;
        configHolder.DifficultySettingsNormalEvent += SetNormal;
        configHolder.DifficultySettingsHardEvent += SetHard;
        configHolder.DifficultySettingsInsaneEvent += SetInsane;
        // The events bring only later changes, so the present values are read once here.
        SetGhost(configHolder.DifficultySettingsGhost);
        SetNormal(configHolder.DifficultySettingsNormal);
        SetHard(configHolder.DifficultySettingsHard);
        SetInsane(configHolder.DifficultySettingsInsane);
    }

    public event Action<DifficultyMode>? OnDifficultyChanged;

    public DifficultyMode GetCurrentDifficultyMode { get; private set; }

    public DifficultySettings GetCurrentDifficultySettings => GetDiffSettingsByMode(GetCurrentDifficultyMode);

    /// <summary>
    /// Any mode without an arm of its own gets the ghost settings.
    /// </summary>
    public DifficultySettings GetDiffSettingsByMode(DifficultyMode mode) => mode switch
    {
        DifficultyMode.Normal => _normalSettings,
        DifficultyMode.Hard => _hardSettings,
        DifficultyMode.Insane => _insaneSettings,
        _ => _ghostSettings,
    };

    /// <summary>Changes the mode for this run; whoever lets the player choose stores his choice.</summary>
    public void SetDifficultyLevel(DifficultyMode mode)
    {
        // Set before the event, so handlers that ask for the current settings get those of the new
        // mode. Numbers copied earlier, as in BaseAI.InitializeData, stay until they are copied
        // again.
        GetCurrentDifficultyMode = mode;
        OnDifficultyChanged?.Invoke(mode);
    }

    public void Dispose()
    {
        _configHolder.DifficultySettingsGhostEvent -= SetGhost;
        _configHolder.DifficultySettingsNormalEvent -= SetNormal;
        _configHolder.DifficultySettingsHardEvent -= SetHard;
        _configHolder.DifficultySettingsInsaneEvent -= SetInsane;
    }

    private void SetGhost(DifficultySettings settings) => _ghostSettings = settings;

    private void SetNormal(DifficultySettings settings) => _normalSettings = settings;

    private void SetHard(DifficultySettings settings) => _hardSettings = settings;

    private void SetInsane(DifficultySettings settings) => _insaneSettings = settings;
}
