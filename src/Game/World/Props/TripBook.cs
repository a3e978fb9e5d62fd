/*
 * Turns a book's cover open before showing its window, and shut again afterwards. Use waits for
 * the turn to end, then hands CloseBook to the window as its data; CloseBook starts the turn back
 * and tells listeners at once, without waiting for the cover.
 */
using System.Numerics;
using Engine;
using Engine.Tweens;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Ui;

namespace GoldenApples.World;

/// <summary>A book in which the player reads how far he has come. It lies open only while he does.</summary>
public sealed class TripBook(SceneObject cover) : Usable
{
    private const float OpenAngle = 176;

    private IWindowHandler _windowHandler = null!;
    private Tweener _tweens = null!;
    private Quaternion _closed;

    public event Action? OnBookClosed;

    [Inject]
    public void InstallBindings(IWindowHandler windowHandler, Tweener tweens) => (_windowHandler, _tweens) = (windowHandler, tweens);

    protected override void OnCreate() => _closed = cover.LocalRotation;

    protected override void Use() => Turn(OpenAngle).OnEnd(() => _windowHandler.OpenWindow(WindowType.TripBook, (Action)CloseBook));

    private void CloseBook()
    {
        Turn(0);
        OnBookClosed?.Invoke();
    }

    private Tween Turn(float angle)
    {
        // Clears earlier tweens, so that two never pull at the cover. The goal is counted from the
        // shut rotation, not the present one, so repeated turns don't add up.
        _tweens.KillAllOf(cover);
        return _tweens.RotateLocal(cover, _closed * Engine.Turn.Euler(0, 0, angle), 0.6f).Ease(Ease.InOutSine).RealTime();
    }
}
