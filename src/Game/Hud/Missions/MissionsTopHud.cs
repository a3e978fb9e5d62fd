using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The upper edge of missions. Its apples lead to the shop.</summary>
public sealed class MissionsTopHud : Contractor
{
    public enum BtnType
    {
        Settings = 0,
        Balance = 1,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick, BtnType>;

    public sealed class Controller(
        MissionsTopHudView view, IWindowHandler windowHandler, TopHudSources sources, DifficultyDataHolder difficulty, DesignAnalytics analytics)
        : TopHudController<MissionsTopHudView, MissionsTopHud>(view, windowHandler, sources), BtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            base.Open(openData);
            ConcreteView.SetInteractableBalanceButton(difficulty.GetCurrentDifficultyMode != DifficultyMode.Ghost);
        }

        void EventHub<BtnClick, BtnType>.ISubscribed.OnEvent(BtnType type)
        {
            if (type == BtnType.Balance)
            {
                WindowHandler.OpenWindow(WindowType.Shop, ShopPanel.Apples);
                return;
            }

            analytics.DesignEventTapIcon(IconId.Settings, SubEventId.GameWindow);
            WindowHandler.OpenWindow(WindowType.SettingsPopup);
        }
    }
}

public sealed class MissionsTopHudView : TopHudView<MissionsTopHud>
{
    private readonly Button _balanceBtn = new() { Name = "Balance" };

    /// <summary>Below the time that is left.</summary>
    protected override float ProgressTop => 104;

    public void SetInteractableBalanceButton(bool isInteractable) => _balanceBtn.Interactable = isInteractable;

    protected override void OpenSettings() => Click(MissionsTopHud.BtnType.Settings);

    protected override Element MakeBalance(Stack apples)
    {
        _balanceBtn.Clicked = () => Click(MissionsTopHud.BtnType.Balance);
        _balanceBtn.Children.Add(apples);
        return _balanceBtn;
    }

    private void Click(MissionsTopHud.BtnType button) => Publish<MissionsTopHud.BtnClick, MissionsTopHud.BtnType>(button);
}
