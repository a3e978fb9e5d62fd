/*
 * Asks a player who holds skin boxes whether to open them now or keep them. SkinBoxesWait tells
 * the window queue whether the question is due, by comparing the present number of boxes with the
 * number noted in Preferences. The view only publishes one of two click events. The controller
 * answers each by changing that note through the same SkinBoxesWait, closing the popup and, for
 * opening, handing over to SkinsController.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>Boxes that were carried home: open them now, or keep them for a rainy day?</summary>
public sealed class OpenSkinBoxPopup : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>().BindEvent<OpenBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class OpenBtnClick : EventHub<OpenBtnClick>;

    public sealed class Controller(
        OpenSkinBoxPopupView view, IWindowHandler windowHandler, SkinsController skinsController, SkinBoxesWait wait, DesignAnalytics analytics)
        : Controller<OpenSkinBoxPopupView>(view, windowHandler), CloseBtnClick.ISubscribed, OpenBtnClick.ISubscribed
    {
        /// <summary>
        /// The number is read once, on opening; nothing here refreshes it while the popup stands.
        /// </summary>
        public override void Open(object? openData) => ConcreteView.Show(skinsController.SkinBoxes);

        void EventHub<CloseBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEventTapBatton(PopupId.OpenSkinbox, ButtonId.Save);
            // Notes the present number, so that Holds stays false until there are more boxes than
            // now.
            wait.Keep();
            Close();
        }

        void EventHub<OpenBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEventTapBatton(PopupId.OpenSkinbox, ButtonId.Open);
            // Clears the note before the boxes are opened, so that from then on a single box is
            // enough for Holds.
            wait.Forget();
            Close();
            skinsController.OpenSkinBoxes();
        }
    }
}

public sealed class OpenSkinBoxPopupView : Popup<OpenSkinBoxPopup>
{
    private readonly LoudText _count = new() { Size = 72, Color = Palette.Apple, Anchor = new Anchor(0.82f, 0.82f) };

    public override WindowType Type => WindowType.OpenSkinBoxPopup;

    /// <summary>
    /// A click beside the sheet does what the cross does, so Root.Cross must exist by the time this
    /// is read.
    /// </summary>
    protected override Action ClickedBeside => Root.Cross!.Click;

    /// <summary>
    /// A single box needs no number: 1 gives an empty text, 3 gives "×3".
    /// </summary>
    public void Show(int count) => _count.Text = count > 1 ? $"×{count}" : "";

    protected override Sheet Compose() => new()
    {
        Title = "SKINBOX_WAITS_TITLE",
        Closed = Publish<OpenSkinBoxPopup.CloseBtnClick>,
        Body =
        {
            Across = Across.Center,
            Children =
            {
                new Element
                {
                    Width = 760, Height = 330, Clips = true,
                    Children = { new Glory { Anchor = Anchor.Fill }, new Image { Source = "ui/items/SkinBox.png", Width = 250, Height = 250, Anchor = Anchor.Center }, _count },
                },
                new BodyText { Term = "SKINBOX_WAITS_TEXT", Width = 700, Size = 36 },
                new Stack
                {
                    Along = Along.Right, Gap = 30,
                    Children =
                    {
                        new BlockButton { Name = "Keep", Term = "SKINBOX_WAITS_KEEP", Icon = "backpack", Tone = Tone.Wood, MinWidth = 320, Height = 108, Clicked = Publish<OpenSkinBoxPopup.CloseBtnClick> },
                        new BlockButton { Name = "Open", Term = "SKINBOX_WAITS_OPEN", Icon = "gift", MinWidth = 320, Height = 108, Clicked = Publish<OpenSkinBoxPopup.OpenBtnClick> },
                    },
                },
            },
        },
    };
}

/// <summary>Asks about boxes once: who keeps them isn't asked again until he has more.</summary>
public sealed class SkinBoxesWait(SkinsController skinsController, Preferences preferences) : IWindowQueueRule
{
    /// <summary>
    /// The name of the constant is also the key in Preferences, so renaming it loses the number
    /// that was noted.
    /// </summary>
    private const string KeptSkinBoxes = nameof(KeptSkinBoxes);

    public WindowQueueCondition Condition => WindowQueueCondition.HasSkinBoxes;

    public bool CanOpen => skinsController.SkinBoxes > 0;

    /// <summary>
    /// With 3 boxes kept, 3 boxes don't hold and a fourth does. CanOpen differs in that it ignores
    /// the note and asks only for one box or more.
    /// </summary>
    public bool Holds(WindowQueueSettings settings) => skinsController.SkinBoxes > preferences.GetInt(KeptSkinBoxes);

    public void Keep() => preferences.Set(KeptSkinBoxes, skinsController.SkinBoxes);

    public void Forget() => preferences.Set(KeptSkinBoxes, 0);
}
