namespace GoldenApples.Events;

internal static class WeakList
{
    /// <summary>A copy without the entries of an object and without those whose object is gone.</summary>
    public static WeakReference<T>[] Without<T>(this WeakReference<T>[] list, T gone) where T : class =>
        Array.FindAll(list, entry => entry.TryGetTarget(out var target) && !ReferenceEquals(target, gone));
}
