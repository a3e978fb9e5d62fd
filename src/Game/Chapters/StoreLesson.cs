using GoldenApples.Common;
using GoldenApples.Economy;

namespace GoldenApples.Chapters;

/// <summary>During the first day the store points to what the night will ask for.</summary>
internal sealed class StoreLesson(ChaptersController chapters) : IStoreLesson
{
    public bool IsOn => chapters.CurrentChapter?.ChapterData.ChapterName == Const.TutorialChapterName;
}
