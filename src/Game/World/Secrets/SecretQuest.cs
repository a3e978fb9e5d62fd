using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A statue that holds out its empty hand. Given a rocket, it slides a bookcase out of the way.</summary>
/// <param name="objectToMove">The bookcase.</param>
/// <param name="offset">How far it slides, in the world.</param>
/// <param name="holdPlace">Where the rocket goes.</param>
public sealed class SecretQuest(SceneObject objectToMove, Vector3 offset, SceneObject holdPlace) : HouseThing
{
    private const float MoveTimeDuration = 2.4f;

    private AchievementEvent _achievementEvent = null!;
    private ItemsHolder _itemsHolder = null!;
    private ItemsReferencesMediator _itemsReferencesMediator = null!;

    /// <summary>The rocket stands in its hand.</summary>
    public bool isPartsConnected { get; private set; }

    [Inject]
    public void InstallBindings(ItemsHolder itemsHolder, ItemsReferencesMediator itemsReferencesMediator, AchievementEvent achievementEvent) =>
        (_itemsHolder, _itemsReferencesMediator, _achievementEvent) = (itemsHolder, itemsReferencesMediator, achievementEvent);

    protected override void Use()
    {
        Report(EventId.ActiveItem);
        CheckForSecretPart();
    }

    public override void UpdateHud() =>
        InputSystem.SpecialButtonState = isPartsConnected ? SpecialButtonStates.Inactive : SpecialButtonStates.Interact;

    private void CheckForSecretPart()
    {
        if (isPartsConnected)
        {
            return;
        }

        if (_itemsHolder.TakeableItem(ItemType.SecretRocket) is not { } item)
        {
            Say("DRAGON_TEXT");
            return;
        }

        isPartsConnected = true;
        var rocket = _itemsReferencesMediator.RemoveFromInventory(_itemsReferencesMediator.FindReference(item));
        rocket.WorldItem.Enabled = false;
        PlayerControllerNew.Instance!.InteractSystem.InsertItem(rocket.Object, holdPlace, makeColliderTrigger: false);
        _achievementEvent.Publish(AchievementKeys.SecretBookcase, false);
        Run(OpenBookcase);
    }

    private async Task OpenBookcase(CancellationToken cancel)
    {
        Report(EventId.ActiveItemSucces);
        await Runtime.Waits.Seconds(1, cancel);
        AudioSystem.PlaySound3DAtTransform(Clips.SecretRoomLvl1, objectToMove);
        // It pushes whoever stands in its way aside.
        objectToMove.Add(new Body { IsKinematic = true });
        await Runtime.Find<Tweener>()!.Move(objectToMove, objectToMove.Position + offset, MoveTimeDuration).Ease(Ease.InOutQuad).Done(cancel);
    }

    private void Report(EventId what) => Analytics.DesignEvent(what, $"{SubEventId.GameWindow}", $"{SubEventId.SecretQuest}");
}
