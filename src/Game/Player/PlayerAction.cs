using Engine;
using GoldenApples.Controls;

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

    /// <summary>Anything was taken, with what it was.</summary>
    [field: ThreadStatic]
    public static event Action<WorldItem>? Taken;

    [field: ThreadStatic]
    public static event Action? PushPullHint;

    /// <summary>How far the arm is drawn back, 0 to 1.</summary>
    [field: ThreadStatic]
    public static Signal<float> OnThrowHold { get => field ??= new(); set; }

    /// <summary>Something was lifted by a tool.</summary>
    [field: ThreadStatic]
    public static event Action<IGrabable>? ObjectGrabbed;

    /// <summary>What was lifted was let go, or hurled.</summary>
    [field: ThreadStatic]
    public static event Action<IGrabable>? GrabbedObjectThrown;

    public static void DoorClickInvoke() => DoorClick?.Invoke();

    public static void TakeRegularItemInvoke() => TakeRegularItem?.Invoke();

    public static void TakeBackpackItemInvoke(IBelonging item) => TakeBackpackItem?.Invoke(item);

    public static void TakeInvoke(WorldItem item)
    {
        Take?.Invoke();
        Taken?.Invoke(item);
    }

    public static void PushPullHintInvoke() => PushPullHint?.Invoke();

    public static void OnThrowHoldInvoke(float charge) => OnThrowHold.Invoke(charge);

    public static void ObjectGrabbedInvoke(IGrabable grabbed) => ObjectGrabbed?.Invoke(grabbed);

    public static void GrabbedObjectThrownInvoke(IGrabable grabbed) => GrabbedObjectThrown?.Invoke(grabbed);
}
