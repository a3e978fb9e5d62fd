namespace GoldenApples.Levels.Missions.Purge;

/// <summary>Where a pipe is open. Each turn clockwise moves every opening on by one.</summary>
[Flags]
public enum Openings
{
    None = 0,
    Top = 1,
    Right = 2,
    Bottom = 4,
    Left = 8,
}

/// <summary>A puzzle as it looks when it is solved.</summary>
/// <param name="Picture">A line for each row. A pipe with one opening is an end and can't be turned; a blank is empty.</param>
/// <param name="Paths">From where to where the water has to get, by the places of the cells, counted row by row.</param>
public sealed record Level(string Picture, params IReadOnlyList<Level.Path> Paths)
{
    public readonly record struct Path(int SourceIndex, int DestinationIndex);
}

/// <summary>The puzzles there are, all of one size.</summary>
public sealed record LevelsManager(int NumberOfRows, int NumberOfCols, IReadOnlyList<Level> Levels)
{
    public static readonly LevelsManager VendingMachine = new(8, 6,
    [
        new Level(
            """
            ╶────┐
              │┌┐│
               │└┘
              ┌└─┐
             ─ ┬└│
            ┐ ┐  │
             ┐   │
            ┬   └╵
            """,
            new Level.Path(0, 47)),
        new Level(
            """
             ┌┌┴─╷
              ┌┘ │
                ┌┘
             └  └┐
             ┌└  │
            ┌─┐  │
            │ │ ┌│
            ╵ └──┘
            """,
            new Level.Path(5, 42)),
        new Level(
            """
            ╷┌─┐
            └┘ └┐
            ┬ ┐ └┐
            ┌┐┌└ ╵
            ╵│   │
            ││ ┘ ┐
             │┌┐
             └┘└─╴
            """,
            new Level.Path(0, 23), new Level.Path(47, 24)),
        new Level(
            """
            ╷  ┘ ╷
            │ ┐  │
            │  ─ │
            └┐┬  │
             │ │┌┘
             │└ └┐
            ┌┘┘┐ │
            ╵    ╵
            """,
            new Level.Path(0, 42), new Level.Path(47, 5)),
    ]);
}

/// <summary>One piece of pipe.</summary>
public sealed class Pipe(Openings solved)
{
    /// <summary>How it would do.</summary>
    public Openings Solved { get; } = solved;

    public Openings Openings { get; private set; } = solved;

    /// <summary>Water gets here.</summary>
    public bool IsConnected { get; set; }

    public bool IsLockedRotation { get; } = int.PopCount((int)solved) < 2;

    public void RotatePaths() => Openings = (Openings)((((int)Openings << 1) | ((int)Openings >> 3)) & 15);
}

/// <summary>Pipes to be turned until water gets from every source to where it belongs.</summary>
public sealed class MiniGamePipesGrid(LevelsManager levelsManager, Random random)
{
    // Openings in the order of the table below, as the bits of their number say.
    private const string Shapes = " ╵╶└╷│┌├╴┘─┴┐┤┬┼";

    private static readonly (Openings Out, Openings In, int Column, int Row)[] Ways =
    [
        (Openings.Right, Openings.Left, 1, 0), (Openings.Left, Openings.Right, -1, 0), (Openings.Top, Openings.Bottom, 0, -1), (Openings.Bottom, Openings.Top, 0, 1),
    ];

    private Pipe?[] _cells = [];
    private Level _currentLevel = levelsManager.Levels[0];

    public event Action? OnComplete;

    public IReadOnlyList<Pipe?> Cells => _cells;

    public IReadOnlyList<Level.Path> Paths => _currentLevel.Paths;

    public bool IsCurrentComplete { get; private set; }

    /// <summary>Draws a puzzle and turns its pipes about until it is one.</summary>
    public void BuildTheGrid()
    {
        _currentLevel = levelsManager.Levels[random.Next(levelsManager.Levels.Count)];
        _cells = new Pipe?[levelsManager.NumberOfRows * levelsManager.NumberOfCols];
        var row = 0;
        foreach (var line in _currentLevel.Picture.EnumerateLines())
        {
            for (var column = 0; column < line.Length; column++)
            {
                _cells[(row * levelsManager.NumberOfCols) + column] = line[column] == ' ' ? null : new Pipe((Openings)Shapes.IndexOf(line[column]));
            }

            row++;
        }

        do
        {
            foreach (var pipe in _cells)
            {
                for (var turns = random.Next(1, 3); pipe is { IsLockedRotation: false } && turns > 0; turns--)
                {
                    pipe.RotatePaths();
                }
            }
        }
        while (CheckLevelComplete());
    }

    /// <summary>Turns a pipe by a quarter, if it can be turned.</summary>
    public void Turn(int index)
    {
        if (IsCurrentComplete || _cells[index] is not { IsLockedRotation: false } pipe)
        {
            return;
        }

        pipe.RotatePaths();
        if (CheckLevelComplete())
        {
            IsCurrentComplete = true;
            OnComplete?.Invoke();
        }
    }

    /// <summary>Lets the water run, and tells whether it gets everywhere.</summary>
    private bool CheckLevelComplete()
    {
        foreach (var pipe in _cells)
        {
            pipe?.IsConnected = false;
        }

        var isComplete = _currentLevel.Paths.Count > 0;
        foreach (var path in _currentLevel.Paths)
        {
            isComplete &= Flow(path.SourceIndex).Contains(path.DestinationIndex);
        }

        return isComplete;
    }

    private HashSet<int> Flow(int source)
    {
        var (wet, ahead) = (new HashSet<int> { source }, new Queue<int>([source]));
        while (ahead.TryDequeue(out var index))
        {
            if (_cells[index] is not { } pipe)
            {
                continue;
            }

            pipe.IsConnected = true;
            foreach (var way in Ways)
            {
                var (row, column) = ((index / levelsManager.NumberOfCols) + way.Row, (index % levelsManager.NumberOfCols) + way.Column);
                if (row < 0 || row >= levelsManager.NumberOfRows || column < 0 || column >= levelsManager.NumberOfCols)
                {
                    continue;
                }

                var next = (row * levelsManager.NumberOfCols) + column;
                if (pipe.Openings.HasFlag(way.Out) && _cells[next] is { } other && other.Openings.HasFlag(way.In) && wet.Add(next))
                {
                    ahead.Enqueue(next);
                }
            }
        }

        return wet;
    }
}
