/*
 * Shows two turning models of a skin that came out of a box a second time, with its sale price on
 * a button. Init builds one stage with two places, which serve each opening; Open fills them with
 * models borrowed from SkinsPool, and OnClose gives these back. The button goes through the
 * SellBtnClick hub to OnEvent, which closes the window and lets SkinsController look for further
 * boxes.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>The box held a <see cref="Skin"/> that the player has already: the second one went for golden apples.</summary>
public sealed class SkinOhNoPanel : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<SellBtnClick>();

    public sealed class SellBtnClick : EventHub<SellBtnClick>;

    public sealed class Controller(
        SkinOhNoPanelView view,
        IWindowHandler windowHandler,
        SkinsController skinsController,
        SkinsPool skinsPool,
        DesignAnalytics analytics,
        TimeManager timeManager,
        SceneController scenes,
        Tweener tweens,
        Scene scene) : Controller<SkinOhNoPanelView>(view, windowHandler), SellBtnClick.ISubscribed
    {
        private const float TurnSeconds = 7;

        /// <summary>
        /// The models on loan from the pool: filled by Open, emptied by OnClose, so that none is
        /// returned twice.
        /// </summary>
        private readonly List<SkinModel> _neighbours = [];
        private SkinStage _stage = null!;
        private SceneObject[] _places = null!;

        public override void Init()
        {
            // Index 1 puts this stage at x = 60; the swipe windows use 2 and the catalog 3, so no
            // picture shows another window's models.
            _stage = new SkinStage(scene, 1, 1100, 560, Palette.Night, distance: 5.6f);
            _places = [.. new[] { -1.05f, 1.05f }.Select((x, i) =>
            {
                var place = _stage.Root.CreateChild($"Place{i}");
                place.LocalPosition = new Vector3(x, 0, 0);
                return place;
            })];
            ConcreteView.SetStage(_stage.Picture);
        }

        public override void Open(object? openData)
        {
            // The opener must pass the Skin itself; an object of another type makes the cast
            // throw.
            var skin = (Skin)openData!;
            if (!scenes.IsMainMenu())
            {
                // In the main menu there is no running game to hold. Elsewhere the hold is handed
                // to UntilClosed, so OnClose needs no line to release it.
                UntilClosed(timeManager.HoldGame());
            }

            foreach (var (place, side) in _places.Select((place, i) => (place, i)))
            {
                var neighbour = skinsPool.Pop(skin, place);
                _neighbours.Add(neighbour);
                neighbour.Look.Hologram = side == 0 ? HologramColors.New : HologramColors.Double;
                // The pose is frozen, so the turn of the holder is the one movement.
                neighbour.Body.AnimatorController.Speed = 0;
                // A full circle lets the loop start again without a jump, and the two models turn
                // opposite ways. Real time keeps them turning while the game is held.
                tweens.TurnBy(neighbour.Holder, new Vector3(0, side == 0 ? 360 : -360, 0), TurnSeconds).Loop().RealTime();
            }

            _stage.IsOn = true;
            ConcreteView.Show(skin);
        }

        public override void OnClose()
        {
            foreach (var neighbour in _neighbours)
            {
                // The turns loop without end, so they must stop before the model goes back;
                // otherwise its holder would still be turning when the pool lends it out again.
                tweens.KillAllOf(neighbour.Holder);
                skinsPool.Push(neighbour);
            }

            _neighbours.Clear();
            _stage.IsOn = false;
        }

        /// <summary>
        /// No apples are credited in this handler; it closes, reports the tap and passes on to the
        /// check for boxes.
        /// </summary>
        public void OnEvent()
        {
            Close();
            analytics.DesignEventTapBatton(PopupId.OhNo, ButtonId.Sale);
            skinsController.CheckOpeningSkinBoxes();
        }
    }
}

public sealed class SkinOhNoPanelView : Popup<SkinOhNoPanel>
{
    private readonly LoudText _name = new() { Size = 52, Color = Palette.Apple };
    private readonly BodyText _text = new() { Term = "SKINBOX_DOUBLE", Width = 900, Size = 30 };
    private readonly Element _frame = new() { Width = 1000, Height = 500 };
    /// <summary>
    /// Made in Compose, which therefore has to run before Show sets its text.
    /// </summary>
    private BlockButton _sell = null!;

    public override WindowType Type => WindowType.SkinOhNoPanel;

    public void SetStage(RenderTexture picture) => _frame.Children.Add(new StagePicture(picture) { Anchor = Anchor.Fill });

    public void Show(Skin skin) => (_name.Term, _sell.Text) = (skin.Id, $"+ {skin.SellPrice}");

    protected override Sheet Compose() => new()
    {
        Title = "SKINBOX_OH_NO",
        Body =
        {
            Across = Across.Center,
            Children =
            {
                _frame, _name, _text,
                (_sell = new BlockButton { Name = "Sell", Icon = "apple", MinWidth = 380, Height = 112, Clicked = Publish<SkinOhNoPanel.SellBtnClick> }),
            },
        },
    };
}
