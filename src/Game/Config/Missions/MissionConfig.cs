namespace GoldenApples.Config;

/// <summary>The tuning of one mission. Each reads what concerns it.</summary>
public struct MissionConfig
{
    /// <summary>The name of the mission's class.</summary>
    public string name;
    public string mainHintKey;

    /// <summary>Against the clock: what is left on it in the end earns the stars.</summary>
    public bool isTimed;
    public int twoStarsTime, threeStarsTime, totalTime;
    public MissionReward reward;

    // On rails
    public float cameraHorizontalAngle;
    public bool cameraFreeHorizontalMovement;
    public float cameraVerticalAngle;
    public float playerSpeed, playerHealth;

    /// <summary>Per cent a lap.</summary>
    public float playerLoopIncreaseSpeed;
    public WeaponConfig playerAttack;

    // The neighbour as a rival
    public float neighborStartDistance, neighborSpeed, neighborHealth;
    public bool isRebornFromPoliceman;
    public NeighborAttack1Config neighborAttack1;
    public NeighborAttack2Config neighborAttack2;
    public NeighborAttack3Config neighborAttack3;

    // Rage
    public float rageDecreaseSpeed, hitRage, maxRage;
    public TugOfWarConfig tugOfWar;

    // Races
    public int vehicleHealth;
    public float vehicleSpeed, crabSpeed;
    public float boosterTimeDuration;
    public int smashedVictimsAmount, maxCirclesAmount;
    public int crabsOnEachCircle, obstaclesOnEachCircle, speedBoostersOnEachCircle, speedDebuffersOnEachCircle;
    public float speedUpMultiplier, decreaseSpeedMultiplier;
    public float neighborSpawnPointOnRacing;

    // The duel on water
    public int neighborBombDamage, playerBombDamage, neighborWaterProjectileDamage, playerWaterProjectileDamage;

    /// <summary>Per cent of his health that the neighbour has left.</summary>
    public float oneStarWinPercentage, twoStarsWinPercentage, threeStarsWinPercentage;
    public int waterProjectileSpeed;
}
