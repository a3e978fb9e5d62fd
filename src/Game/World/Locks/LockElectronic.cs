using Engine;
using GoldenApples.Config;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A card reader beside a door. It wants to see the card every time.</summary>
/// <param name="lamps">One on each side; green while it lets somebody through.</param>
public sealed class LockElectronic : KeyLock
{
    private readonly IReadOnlyList<SceneObject> _lamps;

    public LockElectronic(int index, string description, IReadOnlyList<SceneObject> lamps)
        : base(index, description) => (_lamps, KeyType, MinOpenAngle) = (lamps, ItemType.ElectronicCard, 0);

    protected override string LockedMessageKey => "YOU_NEED_ELECTRONIC_CARD";

    protected override void OnStart() => Shine(!IsLocked);

    protected override async Task ComeOff(CancellationToken cancel)
    {
        Sound(Clips.AlienLock);
        Shine(true);
        await Runtime.Waits.Seconds(0.4f, cancel);
    }

    protected override void StandOpen() => Shine(true);

    protected override void StandLocked() => Shine(false);

    private void Shine(bool isOpen)
    {
        foreach (var lamp in _lamps)
        {
            lamp.Signal(isOpen);
        }
    }
}

/// <summary>The reader on the other side of the same wall.</summary>
public sealed class CardReader(LockElectronic reader) : Controls.Usable
{
    public override void UpdateHud() => reader.UpdateHud();

    protected override void Use() => reader.Interact();
}
