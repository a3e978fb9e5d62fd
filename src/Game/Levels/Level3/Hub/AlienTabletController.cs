/*
 * Raises the tablet, opens its window and puts it away again. ShowTablet waits for the hands,
 * shows the model and opens the window after the raise; the window's controller calls Lower when
 * it closes. Both share one model, which is built at first use and afterwards only switched on and
 * off.
 */
using Engine;
using Engine.Models;
using GoldenApples.Common;
using GoldenApples.Hud;
using GoldenApples.Player;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Level3;

/// <summary>Brings the alien tablet up in the player's left hand, and down again.</summary>
public sealed class AlienTabletController(Scene scene, IWindowHandler windowHandler, IAudioSystem audioSystem) : IAlienTablet
{
    private const float RaiseSeconds = 0.55f;

    private SceneObject? _tablet;

    public Signal<bool> OnAlienTabletActivated { get; set; } = new();

    private static PlayerControllerNew? Player => PlayerControllerNew.Instance;

    public void ShowTablet() => scene.Run(async stop =>
    {
        // Having no player also ends the wait, since null is not true; the check below then does
        // nothing.
        await scene.Runtime.Waits.Until(static () => Player?.InteractSystem.IsDropping != true, stop);
        if (Player is { ControlDisabled: false, InteractSystem.CanTakeItem: true } player)
        {
            player.InteractSystem.HideItemInHands();
            player.TakeTablet();
            audioSystem.PlaySound(Clips.TakeTablet);
            Tablet(player).Active = true;
            await scene.Runtime.Waits.Seconds(RaiseSeconds, stop);
            // Control may have been taken away during the raise. Then no window opens, and none
            // would call Lower on closing, so it is done here.
            if (!player.ControlDisabled)
            {
                windowHandler.OpenWindow(WindowType.AlienTablet, new AlienTabletData(Tablet(player)));
            }
            else
            {
                Lower();
            }
        }

        // Raised even when the tablet stayed down, and without waiting for the window to close.
        OnAlienTabletActivated.Invoke(true);
    });

    /// <summary>Puts it away.</summary>
    public void Lower()
    {
        Player?.HideTablet();
        audioSystem.PlaySound(Clips.TakeTablet);
        scene.Run(async stop =>
        {
            // The model stays visible while the hand goes down. If none was ever built, there is
            // nothing to hide.
            await scene.Runtime.Waits.Seconds(RaiseSeconds, stop);
            _tablet?.Active = false;
        });
    }

    private SceneObject Tablet(PlayerControllerNew player)
    {
        if (_tablet is null)
        {
            // Hangs from the hand's place for tablets, or from the eyes if there is none.
            _tablet = scene.PlaceModel("models/props/AlienTablet.glb", player.Hands.TabletPosition ?? player.Eyes, "TabletInHands").Root;
            _tablet.Get<Engine.Physics.Body>()?.IsKinematic = true;
            // Without this, a thing held so close could bump into the player or the surroundings.
            foreach (var collider in _tablet.GetAllBelow<Engine.Physics.Collider>())
            {
                collider.Enabled = false;
            }

            _tablet.SetLayerBelow(scene.Runtime.Layers[Const.LAYER_ITEM_IN_HANDS]);
        }

        return _tablet;
    }
}
