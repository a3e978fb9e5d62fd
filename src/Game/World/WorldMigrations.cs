/*
 * Carries saved progress from older layouts into the current ones. Lock data takes two steps:
 * LockDataMigration1 turns the v1 file layout into v2, and LockDataMigration2 turns v2 records
 * into today's LockData; the other two migrations reach the current type in one. Each class hands
 * its names to its base class and supplies only the field mapping in Convert, while the _v1 and
 * _v2 types have to keep the old shapes for old saves to be read.
 */
using GoldenApples.Common;
using GoldenApples.Save;

namespace GoldenApples.World;

public sealed class LockDataMigration1(OldSaves saves) : FileMigration<LockData_v1.SaveData, LockData_v2.LockData>(
    saves, false, ("/Level1_locks.json", "_Level1_locks"), ("/Level1_locksGHOST.json", "_Level1_locksGhost"), ("/Level2_locks.json", "_Level2_locks"), ("/Level2_locksGHOST.json", "_Level2_locksGhost"))
{
    protected override LockData_v2.LockData Convert(LockData_v1.SaveData old) =>
        new() { locks = [.. (old.Locks ?? []).Select(one => new LockData.LockContainer { lockDescription = one.LockDescription, index = one.Index, isLocked = one.IsLocked })] };
}

/// <summary>
/// Makes two names for each level, so Level1 gives _Level1_locks and _Level1_locksGhost, the same
/// as the second names in LockDataMigration1.
/// </summary>
public sealed class LockDataMigration2(OldSaves saves) : RecordMigration<LockData_v2.LockData, LockData>(
    saves, 2, [.. Const.Levels.SelectMany(level => (string[])[$"_{level}_locks", $"_{level}_locksGhost"])])
{
    /// <summary>
    /// The list itself is passed on, not copied, as v2 already holds current containers; null, the
    /// default in the struct, becomes an empty list.
    /// </summary>
    protected override LockData Convert(LockData_v2.LockData old) => new() { locks = old.locks ?? [] };
}

public sealed class SaveComponentDataMigration1(OldSaves saves) : FileMigration<SaveComponentData_v1.SaveData, SaveComponentData>(
    saves, true, ("/Level2_saveComponent.json", "_Level2"), ("/Level2_saveComponentGHOST.json", "_Level2_ghost"))
{
    protected override SaveComponentData Convert(SaveComponentData_v1.SaveData old) =>
        new() { locks = [.. (old.Locks ?? []).Select(one => new SaveComponentLockContainer { index = one.Index, isLocked = one.IsLocked })] };
}

public sealed class Level3ProgressDataMigration1(OldSaves saves) : RecordMigration<Level3ProgressData_v1.Level3ProgressData, Level3ProgressData>(saves, 1, "", "_ghost")
{
    protected override Level3ProgressData Convert(Level3ProgressData_v1.Level3ProgressData old) => new() { isLianHintUsed = old.isLianHintUsed, isTabletTaken = old.isTabletTaken };
}

public static class LockData_v1
{
    public sealed class SaveData
    {
        public List<LockContainer>? Locks;
    }

    public sealed class LockContainer
    {
        public string LockDescription = "";
        public int Index;
        public bool IsLocked;
    }
}

public static class LockData_v2
{
    public struct LockData
    {
        /// <summary>
        /// Qualified with World because the enclosing struct hides the current LockData. Changing
        /// the current container changes this old shape too.
        /// </summary>
        public List<World.LockData.LockContainer>? locks;
    }
}

public static class SaveComponentData_v1
{
    public sealed class SaveData
    {
        public List<SaveComponentConteiner>? Locks;
    }

    public sealed class SaveComponentConteiner
    {
        public int Index;
        public bool IsLocked;
    }
}

public static class Level3ProgressData_v1
{
    public struct Level3ProgressData
    {
        public bool isLianHintUsed;
        public bool isTabletTaken;
    }
}
