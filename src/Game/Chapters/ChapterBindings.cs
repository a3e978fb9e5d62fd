using GoldenApples.Composition;

namespace GoldenApples.Chapters;

public static class ChapterBindings
{
    /// <summary>Binds a chapter for the chapters controller. The order of these calls is that of the story.</summary>
    public static Binding Chapter<TChapter>(this Bindings bind)
        where TChapter : Chapter => bind.Single<TChapter>().As<Chapter>().WithAll<Quest>(typeof(TChapter));

    /// <summary>Binds a quest for one chapter alone. The order of these calls is that of the chapter's quests.</summary>
    public static Binding Quest<TChapter, TQuest>(this Bindings bind, SO_QuestConfig config)
        where TChapter : Chapter
        where TQuest : Quest
    {
        var binding = bind.Single<TQuest>().With(config);
        binding.Registration.Keyed(typeof(TChapter), typeof(Quest));
        return binding;
    }
}
