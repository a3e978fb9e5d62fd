using System.Text;

namespace Playtest;

/// <param name="Usage">The step's word or words, then what follows them.</param>
public sealed record Step(string Usage, string Help, Action<Play, Line> Do)
{
    /// <summary>The words that a line must begin with: those of the usage before its first place to fill.</summary>
    public string[] Words { get; } = [.. Usage.Split(' ').TakeWhile(w => char.IsLower(w[0]))];
}

/// <summary>All steps that scripts can use. Features add their own, expectations above all.</summary>
public sealed class StepBook
{
    private readonly List<Step> _steps = [];

    public StepBook()
    {
        GameSteps.Add(this);
        HandSteps.Add(this);
        UiSteps.Add(this);
        BodySteps.Add(this);
        HouseSteps.Add(this);
        SaveSteps.Add(this);
        SoundSteps.Add(this);
        ServiceSteps.Add(this);
        PlayerSteps.Add(this);
        QuestSteps.Add(this);
        InventorySteps.Add(this);
        EnemySteps.Add(this);
        RaceSteps.Add(this);
        ShooterSteps.Add(this);
    }

    public void Add(string usage, string help, Action<Play, Line> act) => _steps.Add(new Step(usage, help, act));

    /// <summary>Adds a step that fails with what it returns: what was there instead of what was expected.</summary>
    public void Expect(string usage, string help, Func<Play, Line, string?> differs) => Add("expect " + usage, help, (play, line) =>
    {
        if (differs(play, line) is { } found)
        {
            throw new PlayException(found);
        }
    });

    /// <summary>The step with the most words in common with the line.</summary>
    public Step Find(Line line)
    {
        Step? best = null;
        foreach (var step in _steps)
        {
            if (step.Words.Length <= line.Words.Count && step.Words.Length > (best?.Words.Length ?? 0)
                && step.Words.Zip(line.Words).All(p => p.First == p.Second))
            {
                best = step;
            }
        }

        if (best is null)
        {
            throw new PlayException($"there is no step '{string.Join(' ', line.Words.Take(2))}'");
        }

        var places = best.Usage.Split(' ').Skip(best.Words.Length).Where(w => !w.Contains('=')).ToArray();
        var given = line.Words.Count - best.Words.Length;
        return given < places.Count(p => !p.StartsWith('[')) || given > places.Length
            ? throw new PlayException($"write: {best.Usage}")
            : best;
    }

    public string Help()
    {
        var text = new StringBuilder();
        foreach (var step in _steps)
        {
            text.Append("  ").AppendLine(step.Usage);
            text.Append("      ").AppendLine(step.Help);
        }

        return text.ToString();
    }
}
