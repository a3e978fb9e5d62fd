namespace GameTests;

/// <summary>A run that may take its time: <c>THOROUGH=1 dotnet test</c>.</summary>
internal static class Thorough
{
    public static bool IsAsked { get; } = Environment.GetEnvironmentVariable("THOROUGH") is "1";

    /// <summary>Why what takes long is left out; null where it isn't.</summary>
    public static string? Skip => IsAsked ? null : "Takes long: THOROUGH=1 asks for it";
}

/// <summary>A theory that takes minutes, or more than the SDK.</summary>
internal sealed class ThoroughTheoryAttribute : TheoryAttribute
{
    public ThoroughTheoryAttribute() => Skip = Thorough.Skip;
}
