using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.Menu;

/// <summary>What must be there before anything can be played: the configuration, then the saves.</summary>
public sealed class StartUp(IConfigHolder configHolder, DataHolderLoader dataHolderLoader, Notices notices, Log log, Waits waits)
{
    private const float Pause = 2;

    public async Task Run(CancellationToken cancel)
    {
        await waits.Until(() => configHolder.IsInit, cancel);
        for (var tries = 1; !dataHolderLoader.IsLoaded; tries++)
        {
            try
            {
                await dataHolderLoader.LoadDataHolders();
            }
            catch (IOException error)
            {
                // To begin without them would in time write over them.
                log.Error(error.Message);
                if (tries == 1)
                {
                    notices.Add(Notices.SavesUnreadable);
                }

                await waits.RealSeconds(Pause, cancel);
            }
        }
    }
}
