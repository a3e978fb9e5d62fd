/*
 * Names the markers and things in the ladder mission's model, so that code refers to them by
 * constant and not by loose text. Since nameof turns each identifier into its own value, renaming
 * a constant changes the name that is looked up, and the model must change with it.
 */
namespace GoldenApples.Levels.Missions.Ladder;

/// <summary>What Mission_4_2's model has by name. Written by art/build.py.</summary>
public static class LadderPlaces
{
    public const string DreamsView = nameof(DreamsView);
    public const string GreenSpot = nameof(GreenSpot);
    public const string Ladder = nameof(Ladder);
    public const string LadderDown = nameof(LadderDown);
    public const string LadderFalls = nameof(LadderFalls);
    public const string LadderFoot = nameof(LadderFoot);
    public const string LadderHigh = nameof(LadderHigh);
    public const string LadderLies = nameof(LadderLies);
    public const string LadderTilts = nameof(LadderTilts);
    public const string LadderTop = nameof(LadderTop);
    public const string LadderView = nameof(LadderView);
    public const string LadderZone = nameof(LadderZone);
    public const string NewPotions = nameof(NewPotions);
    public const string OilSpot = nameof(OilSpot);
    public const string OldPotions = nameof(OldPotions);
    public const string PotionTable = nameof(PotionTable);
    public const string PotionsView = nameof(PotionsView);
    public const string RedSpot = nameof(RedSpot);
    public const string SawSpot = nameof(SawSpot);
    public const string StallCrate = nameof(StallCrate);
    /// <summary>
    /// Has the same value as MissionInstaller.Start, which MissionTownScene requires of every
    /// mission's model to set the player down.
    /// </summary>
    public const string Start = nameof(Start);
    public const string TreeNearView = nameof(TreeNearView);
    public const string TreeView = nameof(TreeView);
}
