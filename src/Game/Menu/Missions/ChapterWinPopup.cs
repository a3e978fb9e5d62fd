using Engine;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Skins;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>A whole chapter of missions is won, and earns something of its own, once.</summary>
public sealed class ChapterWinPopup : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<ChapterWinPopupCloseButton>().BindEvent<ChapterWinPopupFreeButton>();

    public sealed class ChapterWinPopupCloseButton : EventHub<ChapterWinPopupCloseButton>;

    public sealed class ChapterWinPopupFreeButton : EventHub<ChapterWinPopupFreeButton>;

    public sealed class Controller(
        ChapterWinPopupView view,
        IWindowHandler windowHandler,
        MissionsChaptersController chapters,
        IMissionsConfigHolder configHolder,
        ChosenMissionHolder chosenMissionHolder,
        MissionPurse purse,
        IApplesProvider apples,
        SkinsController skinsController,
        SceneController scenes,
        DesignAnalytics analytics,
        Scene scene) : Controller<ChapterWinPopupView>(view, windowHandler), ChapterWinPopupCloseButton.ISubscribed, ChapterWinPopupFreeButton.ISubscribed
    {
        private ChapterReward _reward;
        private bool _isPaid;

        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            _isPaid = false;
            _reward = configHolder.GetChapterConfig(chosenMissionHolder.MissionChapter).reward;
            ConcreteView.InitReward(_reward.item.count > 0
                ? new Reward(purse.PictureOf(_reward.item.itemType), _reward.item.count)
                : new Reward(MissionPurse.Apple, _reward.apples));
        }

        public override void OnClose() => scenes.LoadMissionsMainMenu();

        void EventHub<ChapterWinPopupCloseButton>.ISubscribed.OnEvent() => GiveReward();

        void EventHub<ChapterWinPopupFreeButton>.ISubscribed.OnEvent() => GiveReward();

        private void GiveReward()
        {
            if (_isPaid)
            {
                return;
            }

            _isPaid = true;
            // Known before anything is opened: nobody gets it twice.
            chapters.CurrentChapter!.ChapterData.rewardReceived = true;
            chapters.SaveProgress();
            if (_reward.apples > 0)
            {
                apples.AddGoldenApples(_reward.apples, ResourceAnalytics.ItemType.MainMenu, ItemId.MissionsReward);
            }

            if (_reward.item is { itemType: ItemType.SkinBox, count: > 0 })
            {
                skinsController.AddSkinBoxes(1);
            }
            else if (_reward.item.count > 0)
            {
                purse.Give(_reward.item.itemType, _reward.item.count);
            }

            scene.Run(async stop =>
            {
                // A box has its own windows, one after another.
                await scene.Runtime.Waits.NextFrame(stop);
                await scene.Runtime.Waits.Until(() => WindowHandler.GetTopWindow()?.Type == Type, stop);
                Close();
            });
        }
    }
}

public sealed class ChapterWinPopupView : Popup<ChapterWinPopup>
{
    private readonly Image _image = new() { Width = 230, Height = 230, KeepsShape = true, Anchor = Anchor.Center };
    private readonly LoudText _countText = new() { Size = 64, Color = Palette.Apple };

    public override WindowType Type => WindowType.ChapterWinPopup;

    public void InitReward(Reward reward) => (_image.Source, _countText.Text) = (reward.Sprite, $"x{reward.Count}");

    protected override Sheet Compose() => new()
    {
        Title = "CHAPTER_WON",
        Closed = Publish<ChapterWinPopup.ChapterWinPopupCloseButton>,
        Body =
        {
            Across = Across.Center,
            Children =
            {
                new BodyText { Term = "CHAPTER_WON_TEXT", Width = 760, Size = 36 },
                new Element { Width = 760, Height = 340, Children = { new Glory { Anchor = Anchor.Fill }, _image }, Clips = true },
                _countText,
                new BlockButton
                {
                    Name = "Take", Term = "CHAPTER_TAKE", Icon = "gift", MinWidth = 420, Height = 124, Clicked = Publish<ChapterWinPopup.ChapterWinPopupFreeButton>,
                },
            },
        },
    };
}
