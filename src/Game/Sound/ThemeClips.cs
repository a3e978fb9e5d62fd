namespace GoldenApples.Sound;

/// <summary>The music themes. Each is the file of the same name.</summary>
public enum ThemeClips
{
    PursuitTheme, MenuTheme, MenuThemeDefault, TutorialTheme, HouseNightTheme, LevelOneTheme, LevelTwoTheme,
    LevelThreeTheme, FortuneWheelTheme, GreenHouse, MissionsTheme, MissionTheme_1_1, MissionTheme_1_3,
    RaceBackground, MissionTheme_3, MissionTheme_4, BackgroundWizard,
}
