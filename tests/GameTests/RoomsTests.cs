/*
 * Reads the game's source files as text and checks that its folders, the rooms, depend on each
 * other in one direction only. Each mention of a GoldenApples namespace is compared with the order
 * in Rooms, and a file's own namespace has to match its folder. Offences are collected, so one
 * failure lists them all.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace GameTests;

public sealed partial class RoomsTests
{
    // From the ground up: a room uses only those before it.
    private static readonly string[] Rooms =
    [
        "Composition", "Common", "Save", "Settings", "Sound", "Scenes", "Config", "Services", "Economy", "Ui", "Advertising", "Controls",
        "Player", "Inventory", "Market", "World", "Enemies", "Chapters", "Skins", "Tasks", "Hud", "Racing", "Shooter", "Menu", "Levels", "App",
    ];

    [Fact]
    public void Every_room_of_the_game_uses_only_those_below_it()
    {
        // Found from where this source file lay when it was compiled, so the sources have to be
        // there still.
        var game = Path.GetFullPath(Path.Combine(Here(), "../../../src/Game"));
        var wrong = new List<string>();
        foreach (var room in Directory.GetDirectories(game).Select(folder => Path.GetFileName(folder)!).Except(["bin", "obj"]))
        {
            foreach (var file in Directory.GetFiles(Path.Combine(game, room), "*.cs", SearchOption.AllDirectories))
            {
                // A new folder has to be entered in the list first; otherwise its index would be
                // -1 and all listed rooms would seem to be above it.
                Assert.Contains(room, Rooms);
                var text = File.ReadAllText(file);
                wrong.AddRange(
                    from used in UsedRoom().Matches(text).Select(match => match.Groups[1].Value).Distinct()
                    where Array.IndexOf(Rooms, used) > Array.IndexOf(Rooms, room)
                    select $"{Path.GetRelativePath(game, file)} uses {used}");
                if (Namespace().Match(text) is { Success: true } own && own.Groups[1].Value != room)
                {
                    wrong.Add($"{Path.GetRelativePath(game, file)} says it is in {own.Groups[1].Value}");
                }
            }
        }

        Assert.Empty(wrong);
    }

    private static string Here([CallerFilePath] string file = "") => file;

    [GeneratedRegex(@"\bGoldenApples\.(\w+)")]
    private static partial Regex UsedRoom();

    [GeneratedRegex(@"^namespace GoldenApples\.(\w+)", RegexOptions.Multiline)]
    private static partial Regex Namespace();
}
