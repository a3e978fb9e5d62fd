using Engine;
using GoldenApples.Save;

namespace GoldenApples.Config;

/// <summary>Where the game's services live, from "configs/Services.json". An empty address leaves that service out.</summary>
public sealed class ServiceAddresses
{
    public string RemoteConfig = "";

    /// <summary>A page that answers whenever the player is online.</summary>
    public string Reachability = "";

    /// <summary>The root of a service that tells the time of a zone below "api/timezone/".</summary>
    public string WorldTime = "";

    /// <summary>Tells country_code, continent_name and timezone of whoever asks.</summary>
    public string Location = "";

    /// <summary>The folder with the file that switches the promotion in the menu on.</summary>
    public string Promotion = "";

    /// <summary>What the promotion leads to.</summary>
    public string PromotionLink = "";

    /// <summary>The game's pages; a path below the assets is a page that comes with the game.</summary>
    public Dictionary<string, string> Links = [];

    public static ServiceAddresses Read(Assets assets, Log log)
    {
        const string path = "configs/Services.json";
        try
        {
            return RecordJson.Read<ServiceAddresses>(assets.ReadText(path, nameof(ServiceAddresses)) ?? "{}").WithoutNulls();
        }
        catch (InvalidDataException error)
        {
            log.Error($"'{path}' can't be used, so the game asks no services: {error.Message}");
            return new ServiceAddresses();
        }
    }

    private ServiceAddresses WithoutNulls() => new()
    {
        RemoteConfig = RemoteConfig ?? "",
        Reachability = Reachability ?? "",
        WorldTime = WorldTime ?? "",
        Location = Location ?? "",
        Promotion = Promotion ?? "",
        PromotionLink = PromotionLink ?? "",
        Links = (Links ?? []).ToDictionary(link => link.Key, link => link.Value ?? ""),
    };
}
