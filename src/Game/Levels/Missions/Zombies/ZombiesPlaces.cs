/*
 * Names the places in the model of Mission_2_4, each constant having its own identifier as its
 * value. ZombiesMission takes the friends' places from here, and ZombiesCinematics its cameras and
 * spots.
 */
namespace GoldenApples.Levels.Missions.Zombies;

/// <summary>What Mission_2_4's model has by name. Written by art/build.py.</summary>
public static class ZombiesPlaces
{
    public const string AppleSpot = nameof(AppleSpot);
    public const string BedsView = nameof(BedsView);
    public const string BrancyPlace = nameof(BrancyPlace);
    public const string FreeApples = nameof(FreeApples);
    /// <summary>
    /// The film Service puts this name together as "Friend" and a number from 1 to 4. The compiler
    /// therefore won't notice there if one of the four is renamed.
    /// </summary>
    public const string Friend1 = nameof(Friend1);
    public const string Friend2 = nameof(Friend2);
    public const string Friend3 = nameof(Friend3);
    public const string Friend4 = nameof(Friend4);
    public const string GrillSpot = nameof(GrillSpot);
    public const string GrillView = nameof(GrillView);
    public const string MaryPlace = nameof(MaryPlace);
    public const string MrCaoPlace = nameof(MrCaoPlace);
    public const string PiterPlace = nameof(PiterPlace);
    public const string PorchView = nameof(PorchView);
    public const string ServiceComes = nameof(ServiceComes);
    public const string ServiceNearView = nameof(ServiceNearView);
    public const string ServiceSpot = nameof(ServiceSpot);
    public const string ServiceView = nameof(ServiceView);
    public const string SockBasket = nameof(SockBasket);
    public const string Start = nameof(Start);
}
