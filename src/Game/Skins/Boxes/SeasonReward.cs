/*
 * Gives a returning player one box of a collection picked by the month. SeasonRewardModel is both
 * the rule that the window queue asks and the place where the gift is taken. The popup's
 * controller shows the model's collection, and on the click it closes and lets the model take the
 * gift. The box then goes through SkinboxOpenController, which draws the skin and tells its
 * listeners.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>A present for who comes back: one box of the season's collection.</summary>
public sealed class SeasonRewardModel(
    SkinboxOpenController skinboxOpenController, ProtectedDataHolder protectedData, Preferences preferences, TimeHelper time, DesignAnalytics analytics) : IWindowQueueRule
{
    public WindowQueueCondition Condition => WindowQueueCondition.HasSeasonReward;

    /// <summary>
    /// Worked out anew at each read: months 12, 1 and 2 give "Winter", the other nine "Harvest".
    /// </summary>
    public SkinsCollection Collection => skinboxOpenController.SkinsCollections.GetCollection(time.NowDateTime().Month is 12 or 1 or 2 ? "Winter" : "Harvest");

    /// <summary>
    /// The launch counter must be at least 2, so a first launch offers nothing. A mark in either
    /// store, Preferences or the protected data, is enough to hold the present back.
    /// </summary>
    public bool Holds(WindowQueueSettings settings) =>
        preferences.GetInt(Const.GAME_LAUNCH) > 1 && !preferences.GetBool(Const.SEASON_REWARD) && !protectedData.HasGift(Const.SEASON_REWARD);

    /// <summary>Opens the box, once for good: both are saved together.</summary>
    public void TakeSeasonReward()
    {
        // The result of TakeGift decides: on false there is neither an event nor a box, so callers
        // needn't check beforehand.
        if (protectedData.TakeGift(Const.SEASON_REWARD))
        {
            // The year is part of the event's text, which keeps the claims of different years
            // apart.
            analytics.DesignEvent(EventId.TapButton, $"{PopupId.SeasonReward}{SeasonRewardTypes.EventPirates}{time.NowDateTime().Year}", $"{ButtonId.Claim}");
            skinboxOpenController.OpenSkinbox(Collection);
        }
    }
}

public sealed class SeasonReward : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<TakeRewardBtnClick>();

    public sealed class TakeRewardBtnClick : EventHub<TakeRewardBtnClick>;

    public sealed class Controller(SeasonRewardView view, IWindowHandler windowHandler, SeasonRewardModel model)
        : Controller<SeasonRewardView>(view, windowHandler), TakeRewardBtnClick.ISubscribed
    {
        public override void Open(object? openData) => ConcreteView.ShowBox(model.Collection);

        public void OnEvent()
        {
            // Closes first, because opening the box raises OnSkinboxOpened before TakeSeasonReward
            // returns, and its listeners should not run ahead of the closing.
            Close();
            model.TakeSeasonReward();
        }
    }
}

public sealed class SeasonRewardView : Popup<SeasonReward>
{
    /// <summary>
    /// A field, because its picture is known only when ShowBox brings the collection.
    /// </summary>
    private readonly Image _box = new() { Width = 270, Height = 270, Anchor = Anchor.Center };

    public override WindowType Type => WindowType.SeasonReward;

    /// <summary>
    /// The collection's SkinboxName is also the file name, so a new season needs a picture of that
    /// name in ui/items.
    /// </summary>
    public void ShowBox(SkinsCollection collection) => _box.Source = $"ui/items/{collection.SkinboxName}.png";

    protected override Sheet Compose() => new()
    {
        Title = "SEASON_TITLE",
        Body =
        {
            Across = Across.Center,
            Children =
            {
                new Element
                {
                    Width = 460, Height = 330,
                    Children =
                    {
                        new Image { Source = "ui/pictures/shine.svg", Width = 450, Height = 450, Anchor = Anchor.Center },
                        _box,
                    },
                },
                new BodyText { Term = "SEASON_TEXT", Width = 640, Align = TextAlign.Center },
                new BlockButton { Term = "SEASON_OPEN", MinWidth = 340, Clicked = Publish<SeasonReward.TakeRewardBtnClick> },
            },
        },
    };
}
