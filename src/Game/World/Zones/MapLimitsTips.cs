/*
 * Opens a popup with the localized MAP_LIMIT text when a collider tagged as the player enters this
 * trigger.
 */
using Engine;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Ui;

namespace GoldenApples.World;

/// <summary>Tells the player at the edge of the map to turn back.</summary>
public sealed class MapLimitsTips : Component, ITriggerEnter
{
    private IWindowHandler _windowHandler = null!;
    private Localization _localization = null!;

    [Inject]
    public void Construct(IWindowHandler windowHandler, Localization localization) =>
        (_windowHandler, _localization) = (windowHandler, localization);

    public void TriggerEnter(Collider own, Collider other)
    {
        // A popup that is already open is left alone, so its text isn't replaced and going in and
        // out doesn't ask for a second one.
        if (other.Object.Tag == Const.PLAYER_TAG && !_windowHandler.IsOpen(WindowType.PopupText))
        {
            _windowHandler.OpenWindow(WindowType.PopupText, _localization.Find("MAP_LIMIT"));
        }
    }
}
