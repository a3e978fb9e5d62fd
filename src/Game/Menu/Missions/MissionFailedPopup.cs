using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Skins;
using GoldenApples.Sound;
using GoldenApples.Ui;
using static GoldenApples.Menu.MissionFailedPopup;

namespace GoldenApples.Menu;

/// <summary>A mission is lost. From here it is once more, or the menu; the game waits until then.</summary>
public sealed class MissionFailedPopup : Contractor
{
    public enum MissionFailPopupBtn
    {
        Close = 0,
        TryAgain = 1,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<MissionFailedBtnClick>();

    public sealed class MissionFailedBtnClick : EventHub<MissionFailedBtnClick, MissionFailPopupBtn>;

    public sealed class Controller(
        MissionFailedPopupView view,
        IWindowHandler windowHandler,
        MissionTimer missionTimer,
        ResultStage stage,
        ChaptersController chapters,
        GameProgressCtrl gameProgress,
        ChosenMissionHolder chosenMissionHolder,
        SceneController scenes,
        IAudioSystem audioSystem,
        DesignAnalytics analytics,
        TimeManager time) : Controller<MissionFailedPopupView>(view, windowHandler), MissionFailedBtnClick.ISubscribed
    {
        public override void Init() => ConcreteView.SetStage(stage.Picture);

        public override void Open(object? openData)
        {
            missionTimer.Stop();
            analytics.DesignEventShowPopup(Type);
            audioSystem.PlaySound(Clips.MissionFail);
            stage.Show("Catch", "Sad");
            ConcreteView.ShowReason((chapters.CurrentChapter as Mission)?.LostBy);
            // Ended by the scene change.
            time.PauseGame();
        }

        public override void OnClose()
        {
            stage.Hide();
            Neighbor.Current?.DisableNeighborAI(true);
        }

        void EventHub<MissionFailedBtnClick, MissionFailPopupBtn>.ISubscribed.OnEvent(MissionFailPopupBtn button)
        {
            if (button == MissionFailPopupBtn.TryAgain)
            {
                gameProgress.LoadMission(chosenMissionHolder.MissionChapter, chosenMissionHolder.MissionName);
            }
            else
            {
                scenes.LoadMissionsMainMenu();
            }

            Close();
        }
    }
}

public sealed class MissionFailedPopupView : Popup<MissionFailedPopup>
{
    private readonly Element _frame = new() { Width = 620, Height = 560 };
    private readonly BodyText _reason = new() { Size = 36, Width = 620 };

    public override WindowType Type => WindowType.MissionFailpopup;

    public void SetStage(RenderTexture picture) => _frame.Children.Add(new StagePicture(picture) { Anchor = Anchor.Fill });

    /// <summary>Says how it came to this; null for the clock.</summary>
    public void ShowReason(ChapterFailReason? reason) => _reason.Term = reason switch
    {
        ChapterFailReason.CaughtByPoliceman => "MISSION_LOST_POLICE",
        ChapterFailReason.CaughtByNeighbor => "MISSION_LOST_CAUGHT",
        ChapterFailReason.HealthOff => "MISSION_LOST_WRECKED",
        ChapterFailReason.QuestFail => "MISSION_LOST_QUEST",
        _ => "MISSION_LOST_TIME",
    };

    protected override Sheet Compose() => new()
    {
        Title = "MISSION_LOST",
        Closed = () => Click(MissionFailPopupBtn.Close),
        Body =
        {
            Along = Along.Right, Across = Across.Center, Gap = 50,
            Children =
            {
                _frame,
                new Stack
                {
                    Width = 640, Gap = 40,
                    Children =
                    {
                        _reason,
                        new BlockButton
                        {
                            Name = "TryAgain", Term = "MISSION_AGAIN", Icon = "reload", MinWidth = 420, Height = 124,
                            Clicked = () => Click(MissionFailPopupBtn.TryAgain),
                        },
                        new BlockButton
                        {
                            Name = "Home", Term = "MISSION_TO_MENU", Icon = "home", Tone = Tone.Wood, MinWidth = 360, Height = 100,
                            Clicked = () => Click(MissionFailPopupBtn.Close),
                        },
                    },
                },
            },
        },
    };

    private void Click(MissionFailPopupBtn button) => Publish<MissionFailedBtnClick, MissionFailPopupBtn>(button);
}
