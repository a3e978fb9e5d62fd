using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

/// <summary>The last thing a story shows: what is still to come, the game's own pages, and the way to the menu.</summary>
/// <param name="words">What the terms of its texts begin with.</param>
/// <param name="picture">The file of its picture.</param>
public abstract class FinishGameSheet<TContractor>(string words, string picture) : Popup<TContractor>
    where TContractor : Contractor, new()
{
    private static readonly (SocialNetworks Page, string Icon)[] _pages =
    [
        (SocialNetworks.YouTube, "screen"), (SocialNetworks.Instagram, "camera"), (SocialNetworks.FaceBook, "thumb"),
        (SocialNetworks.TicTok, "music"), (SocialNetworks.Store, "heart"),
    ];

    private readonly LoudText _banner = new() { Term = words + "_BANNER", Size = 62, Width = 860, Color = Palette.Apple, Below = Palette.AppleLow };
    private readonly Stack _buttons = new() { Along = Along.Right, Gap = 24 };

    public override WindowType Type => WindowType.FinishGame;

    /// <param name="number">What its banner counts.</param>
    public void SetBanner(int number) => _banner.Arguments = [number];

    /// <returns>A button for each of the pages that exist.</returns>
    public IReadOnlyList<BlockButton> ShowLinks(Func<SocialNetworks, bool> exists)
    {
        BlockButton[] links = [.. _pages.Where(page => exists(page.Page)).Select(page => new BlockButton
        {
            Name = $"{page.Page}", Icon = page.Icon, Tone = Tone.Wood, Width = 96, IsSilent = true, Clicked = () => Choose(page.Page),
        })];
        _buttons.Children.Add(links);
        return links;
    }

    public override void Initialize()
    {
        base.Initialize();
        Canvas!.Escaped = () => Choose(null);
    }

    protected override Sheet Compose()
    {
        _buttons.Children.Add(new BlockButton
        {
            Name = "ToMenu", Term = "FINAL_TO_MENU", Icon = "home", MinWidth = 420, IsSilent = true, Clicked = () => Choose(null),
        });
        return new Sheet
        {
            Title = words + "_TITLE",
            Body =
            {
                Across = Across.Center,
                Children =
                {
                    new Image { Source = "ui/pictures/" + picture, Width = 860, Radius = 28 },
                    _banner,
                    new BodyText { Term = words + "_TEXT", Width = 820, Size = 30 },
                    _buttons,
                },
            },
        };
    }

    /// <param name="page">Null for the menu.</param>
    protected abstract void Choose(SocialNetworks? page);
}
