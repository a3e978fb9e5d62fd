using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Hud;
using GoldenApples.Inventory;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Missions;

/// <summary>One mission together: its card, its places in the town, its people and its quests.</summary>
public abstract class MissionInstaller : IInstaller
{
    /// <summary>The town by day; by night it has the ending "_Night".</summary>
    public const string Environment = Common.Const.MISSION_LEVEL_1;

    public abstract SO_MissionCardData Card { get; }

    /// <summary>The marker in every mission's model at which the player begins.</summary>
    public const string Start = nameof(Start);

    /// <summary>What lies over the picture; as a rule that of whoever walks.</summary>
    public abstract LevelHud Hud { get; }

    /// <summary>The small model of what the mission brings along.</summary>
    public string Model => $"models/missions/{Card.MissionName}.glb";

    /// <summary>The same for one visit: what it notes down then is no other's.</summary>
    public MissionInstaller Begin() => (MissionInstaller)MemberwiseClone();

    public abstract void InstallBindings(Bindings bind);

    /// <summary>Brings to life what its places and things have no tag for.</summary>
    /// <param name="things">The mission's own model.</param>
    /// <param name="town">The town with all that stands there anyway.</param>
    public virtual void Furnish(PlacedModel things, PlacedModel town)
    {
    }

    /// <summary>Nobody parks where a train or a race comes through.</summary>
    protected static void ClearStreet(PlacedModel town) => town.Require(Town.TownPlaces.StreetCar).Active = town.Require(Town.TownPlaces.StreetVan).Active = false;

    /// <summary>Who is in the town, and where; as a rule everybody where he always is.</summary>
    public virtual LevelDifficultySpawnData Cast(LevelDifficultySpawnData everybody, PlacedModel things) => everybody;
}

/// <summary>
/// Writes a mission down. Texts are found by its name: MISSION_2_2_TITLE and _TEXT on its card, _HINT when it begins, and for a
/// quest "Key" MISSION_2_2_KEY and MISSION_2_2_KEY_HINT; its picture is "ui/missions/Mission_2_2.jpg".
/// </summary>
public abstract class MissionInstaller<TMission>(MissionChapter chapter, bool isNight = false) : MissionInstaller
    where TMission : Mission
{
    private const int HintPrice = 5;

    private static readonly string Name = typeof(TMission).Name;
    private static readonly string Terms = Name.ToUpperInvariant();

    private Bindings _bind = null!;

    public override SO_MissionCardData Card { get; } = new()
    {
        Chapter = chapter, MissionName = Name, MissionImage = $"ui/missions/{Name}.jpg", Title = $"{Terms}_TITLE", DescriptionKey = $"{Terms}_TEXT",
        environmentScene = isNight ? $"{Environment}_Night" : Environment, missionScene = Name,
    };

    public override LevelHud Hud => HudOf<HudLoaderMission>(static () => HudLoaderMission.Views);

    /// <summary>The term of what the player is told when the mission begins.</summary>
    protected static string MainHint => $"{Terms}_HINT";

    protected abstract MissionComponents Components { get; }

    public sealed override void InstallBindings(Bindings bind)
    {
        _bind = bind;
        InstallQuestsBindings();
        bind.Chapter<TMission>().With(Components);
    }

    /// <summary>For what the mission has besides its quests.</summary>
    protected Bindings Bind => _bind;

    /// <summary>Binds the quests in their order.</summary>
    protected abstract void InstallQuestsBindings();

    /// <param name="views">The views of all that it opens.</param>
    protected static LevelHud HudOf<THud>(Func<IReadOnlyList<ScenarioViewPoolObject>> views)
        where THud : class, IMissionHudLoader => new(
        static bind =>
        {
            bind.Single<InventoryWindows>();
            BindHud<THud>(bind);
        },
        views);

    /// <summary>For somebody whose hands are too full for a belt and a backpack.</summary>
    /// <inheritdoc cref="HudOf{THud}"/>
    protected static LevelHud PlainHudOf<THud>(Func<IReadOnlyList<ScenarioViewPoolObject>> views)
        where THud : class, IMissionHudLoader => new(BindHud<THud>, views);

    /// <param name="name">The quest's name within the mission; its texts are found by it.</param>
    /// <param name="isSilent">Its title isn't written over the picture.</param>
    /// <param name="hints">How many texts help with it, besides the arrow at the end.</param>
    protected void BindQuest<TQuest, TComponents>(string name, TComponents components, int hints = 1, bool isPraised = false, bool isSilent = false)
        where TQuest : Quest
        where TComponents : QuestComponents
    {
        var term = $"{Terms}_{name.ToUpperInvariant()}";
        _bind.Quest<TMission, TQuest>(new SO_QuestConfig
        {
            ShortDescription = $"{Name}{name}", LanguageKey = term, PriceForHint = HintPrice, SuppressMainHint = isSilent, QuestFinishedHintKey = isPraised ? $"{term}_DONE" : "",
            hints = [.. Enumerable.Range(1, hints).Select(i => i == 1 ? $"{term}_HINT" : $"{term}_HINT{i}"), SO_QuestConfig.GreenArrow],
        }).With(components);
    }

    private static void BindHud<THud>(Bindings bind)
        where THud : class, IMissionHudLoader
    {
        bind.Single<THud>().As<IMissionHudLoader>();
        bind.Single<MissionHudManager>().With<IReadOnlyDictionary<Type, Type>>(new Dictionary<Type, Type> { [typeof(TMission)] = typeof(THud) });
    }
}
