using GoldenApples.Common;
using GoldenApples.Services;
using GoldenApples.Skins;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The way from the menu into the story. It leads past the looks of the neighbour's house, if that can be seen there.</summary>
public sealed class StoryDoor(IWindowHandler windowHandler, IAudioSystem audioSystem, SkinsController skinsController, DesignAnalytics analytics)
{
    /// <param name="level">Where the story goes on.</param>
    public void Open(Action begin, string level = Const.LEVEL_1)
    {
        if (level == Const.LEVEL_1)
        {
            windowHandler.OpenWindow(WindowType.HouseSkin, new HouseSkinCatalogWindow.OpenData(Enter));
        }
        else
        {
            Enter();
        }

        void Enter()
        {
            audioSystem.StopMusic();
            begin();
            var skin = skinsController.GetSelectedSkin();
            analytics.DesignEvent(EventId.SkinPlay, $"{skin.Tier}", skin.Id);
        }
    }
}
