using System.Numerics;
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.World;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

/// <summary>A look into the room with the screens, and a run for it.</summary>
public sealed class CinamaticWindowQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, QuestComponents components)
    : Quest(config, infrastructure, components)
{
    private const float HelpSeconds = 10;
    private const float ArmsLength = 2.1f;

    private static readonly Vector3 Corner = new(7.2f, 0, -15);

    protected override async Task Play()
    {
        var (zone, window) = (Part<ZoneTrigger>(LookZone), Scene.Require(WindowMonitorsEast));
        var ring = Mark(zone.Object);
        var help = Scene.Runtime.Clock.Game + HelpSeconds;
        await Guide(
            () => (Scene.Runtime.Clock.Game < help ? "TUTOR_LOOK_ROOM" : "TUTOR_BACK_WIND", window), until: () => zone.IsPlayerInside);
        ring.Object.Active = false;
        if (Player.Movement.IsSitted)
        {
            Player.SitBtnClick();
        }

        await Watch(WindowCinematic.Make);
        var gate = Part<DoorBase>(GateLeft);
        if (gate.Lock is { IsLocked: true })
        {
            // Whoever climbed in has no key, and needs a way out.
            gate.ForceUnlockAndOpen();
        }

        Scare();
        var places = Player.Object.Require<TargetTriggersInteractor>();
        Say("TUTOR_GO_HOME", Scene.Require(GatesZone));
        await Until(() => places.GetCurrentLocation == Locations.City);
        Say("TUTOR_SEARCH_OTHER");
        await Seconds(3);
    }

    /// <summary>He comes running around the corner. By day he has nothing worse than his fist.</summary>
    private void Scare()
    {
        if (Neighbor.Current is not { } neighbor)
        {
            return;
        }

        var (corner, player) = (Corner, Player.Object.Position);
        neighbor.SetPosition(corner);
        neighbor.OnReachDestination += Scold;
        neighbor.WalkToDestination(player + (Vector3.Normalize(corner - player) * ArmsLength));

        void Scold()
        {
            neighbor.OnReachDestination -= Scold;
            neighbor.Provoke(Player.Object);
        }
    }
}
