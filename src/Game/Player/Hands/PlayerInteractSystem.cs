using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Services;

namespace GoldenApples.Player;

/// <summary>What the player holds and what he looks at, and what the buttons mean because of it.</summary>
public sealed partial class PlayerInteractSystem
{
    private static readonly Color Reachable = Color.Hex("#00ffff");

    private readonly PlayerTuning _tuning;
    private readonly PlayerControllerNew _playerController;
    private readonly PlayerHands _hands;
    private readonly PlayerRaycaster _playerRaycaster;
    private readonly InputSystem _inputSystem;
    private readonly AchievementEvent _achievementEvent;
    private readonly int _inHandsLayer;
    private double _takeAgainAt;

    public PlayerInteractSystem(
        PlayerTuning tuning, PlayerControllerNew player, PlayerHands hands, PlayerRaycaster raycaster, AchievementEvent achievements)
    {
        (_tuning, _playerController, _hands, _playerRaycaster) = (tuning, player, hands, raycaster);
        _achievementEvent = achievements;
        _inputSystem = player.InputSystem;
        _inHandsLayer = player.Runtime.Layers[Const.LAYER_ITEM_IN_HANDS];
        hands.Animation.OnThrow(ThrowEvent);
        InventoryTransform = player.Eyes.CreateChild("Belongings");
        InventoryTransform.LocalPosition = new Vector3(-0.16f, -0.8f, 0.3f);
    }

    public SceneObject? ItemInHands { get; private set; }

    /// <summary>Out of sight below the eyes, where everything waits that the player keeps.</summary>
    public SceneObject InventoryTransform { get; }

    /// <summary>True while a belonging is being put away.</summary>
    public bool IsHidingItem { get; private set; }

    public bool CanTakeItem => _playerController.Runtime.Clock.Game >= _takeAgainAt && !IsDropping && !IsHidingItem;

    /// <summary>What is in the hands, if it is the player's own.</summary>
    private IBelonging? Belonging => ItemInHands?.Get<IBelonging>();

    private PlayerAudioController Sounds => _playerController.Object.Require<PlayerAudioController>();

    private Tweener Tweens => _playerController.Runtime.Find<Tweener>()!;

    /// <summary>Uses what the player looks at.</summary>
    public void InteractWithItem()
    {
        if (IsDropping || PlayerRaycaster.InteractableOf(_playerRaycaster.FoundTarget) is not { } target)
        {
            return;
        }

        if (ItemInHands is null && target is not WorldItem)
        {
            _hands.Animation.SetTrigger("Use");
        }

        target.Interact();
        UpdateHud();
    }

    public void SeeTarget() => UpdateHud();

    public void LostTarget()
    {
        if (_playerRaycaster.PreviousTarget is { IsDestroyed: false } lost)
        {
            lost.Get<WorldItem>()?.DisableHighLightObject();
        }

        UpdateHud();
    }

    /// <summary>Works out anew what the two buttons do.</summary>
    public void UpdateHud()
    {
        _inputSystem.ThrowButtonState = ThrowButtonStates.Inactive;
        _inputSystem.SpecialButtonState = SpecialButtonStates.Inactive;
        if (_playerController.ControlDisabled)
        {
            return;
        }

        if (ItemInHands is not null && !IsDropping && !IsHidingItem)
        {
            _inputSystem.ThrowButtonState = Belonging is { IsThrowable: false } ? ThrowButtonStates.Inactive : ThrowButtonStates.Throw;
            Belonging?.UpdateHud(_inputSystem);
        }

        if (PlayerRaycaster.InteractableOf(_playerRaycaster.FoundTarget) is { } target)
        {
            target.UpdateHud();
            if (ItemInHands is null)
            {
                target.gameObject.Get<IBelonging>()?.UpdateAimedHud(_inputSystem);
            }

            HighlightTargetObject(Reachable);
        }
    }

    public void HighlightTargetObject(Color color) => _playerRaycaster.FoundTarget?.Get<WorldItem>()?.HighLightObject(color);

    /// <summary>Nothing more can be taken for a moment.</summary>
    public void TakeItemDelay() => _takeAgainAt = _playerController.Runtime.Clock.Game + _tuning.TakePause;

    public void EnableCanTakeItems() => _takeAgainAt = 0;

    /// <summary>Brings a thing from where it is into the empty hands.</summary>
    public void Take(WorldItem item)
    {
        var thing = item.Object;
        item.DisableHighLightObject();
        SetColliders(thing, false);
        item.Rigidbody?.IsKinematic = true;
        thing.SetLayerBelow(_inHandsLayer);
        ItemInHands = thing;
        item.Destroyed += Lose;
        Sounds.PlayTake();
        _playerController.DisablePlayerThrowCollider(0);
        var (place, position, rotation) = _hands.Hold(item);
        thing.SetParent(place);
        Tweens.KillAllOf(thing);
        Tweens.MoveLocal(thing, position, _tuning.TakeSeconds).Ease(Ease.OutSine);
        Tweens.RotateLocal(thing, rotation, _tuning.TakeSeconds);
        if (thing.Name.Contains("Box", StringComparison.Ordinal))
        {
            _achievementEvent.Publish(AchievementKeys.BoxesCarried, true);
        }

        Belonging?.EnterHands();
        _playerRaycaster.Cast();
        UpdateHud();
    }

    /// <summary>Puts a thing into its place in the level, from the hands or from anywhere.</summary>
    /// <param name="position">The place; the thing takes its pose.</param>
    /// <param name="makeColliderTrigger">Whether one can walk through the thing from now on.</param>
    public void InsertItem(SceneObject itemToInset, SceneObject position, bool makeColliderTrigger)
    {
        if (itemToInset == ItemInHands)
        {
            LetGo();
        }

        itemToInset.SetParent(position);
        (itemToInset.LocalPosition, itemToInset.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        itemToInset.SetLayerBelow(0);
        SetColliders(itemToInset, true);
        itemToInset.Get<Collider>()?.IsTrigger = makeColliderTrigger;
        itemToInset.Get<Body>()?.IsKinematic = true;
        itemToInset.Active = true;
        UpdateHud();
    }

    /// <summary>Empties the hands, wherever the thing goes.</summary>
    private void LetGo()
    {
        var thing = ItemInHands!;
        var belonging = Belonging;
        thing.Get<WorldItem>()?.Destroyed -= Lose;
        Tweens.KillAllOf(thing);
        ItemInHands = null;
        _hands.LetGo();
        belonging?.ExitHands();
    }

    /// <summary>What was in the hands is no more.</summary>
    private void Lose()
    {
        LetGo();
        UpdateHud();
    }

    private static void SetColliders(SceneObject thing, bool on)
    {
        foreach (var collider in thing.GetAllBelow<Collider>())
        {
            collider.Enabled = on;
        }
    }
}
