/*
 * Plays one spot on a TelevisionSet and raises the events of Advertisement around it. Load
 * prepares the models, in the background if the options say so; Show starts Run, which opens,
 * waits for IsSeen, rewards a spot seen to its end and closes.
 */
using Engine;

namespace GoldenApples.Advertising;

/// <summary>A spot on the television set. Only who sees its end has earned anything.</summary>
public sealed class Commercial(LocalAdvertising network, Spot spot) : Advertisement
{
    private Routine? _showing;

    public override void Load()
    {
        var runtime = network.Runtime;
        if (!runtime.Options.LoadInBackground)
        {
            Studio.Prepare(runtime, spot.Models);
            IsLoaded = true;
            return;
        }

        network.Host.Run(async _ =>
        {
            await Task.Run(() => Studio.Prepare(runtime, spot.Models));
            // Set only after the preparation is done, so nobody shows a spot whose models are
            // missing.
            IsLoaded = true;
        });
    }

    public override void Show()
    {
        IsLoaded = false;
        _showing = network.Host.Run(Run);
    }

    public override void Dispose()
    {
        // Listeners go first, so the Close in Run's finally block reaches nobody once the routine
        // is stopped.
        base.Dispose();
        _showing?.Stop();
    }

    private async Task Run(CancellationToken ended)
    {
        Open();
        try
        {
            if (await IsSeen(ended))
            {
                Earn();
            }
        }
        finally
        {
            // However it ended: nobody gets another one before this is closed.
            Close();
        }
    }

    private async Task<bool> IsSeen(CancellationToken ended)
    {
        var music = network.Speakers.Music;
        // Music that was already paused stays so afterwards.
        var pausesMusic = !music.IsPaused;
        using var pause = network.PausesGame ? network.Time.HoldGame() : null;
        music.Pause();
        // Cancelled by the television set's own closing or by the end of the routine.
        using var closing = CancellationTokenSource.CreateLinkedTokenSource(ended);
        using var television = new TelevisionSet(network.Runtime, network.Canvases, network.Speakers, closing.Cancel);
        var isSeen = false;
        try
        {
            await television.Play(spot, closing.Token);
            // From here on the reward is due, even if switching off is interrupted.
            isSeen = true;
            await television.SwitchOff(ended);
        }
        catch (OperationCanceledException) when (closing.IsCancellationRequested)
        {
        }
        finally
        {
            if (pausesMusic)
            {
                music.Resume();
            }
        }

        return isSeen;
    }
}
