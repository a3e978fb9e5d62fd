using GoldenApples.Save;

namespace GoldenApples.Services;

/// <summary>How far this device's clock and zone are off.</summary>
[SavedAs(DataFormatType.ProtectedWithDeviceId)]
public struct ActualTimeData
{
    /// <summary>In whole hours.</summary>
    public int offsetTimeZone;

    /// <summary>The service's clock minus the device's, in seconds.</summary>
    public long offsetUnixTime;
    public long lastUpdateOffsetTimeZone;
}
