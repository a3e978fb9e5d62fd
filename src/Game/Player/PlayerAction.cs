using Engine;

namespace GoldenApples.Player;

/// <summary>What the player does, for quests and others who wait for it. Whoever listens must stop with his scene.</summary>
public static class PlayerAction
{
    [field: ThreadStatic]
    public static event Action? DoorClick;

    /// <summary>A plain thing came into the player's hands.</summary>
    [field: ThreadStatic]
    public static event Action? TakeRegularItem;

    /// <summary>A thing became the player's own.</summary>
    [field: ThreadStatic]
    public static event Action<IBelonging>? TakeBackpackItem;

    /// <summary>Anything was taken.</summary>
    [field: ThreadStatic]
    public static event Action? Take;

    [field: ThreadStatic]
    public static event Action? PushPullHint;

    /// <summary>How far the arm is drawn back, 0 to 1.</summary>
    [field: ThreadStatic]
    public static Signal<float> OnThrowHold { get => field ??= new(); set; }

    public static void DoorClickInvoke() => DoorClick?.Invoke();

    public static void TakeRegularItemInvoke() => TakeRegularItem?.Invoke();

    public static void TakeBackpackItemInvoke(IBelonging item) => TakeBackpackItem?.Invoke(item);

    public static void TakeInvoke() => Take?.Invoke();

    public static void PushPullHintInvoke() => PushPullHint?.Invoke();

    public static void OnThrowHoldInvoke(float charge) => OnThrowHold.Invoke(charge);
}
