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

    // He doesn't stop dead.
    private const float Halt = 0.4f;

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

        Neighbor.Current?.SetPosition(Corner);
        var places = Player.Object.Require<TargetTriggersInteractor>();
        Say("TUTOR_GO_HOME", Scene.Require(GatesZone));
        while (places.GetCurrentLocation != Locations.City)
        {
            Threaten();
            await Seconds(0.05f);
        }

        Say("TUTOR_SEARCH_OTHER");
        await Seconds(3);
    }

    /// <summary>By day he has nothing worse than his fist, but that he shakes as long as he has somebody to shake it at.</summary>
    private static void Threaten()
    {
        if (Neighbor.Current is not { State: not EnemyState.Angry } neighbor)
        {
            return;
        }

        var player = Player.Object.Position;
        var away = (neighbor.Object.Position - player) with { Y = 0 };
        if (away.Length() < ArmsLength + Halt)
        {
            neighbor.Provoke(Player.Object);
        }
        else if (neighbor.State != EnemyState.MoveToPosition)
        {
            neighbor.WalkToDestination(player + (Vector3.Normalize(away) * ArmsLength));
        }
    }
}
