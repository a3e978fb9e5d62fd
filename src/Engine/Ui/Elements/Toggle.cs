namespace Engine.Ui;

/// <summary>A button that is on or off. In a group, one at most is on.</summary>
public class Toggle : Button
{
    private bool _isOn;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn != value)
            {
                SetSilently(value);
                Changed?.Invoke(value);
            }
        }
    }

    public Action<bool>? Changed { get; set; }

    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Members.Remove(this);
            field = value;
            value?.Members.Add(this);
        }
    }

    /// <summary>Shows a state without telling <see cref="Changed"/>.</summary>
    public void SetSilently(bool on)
    {
        _isOn = on;
        Touch();
        if (on)
        {
            Group?.SwitchOffAllBut(this);
        }
    }

    protected override void OnClick()
    {
        if (!_isOn || Group is null or { MayBeEmpty: true })
        {
            IsOn = !_isOn;
        }

        base.OnClick();
    }
}

/// <summary>Toggles of which one at most is on.</summary>
public sealed class ToggleGroup
{
    /// <summary>Lets a click switch off the one that is on.</summary>
    public bool MayBeEmpty { get; init; }

    public Toggle? On => Members.Find(static t => t.IsOn);

    internal List<Toggle> Members { get; } = [];

    internal void SwitchOffAllBut(Toggle on)
    {
        foreach (var toggle in Members)
        {
            if (toggle != on)
            {
                toggle.IsOn = false;
            }
        }
    }
}
