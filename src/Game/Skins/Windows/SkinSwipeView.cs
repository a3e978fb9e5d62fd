/*
 * Builds the side panel with the neighbour's picture, the skin's name, two arrows and the equip
 * button, and turns clicks and sideways drags into the same three actions. The generic base holds
 * the layout and the swipe logic but leaves Next, Previous and Select abstract, because each
 * window publishes events of its own contractor. The two sealed views at the end supply just that.
 * The controllers call SetStage once and ChangeViewedSkin whenever the skin or its state changes.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>What the neighbour's panel takes of the right side, for the window beside it.</summary>
public static class SkinSwipeLayout
{
    public const float Breadth = 350;
}

public abstract class SkinSwipeView<TContractor> : Contractor.View<TContractor>
    where TContractor : Contractor, new()
{
    /// <summary>
    /// The sideways distance a drag must exceed to count as a swipe, so that a touch with a slight
    /// slip changes nothing.
    /// </summary>
    private const float LeastSwipe = 60;

    /// <summary>
    /// The sum of sideways movement in the drag under way, with its sign; movement back and forth
    /// cancels out.
    /// </summary>
    private float _pulled;
    private readonly LoudText _skinName = new() { Size = 32, Color = Palette.Apple, Width = 290 };
    private readonly Area _frame = new() { Width = 290, Height = 480 };
    /// <summary>
    /// This and _selected are made in Initialize, so ChangeViewedSkin must come after it. They have
    /// the same size because one takes the other's place.
    /// </summary>
    private BlockButton _select = null!;
    private BlockButton _selected = null!;

    public override WindowType Type => WindowType.SkinSwipe;

    public override void Initialize()
    {
        // Each drag starts from zero; otherwise several short ones would add up to a swipe.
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
                                Arrow("PreviousSkin", "back", Previous),
                                (_select = new BlockButton { Name = "SelectSkin", Term = "EQUIP", Width = 126, Height = 84, Label = { Size = 28 }, Clicked = Select }),
                                (_selected = new BlockButton { Name = "SelectedSkin", Icon = "check", Tone = Tone.Wood, Width = 126, Height = 84, Interactable = false }),
                                Arrow("NextSkin", "onward", Next),
                            },
                        },
                    },
                },
            },
        });
    }

    /// <summary>
    /// Adds a picture at each call, so it is meant to be called once, from the controller's Init.
    /// </summary>
    public void SetStage(RenderTexture picture) => _frame.Children.Add(new StagePicture(picture) { Anchor = Anchor.Fill });

    /// <summary>
    /// Exactly one of the two buttons shows: equip for a skin that isn't worn, the check mark for
    /// the one that is.
    /// </summary>
    public void ChangeViewedSkin(Skin skin)
    {
        _skinName.Term = skin.Id;
        (_select.Visible, _selected.Visible) = (!skin.IsSelected(), skin.IsSelected());
    }

    protected abstract void Next();

    protected abstract void Previous();

    protected abstract void Select();

    /// <summary>
    /// Judged when the drag ends, so one drag moves one skin at most, however long it is. A sum of
    /// 61 leads to Next and -61 to Previous, while 60 or -60 does nothing.
    /// </summary>
    private void EndSwipe()
    {
        if (_pulled > LeastSwipe)
        {
            Next();
        }
        else if (_pulled < -LeastSwipe)
        {
            Previous();
        }
    }

    private static BlockButton Arrow(string name, string icon, Action clicked) =>
        new() { Name = name, Icon = icon, Tone = Tone.Sky, Width = 74, Height = 84, IconSize = 40, Clicked = clicked };
}

/// <summary>
/// Publishes to the hubs nested in SkinSwipe; the mission view below has the same three names, but
/// its events reach MissionsSkinSwipe alone.
/// </summary>
public sealed class SkinSwipeView : SkinSwipeView<SkinSwipe>
{
    protected override void Next() => Publish<SkinSwipe.NextBtnClick>();

    protected override void Previous() => Publish<SkinSwipe.PreviousBtnClick>();

    protected override void Select() => Publish<SkinSwipe.SelectBtnClick>();
}

public sealed class MissionsSkinSwipeView : SkinSwipeView<MissionsSkinSwipe>
{
    protected override void Next() => Publish<MissionsSkinSwipe.NextBtnClick>();

    protected override void Previous() => Publish<MissionsSkinSwipe.PreviousBtnClick>();

    protected override void Select() => Publish<MissionsSkinSwipe.SelectBtnClick>();
}
