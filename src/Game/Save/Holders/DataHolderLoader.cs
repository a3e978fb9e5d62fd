using Engine;
using GoldenApples.Common;

namespace GoldenApples.Save;

/// <summary>Loads every holder at the start, one after another in binding order.</summary>
public sealed class DataHolderLoader(IEnumerable<IDataHolder> dataHolders, Notices notices, Log log)
{
    private readonly IDataHolder[] _dataHolders = [.. dataHolders];

    public bool IsLoaded { get; private set; }

    /// <summary>Stops at a holder whose files can't be read now; another call begins anew.</summary>
    public async Task LoadDataHolders()
    {
        foreach (var holder in _dataHolders)
        {
            try
            {
                await holder.LoadAll();
            }
            catch (Exception error) when (error is not IOException)
            {
                // One feature's fault must not keep the player from the others.
                log.Exception(error, holder);
            }
        }

        if (_dataHolders.Any(holder => holder.IsLost))
        {
            notices.Add(Notices.SavesDamaged);
        }

        IsLoaded = true;
    }
}
