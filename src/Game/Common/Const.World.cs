namespace GoldenApples.Common;

/// <summary>What stands in the levels.</summary>
public static partial class Const
{
    // Tags
    public const string PLAYER_TAG = "Player";
    public const string COP_TAG = "Cop";
    public const string ENEMY_TAG = "Enemy";
    public const string DOOR_TAG = "Door";
    public const string LOCK_TAG = "Lock";
    public const string GATE_TAG = "Gate";
    public const string FURNITURE_TAG = "Furniture";
    public const string GLASS_TAG = "Glass";
    public const string NOTE_TAG = "Note";
    public const string HOMEDOOR_TAG = "HomeDoor";
    public const string DRONE_TAG = "Drone";

    // Areas, as zones are tagged with them
    public const string FULL_HOUSE_AREA = "FullHous";
    public const string HOUSE_AREA = "House";
    public const string HOUSE_FIRST_FLOOR_AREA = "FirstFloor";
    public const string HOUSE_SECOND_FLOOR_AREA = "SecondFloor";
    public const string HOUSE_THIRD_FLOOR_AREA = "ThirdFloor";
    public const string HOUSE_BATHROOM_AREA = "Bathroom";
    public const string HOUSE_SECRET_ROOM_AREA = "SecretRoom";
    public const string HOUSE_ROOF_AREA = "Roof";
    public const string HOUSE_KITCHEN_AREA = "Kitchen";
    public const string HOUSE_VERANDA_AREA = "Veranda";
    public const string HOUSE_WINDOW_AREA = "Window";
    public const string HOUSE_CHIMNEY_AREA = "Chimney";
    public const string HOUSE_LAB_AREA = "Lab";
    public const string HOUSE_MONITOR_ROOM_AREA = "MonitorRoom";
    public const string MAP_LIMIT_AREA = "MapLimit";
    public const string BARN_AREA = "BarnArea";
    public const string TASK_DOOR_AREA = "TaskDoor";
    public const string YARD_AREA = "Yard";
    public const string POOL_AREA = "Pool";
    public const string CITY_AREA = "City";
    public const string FIREPLACE_AREA = "Fireplace";
    public const string STEPLADDER_AREA = "Stepladder";
    public const string PORCH_AREA = "Porch";
    public const string HUB_ZONE_AREA = "HubZone";
    public const string SHIP_ZONE_AREA = "ShipZone";
    public const string CORRIDOR_ZONE_AREA = "CorridorZone";
    public const string GREEN_HOUSE_AREA = "GreenHouseZone";
    public const string MissionsZone = "MissionsZone";
    public const string DANGEROUS_ZONE = "DangerousZone";
    public const string STOP_CHASING_ZONE = "StopChasing";
    public const string ELECTRIC_FIELD = "ElectricField";
    public const string GATE_LOCK = "gates lock";

    // Actors and items
    public const string NEIGHBOR = "Neighbor";
    public const string GROUND_DRONE_DEFENDER = "GroundDroneDefender";
    public const string APPLE = "Apple";
    public const string RndTrap = "RndTrap";
    public const string Apple = "Apple";

    // Layers
    public const string LAYER_DOOR_PROCESSING_INTERACTING_LAYER = "DoorProcessingInteractingLayer";
    public const string LAYER_ITEM_IN_HANDS = "ItemInHands";

    // Navigation
    public const string SWIM_NAVIGATION_AREA_NAME = "Swim";

    /// <summary>The layers that the player's eye stops at.</summary>
    public static readonly IReadOnlyList<string> PlayerRaycasterDefaultLayers =
    [
        "Default", "TransparentFX", "Ignore Raycast", "Water", "UI", "GUILayer", "HandLayer", "PuzzleLayer", "Glass",
        "NonRenderOnMiniMap", "EnemyLayer",
    ];
}
