using GoldenApples.Common;
using GoldenApples.Services;
using GoldenApples.Skins;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The way from the menu into the story. It leads past the looks of the neighbour's house.</summary>
public sealed class StoryDoor(IWindowHandler windowHandler, IAudioSystem audioSystem, SkinsController skinsController, DesignAnalytics analytics)
{
    public void Open(Action begin) => windowHandler.OpenWindow(WindowType.HouseSkin, new HouseSkinCatalogWindow.OpenData(() =>
    {
        audioSystem.StopMusic();
        begin();
        var skin = skinsController.GetSelectedSkin();
        analytics.DesignEvent(EventId.SkinPlay, $"{skin.Tier}", skin.Id);
    }));
}
