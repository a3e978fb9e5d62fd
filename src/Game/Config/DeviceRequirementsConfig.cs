namespace GoldenApples.Config;

/// <summary>What the game asks of a machine, in megabytes.</summary>
public struct DeviceRequirementsConfig : IConfigRecord
{
    private const long Megabyte = 1024 * 1024;

    public bool correctParseMarker;
    public int RequiredFreeSpace;
    public int RequiredRam;

    public readonly bool IsValid => correctParseMarker;

    /// <summary>Free space where saves go. What a system won't tell counts as enough.</summary>
    public readonly int HasFreeSpace
    {
        get
        {
            try
            {
                var drive = new DriveInfo(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile));
                return (int)Math.Min(int.MaxValue, drive.AvailableFreeSpace / Megabyte);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
            {
                return int.MaxValue;
            }
        }
    }

    public readonly int HasRAM => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte);

    public readonly bool NoFreeSpace => HasFreeSpace < RequiredFreeSpace;

    public readonly bool NotEnoughRAM => HasRAM < RequiredRam;
}
