/*
 * Holds compile-time texts and numbers plus one list, with no behaviour of its own. The texts are
 * mainly preference keys and scene names; GameVariant takes the story's first scene and both menus
 * from here. Being constants, the values are copied into whatever code uses them, so an assembly
 * built against an old value keeps it until it is rebuilt.
 */
namespace GoldenApples.Common;

/// <summary>Names and numbers that the whole game shares.</summary>
public static partial class Const
{
    // Stored preferences
    public const string FIRST_START_TIME = "FirstStartTime";
    public const string ADS_PURCHASED = "AdsPurchased";
    public const string DIFFICULTY_MODE = "DifficultyMode";
    public const string PREVIOUS_MODE = "PreviousMode";
    public const string BLASTER_SHOTS = "BlasterShots";
    /// <summary>
    /// The spelling is part of the key. With any key here, a changed text no longer finds the value
    /// that a player stored under the old one, while the C# name can change freely.
    /// </summary>
    public const string SILVER_KEY_DROPED = "SilverKeyDroped";
    public const string DOOR_CREAKED = "DoorCreaked";
    public const string NEW_GAME_STARTED = "NewGameStarted";
    public const string LAST_VISITED_LEVEL = "LastVisitedLevel";
    public const string LAST_VISITED_LEVEL_GHOST_MODE = "LastVisitedLevelGhostMode";
    public const string SEASON_REWARD = "EventHalloweenSeasonReward2021";
    public const string LEVEL_AFTER_TUTORIAL = "LevelAfterTutorial";
    /// <summary>
    /// Name and text differ: the preferences know this entry only as IsTutorialFinished.
    /// </summary>
    public const string TUTORIAL_PROGRESS = "IsTutorialFinished";
    public const string IS_UPDATE_POPUP_SHOWED = "IsUpdatePopupShowed";
    public const string LATEST_RELEVANT_QUEST = "LatestRelevantQuest";
    public const string IsDoneBefore = "IsDoneBefore";
    public const string TUTORIAL = "Tutorial";
    public const string FREE_APPLES = "FreeApples";
    public const string FREE_SKINBOX = "FreeSkinbox";
    public const string GOLDEN_APPLES = "GoldenApples";
    public const string ACCEPT_POLICY = "PolicyAccept";
    public const string GAME_LAUNCH = "GameLaunch";

    // Scenes
    public const string START_SCENE = "StartScene";
    public const string MENU_SCENE = "MainMenu";
    public const string LOADING_SCENE = "LoadScene";
    public const string LEVEL_1 = "Level1";
    public const string LEVEL_2 = "Level2";
    public const string LEVEL_3 = "Level3";
    /// <summary>
    /// Stays out of Levels, which holds the story's three scenes alone.
    /// </summary>
    public const string MISSION_LEVEL_1 = "MissionLevel1";
    public const string MISSION_MAIN_MENU = "MissionMainMenu";

    // Chapters
    public const string TutorialChapterName = "TutorialChapter";
    public const string NightChapterName = "NightChapter";

    // Numbers
    public const int ApplesForReborn = 30;
    public const float TimeForReborn = 5;
    public const float PopupFadeInOutTime = 0.4f;

    /// <summary>The story's levels in playing order.</summary>
    public static readonly IReadOnlyList<string> Levels = [LEVEL_1, LEVEL_2, LEVEL_3];
}
