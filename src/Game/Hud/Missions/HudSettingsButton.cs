using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The way to the settings, for missions without belongings and purse.</summary>
public sealed class HudSettingsButton : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick, bool>;

    public sealed class Controller(HudSettingsButtonView view, IWindowHandler windowHandler, HudHandler hudHandler)
        : Controller<HudSettingsButtonView>(view, windowHandler), BtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            Hear(hudHandler.OnHudActiveSet, SetActive);
            SetActive(hudHandler.IsHudActive);
        }

        void EventHub<BtnClick, bool>.ISubscribed.OnEvent(bool isPressed) => WindowHandler.OpenWindow(WindowType.SettingsPopup);

        private void SetActive(bool isActive) => ConcreteView.Visible = isActive;
    }
}

public sealed class HudSettingsButtonView : Contractor.View<HudSettingsButton>
{
    public override WindowType Type => WindowType.HudSettingsButton;

    public override void Initialize() => Children.Add(new HudButton(92, "gear", "Esc")
    {
        Name = "Settings", IsSilent = false, Tone = Tone.Sky, Anchor = Anchor.TopRight, Margin = new Edges(0, 36, 36, 0), Clicked = () => Publish<HudSettingsButton.BtnClick, bool>(true),
    });
}
