/*
 * Walks through the levels and collects two sets: the kinds of item that can be had, from the
 * shop's shelves and the items in the level, and the kinds asked for by locks, to which all guns
 * are added. What is asked for but not had is missing. Then everything that can be had goes into
 * the inventory, and the daily tasks and two medals are measured against it. All gaps are gathered
 * first and reported together.
 */
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Tasks;
using GoldenApples.World;
using Playtest;

namespace GameTests.Inventory;

/// <summary>Nobody is asked for what he can't get: it lies in a level that he comes through, or Mr Cao sells it.</summary>
public sealed class ToBeHadTests : IDisposable
{
    private static readonly ProductAttribute[] Shelves =
        [ProductAttribute.MainPanel, ProductAttribute.ItemsPage, ProductAttribute.ApplesPage, ProductAttribute.SkinBoxesPage, ProductAttribute.BonusesPage];

    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Whatever_a_lock_a_task_or_a_medal_wants_can_be_had_and_so_can_every_weapon()
    {
        var (had, asked) = (new HashSet<ItemType>(), new HashSet<ItemType>());
        foreach (var level in (string[])["Level1", "Level1 night=1", "Level2", "Level3"])
        {
            _play.Do($"start {level}");
            // The quest items are spawned by the chapter, so one has to be running first; after 20
            // seconds without one the test gives up.
            _play.Until(() => Get<ChaptersController>().CurrentChapter is not null, 20, () => $"no chapter begins in {level}");
            Get<ChaptersController>().CurrentChapter!.SpawnQuestItems();
            // Only payouts of backpack items count. Their names must be names of ItemType, since
            // Parse throws on any other.
            had.UnionWith(Shelves.SelectMany(Get<IStoreProvider>().GetProducts).SelectMany(product => product.payouts)
                .Where(payout => payout.id == PayoutId.BackPackItem).Select(payout => Enum.Parse<ItemType>(payout.name)));
            // Read after SpawnQuestItems, so that quest items count as had.
            had.UnionWith(Get<ItemsHolder>().Items.Select(item => item.Type));
            // KeyOf gives null for locks without an item, and OfType drops the nulls.
            asked.UnionWith(_play.Scene.OfType<LockBase>().Select(KeyOf).OfType<ItemType>());
        }

        var bodies = Get<ItemBodies>();
        // Whether a kind is a weapon is seen from the body made for it, so a new gun is covered
        // without a list here.
        asked.UnionWith(Enum.GetValues<ItemType>().Where(kind => kind != ItemType.None && bodies.Make(kind) is Gun or GravityGun));
        var missing = asked.Except(had).Select(kind => $"{kind}").ToList();
        foreach (var kind in had)
        {
            // Twenty of each kind, put into the inventory of the last level started.
            Get<IInventoryProvider>().Purchase(kind, 20);
        }

        var pockets = Get<Pockets>();
        // Tasks without Holds don't depend on possessions and are passed over. For the others the
        // full pockets must reach the target: a task for 30 of one kind would be reported if they
        // held only 20.
        missing.AddRange(DailyTaskKind.All.Where(task => task.Holds is { } holds && holds(pockets) < task.Target).Select(task => task.Key));
        var medals = _play.Run.Host.App.Resolve<AchievementController>();
        // Having everything must bring each medal at least one step. Single also demands exactly
        // one medal per key.
        missing.AddRange(((string[])[AchievementKeys.ShockerObtained, AchievementKeys.WeaponsCollected])
            .Where(key => medals.StepsDone(AchievementSettings.All.Single(medal => medal.Key == key)) == 0));
        Assert.True(missing.Count == 0, string.Join("\n", missing));
    }

    /// <summary>
    /// A KeyLock whose type is None asks for nothing and ends in the last arm.
    /// </summary>
    private static ItemType? KeyOf(LockBase one) => one switch
    {
        KeyLock { KeyType: not ItemType.None and var key } => key,
        PazuzuLock => ItemType.Crystal,
        _ => null,
    };

    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().Single().Context.Resolve<T>();
}
