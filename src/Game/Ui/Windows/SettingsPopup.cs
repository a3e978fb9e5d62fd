/*
 * Lets players change sound, controls, display and language, and applies each change at once, with
 * no step to confirm or undo. The view publishes one of four events, and the controller's matching
 * OnEvent writes the value to settingsHolder, display, texts or resolution. Open fills the
 * controls from those same objects, and ShowDisplay refills the display part when something it
 * shows may have changed. Lists send back a bare index, so the order shown and the order read back
 * must agree.
 */
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Settings;
using GoldenApples.Sound;

namespace GoldenApples.Ui;

/// <summary>Everything that players set to their liking. The game waits meanwhile.</summary>
public sealed class SettingsPopup : Contractor
{
    public enum BtnType
    {
        Close = 0,
        Menu = 1,
        Shop = 2,
    }

    /// <summary>
    /// The view keys its controls by these members and names them after them, so renaming a member
    /// renames its control. The same goes for SldType and ListType.
    /// </summary>
    public enum TglType
    {
        Music = 0,
        Sound = 1,
        LeftHanded = 2,
        FullScreen = 3,
    }

    public enum SldType
    {
        Sensivity = 0,
        ControllSOpacity = 1,
        MapOpacity = 2,
        PointerOpacity = 3,
        FieldOfView = 4,
    }

    public enum ListType
    {
        Language = 0,
        Quality = 1,
        WindowSize = 2,
    }

    /// <summary>
    /// Binds the same four hubs that the controller subscribes to; a new kind of event needs its
    /// place in both lists.
    /// </summary>
    protected override void InstallBindings() => BindController<Controller>()
        .BindEvent<BtnClick>().BindEvent<TglClick>().BindEvent<SldChanged>().BindEvent<DropDownChange>();

    public sealed class BtnClick : EventHub<BtnClick, BtnType>;

    public sealed class TglClick : EventHub<TglClick, TglType, bool>;

    public sealed class SldChanged : EventHub<SldChanged, SldType, float>;

    public sealed class DropDownChange : EventHub<DropDownChange, ListType, int>;

    public sealed class Controller(
        SettingsPopupView view,
        IWindowHandler windowHandler,
        IAudioSystem audioSystem,
        SettingsHolder settingsHolder,
        SceneController sceneController,
        GameVariant variant,
        DifficultyDataHolder difficulty,
        TimeManager time,
        DesignAnalytics analytics,
        Localization texts,
        DisplaySettings display,
        ResolutionManager resolution) : Controller<SettingsPopupView>(view, windowHandler),
        BtnClick.ISubscribed, TglClick.ISubscribed, SldChanged.ISubscribed, DropDownChange.ISubscribed
    {
        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(PopupId.Setting);
            // The hold is handed to UntilClosed, so that it lasts as long as the popup does.
            UntilClosed(time.HoldGame());
            ConcreteView.SetSettingsUI(settingsHolder.Data, isInMenu: sceneController.IsMainMenu());
            // In the main menu the shop is usable in whatever mode; elsewhere Ghost alone shuts
            // it.
            ConcreteView.SetShopButton(isUsable: sceneController.IsMainMenu() || difficulty.GetCurrentDifficultyMode != DifficultyMode.Ghost);
            // The slider works with a share, not an angle. If the limits were 60 and 100, a view
            // of 70 would give (70 - 60) / (100 - 60) = 0.25, and the Lerp in the slider's OnEvent
            // would turn 0.25 back into 70.
            ConcreteView.SetFieldOfView(
                (display.FieldOfView - DisplaySettings.NarrowestView) / (DisplaySettings.WidestView - DisplaySettings.NarrowestView));
            ConcreteView.SetLanguages([.. texts.Available.Select(l => l.OwnName)], texts.Available.ToList().IndexOf(texts.Current));
            ShowDisplay();
            // Brings in display changes that don't come from this popup's own controls too.
            Hear(display.Changed, ShowDisplay);
        }

