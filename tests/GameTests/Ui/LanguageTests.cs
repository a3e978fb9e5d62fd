/*
 * Checks which language the game starts in and how each language writes capitals. The first test
 * sets the thread's UI culture before it creates the Play, then chooses a language by script and
 * starts again in the same Play, where the choice has to outlast the system's language. The second
 * asks Language alone and needs no game.
 */
using System.Globalization;
using GoldenApples.Ui;
using Playtest;

namespace GameTests.Ui;

public sealed class LanguageTests
{
    [Theory]
    [InlineData("de", "Spielen")]
    [InlineData("fi", "Play")]
    public void The_game_speaks_the_systems_language_or_English_until_the_player_chooses(string system, string button)
    {
        var before = CultureInfo.CurrentUICulture;
        // Must come before the Play is made. There is no Finnish, so "fi" has to end in the
        // English button.
        CultureInfo.CurrentUICulture = new Speaking(system);
        try
        {
            using var play = new Play(new PlayOptions());
            play.Do("start");
            play.Do($"expect text {button}");
            play.Do("speak tr");
            play.Do("start");
            play.Do("expect text Oyna");
        }
        finally
        {
            // The culture belongs to the thread, which other tests may use next.
            CultureInfo.CurrentUICulture = before;
        }
    }

    [Theory]
    [InlineData("en", "Find it", "FIND IT")]
    [InlineData("tr", "Kapıyı içeri aç", "KAPIYI İÇERİ AÇ")]
    [InlineData("uk", "Знайди її", "ЗНАЙДИ ЇЇ")]
    public void Capitals_are_those_of_the_language(string code, string text, string capitals) =>
        Assert.Equal(capitals, Language.Languages.Single(language => language.Code == code).InCapitals(text));

    /// <summary>Also where the system knows no languages.</summary>
    private sealed class Speaking(string code) : CultureInfo("")
    {
        public override string TwoLetterISOLanguageName => code;
    }
}
