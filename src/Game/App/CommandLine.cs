/*
 * Turns the program's arguments into an immutable record and supplies the help text. Parse starts
 * from the defaults and replaces the record with a changed copy for each option, so a repeated
 * option takes its last value. Help is merely noted here; showing Usage is left to the caller.
 */
using GoldenApples.Common;

namespace GoldenApples.App;

/// <summary>What the player asked for when starting the program.</summary>
public sealed record CommandLine
{
    private const int NamesInALine = 6;

    public static string Usage => $"""
        Golden Apples

          --missions     play the short missions instead of the story
          --level NAME   go straight into one of the levels below
          --help         show this text

        {string.Join('\n', GameScenes.Levels.Select(levels => $"{levels.Kind}:\n{InLines(levels.Names)}"))}

        """;

    public GameVariant Variant { get; private init; } = GameVariant.Story;

    /// <summary>
    /// Null unless --level was given; Parse doesn't compare it with the known levels.
    /// </summary>
    public string? Level { get; private init; }

    public bool Help { get; private init; }

    /// <exception cref="ArgumentException">An option is unknown or incomplete.</exception>
    public static CommandLine Parse(IReadOnlyList<string> arguments)
    {
        var line = new CommandLine();
        for (var i = 0; i < arguments.Count; i++)
        {
            // The guarded --level case must stand before the plain one, which catches a missing
            // name. It moves i on to the name, so the loop doesn't read that as an option;
            // whatever follows is taken, even --help.
            line = arguments[i] switch
            {
                "--missions" => line with { Variant = GameVariant.Missions },
                "--level" when i + 1 < arguments.Count => line with { Level = arguments[++i] },
                "--level" => throw new ArgumentException("--level needs the name of a level"),
                "--help" or "-h" => line with { Help = true },
                _ => throw new ArgumentException($"Unknown option: {arguments[i]}"),
            };
        }

        return line;
    }

    /// <summary>
    /// Breaks after six names: 14 names give lines of 6, 6 and 2.
    /// </summary>
    private static string InLines(string[] names) => string.Join('\n', names.Chunk(NamesInALine).Select(line => "  " + string.Join("  ", line)));
}
