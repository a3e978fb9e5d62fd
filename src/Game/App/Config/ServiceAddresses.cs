using Engine;
using GoldenApples.Save.Formats;

namespace GoldenApples.App.Config;

/// <summary>Where the game's services live, from "configs/Services.json". An empty address leaves that service out.</summary>
public sealed class ServiceAddresses
{
    public string RemoteConfig = "";

    /// <summary>The game's pages; a path below the assets is a page that comes with the game.</summary>
    public Dictionary<string, string> Links = [];

    public static ServiceAddresses Read(Assets assets) =>
        RecordJson.Read<ServiceAddresses>(assets.ReadText("configs/Services.json", nameof(ServiceAddresses)) ?? "{}");
}
