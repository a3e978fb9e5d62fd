namespace GoldenApples.Save;

/// <summary>
/// Brings something that an earlier version saved to where this one looks for it. Its class name is remembered once it is done,
/// so renaming the class lets it run again.
/// </summary>
public interface IDataMigrate
{
    /// <summary>All steps of a version run before those of the next one.</summary>
    int Version { get; }

    /// <summary>It gives things to the player, whose belongings have to be there first.</summary>
    bool NeedsBelongings => false;

    /// <summary>
    /// Reads what is there and then, within one frame, asks for all that is to be written. It doesn't wait for that, so that new
    /// and old change together. False if there was nothing to bring over.
    /// </summary>
    Task<bool> Migrate();

    /// <summary>What it reads, by paths that begin with a slash.</summary>
    IEnumerable<string> OldFiles { get; }

    /// <summary>Called in the same frame.</summary>
    void DeleteObsoleteData();
}
