/*
 * Runs the map window of a trip. Open marks the current mission and draws the road to it, and it
 * keeps the callback handed over as open data. The close button ends the window; the active stop
 * opens the journal and then closes the map. Either way OnClose passes control on to the callback.
 */
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The map of a trip: its missions, and how far the player has come. Opened with what to call once it is closed.</summary>
public sealed class TripBookContractor : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseButton>().BindEvent<ActiveQuestButton>();

    public sealed class CloseButton : EventHub<CloseButton>;

    public sealed class ActiveQuestButton : EventHub<ActiveQuestButton>;

    public sealed class Controller(
        TripBookView view, IWindowHandler windowHandler, ChaptersController chaptersController, DesignAnalytics analytics)
        : Controller<TripBookView>(view, windowHandler), CloseButton.ISubscribed, ActiveQuestButton.ISubscribed
    {
        private Action? _onPopupClosed;

        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            // Data of another type, or null, simply means that there is nobody to call.
            _onPopupClosed = openData as Action;
            // Only a trip with a quest in progress has a mission to show; otherwise the map is
            // left untouched.
            if (chaptersController is IMissionTrip trip && chaptersController.CurrentChapter?.CurrentQuest is not null)
            {
                ConcreteView.MarkIcon(trip.CurrentMissionIndex);
                ConcreteView.DrawRoads(trip.CurrentMissionIndex);
            }
        }

        public override void OnClose()
        {
            var closed = _onPopupClosed;
            // Cleared before the call, so that the callback runs once and may open the map again
            // with a new one.
            _onPopupClosed = null;
            closed?.Invoke();
        }

        void EventHub<CloseButton>.ISubscribed.OnEvent() => Close();

        void EventHub<ActiveQuestButton>.ISubscribed.OnEvent()
        {
            WindowHandler.OpenWindow(WindowType.PopupTaskJournal);
            Close();
        }
    }
}
