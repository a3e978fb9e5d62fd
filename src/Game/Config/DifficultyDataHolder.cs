using Engine;
using GoldenApples.Common;

namespace GoldenApples.Config;

/// <summary>The difficulty that the player has chosen, and the tuning of each.</summary>
public sealed class DifficultyDataHolder(IConfigHolder configHolder, Preferences preferences)
{
    public event Action<DifficultyMode>? OnDifficultyChanged;

    public DifficultyMode GetCurrentDifficultyMode { get; private set; } = Find(preferences.GetString(Const.DIFFICULTY_MODE, nameof(DifficultyMode.Normal)));

    public DifficultySettings GetCurrentDifficultySettings => GetDiffSettingsByMode(GetCurrentDifficultyMode);

    public DifficultySettings GetDiffSettingsByMode(DifficultyMode mode) => mode switch
    {
        DifficultyMode.Normal => configHolder.DifficultySettingsNormal,
        DifficultyMode.Hard => configHolder.DifficultySettingsHard,
        DifficultyMode.Insane => configHolder.DifficultySettingsInsane,
        _ => configHolder.DifficultySettingsGhost,
    };

    /// <summary>Changes the mode for this run; whoever lets the player choose stores his choice.</summary>
    public void SetDifficultyLevel(DifficultyMode mode)
    {
        GetCurrentDifficultyMode = mode;
        OnDifficultyChanged?.Invoke(mode);
    }

    private static DifficultyMode Find(string stored) => Enum.GetValues<DifficultyMode>().FirstOrDefault(mode => $"{mode}" == stored);
}
