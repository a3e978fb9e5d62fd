namespace Engine;

/// <summary>
/// Tells whoever listens that something happened. Written and heard like an event, with += and -=; unlike one it can be
/// handed on, to somebody who stops listening at the right moment by himself:
/// <code>
/// public Signal OnOpened { get; set; } = new();
/// </code>
/// </summary>
public sealed class Signal
{
    private Action? _listeners;

    /// <summary>For who calls them one by one.</summary>
    public Action? Listeners => _listeners;

    public static Signal operator +(Signal signal, Action? listener)
    {
        signal._listeners += listener;
        return signal;
    }

    public static Signal operator -(Signal signal, Action? listener)
    {
        signal._listeners -= listener;
        return signal;
    }

    public void Invoke() => _listeners?.Invoke();
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T>
{
    private Action<T>? _listeners;

    /// <inheritdoc cref="Signal.Listeners"/>
    public Action<T>? Listeners => _listeners;

    public static Signal<T> operator +(Signal<T> signal, Action<T>? listener)
    {
        signal._listeners += listener;
        return signal;
    }

    public static Signal<T> operator -(Signal<T> signal, Action<T>? listener)
    {
        signal._listeners -= listener;
        return signal;
    }

    public void Invoke(T value) => _listeners?.Invoke(value);
}
