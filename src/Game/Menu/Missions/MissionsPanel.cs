/*
 * Shows every chapter's missions as cards in one sideways scrolling row and works out which of
 * them are locked. Opening runs in a fixed order: the controller builds the cards,
 * LoadMissionsProgress sets stars and locks, the view lays them out, and only then is the wanted
 * chapter scrolled to. The locks must come before Show, because Show picks its default card by
 * them. Button clicks return to the controller as MissionsPanelBtnClick; it opens the settings,
 * opens the skin window with the view's Next mission, or closes the panel.
 */
using System.Numerics;
using Engine;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>All missions in a long row. Opened with the number of the chapter that the player wants to see, from 0.</summary>
public sealed class MissionsPanel : Contractor
{
    public enum MissionsPanelBtn
    {
        Close = 0,
        Settings = 1,

        /// <summary>What the neighbour shall wear.</summary>
        Skin = 2,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<MissionsPanelBtnClick>();

    public sealed class MissionsPanelBtnClick : EventHub<MissionsPanelBtnClick, MissionsPanelBtn>;

    public sealed class Controller(
        MissionsPanelView view,
        IWindowHandler windowHandler,
        IEnumerable<SO_ChapterCardData> chapters,
        ChapterProgress progress,
        MissionDoor door,
        IAudioSystem audioSystem,
        Analytics analytics,
        Tweener tweens,
        Log log) : Controller<MissionsPanelView>(view, windowHandler), MissionsPanelBtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            // Without a chapter number nothing is built or scrolled, and the view keeps the
            // content it had.
            if (openData is not int index)
            {
                return;
            }

            // Each card gets the number k * 5 + i, so the fourth card of the third chapter gets 2
            // * 5 + 3 = 13; numbers stay distinct as long as a chapter has at most five cards. The
            // ToArray calls matter: the queries are lazy, and a second pass would make new cards
            // without the stars and locks that LoadMissionsProgress sets.
            var sections = chapters
                .Select((chapter, k) => (chapter.TitleKey, Cards: SortMissionsOnChapter(k, chapter.Missions)
                    .Select((mission, i) => new MissionCard(mission, door, audioSystem, (k * 5) + i, tweens)).ToArray()))
                .ToArray();
            LoadMissionsProgress([.. sections.SelectMany(static section => section.Cards)]);
            ConcreteView.Show(sections);
            ConcreteView.SetScrollForChapter(index);
        }

        void EventHub<MissionsPanelBtnClick, MissionsPanelBtn>.ISubscribed.OnEvent(MissionsPanelBtn button)
        {
            switch (button)
            {
                case MissionsPanelBtn.Settings:
                    WindowHandler.OpenWindow(WindowType.SettingsPopup);
                    break;
                case MissionsPanelBtn.Skin:
                    WindowHandler.OpenWindow(WindowType.MissionsChooseSkin, ConcreteView.Next);
                    break;
                // Takes Close, and any value not named above.
                default:
                    Close();
                    break;
            }
        }

        /// <summary>The missions in the order in which they are to be played.</summary>
        private IEnumerable<SO_MissionCardData> SortMissionsOnChapter(int indexChapter, IReadOnlyList<SO_MissionCardData> missions)
        {
            // Without orders the missions keep the sequence in which the chapter lists them; so
            // does a chapter beyond the end of the orders, with a warning in the log.
            if (analytics.MissionOrders is not { } orders)
            {
                return missions;
            }

            if (indexChapter >= orders.Length)
            {
                log.Warning("indexChapter >= Analytics.MissionOrders.Length");
                return missions;
            }

            // The order holds indexes into missions. With four missions and the order 2, 0, 5, 1,
            // 3, Take keeps 2, 0, 5, 1 and Where drops 5, which would be out of range, so missions
            // 2, 0 and 1 are returned.
            return orders[indexChapter].Take(missions.Count).Where(digit => digit < missions.Count).Select(digit => missions[digit]);
        }

