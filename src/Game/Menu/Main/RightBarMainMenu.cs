/*
 * Offers buttons that lead to the game's pages on social networks. On Init the controller hands
 * the view a test for which pages exist, and the view makes a button for each that passes. A press
 * goes through the abstract Open to the concrete view, which publishes the page as the event's
 * argument, and the controller logs it and opens the link. LinksView holds the column itself, so
 * that other bars can share it.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The ways from the menu to the game's own pages elsewhere, as far as it has any.</summary>
public sealed class RightBarMainMenu : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<LinkBtnClick>();

    public sealed class LinkBtnClick : EventHub<LinkBtnClick, SocialNetworks>;

    public sealed class Controller(RightBarMainMenuView view, IWindowHandler windowHandler, DesignAnalytics analytics, Links links)
        : Controller<RightBarMainMenuView>(view, windowHandler), LinkBtnClick.ISubscribed
    {
        /// <summary>
        /// Passes the test itself and not a list, so the view keeps the choice of icons and their
        /// order.
        /// </summary>
        public override void Init() => ConcreteView.ShowLinks(links.Has);

        public void OnEvent(SocialNetworks page)
        {
            analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Sosial}", $"{page}");
            links.Open(page);
        }
    }
}

public sealed class RightBarMainMenuView : LinksView<RightBarMainMenu>
{
    public override WindowType Type => WindowType.RightBarMainMenu;

    protected override void Open(SocialNetworks page) => Publish<RightBarMainMenu.LinkBtnClick, SocialNetworks>(page);
}

/// <summary>A column of round buttons, one for each page that there is.</summary>
public abstract class LinksView<TContractor> : Contractor.View<TContractor>
    where TContractor : Contractor, new()
{
    /// <summary>
    /// The order here is the order in the column. A page that is not listed gets no button, even if
    /// a link for it exists.
    /// </summary>
    private static readonly (SocialNetworks Page, string Icon)[] _pages =
    [
        (SocialNetworks.FaceBook, "thumb"), (SocialNetworks.Instagram, "camera"), (SocialNetworks.YouTube, "screen"), (SocialNetworks.TicTok, "music"),
    ];

    private readonly Stack _links = new() { Gap = 20 };

    public override bool TakesKeys => true;

    /// <summary>
    /// Read once, in Initialize; a later change would not move the column.
    /// </summary>
    protected virtual bool IsLeft => false;

    public override void Initialize()
    {
        (_links.Anchor, _links.Margin) = IsLeft ? (Anchor.TopLeft, new Edges(46, 190, 0, 0)) : (Anchor.TopRight, new Edges(0, 190, 46, 0));
        Children.Add(_links);
    }

    /// <summary>
    /// Adds to the column without clearing it, so it is meant to be called once: a second call
    /// would double the buttons.
    /// </summary>
    public void ShowLinks(Func<SocialNetworks, bool> exists) => _links.Children.Add(_pages.Where(p => exists(p.Page)).Select(p => new BlockButton
    {
        Name = $"{p.Page}", Icon = p.Icon, Tone = Tone.Wood, Width = 84, Height = 84, IconSize = 50, Clicked = () => Open(p.Page),
    }));

    protected abstract void Open(SocialNetworks page);
}
