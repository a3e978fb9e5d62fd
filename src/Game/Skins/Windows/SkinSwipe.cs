using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>Beside the choice of a difficulty: the neighbour, in any skin that the player owns, in the mood that goes with it.</summary>
public sealed class SkinSwipe : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<NextBtnClick>().BindEvent<PreviousBtnClick>().BindEvent<SelectBtnClick>();

    public sealed class NextBtnClick : EventHub<NextBtnClick>;

    public sealed class PreviousBtnClick : EventHub<PreviousBtnClick>;

    public sealed class SelectBtnClick : EventHub<SelectBtnClick>;

    public sealed class Controller(
        SkinSwipeView view, IWindowHandler windowHandler, SkinsController skinsController, SkinsPool skinsPool, DifficultyDataHolder difficulty, Scene scene)
        : Controller<SkinSwipeView>(view, windowHandler), NextBtnClick.ISubscribed, PreviousBtnClick.ISubscribed, SelectBtnClick.ISubscribed
    {
        private SkinStage _stage = null!;
        private SkinModel? _neighbour;

        public override void Init()
        {
            _stage = new SkinStage(scene, 2, 400, 640, Color.Hex("#ffeec6"), distance: 5);
            ConcreteView.SetStage(_stage.Picture);
        }

        public override void Open(object? openData)
        {
            difficulty.OnDifficultyChanged += ChangeDifficultyMode;
            _stage.IsOn = true;
            Dress(skinsController.GetSelectedSkin());
        }

        public override void OnClose()
        {
            difficulty.OnDifficultyChanged -= ChangeDifficultyMode;
            _stage.IsOn = false;
            skinsPool.Push(_neighbour);
            _neighbour = null;
        }

        void EventHub<NextBtnClick>.ISubscribed.OnEvent() => Turn(1);

        void EventHub<PreviousBtnClick>.ISubscribed.OnEvent() => Turn(-1);

        void EventHub<SelectBtnClick>.ISubscribed.OnEvent()
        {
            skinsController.EquipSkin(_neighbour!.CurrSkin);
            ConcreteView.ChangeViewedSkin(_neighbour.CurrSkin);
        }

        private void Turn(int way)
        {
            var owned = skinsController.GetUnlockedSkins().ToList();
            var at = owned.IndexOf(_neighbour!.CurrSkin);
            Dress(owned[at < 0 ? (way > 0 ? 0 : owned.Count - 1) : (at + way + owned.Count) % owned.Count]);
        }

        private void Dress(Skin skin)
        {
            if (_neighbour?.CurrSkin != skin)
            {
                skinsPool.Push(_neighbour);
                _neighbour = skinsPool.Pop(skin, _stage.Root);
            }

            ChangeDifficultyMode(difficulty.GetCurrentDifficultyMode);
            ConcreteView.ChangeViewedSkin(skin);
        }

        private void ChangeDifficultyMode(DifficultyMode mode) => _neighbour?.Body.Play(mode switch
        {
            DifficultyMode.Ghost => "Doze",
            DifficultyMode.Normal => "Idle",
            DifficultyMode.Hard => "Angry",
            _ => "InsaneIdle",
        });
    }
}

public sealed class SkinSwipeView : Contractor.View<SkinSwipe>
{
    /// <summary>What it takes of the right side, for the window beside it.</summary>
    public const float Breadth = 350;

    private const float LeastSwipe = 60;

    private float _pulled;
    private readonly LoudText _skinName = new() { Size = 32, Color = Palette.Apple, Width = 290 };
    private readonly Area _frame = new() { Width = 290, Height = 480 };
    private BlockButton _select = null!;
    private BlockButton _selected = null!;

    public override WindowType Type => WindowType.SkinSwipe;

    public override void Initialize()
    {
        _frame.DragStarted = () => _pulled = 0;
        _frame.Dragged = way => _pulled += way.X;
        _frame.DragEnded = _ => EndSwipe();
        Children.Add(new Panel
        {
            Anchor = Anchor.Right, Margin = new Edges(0, 0, 18, 0), Padding = 20,
            Style = new BoxStyle(Palette.Paper) { Below = Palette.PaperLow, Radius = 40 },
            Over = new BoxStyle(Palette.Bark) { Radius = 40, Border = 7 },
            Children =
            {
                new Stack
                {
                    Gap = 14, Across = Across.Center,
                    Children =
                    {
                        _frame,
                        _skinName,
                        new Stack
                        {
                            Along = Along.Right, Gap = 12,
                            Children =
                            {
                                Arrow("PreviousSkin", "back", Publish<SkinSwipe.PreviousBtnClick>),
                                (_select = new BlockButton { Name = "SelectSkin", Term = "EQUIP", Width = 126, Height = 84, Label = { Size = 28 }, Clicked = Publish<SkinSwipe.SelectBtnClick> }),
                                (_selected = new BlockButton { Name = "SelectedSkin", Icon = "check", Tone = Tone.Wood, Width = 126, Height = 84, Interactable = false }),
                                Arrow("NextSkin", "play", Publish<SkinSwipe.NextBtnClick>),
                            },
                        },
                    },
                },
            },
        });
    }

    public void SetStage(RenderTexture picture) => _frame.Children.Add(new StagePicture(picture) { Anchor = Anchor.Fill });

    public void ChangeViewedSkin(Skin skin)
    {
        _skinName.Term = skin.Id;
        (_select.Visible, _selected.Visible) = (!skin.IsSelected(), skin.IsSelected());
    }

    private void EndSwipe()
    {
        if (_pulled > LeastSwipe)
        {
            Publish<SkinSwipe.NextBtnClick>();
        }
        else if (_pulled < -LeastSwipe)
        {
            Publish<SkinSwipe.PreviousBtnClick>();
        }
    }

    private static BlockButton Arrow(string name, string icon, Action clicked) =>
        new() { Name = name, Icon = icon, Tone = Tone.Sky, Width = 74, Height = 84, IconSize = 40, Clicked = clicked };
}
