/*
 * Base for things that the player uses in the world: it gets windows, sound, texts and analytics
 * by injection and wraps them in short helpers for its subclasses. Both forms of Say look up a
 * term and hand the result to OpenWindow as a popup, while Sound plays a clip at the thing's own
 * place. The services are null until InstallBindings has run, so no helper may be called before
 * it.
 */
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.World;

/// <summary>Something of a house that is used where it stands. It sounds there, and says in words what it wants.</summary>
public abstract class HouseThing : Usable
{
    private IWindowHandler _windowHandler = null!;
    private Localization _texts = null!;

    protected IAudioSystem AudioSystem { get; private set; } = null!;

    protected DesignAnalytics Analytics { get; private set; } = null!;

    [Inject]
    public void InstallBindings(IWindowHandler windowHandler, IAudioSystem audioSystem, Localization texts, DesignAnalytics analytics) =>
        (_windowHandler, AudioSystem, _texts, Analytics) = (windowHandler, audioSystem, texts, analytics);

    protected void Say(string term) => OpenWindow(WindowType.PopupText, _texts.Find(term));

    protected void Say(string term, int number) => OpenWindow(WindowType.PopupText, _texts.Find(term, number));

    protected void OpenWindow(WindowType window, object data) => _windowHandler.OpenWindow(window, data);

    protected void Sound(Clips clip) => AudioSystem.PlaySound3DAtTransform(clip, Object);
}
