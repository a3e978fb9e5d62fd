namespace GoldenApples.Common;

/// <summary>Makes ids that no other thing has ever had.</summary>
public sealed class IdFactory
{
    public string NewId() => Convert.ToBase64String(Guid.NewGuid().ToByteArray());
}
