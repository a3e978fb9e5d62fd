/*
 * Lets the player read a page through the newspaper popup. Use reports the attempt, opens the
 * window with the current key and then counts the note as read, without waiting for it to be
 * closed.
 */
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Services;

namespace GoldenApples.World;

/// <summary>A page that somebody left lying about, to be read.</summary>
/// <param name="key">The term of what stands on it.</param>
public sealed class TheNote(string key) : HouseThing
{
    private AchievementEvent _achievementEvent = null!;
    private string _key = key;
    private bool _isReaded;

    /// <summary>The player has put it down again.</summary>
    public event Action? OnNoteClosed;

    [Inject]
    public void InstallBindings(AchievementEvent achievementEvent) => _achievementEvent = achievementEvent;

    /// <summary>
    /// Takes effect at the next Use; a page already open keeps the key it was given.
    /// </summary>
    public void SetDescription(string localizationKey) => _key = localizationKey;

    protected override void Use()
    {
        Report(EventId.ActiveItem);
        // The handlers are passed as they are at this moment: whoever subscribes while the page is
        // open isn't told of this closing.
        OpenWindow(WindowType.PopupNewspaper, new Newspaper(_key, OnNoteClosed));
        ReadNote();
    }

    public override void UpdateHud()
    {
        InputSystem.SpecialButtonState = SpecialButtonStates.TakeItem;
        PlayerAction.PushPullHintInvoke();
    }

    private void ReadNote()
    {
        if (!_isReaded)
        {
            // The achievement is published once for this object, but the success report below goes
            // out at each reading.
            _isReaded = true;
            _achievementEvent.Publish(AchievementKeys.NotesRead, true);
        }

        Report(EventId.ActiveItemSucces);
    }

    private void Report(EventId what) => Analytics.DesignEvent(what, $"{SubEventId.GameWindow}", $"{SubEventId.News}");
}
