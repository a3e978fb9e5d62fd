using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>Says beside a button what there is to do now.</summary>
public sealed class TaskRibbon : Ribbon
{
    private readonly LoudText _title = new() { Size = 30 };

    public TaskRibbon()
    {
        (Name, Anchor, Margin, Visible) = ("Task", Anchor.TopLeft, new Edges(152, 126, 0, 0), false);
        Line.Children.Add(_title);
    }

    /// <summary>There is something to do.</summary>
    public bool HasTask => _title.Term is not null;

    public void SetTask(Quest? quest)
    {
        _title.Term = null;
        _title.Arguments = quest?.Arguments ?? [];
        _title.Term = quest?.LanguageKey;
    }
}
