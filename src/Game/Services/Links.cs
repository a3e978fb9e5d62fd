using System.ComponentModel;
using System.Diagnostics;
using Engine;
using GoldenApples.Common;
using GoldenApples.Config;

namespace GoldenApples.Services;

public enum SocialNetworks
{
    FaceBook,
    Instagram,
    YouTube,
    Store,
    PrivacyPolicy,
    TermsOfUse,
    TicTok,
}

/// <summary>Pages outside the game, shown by the player's own browser.</summary>
public sealed class Links(ServiceAddresses addresses, Assets assets, Notices notices, Log log)
{
    /// <summary>False for a page that doesn't exist: leave its button out.</summary>
    public bool Has(SocialNetworks page) => Address(page).Length > 0;

    public void Open(SocialNetworks page) => Open(Address(page));

    /// <summary>Opens an address with HTTPS, or a page below the assets.</summary>
    public void Open(string address)
    {
        if (address.Length == 0)
        {
            return;
        }

        try
        {
            var target = Uri.TryCreate(address, UriKind.Absolute, out var web) && web.Scheme == Uri.UriSchemeHttps
                ? address
                : assets.PathOf(address);
            if (Process.Start(new ProcessStartInfo(target) { UseShellExecute = true }) is { } opener)
            {
                _ = Watch(opener, address);
            }
        }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException or FileNotFoundException)
        {
            Fail(address, error.Message);
        }
    }

    /// <summary>Some systems have a program that looks for a browser, and says in the end that there is none.</summary>
    private async Task Watch(Process opener, string address)
    {
        using (opener)
        {
            await opener.WaitForExitAsync();
            if (opener.ExitCode != 0)
            {
                Fail(address, $"no browser took it ({opener.ExitCode})");
            }
        }
    }

    private void Fail(string address, string reason)
    {
        log.Warning($"The page {address} can't be opened: {reason}");
        notices.Add(Notices.NoBrowser);
    }

    private string Address(SocialNetworks page) => addresses.Links.GetValueOrDefault($"{page}", "");
}
