using Engine;
using GoldenApples.Save;

namespace GoldenApples.Settings;

/// <summary>The player's settings. Every change is saved and told at once.</summary>
public sealed class SettingsHolder(ILocalDataProvider localDataProvider) : SingleStorageDataHolder<SettingsData>(localDataProvider)
{
    public const float MINOpacity = 0.2f;
    private const float SensitivityLowLimit = 0.05f;
    private const float DefaultSensitivity = 0.36f;

    public Signal<float> OnSensitivityChange = new(), OnControlsOpacityChanged = new(), OnMapOpacityChanged = new(), OnPointerOpacityChanged = new();
    public Signal<bool> OnMusicChange = new(), OnSoundChange = new(), OnLeftHandedChanged = new();

    public float Sensitivity
    {
        get => Data.sensitivity;
        set => Change(ref Data.sensitivity, value, OnSensitivityChange);
    }

    /// <summary>What the player's look is turned by.</summary>
    public float ClampedSensitivity => Sensitivity < 0.1 ? SensitivityLowLimit : Sensitivity * 0.55f;

    public float ControlsUIOpacity
    {
        get => Data.controlsUIOpacity;
        set => Change(ref Data.controlsUIOpacity, value, OnControlsOpacityChanged);
    }

    /// <summary>Never so faint that the controls can't be found.</summary>
    public float ControlsUIOpacityClamped => Math.Clamp(ControlsUIOpacity, MINOpacity, 1);

    public float MapUIOpacity
    {
        get => Data.mapUIOpacity;
        set => Change(ref Data.mapUIOpacity, value, OnMapOpacityChanged);
    }

    public float PointerUIOpacity
    {
        get => Data.pointerUIOpacity;
        set => Change(ref Data.pointerUIOpacity, value, OnPointerOpacityChanged);
    }

    public bool Music
    {
        get => Data.music;
        set => Change(ref Data.music, value, OnMusicChange);
    }

    public bool Sounds
    {
        get => Data.sounds;
        set => Change(ref Data.sounds, value, OnSoundChange);
    }

    public bool LeftHanded
    {
        get => Data.leftHanded;
        set => Change(ref Data.leftHanded, value, OnLeftHandedChanged);
    }

    protected override SettingsData CreateDefault() => new()
    {
        sensitivity = DefaultSensitivity,
        controlsUIOpacity = 1,
        mapUIOpacity = 1,
        pointerUIOpacity = 1,
        music = true,
        sounds = true,
    };

    private void Change<TValue>(ref TValue setting, TValue value, Signal<TValue> told)
    {
        setting = value;
        _ = Save(Data);
        told.Invoke(value);
    }
}
