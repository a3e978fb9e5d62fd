using Engine;
using Engine.Physics;
using GoldenApples.Common;

namespace GoldenApples.Player;

/// <summary>Knows in which of the level's zones the player is. The zones carry their names as tags.</summary>
public sealed class TargetTriggersInteractor : Component, ITriggerEnter, ITriggerExit
{
    private const Locations TriggerLocation = Locations.Yard | Locations.MissionsZone;

    // Zones of one name may overlap: the player has left when he is in none of them.
    private readonly List<Collider> _volumes = [];
    private Locations _lastLocationLvl3;

    [field: ThreadStatic]
    public static event Action? OnPlayerEnterNewLocation;

    [field: ThreadStatic]
    public static event Action? OnPlayerExitLocation;

    /// <summary>The player came to where he may be seen.</summary>
    [field: ThreadStatic]
    public static event Action? OnPlayerEnterTrigerLocation;

    [field: ThreadStatic]
    public static event Action? OnPlayerExitTrigerLocation;

    /// <summary>The player walked into a building or another part of the base, or back out of the house.</summary>
    public event Action<Locations>? OnPlayerWalkToLocation;

    public Locations GetCurrentLocation { get; private set; }

    /// <summary>Inside the building itself, not only on its grounds.</summary>
    public bool IsInHouse { get; private set; }

    public static Locations LocationStringToEnum(string tag) => tag switch
    {
        Const.FULL_HOUSE_AREA => Locations.House,
        Const.YARD_AREA => Locations.Yard,
        Const.CITY_AREA => Locations.City,
        Const.MissionsZone => Locations.MissionsZone,
        _ => Locations.None,
    };

    public bool IsInLocation(Locations location) => (GetCurrentLocation & location) == location;

    public bool IsInLocation(string tag) => IsInLocation(LocationStringToEnum(tag));

    public bool IsInTriggerLocations() => (GetCurrentLocation & TriggerLocation) != 0;

    public bool IsLastInfoEquals(Locations location) => _lastLocationLvl3 == location;

    public void TriggerEnter(Collider own, Collider other)
    {
        var tag = other.Object.Tag;
        if (!_volumes.Contains(other))
        {
            _volumes.Add(other);
        }

        var location = LocationStringToEnum(tag);
        if (location != Locations.None && !IsInLocation(location))
        {
            GetCurrentLocation |= location;
            OnPlayerEnterNewLocation?.Invoke();
            if ((location & TriggerLocation) != 0)
            {
                OnPlayerEnterTrigerLocation?.Invoke();
            }
        }

        switch (tag)
        {
            case Const.HOUSE_AREA:
                IsInHouse = true;
                OnPlayerWalkToLocation?.Invoke(Locations.House);
                break;
            case Const.BARN_AREA:
                OnPlayerWalkToLocation?.Invoke(Locations.Barn);
                break;
            case Const.HUB_ZONE_AREA:
                WalkWithinBase(Locations.Hub);
                break;
            case Const.SHIP_ZONE_AREA:
                WalkWithinBase(Locations.Ship);
                break;
            case Const.CORRIDOR_ZONE_AREA:
                WalkWithinBase(Locations.Corridor);
                break;
            case Const.GREEN_HOUSE_AREA:
                WalkWithinBase(Locations.GreenHouse);
                break;
        }
    }

    public void TriggerExit(Collider own, Collider other)
    {
        _volumes.Remove(other);
        var tag = other.Object.Tag;
        if (IsIn(tag))
        {
            return;
        }

        var location = LocationStringToEnum(tag);
        if (location != Locations.None)
        {
            GetCurrentLocation &= ~location;
            OnPlayerExitLocation?.Invoke();
            if ((location & TriggerLocation) != 0)
            {
                OnPlayerExitTrigerLocation?.Invoke();
            }
        }

        if (tag == Const.HOUSE_AREA)
        {
            IsInHouse = false;
            OnPlayerWalkToLocation?.Invoke(Locations.City);
        }
    }

    /// <summary>Whoever leaves the level for a while leaves its places, too.</summary>
    protected override void OnDisable()
    {
        while (!Object.IsDestroyed && _volumes.Count > 0)
        {
            TriggerExit(_volumes[0], _volumes[0]);
        }
    }

    /// <summary>Whether the player is in a zone of this name, of whatever kind.</summary>
    public bool IsIn(string tag)
    {
        foreach (var volume in _volumes)
        {
            if (volume.IsOn && volume.Object.Tag == tag)
            {
                return true;
            }
        }

        return false;
    }

    private void WalkWithinBase(Locations area)
    {
        if (area != _lastLocationLvl3)
        {
            OnPlayerWalkToLocation?.Invoke(area);
        }

        _lastLocationLvl3 = area;
    }
}
