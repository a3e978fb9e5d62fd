/*
 * Looks up texts by term, first in the current language, then in English, and at last returns the
 * term itself. The constructor picks the language from the saved preference, the system or
 * English, in that order, and hands Find to the canvases. Choose saves and loads another language,
 * then refreshes the canvases and raises Changed.
 */
using System.Globalization;
using System.Text.Json;
using Engine;
using Engine.Ui;

namespace GoldenApples.Ui;

/// <summary>The game's texts in the player's language. What a language lacks is shown in English.</summary>
public sealed class Localization
{
    private const string Preference = "Language";

    private readonly Runtime _runtime;
    private readonly CanvasSet _canvases;
    private readonly Dictionary<string, string> _english;
    private readonly HashSet<string> _missing = [];
    private Dictionary<string, string> _texts;

    public Localization(Runtime runtime, CanvasSet canvases)
    {
        _runtime = runtime;
        // Must be set before Current is worked out, as IsReadable asks it about East Asian signs.
        _canvases = canvases;
        _english = Read(Language.English);
        Current = Stored() ?? OfTheSystem() ?? Language.English;
        _texts = Read(Current);
        canvases.Terms = term => Find(term);
    }

    public Signal Changed { get; set; } = new();

    public Language Current { get; private set; }

    /// <summary>The languages that can be shown on this machine.</summary>
    public IReadOnlyList<Language> Available => field ??= [.. Language.Languages.Where(IsReadable)];

    public void Choose(Language language)
    {
        // Saved even if nothing changes, so that a language taken from the system becomes the
        // player's own choice.
        _runtime.Preferences.Set(Preference, language.Name);
        if (language == Current)
        {
            return;
        }

        Current = language;
        _texts = Read(language);
        // Only after _texts is replaced, since the canvases look their terms up through Find.
        _canvases.RefreshTerms();
        Changed.Invoke();
    }

    /// <summary>The text of a term, its places {0}, {1}… filled.</summary>
    public string Find(string term, params ReadOnlySpan<object> arguments)
    {
        if (!_texts.TryGetValue(term, out var text) && !_english.TryGetValue(term, out text))
        {
            // Add is true only the first time, which keeps the log to one warning a term.
            if (_missing.Add(term))
            {
                _runtime.Log.Warning($"No text for the term {term}");
            }

            return term;
        }

        // Without arguments the text isn't parsed as a format, so braces in it stay as they are.
        return arguments.Length > 0 ? string.Format(CultureInfo.CurrentCulture, text, arguments) : text;
    }

    private Language? Stored() => Language.Languages.FirstOrDefault(l => l.Name == _runtime.Preferences.GetString(Preference) && IsReadable(l));

    /// <summary>
    /// Regions don't count: pt-BR gives pt and so Portuguese.
    /// </summary>
    private Language? OfTheSystem() =>
        Language.Languages.FirstOrDefault(l => l.Code == CultureInfo.CurrentUICulture.TwoLetterISOLanguageName && IsReadable(l));

    private bool IsReadable(Language language) => !language.IsEastAsian || _canvases.KnowsEastAsian;

    /// <summary>
    /// No file or a damaged one gives an empty table, so lookups fall through to English instead of
    /// failing.
    /// </summary>
    private Dictionary<string, string> Read(Language language)
    {
        var path = $"texts/{language.Code}.json";
        try
        {
            return _runtime.Assets.ReadBytes(path, "the texts") is { } file
                ? JsonSerializer.Deserialize<Dictionary<string, string>>(file) ?? []
                : [];
        }
        catch (JsonException error)
        {
            _runtime.Log.Error($"The texts '{path}' are damaged: {error.Message}");
            return [];
        }
    }
}
