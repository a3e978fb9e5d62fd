/*
 * Chooses a benchmark by the first argument and prints its result. Commands with a name of their
 * own are tried first, and each returns when it is done. Without a match the full table is
 * measured, part of it by child processes that start this program again with one word.
 */
using Bench;

if (args is ["sneak", .. var count])
{
    SneakBench.Print(count.Length > 0 ? int.Parse(count[0]) : 90, [.. count.Skip(1)]);
    return;
}

if (args is ["escape", .. var runs])
{
    PursuitBench.Print(runs.Length > 0 ? int.Parse(runs[0]) : 48, [.. runs.Skip(1)]);
    return;
}

if (args is ["life", var hours])
{
    LifeBench.Print(float.Parse(hours));
    return;
}

if (args is ["races", .. var time])
{
    RaceBench.Print(time.Length > 0 ? float.Parse(time[0]) : 1);
    return;
}

if (args is ["perches"])
{
    PerchBench.Print();
    return;
}

if (args is ["circles"])
{
    PerchBench.PrintCircles();
    return;
}

if (args is ["drivers", .. var races])
{
    RaceBench.PrintDrivers(races.Length > 0 ? int.Parse(races[0]) : 12);
    return;
}

if (args is ["steps"])
{
    Console.WriteLine(LifeBench.Steps());
    return;
}

if (args is ["things"])
{
    Console.WriteLine(TownBench.Lying());
    return;
}

if (args is ["market"])
{
    MarketBench.Print();
    return;
}

// Must stay behind the other commands of one word, or it would swallow them. Here the children of
// PictureBench arrive; a word that Measure doesn't know gives the yard.
if (args is [var single])
{
    Console.WriteLine(PictureBench.Measure(single));
    return;
}

(string What, string Measured, string Aim)[] rows =
[
    ("", "measured", "aim"),
    .. PhysicsBench.Rows(),
    .. ShellBench.Rows(),
    .. AnimationBench.Rows(),
    .. UiBench.Rows(),
    .. InventoryBench.Rows(),
    ("the town without a window", TownBench.Steps(), "50 × real time"),
    ("300 things at rest in town", TownBench.Lying(), "1 ms more"),
    ("a step of everybody in town, chasing", LifeBench.Steps(), "1 ms, 4 at worst"),
    .. RaceBench.Rows(),
    .. PictureBench.Rows(),
];

// All rows are measured before the first is printed, so the output comes at once at the end.
foreach (var (what, measured, aim) in rows)
{
    Console.WriteLine($"{what,-45} {measured,-45} {aim}");
}
