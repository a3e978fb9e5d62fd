using GoldenApples.Chapters;
using GoldenApples.Scenes;
using Playtest;

namespace GameTests.Chapters;

public sealed class StoryTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    private Quest? Current => _play.Scene.OfType<SceneServices>().First().Context.Resolve<ChaptersController>().CurrentChapter?.CurrentQuest;

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData("start Level1", "LookAround MoveJoystick Gates Box Fence Noise Apple BreakWindow Key GateLock:GateKey CinematicWindow Chest MrCao EscapeToHome")]
    [InlineData(
        "start Level1 night=1",
        "SneakIntoAHouse BrownKey BrownLock:MedKey SilverKey SilverLock:SilverKey GoldKey GoldLock:GoldKey ElectroGun MonitorAlienLock:Shocker PhoneCode "
        + "CodeLock BasementDoor")]
    public void Whoever_quits_at_a_quest_goes_on_with_it(string start, string quests)
    {
        foreach (var (quest, needs) in quests.Split(' ').Select(name => name.Split(':')).Select(parts => (parts[0], parts.ElementAtOrDefault(1))))
        {
            Begin();
            if (needs is not null)
            {
                _play.Do($"give {needs}");
            }

            _play.Do($"reach {quest}");
            Begin();
            Assert.Equal((quest, true), (Current!.QuestName, Current.isActiveQuest));
        }

        void Begin()
        {
            _play.Do(start);
            _play.Until(() => Current is not null, 5, () => "no quest begins");
            _play.Wait(0.3f);
        }
    }
}
