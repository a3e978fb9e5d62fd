/*
 * Names the difficulty modes and defines their tuning record, with nested groups for drones,
 * turrets, charging stations, alarms and the cat. ConfigHolder reads one DifficultySettings per
 * mode, laying the others over Normal's, and DifficultyDataHolder picks one by the current mode.
 * The static defaults are ready-made values that must be taken explicitly; ConfigHolder's parsing
 * doesn't start from them.
 */
namespace GoldenApples.Config;

/// <summary>
/// DifficultyDataHolder matches the stored choice against these names as text, so renaming a member
/// loses a saved choice. A new mode also needs its own arm in GetDiffSettingsByMode, which
/// otherwise gives it Ghost's settings.
/// </summary>
public enum DifficultyMode
{
    /// <summary>Keeps its progress apart from the other modes.</summary>
    Ghost = 0,
    Normal = 1,
    Hard = 2,
    Insane = 3,
}

/// <summary>The tuning of one difficulty mode. Times are in seconds, angles in degrees, distances in metres.</summary>
public struct DifficultySettings : IConfigRecord
{
    /// <summary>
    /// For the other modes this carries over from Normal, so a text that lists only differences
    /// still counts as valid.
    /// </summary>
    public bool correctParseMarker;
    /// <summary>
    /// Hard's text must set this itself or it keeps Normal's value. DifficultyDataHolder picks the
    /// settings by its own mode, not by this field.
    /// </summary>
    public DifficultyMode Mode;
    public bool isNeighborIgnorsPlayer;
    public bool isPolicemanIgnorsPlayer;
    public int stunnedDuration;
    public int shockedDuration;
    public int freezeDuration;
    public int waterFreezeDuration;
    public int mechanismStunnedDuration;
    public int mechanismShockedDuration;
    public int mechanismFreezeDuration;

    /// <summary>A factor on the run speed of enemies.</summary>
    public float speedMultiplicator;

    /// <summary>How many hints a quest offers.</summary>
    public int hintsNumber;

    /// <summary>The four bars that describe the mode to the player, 0 to 1.</summary>
    public float questDifficultyCoefficient, hintsCoefficient, enemyAgressivenessCoefficient, trapsDangerCoefficient;

    /// <summary>Half the angle in which enemies see.</summary>
    public float viewAngle;
    public float distanceToDetect;
    public bool aggroPolicemanProtectCao;
    public bool aggroPolicemanCityOut;
    public bool aggroPolicemanPoliceStation;
    public int aggroPolicemanCityOutRadius;
    public GroundDroneDefenderSettings groundDroneDefenderSettings;
    public ShipChargingStationSettings shipChargingStationSettings;
    public FlyDroneSettings flyDroneSettings;
    public TurretSettings turretSettings;
    public AlarmSettings alarmSettings;
    public AlienCatSettings catSettings;

    public readonly bool IsValid => correctParseMarker;
}

public struct GroundDroneDefenderSettings
{
    public float viewAngle, distToCatch, distToDetect, walkSpeed, runSpeed, stunnedTime, shockedTime, frozenTime;
}

public struct ShipChargingStationSettings
{
    public int maxChargeValue;
}

public struct FlyDroneSettings
{
    /// <summary>
    /// isIgnorePlayer isn't named, so it is false; a plain new FlyDroneSettings has zeros instead
    /// of these values.
    /// </summary>
    public static readonly FlyDroneSettings Defaults = new()
    {
        timeBeforeAlarm = 3,
        viewAngle = 160,
        distanceToDetect = 8,
        flySpeed = 2,
        stunnedTime = 5,
        shockedTime = 5,
        frozenTime = 5,
    };

    public bool isIgnorePlayer;
    public float timeBeforeAlarm, viewAngle, distanceToDetect, flySpeed, stunnedTime, shockedTime, frozenTime;
}

public struct TurretSettings
{
    /// <summary>
    /// Also supplies an id, which is null in a default TurretSettings.
    /// </summary>
    public static readonly TurretSettings Default = new()
    {
        id = "FreezTurrel",
        fireRate = 2,
        rotationBarrelSpeed = 15,
        viewAngle = 360,
        distanceToDetect = 25,
        stunnedTime = 5,
        shockedTime = 10,
        frozenTime = 15,
    };

    public bool isIgnorePlayer;
    public string id;
    public float fireRate, rotationBarrelSpeed, viewAngle, distanceToDetect, stunnedTime, shockedTime, frozenTime;
}

public struct AlarmSettings
{
    public static readonly AlarmSettings Defaults = new() { alarmDuration = 10 };

    public int alarmDuration;
}

public struct AlienCatSettings
{
    public static readonly AlienCatSettings Defaults = new() { detectRange = 2, timer = 5, stunDuration = 5 };

    public float detectRange, timer, stunDuration;
}
