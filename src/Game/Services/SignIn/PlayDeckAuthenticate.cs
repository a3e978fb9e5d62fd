/*
 * Signs the player in through the games service as soon as it is constructed, and raises
 * OnAuthSuccess when that works; a failure is only logged. IsAuthenticated is read from the
 * service each time, so it also follows a sign-out.
 */
using Engine;

namespace GoldenApples.Services;

public interface IAuthenticateUser
{
    /// <summary>Raised when a sign-in succeeds; whoever comes later reads <see cref="IsAuthenticated"/>.</summary>
    event Action? OnAuthSuccess;

    bool IsAuthenticated { get; }
}

/// <summary>Signs the player in when the game starts.</summary>
public sealed class PlayDeckAuthenticate : IAuthenticateUser
{
    private readonly IGamesService _service;
    private readonly Log _log;

    public PlayDeckAuthenticate(IGamesService service, Log log)
    {
        (_service, _log) = (service, log);
        // Comes after the fields are set, because the service may answer within this call, as
        // LocalGamesService does. Nobody can have subscribed by then, hence the advice to read
        // IsAuthenticated.
        SignIn();
    }

    public event Action? OnAuthSuccess;

    public bool IsAuthenticated => _service.IsAuthenticated;

    public void SignIn() => _service.Authenticate(success =>
    {
        _log.Info($"User authenticated with status: {success}");
        if (success)
        {
            OnAuthSuccess?.Invoke();
        }
    });

    public void SignOut()
    {
        if (IsAuthenticated)
        {
            _service.SignOut();
        }
    }
}
