/*
 * Holds the saved settings; its initial values also serve SettingsHolder as replacements for
 * numbers out of range.
 */
using GoldenApples.Save;

namespace GoldenApples.Settings;

[SavedAs(DataFormatType.Json)]
public struct SettingsData()
{
    public float sensitivity = 0.36f;
    public float controlsUIOpacity = 1;
    public float mapUIOpacity = 1;
    public float pointerUIOpacity = 1;
    public bool music = true;
    public bool sounds = true;
    public bool leftHanded;
}
