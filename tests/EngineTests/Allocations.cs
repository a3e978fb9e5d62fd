namespace EngineTests;

internal static class Allocations
{
    /// <summary>What work allocates on this thread, in bytes. It must be able to be done again.</summary>
    public static long Of(Action work)
    {
        while (true)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            // Now and then the runtime takes the rest of a thread's 8 KiB away and counts it as used: then look again.
            if (bytes is < 8000 or > 8192)
            {
                return bytes;
            }
        }
    }
}
