using System.ComponentModel;
using System.Diagnostics;
using Engine;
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
public sealed class Links(ServiceAddresses addresses, Assets assets, Log log)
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
            Process.Start(new ProcessStartInfo(target) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException or FileNotFoundException)
        {
            log.Warning($"The page {address} can't be opened: {error.Message}");
        }
    }

    private string Address(SocialNetworks page) => addresses.Links.GetValueOrDefault($"{page}", "");
}
