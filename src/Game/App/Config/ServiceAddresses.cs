using Engine;
using GoldenApples.Save.Formats;

namespace GoldenApples.App.Config;

/// <summary>Where the game's services live, from "configs/Services.json". An empty address leaves that service out.</summary>
public sealed class ServiceAddresses
{
    public string RemoteConfig = "";

    public static ServiceAddresses Read(Assets assets) =>
        RecordJson.Read<ServiceAddresses>(assets.ReadText("configs/Services.json", nameof(ServiceAddresses)) ?? "{}");
}
