using GoldenApples.Config;

namespace Playtest;

/// <summary>
/// Counts what a careful player gets away with. Who is caught buys himself free; but a game in which that happens on every errand is out
/// of balance, and the play fails.
/// </summary>
internal sealed class Luck
{
    private const float Misfortune = 10;

    private float _allowed = Misfortune;
    private int _catches;

    /// <summary>Another errand, in which he may be caught so many times on average.</summary>
    public void SetOut(DifficultyMode mode) => _allowed += mode switch
    {
        DifficultyMode.Insane => 2,
        DifficultyMode.Hard => 0.8f,
        _ => 0.4f,
    };

    /// <exception cref="PlayException">That was once too often.</exception>
    public void BeCaught()
    {
        if (++_catches > _allowed)
        {
            throw new PlayException($"caught {_catches} times by now: the neighbour is too hard for a careful player");
        }
    }
}
