/*
 * Gives code a typed way to ask for a sound effect. SoundDeskSystem turns the member into text
 * with ToString and hands that to the speakers, so renaming one here changes what is asked for. No
 * member has its number written out, so each takes it from its place in the list.
 */
namespace GoldenApples.Sound;

/// <summary>The sound effects. Each is played by the sound group of the same name; the numbers are saved in scene data.</summary>
public enum Clips
{
    /// <summary>
    /// None is 0, the value of an unset field, and PlaySound answers it with null. DoorOpen is 1
    /// and DoorClose 2: a name put in between would shift all that follow and make saved numbers
    /// mean other sounds.
    /// </summary>
    None, DoorOpen, DoorClose, LockedDoor, Lock, BoltLock, Gate, Drawer, BlasterCharge, BlasterShot, ShockerShot,
    CameraRed, CameraYellow, Button, AlienLock, ElectricFieldOff, OpenWater, OpenPipeGate, PortalStart, Leverarm,
    StickyGunShot, CodeLockButtonSound, CodeLockCorrectSound, CodeLockIncorrectSound, BodyCoughShort, NLO, Hit,
    BasementDoorAutomaticalDefaultClose, BasementDoorAutomaticalDefaultOpen, BasementDoorAutomaticalVerticalClose,
    BasementDoorAutomaticalVerticalOpen, BasementDoorEntrance, MechanicElectroEffect, MechanicFreezeEffect,
    MechanicHitEffect, PistolShootEffect, BasementDoorLocked, BasementActivatePortalButton,
    BasementFirstCinematicAudio, BasementSecondCinematic, BasementAlarm, WardrobeClose, WardrobeOpen,
    BasementCinematicActivateAlienKey, BasementJoystickSound, FortuneSpin, DailyDone, MrCaoAngry, MrCaoGreeting,
    DragOfBackpack, HangUpOfBackpack, TakeOffBackpack, SecretRoomLvl1, ShowBigWindow, ShowSmallWindow, AppleGunShot,
    AppleGunRoll, AppleGunHighCatch, AppleGunEmpty, AppleHit, CanNotTake, CapsulClose, CapsulOpen, ChargerMove,
    ChargeStation, HubBoxClose, HubBoxOpen, HubChestClose, HubChestOpen, TovrinInteract, Leverage, LiftDown, LiftUp,
    Platform, ShopClick, SpaceShip, SparkAndStop, TakeTablet, WaterFast, WaterNormal, Crab, WakeUp, SleepCinematic,
    FinalCinematic, MissionWin, MissionFail, MissionStar, ThrowOut, FogSound, WaterBall, Train, ColdFromFridge,
    GravityGunGrab, RadioTransmitter, CountDown, HackTransmitterSuccess, TractorStart, ChargeFuel, CarEngine,
    BroomFly, CrushCrabs, HitObstacle, SpeedUp, SlowDown, BrancyAngry, AgathaAngry, MaryAngry, PiterAngry,
    PolicemanAngry, NeighborAngryRuk, WaterNoise, VendingMachine, FallWater, CatchFishSuccess, CatchingFish,
    DropBomb, ExplosiveBomb, WaterLine, WaterScooter, RotateValve, GreenPoof, PurplePoof, BaloonHit, GoldenRing,
    /// <summary>
    /// A new name goes after BellRing, where it moves no other number.
    /// </summary>
    GreenSphere, RedSphere, InteractLever, SawTheWood, OilSpill, ThrowInBoiler, BathWaterNoise, BellRing,
}