        /// <summary>One mission that isn't won yet is open at a time, and only after all chapters before its own.</summary>
        private void LoadMissionsProgress(MissionCard[] cards)
        {
            // Both flags start true and can only fall, since they are changed with &= alone. Once
            // mayOpen is false, every unfinished mission after that point is locked, in later
            // chapters too.
            var (earlierChaptersCompleted, mayOpen) = (true, true);
            foreach (var chapter in chapters)
            {
                var data = progress.Load(chapter.ChapterName);
                mayOpen &= earlierChaptersCompleted;
                foreach (var mission in chapter.Missions)
                {
                    var record = data.GetChapterDataOrDefault(mission.MissionName);
                    foreach (var card in cards.Where(card => card.CardData == mission))
                    {
                        card.SetStars(record.stars);
                        // Reads mayOpen before this mission changes it. If the first two missions
                        // are finished and the third is not, the third is still open, the fourth
                        // is locked, and a finished fifth stays open for replay.
                        card.IsLocked = !record.isFinished && !mayOpen;
                    }

                    // Stands outside the loop over the cards, so that a mission without a card
                    // still counts towards what may open.
                    mayOpen &= record.isFinished;
                }

                // Asked separately from the single missions: the next chapter opens only if the
                // chapter's own record says that it is complete.
                earlierChaptersCompleted &= data.IsAllCompleted();
            }
        }
    }
}

public sealed class MissionsPanelView : Popup<MissionsPanel>
{
    private readonly Stack _sections = new() { Along = Along.Right, Across = Across.Start, Gap = 70, Padding = new Edges(30, 20, 30, 40) };
    private ScrollView _scroll = null!;

    public override WindowType Type => WindowType.Missions;

    /// <summary>The last mission that can be played.</summary>
    public SO_MissionCardData? Next => (Canvas!.Default as MissionCard)?.CardData;

    public void Show(IReadOnlyList<(string TitleKey, MissionCard[] Cards)> sections)
    {
        // The panel can be opened again, and the sections of the last time would otherwise stay in
        // front of the new ones.
        _sections.Children.Clear();
        foreach (var (title, cards) in sections)
        {
            var row = new Stack { Along = Along.Right, Gap = 30 };
            row.Children.Add(cards);
            _sections.Children.Add(new Stack { Name = title, Across = Across.Start, Gap = 30, Children = { new Sign { Term = title }, row } });
        }

        // Next reads its mission back from this default card, so the choice made here also decides
        // which mission the skin window receives. If every card is locked, both are null.
        Canvas!.Default = sections.SelectMany(static section => section.Cards).LastOrDefault(static card => !card.IsLocked);
    }

    public void SetScrollForChapter(int indexChapter)
    {
        // Places are known only after a layout.
        Infrastructure.Canvases.Refresh();
        // Adds up the width of each section before the wanted one, with the gap behind it. For
        // chapter 2 after sections 900 and 700 wide that is 900 + 70 + 700 + 70 = 1740; for
        // chapter 0 it is 0.
        _scroll.Position = new Vector2(_sections.Children.Take(indexChapter).Sum(section => section.Extent.X + _sections.Gap), 0);
    }

    protected override Sheet Compose()
    {
        _scroll = new ScrollView { MaxWidth = 1690, Height = 600, Horizontal = true, Vertical = false };
        _scroll.Content.Children.Add(_sections);
        return new Sheet
        {
            Title = "MISSIONS_TITLE",
            Margin = new Edges(60, 0),
            Closed = () => Publish<MissionsPanel.MissionsPanelBtnClick, MissionsPanel.MissionsPanelBtn>(MissionsPanel.MissionsPanelBtn.Close),
            Body = { Children = { _scroll } },
            Children =
            {
                new BlockButton
                {
                    Name = "Skin", Term = "MENU_SKINS", Icon = "mask", Tone = Tone.Tomato, Height = 88, Anchor = Anchor.TopRight, Margin = new Edges(0, -66, 60, 0),
                    Clicked = () => Publish<MissionsPanel.MissionsPanelBtnClick, MissionsPanel.MissionsPanelBtn>(MissionsPanel.MissionsPanelBtn.Skin),
                },
            },
        };
    }
}
