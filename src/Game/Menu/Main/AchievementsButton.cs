using GoldenApples.Tasks;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The way to the medals. A dot tells that some of them are to be paid.</summary>
public sealed class AchievementsButton : MenuButton
{
    private readonly RedNotifyDotController _news = new();

    public AchievementsButton(Action clicked) : base("Achievements", null, "medal", Tone.Apple, clicked) => Children.Add(_news);

    public void Show(AchievementController achievements) => _news.SetEnable(achievements.GetAvaibleRewardsCount() > 0);
}
