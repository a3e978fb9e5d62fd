using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Skins;
using GoldenApples.Ui;
using static GoldenApples.Menu.MissionWinPopup;

namespace GoldenApples.Menu;

public sealed class MissionWinPopupView : Popup<MissionWinPopup>
{
    private const float StarSeconds = 0.3f;

    private readonly Element _frame = new() { Width = 620, Height = 620 };
    private readonly Image[] _fillStars = [Star(0), Star(-26), Star(0)];
    private readonly BodyText _time = new() { Size = 32 };
    private readonly Stack _rewardContent = new() { Along = Along.Right, Gap = 20, Height = 150 };
    private readonly BodyText _noRewards = new() { Term = "MISSION_NO_REWARD", Size = 30, Width = 560, Color = Palette.BarkSoft };

    public override WindowType Type => WindowType.MissionWinpopup;

    public BlockButton DoubleReward { get; private set; } = null!;

    public void SetStage(RenderTexture picture) => _frame.Children.Add(new StagePicture(picture) { Anchor = Anchor.Fill });

    public void Show(Mission mission)
    {
        _time.Visible = mission.CurrentMissionConfig.isTimed;
        _time.Arguments = [Minutes(mission.Duration), Minutes(mission.ChapterData.time)];
        _time.Term = mission.PrevBestTime <= 0 || mission.ChapterData.time < mission.PrevBestTime ? "MISSION_TIME_RECORD" : "MISSION_TIME";
        for (var i = 0; i < _fillStars.Length; i++)
        {
            var star = _fillStars[i];
            star.Source = "ui/icons/star-empty.svg";
            Tweens.KillAllOf(star);
            star.Scale = Vector2.One;
            if (i < mission.StarsCount)
            {
                Tweens.Sequence(star)
                    .Pause((i + 1) * StarSeconds)
                    .Call(() => (star.Source, star.Scale) = ("ui/icons/star.svg", new Vector2(2)))
                    .Append(Tweens.To(star, static s => s.Scale, static (s, v) => s.Scale = v, Vector2.One, 0.4f).Ease(Ease.OutBack))
                    .RealTime();
            }
        }
    }

    public void ShowingRewards(IReadOnlyList<Reward> rewards)
    {
        _rewardContent.Children.Clear();
        _rewardContent.Visible = rewards.Count > 0;
        _noRewards.Visible = rewards.Count == 0;
        for (var i = 0; i < rewards.Count; i++)
        {
            var item = new RewardMission(rewards[i], Tweens);
            _rewardContent.Children.Add(item);
            item.ShowItem((i + 1) * StarSeconds);
        }
    }

    public void EnableRewardButton(bool enable) => DoubleReward.Visible = enable;

    protected override Sheet Compose()
    {
        var stars = new Stack { Along = Along.Right, Gap = 14, Margin = new Edges(0, 26, 0, 0) };
        stars.Children.Add(_fillStars);
        return new Sheet
        {
            Title = "MISSION_WON",
            Closed = () => Click(MissionWinPopupBtn.Close),
            Body =
            {
                Along = Along.Right, Across = Across.Center, Gap = 50,
                Children =
                {
                    _frame,
                    new Stack
                    {
                        Width = 720, Gap = 22,
                        Children =
                        {
                            stars, _time, _rewardContent, _noRewards,
                            (DoubleReward = new BlockButton
                            {
                                Name = "DoubleReward", Term = "MISSION_DOUBLE", Icon = "screen", Tone = Tone.Apple, MinWidth = 420, Height = 100,
                                Clicked = () => Click(MissionWinPopupBtn.DoubleReward),
                            }),
                            new Stack
                            {
                                Along = Along.Right, Gap = 24, Margin = new Edges(0, 12, 0, 0),
                                Children =
                                {
                                    new BlockButton
                                    {
                                        Name = "TryAgain", Term = "MISSION_AGAIN", Icon = "reload", Tone = Tone.Wood, MinWidth = 300, Height = 110,
                                        Clicked = () => Click(MissionWinPopupBtn.TryAgain),
                                    },
                                    new BlockButton
                                    {
                                        Name = "Next", Term = "MISSION_NEXT", Icon = "play", MinWidth = 360, Height = 110,
                                        Clicked = () => Click(MissionWinPopupBtn.Next),
                                    },
                                },
                            },
                        },
                    },
                },
            },
        };
    }

    private static string Minutes(float seconds) => $"{(int)seconds / 60}:{(int)seconds % 60:00}";

    private static Image Star(float lift) =>
        new() { Source = "ui/icons/star-empty.svg", Width = 150, Height = 150, Offset = new Vector2(0, lift) };

    private void Click(MissionWinPopupBtn button) => Publish<MissionWinPopupBtnClick, MissionWinPopupBtn>(button);
}
