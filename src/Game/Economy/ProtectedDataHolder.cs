using Engine;
using GoldenApples.Save;

namespace GoldenApples.Economy;

/// <summary>The golden apples and the bought backpack slots.</summary>
public sealed class ProtectedDataHolder(ILocalDataProvider localDataProvider, Preferences preferences)
    : SingleStorageDataHolder<ProtectedData>(localDataProvider)
{
    /// <summary>Where earlier versions kept the balance.</summary>
    private const string OldBalance = "GoldenApples";

    private long _earlyApples;
    private int? _earlySlots;

    /// <summary>The balance never falls below 0. A change before the record is loaded counts once it is.</summary>
    public void AddApples(int value)
    {
        if (!IsInit)
        {
            _earlyApples += value;
            return;
        }

        Data.apples = (int)Math.Clamp((long)Data.apples + value, 0, int.MaxValue);
        _ = Save(Data);
    }

    public int GetApples() => Data.apples;

    public bool HasGift(string gift) => Data.gifts?.Contains(gift) == true;

    /// <summary>True the first time, for whoever gives the gift within the same frame: both are saved together.</summary>
    public bool TakeGift(string gift)
    {
        if (!IsInit || HasGift(gift))
        {
            return false;
        }

        Data.gifts = [.. Data.gifts ?? [], gift];
        _ = Save(Data);
        return true;
    }

    /// <summary>Sets the number of bought slots.</summary>
    public void AddBoughtSlots(int slotId)
    {
        if (!IsInit)
        {
            _earlySlots = slotId;
            return;
        }

        Data.boughtSlotsNumber = slotId;
        _ = Save(Data);
    }

    public int GetBoughtSlotsNumber() => Data.boughtSlotsNumber;

    protected override ProtectedData CreateDefault() => default;

    protected override void OnLoaded()
    {
        var old = preferences.GetInt(OldBalance);
        if (old != 0)
        {
            Data.apples = old;
        }

        Data.apples = (int)Math.Clamp(Data.apples + _earlyApples, 0, int.MaxValue);
        Data.boughtSlotsNumber = _earlySlots ?? Data.boughtSlotsNumber;
        (_earlyApples, _earlySlots) = (0, null);
        Import(Save(Data), old);
    }

    /// <summary>The old balance goes only when the new record is on the disk.</summary>
    private async void Import(Task saved, int old)
    {
        try
        {
            await saved;
        }
        catch (Exception)
        {
            // The storage has told about it; the next start tries again.
            return;
        }

        if (old != 0)
        {
            preferences.Delete(OldBalance);
            preferences.Flush();
        }
    }
}
