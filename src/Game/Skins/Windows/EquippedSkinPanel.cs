using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>He has put on what the box held.</summary>
public sealed class EquippedSkinPanel : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class Controller(EquippedSkinView view, IWindowHandler windowHandler, SkinsController skinsController, DesignAnalytics analytics)
        : Controller<EquippedSkinView>(view, windowHandler), CloseBtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            ConcreteView.Show(skinsController.GetSelectedSkin());
            analytics.DesignEventShowPopup(PopupId.EquipSkinInGame);
        }

        public void OnEvent()
        {
            Close();
            analytics.DesignEventTapBatton(PopupId.EquipSkinInGame, ButtonId.Ok);
            skinsController.CheckOpeningSkinBoxes();
        }
    }
}

public sealed class EquippedSkinView : Popup<EquippedSkinPanel>
{
    private readonly LoudText _name = new() { Size = 52, Color = Palette.Apple };

    public override WindowType Type => WindowType.EquippedSkinView;

    public void Show(Skin skin) => _name.Term = skin.Id;

    protected override Sheet Compose() => new()
    {
        Title = "SKIN_WORN",
        Closed = Publish<EquippedSkinPanel.CloseBtnClick>,
        Body =
        {
            Children =
            {
                _name,
                new BodyText { Term = "SKIN_WORN_TEXT", Width = 760 },
                new BlockButton { Name = "Ok", Term = "GOT_IT", Icon = "check", Height = 108, Clicked = Publish<EquippedSkinPanel.CloseBtnClick> },
            },
        },
    };
}
