using GoldenApples.Save;

namespace GoldenApples.Skins;

public sealed class SkinsDataMigration1(OldSaves saves) : FileMigration<SkinsData_v1.SaveData, SkinsData_v2.SkinsData>(saves, false, ("/skins.json", null))
{
    protected override SkinsData_v2.SkinsData Convert(SkinsData_v1.SaveData old) =>
        new() { skinContainers = [.. (old.Skins ?? []).Select(skin => new SkinsData.SkinContainer { id = skin.Id, state = skin.State })] };
}

public sealed class SkinsDataMigration2(OldSaves saves) : RecordMigration<SkinsData_v2.SkinsData, SkinsData>(saves, 2)
{
    protected override SkinsData Convert(SkinsData_v2.SkinsData old) => new() { skinContainers = old.skinContainers ?? [] };
}

public static class SkinsData_v1
{
    public sealed class SaveData
    {
        public List<SkinContainer>? Skins;
    }

    public sealed class SkinContainer
    {
        public string Id = "";
        public SkinState State;
    }
}

public static class SkinsData_v2
{
    public struct SkinsData
    {
        public List<Skins.SkinsData.SkinContainer>? skinContainers;
    }
}
