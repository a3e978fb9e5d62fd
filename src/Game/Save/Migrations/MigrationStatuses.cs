namespace GoldenApples.Save;

/// <summary>Which steps have already brought older saves up to date.</summary>
public struct MigrationStatuses
{
    public List<MigrationStatus> statuses;
}

public sealed class MigrationStatus
{
    public bool completed;

    /// <summary>The class name of the step.</summary>
    public string type = "";
}
