using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>What the card's driver can do and the drawing library doesn't offer.</summary>
internal static unsafe class CardFunctions
{
    private const uint Triangles = 4;
    private const uint ShortIndices = 0x1403;

    private static readonly void** Missing = (void**)NativeMemory.AllocZeroed((nuint)sizeof(void*));

    private static readonly delegate* unmanaged<uint, int*, uint, nint*, int, void>* DrawMany =
        (delegate* unmanaged<uint, int*, uint, nint*, int, void>*)Find("glMultiDrawElements");

    private static readonly delegate* unmanaged<void>* Flush = (delegate* unmanaged<void>*)Find("glFlush");

    /// <summary>Where the processor has to draw, lets its other cores begin with what was sent so far.</summary>
    public static void BeginEarly()
    {
        if (!Sampling.IsCheap && *Flush is not null)
        {
            (*Flush)();
        }
    }

    /// <summary>Draws several parts of the bound geometry at once; false if the card can't.</summary>
    public static bool Draw(ReadOnlySpan<int> counts, ReadOnlySpan<nint> offsets)
    {
        if (*DrawMany is null)
        {
            return false;
        }

        fixed (int* count = counts)
        fixed (nint* offset = offsets)
        {
            (*DrawMany)(Triangles, count, ShortIndices, offset, counts.Length);
        }

        return true;
    }

    /// <summary>
    /// The variable in which the drawing library keeps a function of the card's driver; null stands in it if there is none.
    /// Read it at every call: each new window may load the driver to another place.
    /// </summary>
    public static void** Find(string function) =>
        NativeLibrary.TryLoad(Raylib.NativeLibName, typeof(Raylib).Assembly, null, out var library)
            && NativeLibrary.TryGetExport(library, "glad_" + function, out var variable)
            ? (void**)variable
            : Missing;
}
