using Engine;

namespace GoldenApples.Services;

/// <summary>
/// Shows advertisements. Whoever offers a reward for one asks for it with <see cref="ShowRewarded"/>, listens to
/// <see cref="OnRewardedCompleted"/>, and pays only if <see cref="RewardedState"/> is its own then.
/// </summary>
public interface IAdvertisementHandler
{
    /// <summary>The player has earned the reward of the advertisement that <see cref="RewardedState"/> names.</summary>
    Signal OnRewardedCompleted { get; set; }

    /// <summary>The player has to wait for a rewarded advertisement.</summary>
    Signal OnRewardedStartLoading { get; set; }

    /// <summary>The wait is over, whether there is an advertisement now or not.</summary>
    Signal OnRewardedFinishLoading { get; set; }

    Signal OnInterstitialClosed { get; set; }

    /// <summary>Who asked for the present rewarded advertisement.</summary>
    RewardedState RewardedState { get; set; }

    /// <summary>The player waits for a rewarded advertisement, or watches it.</summary>
    bool IsRewardedBusy { get; }

    /// <summary>One is ready that the player would have to see.</summary>
    bool HasInterstitial { get; }

    void InitializeAds();

    /// <summary>Shows an advertisement between two parts of the game, if there is one; nobody waits for it.</summary>
    void ShowInterstitial(AdPlacement adPlacement);

    /// <summary>Done when the advertisement is closed, or when none is to be had. Never fails.</summary>
    /// <param name="loadCancelationTime">The longest wait for one, in seconds of game time.</param>
    Task ShowInterstitialAsync(AdPlacement adPlacement, float loadCancelationTime);

    /// <summary>Shows an advertisement that the player wants to see. While there is one already, nothing happens.</summary>
    void ShowRewarded(AdPlacement adPlacement, RewardedState rewardedType);

    void ShowBanner(AdPlacement adPlacement);

    void HideBanner();
}

/// <summary>What a rewarded advertisement is watched for.</summary>
public enum RewardedState
{
    Undefined, Hint, Shop, Reborn, Daily, Achievement, FortuneSpeedUp, GhostMode, QuillTv, FindEnergyCells, TimeOff, MissionWin,
}

/// <summary>Where in the game an advertisement is shown. The names stand in the reports.</summary>
public enum AdPlacement
{
    none, scene_load, quest_hint, player_reborn, free_apples, daily_2, daily_3, wheel_speedup, ghost_mode, new_scene, main_menu,
    achievement_bonus, quilltv_reward, mission_win_double_reward, game_over, load_scene, find_energy_cells, station_charge, TimeOff,
}
