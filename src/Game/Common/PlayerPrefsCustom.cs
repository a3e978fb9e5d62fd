using Engine;

namespace GoldenApples.Common;

/// <summary>Flags among the stored preferences: 1 is true, anything else false.</summary>
public static class PlayerPrefsCustom
{
    public static void SetBool(this Preferences preferences, string name, bool value) => preferences.Set(name, value ? 1 : 0);

    public static bool GetBool(this Preferences preferences, string name, bool defaultValue = false) =>
        preferences.GetInt(name, defaultValue ? 1 : 0) == 1;
}
