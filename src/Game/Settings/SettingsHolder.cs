/*
 * Gives each of the player's settings a property over the one record that the base class loads and
 * saves. The setters go through Change, which writes the field, starts a save and raises that
 * setting's signal. After loading, OnLoaded puts defaults in place of numbers outside 0 to 1.
 * Setters store a value as given, and the Clamped properties turn it into what their readers use.
 */
using Engine;
using GoldenApples.Save;

namespace GoldenApples.Settings;

/// <summary>The player's settings. Every change is saved and told at once.</summary>
public sealed class SettingsHolder(ILocalDataProvider localDataProvider) : SingleStorageDataHolder<SettingsData>(localDataProvider)
{
    public const float MINOpacity = 0.2f;
    /// <summary>
    /// Stands in below a setting of 0.1, so that the look still turns at 0. From 0.1 on the factor
    /// 0.55 applies, which starts at 0.055, just above this.
    /// </summary>
    private const float SensitivityLowLimit = 0.05f;

    /// <summary>
    /// These carry the value as it was set, not the clamped one.
    /// </summary>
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

    protected override SettingsData CreateDefault() => new();

    /// <summary>The file is open to everybody's hands.</summary>
    protected override void OnLoaded()
    {
        // A fresh record supplies the defaults, so they are written down only in SettingsData.
        var usual = CreateDefault();
        Data.sensitivity = Sound(Data.sensitivity, usual.sensitivity);
        Data.controlsUIOpacity = Sound(Data.controlsUIOpacity, usual.controlsUIOpacity);
        Data.mapUIOpacity = Sound(Data.mapUIOpacity, usual.mapUIOpacity);
        Data.pointerUIOpacity = Sound(Data.pointerUIOpacity, usual.pointerUIOpacity);
    }

    /// <summary>
    /// Falls back to the default, not to the nearest limit: a sensitivity of 5 becomes 0.36, not 1.
    /// NaN fails both comparisons and is replaced too.
    /// </summary>
    private static float Sound(float value, float usual) => value is >= 0 and <= 1 ? value : usual;

    private void Change<TValue>(ref TValue setting, TValue value, Signal<TValue> told)
    {
        // The ref points into Data itself, so this must come before the save and the signal; both
        // then find the new value there.
        setting = value;
        // Not awaited, so listeners needn't wait for the storage. Setting an equal value saves and
        // tells again.
        _ = Save(Data);
        told.Invoke(value);
    }
}
