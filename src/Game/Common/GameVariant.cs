namespace GoldenApples.Common;

/// <summary>The program holds two games, which share nothing but the player's preferences.</summary>
/// <param name="Name">Also the folder of its saves.</param>
/// <param name="Menu">Where a level is left to.</param>
public sealed record GameVariant(string Name, string FirstScene, string Menu)
{
    public static readonly GameVariant Story = new("Story", Const.START_SCENE, Const.MENU_SCENE);
    public static readonly GameVariant Missions = new("Missions", "MissionStartScene", Const.MISSION_MAIN_MENU);
}
