using GoldenApples.Common;
using GoldenApples.Config;
using static GoldenApples.Tasks.DeedKind;

namespace GoldenApples.Tasks;

/// <summary>Which of the deeds that fit a task move it on.</summary>
public enum Counting
{
    Every,

    /// <summary>Each of several places once a visit.</summary>
    EachOnce,

    /// <summary>Places in their order, all of them in one visit.</summary>
    InOrder,

    /// <summary>Whatever raises the most that was done with any one thing.</summary>
    BestThing,

    /// <summary>One after another with the same thing; another one begins anew.</summary>
    SameThing,
}

/// <summary>Where a task can be done.</summary>
public enum TaskPlace
{
    Anywhere,

    /// <summary>In the neighbour's street, house or garden.</summary>
    Street,

    /// <summary>There, and only at night.</summary>
    StreetAtNight,
}

/// <summary>One kind of daily task.</summary>
/// <param name="Key">The term of its text, and its name in saves.</param>
/// <param name="Group">No two tasks of a day come from one group.</param>
public sealed record DailyTaskKind(int Group, string Key, int Target, Func<Deed, bool>? Fits = null)
{
    public Counting Counting { get; init; }

    public TaskPlace Place { get; init; } = TaskPlace.Street;

    /// <summary>Unfinished, it begins anew with every visit.</summary>
    public bool IsForOneVisit { get; init; }

    /// <summary>The places, where their order counts.</summary>
    public IReadOnlyList<string> Order { get; init; } = [];

    /// <summary>What the player has to have instead of doing something; null for tasks of deeds.</summary>
    public Func<Pockets, int>? Holds { get; init; }

    /// <summary>The drawing that stands for its group, among ui/icons.</summary>
    public string Icon => Group switch
    {
        1 => "map",
        2 => "home",
        3 => "hand",
        4 => "eye",
        5 => "star",
        6 => "pointer",
        7 => "warning",
        8 => "backpack",
        _ => "throw",
    };

