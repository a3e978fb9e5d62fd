/*
 * Fits the common upper bar to missions. The base view calls OpenSettings and OpenShop for its two
 * buttons; here both publish a BtnClick with the button's type, and the controller opens the shop
 * or the settings accordingly.
 */
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The upper edge of missions.</summary>
public sealed class MissionsTopHud : Contractor
{
    public enum BtnType
    {
        Settings = 0,
        Balance = 1,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick, BtnType>;

    public sealed class Controller(MissionsTopHudView view, IWindowHandler windowHandler, TopHudSources sources, DesignAnalytics analytics)
        : TopHudController<MissionsTopHudView, MissionsTopHud>(view, windowHandler, sources), BtnClick.ISubscribed
    {
        void EventHub<BtnClick, BtnType>.ISubscribed.OnEvent(BtnType type)
        {
            // Whatever isn't Balance goes on to the settings, so a further BtnType needs a branch
            // of its own here.
            if (type == BtnType.Balance)
            {
                OnBalanceClick();
                return;
            }

            analytics.DesignEventTapIcon(IconId.Settings, SubEventId.GameWindow);
            WindowHandler.OpenWindow(WindowType.SettingsPopup);
        }
    }
}

public sealed class MissionsTopHudView : TopHudView<MissionsTopHud>
{
    /// <summary>Below the time that is left.</summary>
    protected override float ProgressTop => 104;

    /// <summary>
    /// The base view's Initialize hooks this up as the gear's click handler.
    /// </summary>
    protected override void OpenSettings() => Click(MissionsTopHud.BtnType.Settings);

    protected override void OpenShop() => Click(MissionsTopHud.BtnType.Balance);

    private void Click(MissionsTopHud.BtnType button) => Publish<MissionsTopHud.BtnClick, MissionsTopHud.BtnType>(button);
}
