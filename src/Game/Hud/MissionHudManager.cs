/*
 * Swaps the windows that lie over the game whenever the current chapter changes. The constructor
 * turns pairs of types into ready loaders, so a change of chapter needs only a lookup by the
 * chapter's type. Initialize subscribes and then handles the chapter that is already current; from
 * then on the event drives the same method until Dispose.
 */
using GoldenApples.Chapters;
using GoldenApples.Composition;

namespace GoldenApples.Hud;

/// <summary>Keeps what lies over the game in step with the mission that is played.</summary>
public sealed class MissionHudManager : IInitializable, IDisposable
{
    private readonly ChaptersController _chaptersController;
    private readonly Dictionary<Type, IMissionHudLoader> _bindings = [];
    private IMissionHudLoader? _openHud;

    /// <param name="hudToMissionBindings">The type of the loader for each type of mission.</param>
    public MissionHudManager(
        ChaptersController chaptersController, IReadOnlyDictionary<Type, Type> hudToMissionBindings, IEnumerable<IMissionHudLoader> hudLoaders)
    {
        _chaptersController = chaptersController;
        var loaders = hudLoaders.ToDictionary(loader => loader.GetType());
        foreach (var (mission, loader) in hudToMissionBindings)
        {
            // A binding without its loader fails here, at construction, not when its mission is
            // first played.
            _bindings[mission] = loaders.GetValueOrDefault(loader)
                ?? throw new InvalidOperationException($"Couldnot find binded hud loader {loader.Name} for {mission.Name}");
        }
    }

    public void Initialize()
    {
        _chaptersController.CurrentChapterChanged += OnCurrentChapterChanged;
        OnCurrentChapterChanged();
    }

    public void Dispose() => _chaptersController.CurrentChapterChanged -= OnCurrentChapterChanged;

    private void OnCurrentChapterChanged()
    {
        _openHud?.CloseHud();
        // Forgotten before the lookup, which may throw: the closed HUD can't be closed a second
        // time.
        _openHud = null;
        if (_chaptersController.CurrentChapter is { } mission)
        {
            _openHud = GetMissionHudLoader(mission);
            _openHud.OpenHud();
        }
    }

    /// <summary>
    /// Looks up the exact runtime type, so a class derived from a bound mission needs a binding of
    /// its own.
    /// </summary>
    private IMissionHudLoader GetMissionHudLoader(Chapter chapter) => _bindings.GetValueOrDefault(chapter.GetType())
        ?? throw new InvalidOperationException($"Missing hud to mission binding for {chapter.GetType().Name}");
}