    /// <summary>Every kind there is, group by group.</summary>
    public static readonly IReadOnlyList<DailyTaskKind> All =
    [
        new(1, "DAILY_BUY_SHOP", 1, Did(Bought)),
        new(1, "DAILY_3_FLOORS", 3, Did(Entered, Const.HOUSE_FIRST_FLOOR_AREA, Const.HOUSE_SECOND_FLOOR_AREA, Const.HOUSE_THIRD_FLOOR_AREA)) { Counting = Counting.EachOnce },
        new(1, "DAILY_NEWS", 5, Did(Read)),
        new(1, "DAILY_CHIMNEY", 1, Did(Entered, Const.HOUSE_CHIMNEY_AREA)),

        new(2, "DAILY_GO_10_DOORS", 10, Did(Entered, Const.TASK_DOOR_AREA)),
        new(2, "DAILY_GO_WINDOW", 3, Did(Entered, Const.HOUSE_WINDOW_AREA)),

        new(3, "DAILY_CLOSE_5_DOORS", 5, Did(ShutDoor)) { Place = TaskPlace.Anywhere },
        new(3, "DAILY_PICK_3_ITEMS", 3, Did(TookInHouse)),
        new(3, "DAILY_FIND_IN_LOCKERS", 3, Did(TookFromLocker)),
        new(3, "DAILY_FIND_WEAPON", 1, Did(FoundGunInHouse)),

        new(4, "DAILY_EXAM_5_LOCKERS", 5, Did(Searched)) { Place = TaskPlace.Anywhere },
        new(4, "DAILY_EXAM_10_LOCKERS", 10, Did(Searched)) { Place = TaskPlace.Anywhere },

        new(5, "DAILY_FREEZE_N_3", 3, Did(Froze)),
        new(5, "DAILY_RUN_3", 3, Did(Escaped)),
        new(5, "DAILY_STUN_N_7", 7, Did(Stunned)),
        new(5, "DAILY_STUN_N_3_SAME", 3, Did(Struck)) { Counting = Counting.SameThing },

        new(6, "DAILY_P_CHASE", 1, Did(CalledPolice)) { Place = TaskPlace.StreetAtNight },
        new(6, "DAILY_ANGRY_CAO", 1, Did(AnnoyedMrCao)),
        new(6, "DAILY_N_WALK_WINDOW", 1, Did(Lured, Const.HOUSE_WINDOW_AREA)),
        new(6, "DAILY_LURE_N_ROOF", 1, Did(Lured, Const.HOUSE_ROOF_AREA)),
        new(6, "DAILY_LURE_N_BALCON", 1, Did(Lured, Const.HOUSE_VERANDA_AREA)),
        new(6, "DAILY_LURE_N_K_R_B", 3, Did(Lured)) { Counting = Counting.InOrder, Order = [Const.HOUSE_KITCHEN_AREA, Const.HOUSE_ROOF_AREA, Const.BARN_AREA], IsForOneVisit = true },

        new(7, "DAILY_PUT_TRAP_FIREPLACE", 1, Did(LaidTrap, Const.FIREPLACE_AREA)),
        new(7, "DAILY_PUT_TRAP_LADDER", 1, Did(LaidTrap, Const.STEPLADDER_AREA)),
        new(7, "DAILY_SET_TRAP_BARN", 1, Did(LaidTrap, Const.BARN_AREA)),
        new(7, "DAILY_PUT_TRAP_PORCH", 1, Did(LaidTrap, Const.PORCH_AREA)),
        new(7, "DAILY_SET_TRAP_ROOF", 1, Did(LaidTrap, Const.HOUSE_ROOF_AREA)),

        Hold("DAILY_COLLECT_3_STRAPS", 3, pockets => pockets.Count(ItemType.SoundTrap)),
        Hold("DAILY_COLLECT_2_ETRAPS", 2, pockets => pockets.Count(ItemType.ElectroTrap)),
        Hold("DAILY_COLLECT_2_ITRAPS", 2, pockets => pockets.Count(ItemType.IceTrap)),
        Hold("DAILY_COLLECT_5_DIFF_ITEMS", 5, pockets => pockets.CountAll()),
        Hold("DAILY_COLLECT_10_APPLES", 10, pockets => pockets.Count(ItemType.Apple)),
        Hold("DAILY_COLLECT_15_APPLES", 15, pockets => pockets.Count(ItemType.Apple)),
        Hold("DAILY_COLLECT_20_APPLES", 20, pockets => pockets.Count(ItemType.Apple)),
        Hold("DAILY_COLLECT_3_BATTERIES", 3, pockets => pockets.Count(ItemType.Battery)),
        Hold("DAILY_COLLECT_3_DIFF_WEAPONS", 3, pockets => pockets.Kinds(ItemType.Gun, ItemType.Blaster, ItemType.Shocker)),

        new(9, "DAILY_BREAK_WIND", 1, Did(BrokePane)),
        new(9, "DAILY_BREAK_5_WIND", 5, Did(BrokePane)),
        new(9, "DAILY_BREAK_WIND_CRATE", 1, deed => deed is { Kind: BrokePane, WithBox: true }),
        new(9, "DAILY_BREAK_3_WIND_BARS", 3, deed => deed is { Kind: BrokePane, Pane.IsWithBars: true }),
        new(9, "DAILY_BREAK_5_WIND_2FLOOR", 5, deed => deed is { Kind: BrokePane, Pane.Floor: World.Floor.Second }),
        new(9, "DAILY_BREAK_WIND_KEY", 1, deed => deed is { Kind: BrokePane, IsKey: true, WithBox: false }),
        new(9, "DAILY_BREAK_5_WIND_SAME_OBJ", 5, Did(BrokePane)) { Counting = Counting.BestThing },
        new(9, "DAILY_BREAK_ALL_WIND", 21, deed => deed is { Kind: BrokePane, WithBox: false, IsKey: false } && deed.What.Contains(Const.APPLE, StringComparison.Ordinal)) { IsForOneVisit = true },
        new(9, "DAILY_HIT_N_3_CRATE", 3, deed => deed is { Kind: Struck, WithBox: true }),
        new(9, "DAILY_HIT_N_5", 5, Did(Stunned)),
    ];

    /// <summary>A kind by its name in saves, or null.</summary>
    public static DailyTaskKind? Find(int group, string key) => All.FirstOrDefault(kind => kind.Group == group && kind.Key == key);

    private static Func<Deed, bool> Did(DeedKind kind, params string[] places) =>
        places.Length == 0 ? deed => deed.Kind == kind : deed => deed.Kind == kind && places.Contains(deed.What);

    private static DailyTaskKind Hold(string key, int target, Func<Pockets, int> holds) => new(8, key, target) { Place = TaskPlace.Anywhere, Holds = holds };
}
