/*
 * Names the places in the model of Mission_2_2, each constant having its own identifier as its
 * value. TractorMission uses them for the tractor and the items' spots, TractorCinematics for
 * cameras and ways.
 */
namespace GoldenApples.Levels.Missions.Tractor;

/// <summary>What Mission_2_2's model has by name. Written by art/build.py.</summary>
public static class TractorPlaces
{
    public const string BedroomView = nameof(BedroomView);
    public const string FuelSpot = nameof(FuelSpot);
    public const string KeySpot = nameof(KeySpot);
    /// <summary>
    /// Sorted by letter; the film drives them as RideStart, RideCurve, RideGate, RideStreet,
    /// RideAway.
    /// </summary>
    public const string RideAway = nameof(RideAway);
    public const string RideCurve = nameof(RideCurve);
    public const string RideGate = nameof(RideGate);
    public const string RideStart = nameof(RideStart);
    public const string RideStreet = nameof(RideStreet);
    public const string RideView = nameof(RideView);
    public const string SlippersEnd = nameof(SlippersEnd);
    public const string SlippersStart = nameof(SlippersStart);
    public const string Start = nameof(Start);
    public const string StreetView = nameof(StreetView);
    public const string Tractor = nameof(Tractor);
    public const string YardNearView = nameof(YardNearView);
    public const string YardView = nameof(YardView);
}
