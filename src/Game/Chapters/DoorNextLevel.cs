/*
 * Takes the player to the named level once he opens this door. OnStart listens to the door; Leave
 * ignores whoever else opens it, then opens a fading ScreenBlocker and hands it the callback that
 * continues the game there.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Player;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Chapters;

/// <summary>Behind a door another level begins, for the player alone.</summary>
public sealed class DoorNextLevel(DoorBase door, string nextLevelName) : Component
{
    private GameProgressCtrl _gameProgressCtrl = null!;
    private IWindowHandler _windowHandler = null!;

    [Inject]
    public void Constructor(GameProgressCtrl gameProgressCtrl, IWindowHandler windowHandler) =>
        (_gameProgressCtrl, _windowHandler) = (gameProgressCtrl, windowHandler);

    protected override void OnStart() => door.DoorOpen += Leave;

    private void Leave()
    {
        if (door.InteractingEntity is not PlayerControllerNew player)
        {
            return;
        }

        // Unsubscribed first, so opening the door again can't ask for the level twice.
        door.DoorOpen -= Leave;
        player.InteractSystem.HideInventoryItem();
        _windowHandler.OpenWindow(
            WindowType.ScreenBlocker,
            new ScreenBlocker.OpenData(ScreenBlocker.OpenData.OpenTypeEnum.FadeIn, () => _gameProgressCtrl.ContinueLevel(nextLevelName)));
    }
}
