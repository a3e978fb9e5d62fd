using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Chapters;

public enum UFOType
{
    Small = 0,
    Medium = 1,
    Extralarge = 2,
}

/// <summary>Changes somebody else's order for a UFO to another size. The game waits meanwhile.</summary>
public sealed class UFOShippingPopup : Contractor
{
    public enum UFOShippingBtn
    {
        Close = 0,
        UfoS = 1,
        UfoM = 2,
        UfoXXXL = 3,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<UFOShippingBtnClick>();

    public sealed class UFOShippingBtnClick : EventHub<UFOShippingBtnClick, UFOShippingBtn>;

    public sealed class Controller(
        UFOShippingPopupView view, IWindowHandler windowHandler, ChaptersController chapters, Localization texts, TimeManager time)
        : Controller<UFOShippingPopupView>(view, windowHandler), UFOShippingBtnClick.ISubscribed
    {
        private const string SelectedUfoType = nameof(SelectedUfoType);

        private Telephone _telephone = null!;
        private UFOType _selected;

        private ChapterData? Record => chapters.CurrentChapter?.ChapterData;

        public override void Open(object? openData)
        {
            _telephone = openData as Telephone ?? throw new ArgumentException("Somebody has to call");
            UntilClosed(time.HoldGame());
            _selected = Enum.TryParse<UFOType>(Record?.GetCustomPropery(SelectedUfoType, ""), out var type) ? type : UFOType.Small;
            ConcreteView.Select(_selected);
        }

        void EventHub<UFOShippingBtnClick, UFOShippingBtn>.ISubscribed.OnEvent(UFOShippingBtn button)
        {
            var size = (UFOType)(button - UFOShippingBtn.UfoS);
            if (size == _selected)
            {
                return;
            }

            Close();
            if (button == UFOShippingBtn.Close)
            {
                return;
            }

            Record?.SetCustomPropery(SelectedUfoType, $"{size}");
            chapters.SaveProgress();
            WindowHandler.OpenWindow(WindowType.PopupText, texts.Find("POP_TEXT_ORDER_IS_CHANGED"));
            _telephone.TriggerUfoSelected();
        }
    }
}

public sealed class UFOShippingPopupView : Popup<UFOShippingPopup>
{
    private readonly BlockButton[] _sizes = new BlockButton[3];

    public override WindowType Type => WindowType.UFOShipping;

    protected override Action ClickedBeside => Root.Cross!.Click;

    public void Select(UFOType type)
    {
        for (var i = 0; i < _sizes.Length; i++)
        {
            _sizes[i].Tone = i == (int)type ? Tone.Apple : Tone.Wood;
        }
    }

    protected override Sheet Compose()
    {
        var row = new Stack { Along = Along.Right, Gap = 24 };
        for (var i = 0; i < _sizes.Length; i++)
        {
            var button = UFOShippingPopup.UFOShippingBtn.UfoS + i;
            row.Children.Add(_sizes[i] = new BlockButton
            {
                Name = $"{button}", Icon = "ufo", IconSize = 70 + (i * 50), Text = $"{button}"[3..], Width = 330, Height = 220,
                Clicked = () => Publish<UFOShippingPopup.UFOShippingBtnClick, UFOShippingPopup.UFOShippingBtn>(button),
            });
        }

        return new Sheet
        {
            Title = "UFO_SHIPPING_TITLE",
            Closed = () => Publish<UFOShippingPopup.UFOShippingBtnClick, UFOShippingPopup.UFOShippingBtn>(UFOShippingPopup.UFOShippingBtn.Close),
            Body = { Across = Across.Center, Children = { new BodyText { Term = "UFO_SHIPPING_TEXT", Width = 980, Size = 32 }, row } },
        };
    }
}
