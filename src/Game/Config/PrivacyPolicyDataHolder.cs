using Engine;
using GoldenApples.Common;

namespace GoldenApples.Config;

/// <summary>Whether the player has accepted how the game treats what it knows.</summary>
public sealed class PrivacyPolicyDataHolder(Preferences preferences)
{
    private const int Accepted = 3;

    public event Action? OnMatureAccepted;

    public bool MatureAccepted
    {
        get => preferences.GetInt(Const.ACCEPT_POLICY) == Accepted;
        set
        {
            preferences.Set(Const.ACCEPT_POLICY, value ? Accepted : 0);
            preferences.Flush();
            OnMatureAccepted?.Invoke();
        }
    }
}
