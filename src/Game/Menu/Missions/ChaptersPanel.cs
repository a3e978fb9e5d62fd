using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The chapters of missions side by side. One follows when all of the one before it are won.</summary>
public sealed class ChaptersPanel : Contractor
{
    public enum ChaptersPanelBtn
    {
        Settings = 0,
        Close = 1,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<ChaptersPanelBtnClick>();

    public sealed class ChaptersPanelBtnClick : EventHub<ChaptersPanelBtnClick, ChaptersPanelBtn>;

    public sealed class Controller(
        ChaptersPanelView view,
        IWindowHandler windowHandler,
        IEnumerable<SO_ChapterCardData> chapters,
        ChapterProgress progress,
        IAudioSystem audioSystem,
        Tweener tweens) : Controller<ChaptersPanelView>(view, windowHandler), ChaptersPanelBtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            ChapterCard[] cards = [.. chapters.Select((data, i) => new ChapterCard(i, data, progress, WindowHandler, audioSystem, tweens))];
            LoadCardsStatus(cards);
            ConcreteView.Show(cards);
        }

        public override void OnClose() => audioSystem.SetMusic(ThemeClips.MenuTheme);

        void EventHub<ChaptersPanelBtnClick, ChaptersPanelBtn>.ISubscribed.OnEvent(ChaptersPanelBtn button) => Close();

        private static void LoadCardsStatus(ChapterCard[] cards)
        {
            var isCurrentFound = false;
            foreach (var card in cards)
            {
                if (card.DataContainer.IsAllCompleted())
                {
                    card.SetCompletedStatus();
                }
                else if (!isCurrentFound && card.HasMissions)
                {
                    isCurrentFound = true;
                }
                else
                {
                    card.IsLocked = !card.DataContainer.IsAllOpen();
                }
            }
        }
    }
}

public sealed class ChaptersPanelView : Popup<ChaptersPanel>
{
    private const float OffsetGrayScale = 30;

    private readonly Stack _cards = new() { Along = Along.Right, Gap = 40, Padding = new Edges(30, 40) };
    private ScrollView _scroll = null!;

    public override WindowType Type => WindowType.Chapters;

    public void Show(IReadOnlyList<ChapterCard> cards)
    {
        _cards.Children.Clear();
        _cards.Children.Add(cards);
        Canvas!.Default = cards.LastOrDefault(static card => !card.IsLocked);
        Tweens.KillAllOf(_cards);
        _cards.Margin = new Edges(900, 0, 0, 0);
        Tweens.To(_cards, static c => c.Margin.Left, static (c, v) => c.Margin = new Edges(v, 0, 0, 0), 0f, 0.5f)
            .Ease(Ease.OutCubic).RealTime().OnEnd(CheckItemsOnGrayScale);
    }

    protected override Sheet Compose()
    {
        _scroll = new ScrollView { MaxWidth = 1690, Height = 620, Horizontal = true, Vertical = false, Scrolled = CheckItemsOnGrayScale };
        _scroll.Content.Children.Add(_cards);
        return new Sheet
        {
            Title = "CHAPTERS_TITLE",
            Margin = new Edges(60, 0),
            Closed = () => Publish<ChaptersPanel.ChaptersPanelBtnClick, ChaptersPanel.ChaptersPanelBtn>(ChaptersPanel.ChaptersPanelBtn.Close),
            Body = { Children = { _scroll } },
        };
    }
    /// <summary>What reaches out of sight has no colours.</summary>
    private void CheckItemsOnGrayScale()
    {
        var (seen, end) = (_scroll.Position.X + _scroll.Extent.X, _cards.Padding.Left);
        foreach (var card in _cards.Children.OfType<ChapterCard>())
        {
            end += card.Width;
            card.SetGrayScale(end - OffsetGrayScale >= seen);
            end += _cards.Gap;
        }
    }
}
