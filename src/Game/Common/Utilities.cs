namespace GoldenApples.Common;

public static class Utilities
{
    /// <summary>Carries a value from one range to another, beyond their ends too.</summary>
    public static float Remap(float value, float inputMin, float inputMax, float outputMin, float outputMax) =>
        (value - inputMin) / (inputMax - inputMin) * (outputMax - outputMin) + outputMin;

    /// <summary>An index, drawn as often as its weight is large beside the others.</summary>
    public static int WeightedRandom(Random random, IReadOnlyList<int> weights)
    {
        var drawn = random.Next(weights.Sum());
        for (var i = 0; i < weights.Count; i++)
        {
            drawn -= weights[i];
            if (drawn < 0)
            {
                return i;
            }
        }

        throw new ArgumentException("All weights are 0", nameof(weights));
    }
}
