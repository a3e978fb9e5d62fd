/*
 * Lists the skins in a popup, one column for each of three rarities. The controller's Init hands
 * the whole collection to the view, whose List builds the columns; opening afterwards reports the
 * popup to analytics without building anything again. The close button travels through the
 * CloseBtnClick hub back to the controller, which closes the window.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>What boxes can hold, by how seldom it comes.</summary>
public sealed class SkinBoxesInfo : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class Controller(SkinBoxesInfoView view, IWindowHandler windowHandler, SkinboxOpenController skinboxes, DesignAnalytics analytics)
        : Controller<SkinBoxesInfoView>(view, windowHandler), CloseBtnClick.ISubscribed
    {
        public override void Init() => ConcreteView.List(skinboxes.SkinsCollections.GetAllSkins());

        public override void Open(object? openData) => analytics.DesignEventShowPopup(WindowType.SkinBoxesInfo);

        public void OnEvent() => Close();
    }
}

public sealed class SkinBoxesInfoView : Popup<SkinBoxesInfo>
{
    private readonly Stack _columns = new() { Along = Along.Right, Across = Across.Start, Gap = 30 };

    public override WindowType Type => WindowType.SkinBoxesInfo;

    /// <summary>
    /// Adds to _columns without clearing it, so a second call would show every column twice; Init
    /// makes the one call.
    /// </summary>
    public void List(IReadOnlyList<Skin> skins)
    {
        // The order here is the order of the columns. A skin of a rarity that is missing from
        // these pairs is listed nowhere.
        foreach (var (rarity, tone) in ((SkinRarity, Color)[])[
            (SkinRarity.EPIC, Palette.TomatoLow), (SkinRarity.RARE, Palette.SkyLow), (SkinRarity.UNCOMMON, Palette.LeafLow)])
        {
            var column = new Stack
            {
                Width = 330, Gap = 10, Children = { new LoudText { Term = $"RARITY_{rarity}", Size = 40, Color = Color.Mix(tone, Color.White, 0.55f) } },
            };
            // Names don't wrap, so a long one may shrink from 28 down to 18 to fit the 330 of its
            // column.
            column.Children.Add(skins.Where(skin => skin.Rarity == rarity).Select(skin => new BodyText { Term = skin.Id, Size = 28, Color = tone, Wraps = false, MinSize = 18 }));
            _columns.Children.Add(column);
        }
    }

    protected override Sheet Compose() => new()
    {
        Title = "SKINBOX_INFO",
        Closed = Publish<SkinBoxesInfo.CloseBtnClick>,
        Body = { Across = Across.Center, Children = { new BodyText { Term = "SKINBOX_INFO_TEXT", Width = 960, Size = 28 }, _columns } },
    };
}
