using Bench;
using GoldenApples.Config;

namespace GameTests.Enemies;

/// <summary>Evenings of an ordinary player at the neighbour's: who sneaks is better off than who runs, and mostly gets away with it.</summary>
public sealed class BalanceTests
{
    private const int Evenings = 16;

    [Theory]
    [InlineData("the house")]
    [InlineData("the basement")]
    public void Sneaking_pays(string where)
    {
        var plan = where == "the house" ? Plan.House(DifficultyMode.Normal) : Plan.Basement;
        var (sneaks, runs) = (Spend(Habit.Ordinary), Spend(Habit.Hasty));
        Assert.InRange(sneaks.Won, 0.75f * Evenings, Evenings);
        Assert.InRange(sneaks.NoticedAfter.Count, 0, 0.4f * Evenings);
        Assert.InRange(runs.Won, 0, sneaks.Won - (0.25f * Evenings));

        SneakSum Spend(Habit habit) => SneakBench.Spend(plan, DifficultyMode.Normal, habit, Evenings, cores: 1);
    }
}
