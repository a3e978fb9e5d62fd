using System.Runtime.CompilerServices;

namespace GameTests;

/// <summary>
/// Everything temporary lies in memory where the system offers that: some tests save thousands of times, and each save waits
/// for the disk. Killed processes leave the system's cache behind, so it does for them as well.
/// </summary>
internal static class QuickDisk
{
    private const string Memory = "/dev/shm";
    private const long Enough = 1L << 30;

    [ModuleInitializer]
    internal static void Use()
    {
        if (Directory.Exists(Memory) && new DriveInfo(Memory).AvailableFreeSpace > Enough)
        {
            Environment.SetEnvironmentVariable("TMPDIR", Memory);
        }
    }
}
