using GoldenApples.Save;

namespace GoldenApples.Settings;

[SavedAs(DataFormatType.Json)]
public struct SettingsData
{
    public float sensitivity;
    public float controlsUIOpacity;
    public float mapUIOpacity;
    public float pointerUIOpacity;
    public bool music;
    public bool sounds;
    public bool leftHanded;
}
