using Engine;

namespace GoldenApples.Services;

/// <summary>For windows and others that only want to know whether there is a signed-in player.</summary>
public sealed class GameService(IAuthenticateUser user, Log log)
{
    public bool Authenticated => user.IsAuthenticated;

    /// <summary>What the games service answers to reports of achievements ends here.</summary>
    public void OnReportProgressComplete(bool success) => log.Info($"OnReportProgressComplete: {success}");
}
