using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Yard;

/// <summary>Quests of a kind to be tried out in the garden, with what they need. Its name is the end of its scene's.</summary>
public abstract class YardGame : IInstaller
{
    /// <summary>The model of all that such games need.</summary>
    public const string Playground = "models/missions/Playground.glb";

    public static readonly IReadOnlyList<YardGame> All = [new UfoGame(), new PotionGame(), new HousesGame(), new TreasureGame(), new ChoresGame(), new BossGame()];

    private Bindings _bind = null!;

    public string Name => $"Yard{GetType().Name[..^"Game".Length]}";

    public virtual IReadOnlyList<ScenarioViewPoolObject> Windows => [];

    /// <summary>The same for one visit: what it notes down then is no other's.</summary>
    public YardGame Begin() => (YardGame)MemberwiseClone();

    /// <summary>Brings to life what its quests need.</summary>
    public abstract void Furnish(PlacedModel things);

    /// <summary>Who is there besides the player, or null.</summary>
    public virtual LevelSpawnData? FindPeople(PlacedModel things) => null;

    public void InstallBindings(Bindings bind)
    {
        _bind = bind;
        BindQuests();
        bind.Chapter<YardChapter>();
        bind.Single<VisitChaptersController>().As<ChaptersController>();
    }

    /// <summary>For what a game has besides its quests.</summary>
    protected Bindings Bind => _bind;

    protected abstract void BindQuests();

    protected void Quest<TQuest, TComponents>(string name, string title, TComponents components)
        where TQuest : Quest
        where TComponents : class => Quest<TQuest>(name, title).With(components);

    protected Binding Quest<TQuest>(string name, string title)
        where TQuest : Quest => _bind.Quest<YardChapter, TQuest>(new SO_QuestConfig
        {
            ShortDescription = name, LanguageKey = title, hints = [SO_QuestConfig.GreenArrow], PriceForHint = 5,
        });
}
