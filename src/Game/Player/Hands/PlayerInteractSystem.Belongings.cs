using System.Numerics;
using Engine;
using Engine.Tweens;

namespace GoldenApples.Player;

/// <summary>How the player's own things come into his hands and go back to where he keeps them.</summary>
public sealed partial class PlayerInteractSystem
{
    private const float HideSeconds = 0.2f;
    private const float StowSeconds = 0.3f;

    private long _pileStep = -1;
    private int _pile;

    /// <summary>Brings one of the player's things into his hands. What is in them goes back, or falls if it isn't his.</summary>
    public void TakeFromInventory(WorldItem item)
    {
        if (ItemInHands == item.Object)
        {
            return;
        }

        HideItemInHands();
        item.Object.Active = true;
        Take(item);
    }

    /// <summary>Puts away at once what is in the hands, or drops it if the player has no place for it.</summary>
    public void HideItemInHands()
    {
        if (Belonging is { } belonging)
        {
            LetGo();
            belonging.PutAway();
            UpdateHud();
        }
        else
        {
            ThowItemNoAnim();
        }
    }

    /// <summary>Lowers what is in the hands and puts it away.</summary>
    /// <param name="callback">Called when the hands are free.</param>
    public void HideInventoryItem(Action? callback = null)
    {
        if (IsHidingItem || Belonging is null)
        {
            return;
        }

        IsHidingItem = true;
        var thing = ItemInHands!;
        Tweens.KillAllOf(thing);
        Tweens.Move(thing, thing.Position - new Vector3(0, 0.35f, 0), HideSeconds).Ease(Ease.InSine);
        UpdateHud();
        _playerController.Object.Run(async cancel =>
        {
            try
            {
                await _playerController.Runtime.Waits.Seconds(HideSeconds, cancel);
            }
            finally
            {
                IsHidingItem = false;
            }

            if (ItemInHands == thing)
            {
                HideItemInHands();
            }

            callback?.Invoke();
            UpdateHud();
        });
    }

    /// <summary>Lets a thing drop before the player, from wherever he keeps it.</summary>
    public void DropBeforeFeet(SceneObject thing)
    {
        var player = _playerController.Object;
        // Who empties his pockets while the game waits makes a neat pile.
        _pile = _pileStep == player.Runtime.Clock.StepCount ? _pile + 1 : 0;
        _pileStep = player.Runtime.Clock.StepCount;
        // It may still be on its way to the player's other things.
        Tweens.KillAllOf(thing);
        var (aside, above) = ((((_pile + 1) % 3) - 1) * 0.45f, 0.8f + (_pile / 3 * 0.35f));
        thing.SetParent(null);
        thing.Active = true;
        thing.Place(player.Position + new Vector3(0, above, 0) + (player.Forward * 0.6f) + (player.Right * aside), player.Rotation);
        thing.Position += FindRoom(thing);
        thing.Get<WorldItem>()?.SetHome(player.Position);
        SetFree(thing);
    }

    /// <summary>A thing that just became the player's comes into his hands, or to his other things if they are full.</summary>
    internal void Receive(WorldItem item, Vector3 position, Quaternion rotation)
    {
        var thing = item.Object;
        thing.SetParent(null);
        thing.Place(position, rotation);
        thing.Active = true;
        if (ItemInHands is null)
        {
            Take(item);
            return;
        }

        item.DisableHighLightObject();
        SetColliders(thing, false);
        item.Rigidbody?.IsKinematic = true;
        thing.SetLayerBelow(_inHandsLayer);
        thing.SetParent(InventoryTransform);
        Sounds.PlayTake();
        Tweens.KillAllOf(thing);
        Tweens.MoveLocal(thing, Vector3.Zero, StowSeconds).Ease(Ease.InSine);
        thing.Run(async cancel =>
        {
            await thing.Runtime.Waits.Seconds(StowSeconds, cancel);
            if (thing != ItemInHands && thing.Parent == InventoryTransform)
            {
                thing.Get<IBelonging>()?.PutAway();
            }
        });
    }
}
