using GoldenApples.Services;

namespace GoldenApples.Advertising;

/// <summary>Where advertisements come from. Everything here happens on the frame loop.</summary>
public interface IAdvertisingNetwork
{
    /// <summary>Stops the game while an advertisement fills the screen.</summary>
    bool PausesGame { get; set; }

    /// <param name="ready">Called once, when advertisements can be made.</param>
    void Initialize(Action ready);

    Advertisement Create(AdType type, string unitId);
}

/// <summary>One advertisement, to be loaded and then shown once; a banner can be shown and hidden again and again.</summary>
public abstract class Advertisement : IDisposable
{
    /// <summary>Tells why.</summary>
    public event Action<string>? FailedToLoad;

    /// <summary>It fills the screen now; a banner was clicked.</summary>
    public event Action? Opening;

    public event Action? UserEarnedReward;

    public event Action? Closed;

    public bool IsLoaded { get; protected set; }

    public abstract void Load();

    public abstract void Show();

    public virtual void Hide()
    {
    }

    /// <summary>Nothing more is heard of it.</summary>
    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        (FailedToLoad, Opening, UserEarnedReward, Closed) = (null, null, null, null);
    }

    protected void Fail(string why) => FailedToLoad?.Invoke(why);

    protected void Open() => Opening?.Invoke();

    protected void Earn() => UserEarnedReward?.Invoke();

    protected void Close() => Closed?.Invoke();
}

/// <summary>By which names the network knows the game's advertisements.</summary>
public sealed record AdvernoConfigs(string InterstitialAdID, string RewardedAdID, string BannerAdID);
