using Engine;

namespace GoldenApples.Controls;

/// <summary>What the special button does when pressed.</summary>
public enum SpecialButtonStates
{
    Inactive = 0,
    Interact = 1,
    Locked = 2,
    UseKey = 3,
    UseFaucet = 4,
    ReloadGun = 5,
    ReloadTrap = 6,
    Fire = 7,
    Shop = 8,
    Binocular = 9,
    SecretQuest = 10,
    InteractHomeDoor = 11,
    TakeItem = 12,
    GoUpstairs = 13,
}

/// <summary>What the throw button does when pressed.</summary>
public enum ThrowButtonStates
{
    Inactive = 0,
    Throw = 1,
    ViewInfo = 2,
}

/// <summary>
/// Where the player's controls and everything that obeys them meet. Keys and on-screen buttons invoke; the player and things
/// of the level listen. In the other direction, what the player holds and looks at decides what the two buttons mean.
/// </summary>
public sealed class InputSystem(InputAxes axes)
{
    public Signal OnInteract = new(), OnFire = new(), OnReloadGun = new(), OnReloadTrap = new(), OnThrowStart = new(), OnThrowEnd = new(), OnJump = new(), OnSit = new();
    public Signal OnMrCaoShop = new(), OnTerminalShop = new(), OnSecretQuest = new(), OnHomeDoor = new(), OnViewInfo = new(), OnJournal = new();

    /// <summary>The player wants what is in a place of his belt, from 0.</summary>
    public Signal<int> OnBelt { get; set; } = new();

    /// <summary>The player wants what comes next on his belt, or what came before with a minus.</summary>
    public Signal<int> OnBeltTurn { get; set; } = new();

    public Signal OnBackpack { get; set; } = new();

    public Signal OnDailyTasks { get; set; } = new();

    /// <summary>The arm comes down again, with what is in the hand.</summary>
    public Signal OnThrowCancel { get; set; } = new();

    /// <summary>The special button was pressed while it does nothing.</summary>
    public Signal OnPressInVain { get; set; } = new();

    private bool _throws;

    /// <summary>Raised at every writing, changed or not.</summary>
    public Signal<SpecialButtonStates> OnSpecialButtonStateChange { get; set; } = new();

    /// <inheritdoc cref="OnSpecialButtonStateChange"/>
    public Signal<ThrowButtonStates> OnThrowButtonStateChange { get; set; } = new();

    /// <summary>The mouse points at things on the screen instead of turning the view, or the other way round again.</summary>
    public Signal<bool> OnCursorFreed { get; set; } = new();

    public bool IsCursorFree
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                OnCursorFreed.Invoke(value);
            }
        }
    }

    public SpecialButtonStates SpecialButtonState
    {
        get;
        set
        {
            field = value;
            OnSpecialButtonStateChange.Invoke(value);
        }
    }

    public ThrowButtonStates ThrowButtonState
    {
        get;
        set
        {
            field = value;
            OnThrowButtonStateChange.Invoke(value);
        }
    }

    /// <summary>Right positive.</summary>
    public float JoystickX => Math.Clamp(axes.Get(InputAxes.Horizontal), -1, 1);

    public float JoystickY => Math.Clamp(axes.Get(InputAxes.Vertical), -1, 1);

    public void OnInteractInvoke() => OnInteract.Invoke();

    public void OnFireInvoke() => OnFire.Invoke();

    public void OnReloadGunInvoke() => OnReloadGun.Invoke();

    public void OnReloadTrapInvoke() => OnReloadTrap.Invoke();

    public void OnThrowStartInvoke() => OnThrowStart.Invoke();

    public void OnThrowEndInvoke() => OnThrowEnd.Invoke();

    public void OnJumpInvoke() => OnJump.Invoke();

    public void OnSitInvoke() => OnSit.Invoke();

    public void OnMrCaoShopInvoke() => OnMrCaoShop.Invoke();

    public void OnTerminalShopInvoke() => OnTerminalShop.Invoke();

    public void OnSecretQuestInvoke() => OnSecretQuest.Invoke();

    public void OnHomeDoorInvoke() => OnHomeDoor.Invoke();

    public void OnViewInfoInvoke() => OnViewInfo.Invoke();

    public void OnBeltInvoke(int place) => OnBelt.Invoke(place);

    public void OnBeltTurnInvoke(int way) => OnBeltTurn.Invoke(way);

    public void OnBackpackInvoke() => OnBackpack.Invoke();

    public void OnDailyTasksInvoke() => OnDailyTasks.Invoke();

    /// <summary>The player wants to read what he carries for that: his journal, or the alien tablet.</summary>
    public void OnJournalInvoke() => OnJournal.Invoke();

    /// <summary>Does what the special button means now.</summary>
    public void PressSpecialButton()
    {
        switch (SpecialButtonState)
        {
            case SpecialButtonStates.Interact or SpecialButtonStates.Locked or SpecialButtonStates.UseKey
                or SpecialButtonStates.UseFaucet or SpecialButtonStates.TakeItem or SpecialButtonStates.GoUpstairs:
                OnInteractInvoke();
                break;
            case SpecialButtonStates.Fire:
                OnFireInvoke();
                break;
            case SpecialButtonStates.ReloadGun:
                OnReloadGunInvoke();
                break;
            case SpecialButtonStates.ReloadTrap:
                OnReloadTrapInvoke();
                break;
            case SpecialButtonStates.SecretQuest:
                OnSecretQuestInvoke();
                break;
            case SpecialButtonStates.InteractHomeDoor:
                OnHomeDoorInvoke();
                break;
            case SpecialButtonStates.Shop:
                OnMrCaoShopInvoke();
                OnTerminalShopInvoke();
                break;
            case SpecialButtonStates.Inactive:
                OnPressInVain.Invoke();
                break;
        }
    }

    public void PressThrowButton()
    {
        if (ThrowButtonState == ThrowButtonStates.Throw)
        {
            _throws = true;
            OnThrowStartInvoke();
        }
    }

    /// <summary>Ends the throw that the press began, whatever the player looks at by now.</summary>
    public void ReleaseThrowButton()
    {
        if (_throws)
        {
            _throws = false;
            OnThrowEndInvoke();
        }
        else if (ThrowButtonState == ThrowButtonStates.ViewInfo)
        {
            OnViewInfoInvoke();
        }
    }

    /// <summary>Takes the press back: what is in the hand stays there.</summary>
    public void CancelThrowButton()
    {
        if (_throws)
        {
            _throws = false;
            OnThrowCancel.Invoke();
        }
    }
}
