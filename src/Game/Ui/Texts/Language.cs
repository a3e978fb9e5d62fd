namespace GoldenApples.Ui;

/// <param name="Name">What it is called in saved preferences.</param>
/// <param name="Code">Two letters: its table is texts/{Code}.json.</param>
/// <param name="OwnName">What its speakers call it.</param>
public sealed record Language(string Name, string Code, string OwnName)
{
    public static readonly Language English = new("English", "en", "English");

    /// <summary>In the order in which the player sees them.</summary>
    public static readonly IReadOnlyList<Language> Languages =
    [
        English,
        new("Russian", "ru", "Русский"),
        new("Turkish", "tr", "Türkçe"),
        new("Spanish", "es", "Español"),
        new("Portuguese", "pt", "Português"),
        new("Italian", "it", "Italiano"),
        new("French (France)", "fr", "Français"),
        new("German", "de", "Deutsch"),
        new("Chinese (Simplified)", "zh", "简体中文"),
        new("Ukrainian", "uk", "Українська"),
        new("Japanese", "ja", "日本語"),
    ];

    /// <summary>Its signs are in none of the game's own fonts.</summary>
    public bool IsEastAsian => Code is "zh" or "ja";

    /// <summary>Asks the system nothing, as some know no languages at all. Only Turkish has capitals of its own: with a dot and without.</summary>
    public string InCapitals(string text) => (Code == "tr" ? text.Replace('i', 'İ').Replace('ı', 'I') : text).ToUpperInvariant();
}
