/*
 * Compares the text files with the sources and with each other, without starting the game. One
 * test searches code and configuration for quoted terms and looks them up among the English keys;
 * the other holds every language against English, which is the measure for both.
 */
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.RegularExpressions;
using GoldenApples.Ui;

namespace GameTests.Ui;

public sealed partial class TextTests
{
    /// <summary>
    /// Here gives the path of this source file. The first step up drops the file name, the other
    /// three leave Ui, GameTests and tests.
    /// </summary>
    private static readonly string Repository = Path.GetFullPath(Path.Combine(Here(), "../../../.."));

    [Fact]
    public void Every_term_written_in_code_or_configuration_has_its_text()
    {
        // Some terms are put together: "PARCEL_MARY" becomes PARCEL_MARY_NAME, and "RED_CARD" becomes BASEMENT_RED_CARD_QUEST.
        var all = string.Join(' ', Read("en").Keys);
        var files = Directory.GetFiles(Path.Combine(Repository, "src/Game"), "*.cs", SearchOption.AllDirectories)
            .Concat(Directory.GetFiles(Path.Combine(Repository, "assets/configs"), "*.json", SearchOption.AllDirectories));
        // A term counts as found if it is part of a key. The keys are joined by spaces, which no
        // term contains, so none can match across two keys.
        var missing =
            from file in files
            from Match match in TermWritten().Matches(File.ReadAllText(file))
            where !all.Contains(match.Groups[1].Value, StringComparison.Ordinal)
            select $"{match.Groups[1].Value} in {Path.GetRelativePath(Repository, file)}";
        Assert.Empty(missing);
    }

    [Fact]
    public void Every_language_has_all_texts_with_the_same_places_to_fill()
    {
        var english = Read("en");
        // The union of keys shows gaps on either side: a missing text yields "none", while one
        // without marks yields an empty list, and the two differ. Marks are sorted, so a
        // translation may put them in another order.
        var wrong =
            from language in Language.Languages.Select(language => language.Code).Except(["en"])
            let texts = Read(language)
            from term in english.Keys.Union(texts.Keys)
            where !Places(english.GetValueOrDefault(term)).SequenceEqual(Places(texts.GetValueOrDefault(term)))
            select $"{language}: {term}";
        Assert.Empty(wrong);
    }

    // The numbers and marks of a text, or that there is none.
    private static IEnumerable<string> Places(string? text) => text is null ? ["none"] : Mark().Matches(text).Select(match => match.Value).Order();

    private static Dictionary<string, string> Read(string language) =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(Repository, $"assets/texts/{language}.json")))!;

    private static string Here([CallerFilePath] string file = "") => file;

    /// <summary>
    /// Takes quoted words that begin with two capitals and have at least one part after an
    /// underscore; "ACH_" alone doesn't match. Group 1 is the term without its quotes.
    /// </summary>
    [GeneratedRegex(@"(?<!cref=)""([A-Z]{2,}[A-Z0-9]*(?:_[A-Za-z0-9]+)+)""")]
    private static partial Regex TermWritten();

    [GeneratedRegex(@"\{\d[^}]*\}|</?\w+[^>]*>")]
    private static partial Regex Mark();
}
