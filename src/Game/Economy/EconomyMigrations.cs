/*
 * Carries apples, bought slots and premium dates from older forms of saving into the present
 * records. The first two steps make a chain: one turns /protected_data.json into the version 2
 * struct, the other turns that into ProtectedData. The premium step reads preferences instead, and
 * its Migrate has to finish before DeleteObsoleteData removes the keys it reads.
 */
using Engine;
using GoldenApples.Save;

namespace GoldenApples.Economy;

public sealed class ProtectedDataMigration1(OldSaves saves) : FileMigration<ProtectedData_v1.SaveData, ProtectedData_v2.ProtectedData>(saves, false, ("/protected_data.json", null))
{
    protected override ProtectedData_v2.ProtectedData Convert(ProtectedData_v1.SaveData old) => new() { apples = old.Apples, boughtSlotsNumber = old.BoughtSlotsNumber };
}

public sealed class ProtectedDataMigration2(OldSaves saves) : RecordMigration<ProtectedData_v2.ProtectedData, ProtectedData>(saves, 2)
{
    /// <summary>
    /// The older form has no gifts, so the list stays null, which the holder takes as none given.
    /// </summary>
    protected override ProtectedData Convert(ProtectedData_v2.ProtectedData old) => new() { apples = old.apples, boughtSlotsNumber = old.boughtSlotsNumber };
}

/// <summary>The time without advertisements once was among the preferences.</summary>
public sealed class PremiumDataMigration1(OldSaves saves, Preferences preferences) : IDataMigrate
{
    private const string NoAds = "NoAds";
    private const string End = "EndPremiumDate";
    private const string Start = "PremiumStartDate";

    public int Version => 1;

    public async Task<bool> Migrate()
    {
        if (!preferences.Has(NoAds) && !preferences.Has(End) && !preferences.Has(Start))
        {
            return false;
        }

        // A record is written only if the flag is 1 and both dates have text; with anything less,
        // the step still returns true but saves nothing.
        if (preferences.GetInt(NoAds) == 1 && preferences.GetString(End) is not "" and var end && preferences.GetString(Start) is not "" and var start)
        {
            // Preferences are a file apart: they may only go when the record is safe.
            await saves.Records.Save(new PremiumData { PremiumStartDate = start, EndPremiumDate = end, NoAds = true }, PathType.Persistent);
        }

        return true;
    }

    public IEnumerable<string> OldFiles => [];

    public void DeleteObsoleteData()
    {
        preferences.Delete(NoAds);
        preferences.Delete(End);
        preferences.Delete(Start);
        // The step counts as done from here on, so nothing may be left that nobody would clear away.
        preferences.Flush();
    }
}

/// <summary>
/// Describes data that already lies on disks, so it must keep its shape when ProtectedData changes.
/// </summary>
public static class ProtectedData_v1
{
    public sealed class SaveData
    {
        public int Apples;
        public int BoughtSlotsNumber;
    }
}

public static class ProtectedData_v2
{
    public struct ProtectedData
    {
        public int apples;
        public int boughtSlotsNumber;
    }
}
