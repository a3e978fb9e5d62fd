using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A statue that holds out its empty hand. Given a rocket, it slides a bookcase out of the way.</summary>
/// <param name="objectToMove">The bookcase.</param>
/// <param name="offset">How far it slides, in the world.</param>
/// <param name="holdPlace">Where the rocket goes.</param>
public sealed class SecretQuest(SceneObject objectToMove, Vector3 offset, SceneObject holdPlace) : Socket(ItemType.SecretRocket, holdPlace)
{
    private const float MoveTimeDuration = 2.4f;

    private AchievementEvent _achievementEvent = null!;

    /// <summary>The rocket stands in its hand.</summary>
    public bool isPartsConnected => Held is not null;

    [Inject]
    public void InstallBindings(AchievementEvent achievementEvent) => _achievementEvent = achievementEvent;

    public override void UpdateHud() =>
        InputSystem.SpecialButtonState = isPartsConnected ? SpecialButtonStates.Inactive : SpecialButtonStates.Interact;

    protected override void Use()
    {
        Report(EventId.ActiveItem);
        base.Use();
    }

    protected override void Recall(BackpackItem left)
    {
        Held = left;
        left.WorldItem.Enabled = false;
        objectToMove.Position += offset;
    }

    protected override void Miss() => Say("DRAGON_TEXT");

    protected override async Task Work(BackpackItem thing, CancellationToken cancel)
    {
        _achievementEvent.Publish(AchievementKeys.SecretBookcase, false);
        Report(EventId.ActiveItemSucces);
        await Runtime.Waits.Seconds(1, cancel);
        AudioSystem.PlaySound3DAtTransform(Clips.SecretRoomLvl1, objectToMove);
        // It pushes whoever stands in its way aside.
        objectToMove.Add(new Body { IsKinematic = true });
        await Runtime.Find<Tweener>()!.Move(objectToMove, objectToMove.Position + offset, MoveTimeDuration).Ease(Ease.InOutQuad).Done(cancel);
    }

    private void Report(EventId what) => Analytics.DesignEvent(what, $"{SubEventId.GameWindow}", $"{SubEventId.SecretQuest}");
}
