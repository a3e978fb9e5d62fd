namespace GoldenApples.Skins;

/// <summary>Skins that boxes give together: the ones of every day, or those of an event.</summary>
public sealed record SkinsCollection(string eventName, IReadOnlyList<Skin> skins)
{
    public const string Default = "Default";

    /// <summary>What the model and the picture of its box are called.</summary>
    public string SkinboxName => $"SkinBox{eventName}";
}

/// <summary>Everything the neighbour could wear, sorted by when boxes give it.</summary>
public sealed class SkinsCollections(params IReadOnlyList<SkinsCollection> skinsCollections)
{
    /// <summary>The collection of that name, or else the one of every day.</summary>
    public SkinsCollection GetCollection(string eventName) =>
        skinsCollections.FirstOrDefault(c => c.eventName == eventName) ?? GetDefaultCollection();

    public SkinsCollection GetDefaultCollection() =>
        skinsCollections.FirstOrDefault(c => c.eventName == SkinsCollection.Default) ?? new SkinsCollection("", []);

    /// <summary>Each skin once, in the order of the collections.</summary>
    public IReadOnlyList<Skin> GetAllSkins() => [.. skinsCollections.SelectMany(c => c.skins).Distinct()];

    /// <summary>
    /// Each skin of the named collections with the name of the first that has it. Without any, those of every day.
    /// </summary>
    public IReadOnlyList<(Skin Skin, string Collection)> GetAllSkinsByCollections(IEnumerable<string> collectionNames, string? excludeCollection = null)
    {
        List<(Skin Skin, string Collection)> found = [];
        foreach (var name in collectionNames.Where(name => name != excludeCollection))
        {
            var collection = skinsCollections.FirstOrDefault(c => c.eventName == name);
            found.AddRange((collection?.skins ?? []).Where(skin => !found.Exists(f => f.Skin == skin)).Select(skin => (skin, name)));
        }

        return found.Count > 0 ? found : [.. GetDefaultCollection().skins.Select(skin => (skin, SkinsCollection.Default))];
    }
}
