/*
 * Shows one mission's picture and title above a Play button, on a popup sheet. It decides nothing
 * itself: the Play button, the sheet's closing and the apple counter each publish a DifficultyBtn
 * value through Click, and subscribers to that event act on it. The picture and title are made
 * once with the view and placed by Compose, so Show only swaps their contents.
 */
using System.Numerics;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Skins;
using GoldenApples.Ui;
using static GoldenApples.Menu.Difficulty;

namespace GoldenApples.Menu;

public sealed class MissionsChooseSkinView : Popup<MissionsChooseSkin>
{
    private readonly Image _picture = new() { Width = 640, Height = 380, Covers = true, Radius = 24 };
    private readonly LoudText _title = new() { Size = 48, Width = 640 };

    public override WindowType Type => WindowType.MissionsChooseSkin;

    public AnimatedApplesCounter Purse { get; private set; } = null!;

    public override void Initialize()
    {
        base.Initialize();
        Children.Add(Purse = new AnimatedApplesCounter(Tweens) { Anchor = Anchor.TopLeft, Margin = 36, Clicked = () => Click(DifficultyBtn.Apple) });
    }

    public void Show(SO_MissionCardData mission) => (_picture.Source, _title.Term) = (mission.MissionImage, mission.Title);

    public override void OnPop()
    {
        base.OnPop();
        // Runs after base.OnPop, so this shift by half of SkinSwipeLayout.Breadth is what stands,
        // whatever the base does to the offset.
        Root.Offset = new Vector2(-SkinSwipeLayout.Breadth / 2, 0);
    }

    protected override Sheet Compose() => new()
    {
        Title = "CHOOSE_SKIN_TITLE",
        Closed = () => Click(DifficultyBtn.Back),
        Body =
        {
            Across = Across.Center,
            Children =
            {
                new BodyText { Term = "CHOOSE_SKIN_TEXT", Width = 760 },
                _picture,
                _title,
                new BlockButton { Name = "Play", Term = "BUTTON_PLAY", Icon = "play", MinWidth = 420, Height = 116, Clicked = () => Click(DifficultyBtn.Play) },
            },
        },
    };

    private void Click(DifficultyBtn button) => Publish<MissionsChooseSkin.MissionsChooseSkinBtnClick, DifficultyBtn>(button);
}
