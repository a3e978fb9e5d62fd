/*
 * Publishes an achievement when the player enters one of six tagged zones, and up to two more when
 * that zone is the house itself. Initialize subscribes to the player's zones, and each entry runs
 * through Count.
 */
using Engine;
using Engine.Rendering;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.Services;

namespace GoldenApples.Tasks;

/// <summary>Counts where the player got to, for his achievements.</summary>
public sealed class Visits(AchievementEvent achievementEvent, Runtime runtime) : IInitializable, IDisposable
{
    private PlayerZones? _zones;

    public void Initialize()
    {
        // The player must exist by now; if not, the field stays null and no visit is counted.
        _zones = PlayerControllerNew.Instance?.Object.Get<PlayerZones>();
        _zones?.Entered += Count;
    }

    /// <summary>
    /// Uses the stored zones, so it unsubscribes from the same object even if the current player
    /// has changed.
    /// </summary>
    public void Dispose() => _zones?.Entered -= Count;

    private void Count(SceneObject zone)
    {
        var found = zone.Tag switch
        {
            Const.HOUSE_MONITOR_ROOM_AREA => AchievementKeys.MonitorRoomFound,
            Const.HOUSE_SECRET_ROOM_AREA => AchievementKeys.SecretRoomFound,
            Const.HOUSE_BATHROOM_AREA => AchievementKeys.BathroomVisited,
            Const.HOUSE_LAB_AREA => AchievementKeys.LabFound,
            Const.HOUSE_ROOF_AREA => AchievementKeys.RoofReached,
            Const.HOUSE_AREA => AchievementKeys.HouseEntered,
            _ => null,
        };
        if (found is null)
        {
            return;
        }

        achievementEvent.Publish(found, false);
        if (zone.Tag == Const.HOUSE_AREA)
        {
            if (runtime.Single<Stage>().Atmosphere.IsNight)
            {
                achievementEvent.Publish(AchievementKeys.HouseEnteredAtNight, false);
            }

            // A missing neighbour does not match, so entering an empty house is not counted as
            // unseen.
            if (Neighbor.Current is { IsAIDisabled: false, CurrentState: not (ChasePlayerState or WalkToDestinationState) })
            {
                achievementEvent.Publish(AchievementKeys.HouseEnteredUnseen, false);
            }
        }
    }
}
