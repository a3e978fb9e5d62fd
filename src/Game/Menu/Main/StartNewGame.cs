/*
 * Asks before a new story replaces the running one. On opening, the controller fills in where the
 * story stands, so the player sees what would end. Yes closes the popup and hands the start of the
 * new game to StoryDoor; no, like closing the sheet, only closes it.
 */
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>Makes sure that the player wants to throw his progress away.</summary>
public sealed class StartNewGame : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<YesBtnClick>().BindEvent<NoBtnClick>();

    public sealed class YesBtnClick : EventHub<YesBtnClick>;

    public sealed class NoBtnClick : EventHub<NoBtnClick>;

    public sealed class Controller(
        StartNewGameView view, IWindowHandler windowHandler, GameProgressCtrl gameProgress, StoryDoor story, Localization texts, DesignAnalytics analytics)
        : Controller<StartNewGameView>(view, windowHandler), YesBtnClick.ISubscribed, NoBtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            // Both parts are keys of texts, so they are looked up before they go into the
            // sentence, the mode first and the place second.
            var (mode, place) = gameProgress.WhereStoryIs;
            ConcreteView.Ends.Arguments = [texts.Find(mode), texts.Find(place)];
        }

        void EventHub<YesBtnClick>.ISubscribed.OnEvent()
        {
            Close();
            // StartNewGame is passed on, not called. As no level is named, StoryDoor takes the
            // first one and opens the house skin window before it, so the new game begins only
            // when that window calls back.
            story.Open(gameProgress.StartNewGame);
        }

        void EventHub<NoBtnClick>.ISubscribed.OnEvent() => Close();
    }
}

public sealed class StartNewGameView : Popup<StartNewGame>
{
    public override WindowType Type => WindowType.StartNewGame;

    /// <summary>
    /// A click beside the sheet counts as a click on its cross. The sheet must have a cross by the
    /// time this is read.
    /// </summary>
    protected override Action ClickedBeside => Root.Cross!.Click;

    /// <summary>Names what would be over.</summary>
    public BodyText Ends { get; } = new() { Term = "NEW_GAME_ENDS", Width = 760 };

    /// <summary>
    /// Closed and the "No" button publish the same event, so there is just one way of declining to
    /// keep up.
    /// </summary>
    protected override Sheet Compose() => new()
    {
        Title = "NEW_GAME_TITLE",
        Closed = Publish<StartNewGame.NoBtnClick>,
        Body =
        {
            Across = Across.Center, Gap = 34,
            Children =
            {
                Ends, new BodyText { Term = "NEW_GAME_TEXT", Width = 760 },
                new Stack
                {
                    Along = Along.Right, Gap = 32,
                    Children =
                    {
                        new BlockButton { Name = "Yes", Term = "NEW_GAME_YES", Tone = Tone.Tomato, MinWidth = 340, Clicked = Publish<StartNewGame.YesBtnClick> },
                        new BlockButton { Name = "No", Term = "NEW_GAME_NO", Tone = Tone.Leaf, MinWidth = 340, Clicked = Publish<StartNewGame.NoBtnClick> },
                    },
                },
            },
        },
    };
}
