/*
 * Holds the required disk space and memory and compares them with what the machine reports at the
 * moment of asking.
 */
namespace GoldenApples.App.Config;

/// <summary>What the game asks of a machine, in megabytes.</summary>
public struct DeviceRequirementsConfig : IConfigRecord
{
    private const long Megabyte = 1024 * 1024;

    public bool correctParseMarker;
    public int RequiredFreeSpace;
    public int RequiredRam;

    /// <summary>
    /// False for a default value, whose requirements of 0 mean nothing.
    /// </summary>
    public readonly bool IsValid => correctParseMarker;

    /// <summary>Free space where saves go.</summary>
    public readonly int HasFreeSpace =>
        (int)Math.Min(int.MaxValue, new DriveInfo(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile)).AvailableFreeSpace / Megabyte);

    public readonly int HasRAM => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte);

    /// <summary>
    /// Exactly the required amount is enough: with 500 required, 500 passes and 499 doesn't.
    /// </summary>
    public readonly bool NoFreeSpace => HasFreeSpace < RequiredFreeSpace;

    public readonly bool NotEnoughRAM => HasRAM < RequiredRam;
}