        public override void OnClose()
        {
            // Logged at every close, whether or not the language was changed. Current is read only
            // now, so the last choice counts.
            analytics.DesignEvent(EventId.SettingsSet, $"{SubEventId.Language}", texts.Current.Name);
        }

        void EventHub<BtnClick, BtnType>.ISubscribed.OnEvent(BtnType type)
        {
            analytics.DesignEventTapBatton(PopupId.Setting, type switch
            {
                BtnType.Menu => ButtonId.ToMenu,
                BtnType.Shop => ButtonId.ToShop,
                _ => ButtonId.Close,
            });
            // Settings close before anything else opens, so the shop or the exit popup doesn't
            // come up on top of them. For BtnType.Close this is all that happens.
            Close();
            if (type == BtnType.Shop)
            {
                WindowHandler.OpenWindow(WindowType.Shop);
            }
            else if (type == BtnType.Menu && variant == GameVariant.Story)
            {
                // Only Story loads the menu from here; every other variant goes on to
                // MissionExitPopup.
                sceneController.LoadMainMenu();
            }
            else if (type == BtnType.Menu)
            {
                WindowHandler.OpenWindow(WindowType.MissionExitPopup);
            }
        }

        void EventHub<TglClick, TglType, bool>.ISubscribed.OnEvent(TglType type, bool isOn)
        {
            switch (type)
            {
                case TglType.Music:
                    settingsHolder.Music = isOn;
                    break;
                case TglType.Sound:
                    settingsHolder.Sounds = isOn;
                    break;
                case TglType.LeftHanded:
                    settingsHolder.LeftHanded = isOn;
                    break;
                case TglType.FullScreen:
                    display.FullScreen = isOn;
                    // The window size row is hidden in full screen, so the rows have to be shown
                    // anew.
                    ShowDisplay();
                    break;
            }

            audioSystem.PlaySound(Clips.Button);
        }

        /// <summary>
        /// Plays no button sound, unlike the handlers of toggles and lists.
        /// </summary>
        void EventHub<SldChanged, SldType, float>.ISubscribed.OnEvent(SldType type, float value)
        {
            switch (type)
            {
                case SldType.Sensivity:
                    settingsHolder.Sensitivity = value;
                    break;
                case SldType.ControllSOpacity:
                    settingsHolder.ControlsUIOpacity = value;
                    break;
                case SldType.MapOpacity:
                    settingsHolder.MapUIOpacity = value;
                    break;
                case SldType.PointerOpacity:
                    settingsHolder.PointerUIOpacity = value;
                    break;
                case SldType.FieldOfView:
                    display.FieldOfView = float.Lerp(DisplaySettings.NarrowestView, DisplaySettings.WidestView, value);
                    break;
            }
        }

        void EventHub<DropDownChange, ListType, int>.ISubscribed.OnEvent(ListType type, int index)
        {
            audioSystem.PlaySound(Clips.Button);
            switch (type)
            {
                case ListType.Language:
                    texts.Choose(texts.Available[index]);
                    // The quality names go to the view as finished text, so they must be looked up
                    // again in the new language.
                    ShowDisplay();
                    break;
                case ListType.Quality:
                    // The cast makes the list's position the enum's value, so the names in
                    // ShowDisplay must stand in the order of GraphicsQuality.
                    resolution.Set((GraphicsQuality)index);
                    break;
                case ListType.WindowSize:
                    display.Size = display.Sizes[index];
                    break;
            }
        }

        private void ShowDisplay()
        {
            ConcreteView.SetQualities(
                [texts.Find("SETTINGS_QUALITY_LOW"), texts.Find("SETTINGS_QUALITY_MID"), texts.Find("SETTINGS_QUALITY_HIGH")],
                (int)resolution.Graphics);
            // One copy serves both the labels and the index, so they match. A size that isn't in
            // it gives -1, which goes to the view as it is.
            var sizes = display.Sizes.ToList();
            ConcreteView.SetWindow(display.HasWindow, display.FullScreen, [.. sizes.Select(s => $"{s.Width} × {s.Height}")], sizes.IndexOf(display.Size));
        }
    }
}
