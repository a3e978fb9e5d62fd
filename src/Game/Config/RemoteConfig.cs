using System.Text.Json;
using Engine;
using GoldenApples.Common;

namespace GoldenApples.Config;

public enum ConfigRequestStatus
{
    None = 0,
    Failed = 1,
    Success = 2,
    Pending = 3,
}

/// <param name="Values">Texts by key; empty after a failure.</param>
public sealed record ConfigResponse(ConfigRequestStatus Status, IReadOnlyDictionary<string, string> Values)
{
    public static ConfigResponse Empty(ConfigRequestStatus status) => new(status, new Dictionary<string, string>());
}

public interface IRemoteConfig
{
    /// <summary>Never fails and never answers before the app has started, so that every listener hears the answer.</summary>
    Task<ConfigResponse> Fetch(string userId);
}

/// <summary>
/// Asks the address in the settings, if there is one, for a JSON object with a member for each key. Without an address the
/// game's own texts are the configuration.
/// </summary>
public sealed class RemoteConfig(ServiceAddresses addresses, WebClient web, Waits waits, Log log) : IRemoteConfig
{
    private const int LargestAnswer = 4 * 1024 * 1024;
    private const float Patience = 5;

    public async Task<ConfigResponse> Fetch(string userId)
    {
        await waits.NextFrame();
        if (addresses.RemoteConfig.Length == 0)
        {
            return ConfigResponse.Empty(ConfigRequestStatus.Success);
        }

        var answer = await web.Get($"{addresses.RemoteConfig}?user={Uri.EscapeDataString(userId)}", Patience, LargestAnswer);
        try
        {
            using var json = JsonDocument.Parse(answer.Error is null ? answer.Body : throw new InvalidDataException(answer.Error));
            return new ConfigResponse(ConfigRequestStatus.Success, json.RootElement.EnumerateObject().ToDictionary(
                member => member.Name,
                member => member.Value.ValueKind == JsonValueKind.String ? member.Value.GetString()! : member.Value.GetRawText()));
        }
        catch (Exception error)
        {
            log.Warning($"No configuration from {addresses.RemoteConfig}: {error.Message}");
            return ConfigResponse.Empty(ConfigRequestStatus.Failed);
        }
    }
}
