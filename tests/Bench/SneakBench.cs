using GoldenApples.Config;

namespace Bench;

/// <summary>
/// Evenings at the neighbour's, on the night that a played day leaves: to the first key, to its lock, and out to the street again. Who isn't out in time has
/// neither won nor been caught.
/// </summary>
internal static class SneakBench
{
    private const int Cores = 4;

    /// <summary>Named among modes and habits: prints what he saw and heard, too.</summary>
    private const string WithLog = "Log";

    /// <summary>Named there, too: they try his basement: the laboratory, the machines, and up again.</summary>
    private const string Below = "Basement";

    /// <param name="only">Modes and habits; of which none is named, all are measured.</param>
    public static void Print(int evenings, params IReadOnlyList<string> only)
    {
        Console.WriteLine(
            $"{"mode",-8}{"player",-9}{"won",6}{"caught",8}{"key",6}{"lock",6}{"out",6}{"noticed",9}{"after s",9}{"gives up s",12}{"stuck",7}{"no reason",11}{"step ms",9}{"worst",7}");
        var cells =
            from mode in Chosen(DifficultyMode.Normal, DifficultyMode.Hard, DifficultyMode.Insane)
            from habit in Chosen(Enum.GetValues<Habit>())
            select (Mode: mode, Habit: habit);
        foreach (var (mode, habit) in cells)
        {
            Console.WriteLine(Measure(only.Contains(Below) ? Plan.Basement : Plan.House(mode), mode, habit, evenings, only.Contains(WithLog)));
        }

        IEnumerable<T> Chosen<T>(params T[] all)
            where T : notnull => all.Any(IsNamed) ? all.Where(IsNamed) : all;

        bool IsNamed<T>(T one)
            where T : notnull => only.Contains(one.ToString());
    }

    private static string Measure(Plan plan, DifficultyMode mode, Habit habit, int evenings, bool withLog)
    {
        var sum = new SneakSum();
        foreach (var one in Enumerable.Range(0, evenings).AsParallel().AsOrdered().WithDegreeOfParallelism(Cores).Select(Spend))
        {
            sum.Add(one);
        }

        return $"{mode,-8}{habit,-9}{Share(sum.Won),6}{Share(sum.Caught.Sum()),8}{Share(sum.Caught[0]),6}{Share(sum.Caught[1]),6}{Share(sum.Caught[2]),6}"
            + $"{Share(sum.NoticedAfter.Count),9}{Mean(sum.NoticedAfter),9}{Mean(sum.GaveUpAfter),12}{sum.Stuck,7}{sum.Unexplained,11}{sum.Steps.DefaultIfEmpty().Average(),9:0.00}{sum.Steps.DefaultIfEmpty().Max(),7:0.0}";

        SneakSum Spend(int number)
        {
            var own = new SneakSum();
            using var evening = new Evening(plan, number, $"{mode}", habit, own, withLog ? line => Console.WriteLine($"  {mode} {habit} {number}: {line}") : null);
            evening.Spend();
            return own;
        }

        string Share(int count) => $"{100f * count / evenings:0} %";

        static string Mean(List<float> seconds) => seconds.Count == 0 ? "-" : $"{seconds.Average():0.0}";
    }
}

internal sealed class SneakSum
{
    public int Won, Stuck, Unexplained;

    /// <summary>On each of the three ways.</summary>
    public int[] Caught { get; } = new int[3];

    /// <summary>Milliseconds that everybody's doings took in each step.</summary>
    public List<double> Steps { get; } = [];

    public List<float> NoticedAfter { get; } = [];

    public List<float> GaveUpAfter { get; } = [];

    public void Add(SneakSum other)
    {
        (Won, Stuck, Unexplained) = (Won + other.Won, Stuck + other.Stuck, Unexplained + other.Unexplained);
        for (var way = 0; way < Caught.Length; way++)
        {
            Caught[way] += other.Caught[way];
        }

        Steps.AddRange(other.Steps);
        NoticedAfter.AddRange(other.NoticedAfter);
        GaveUpAfter.AddRange(other.GaveUpAfter);
    }
}
