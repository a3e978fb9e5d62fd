using Engine.Ui;

namespace GoldenApples.Hud;

/// <summary>Counts what a quest wants done, such as 3/5, beside a picture of it.</summary>
public sealed class QuestsProgressBar
{
    private Element? _questProgress;
    private Bar? _questProgressSlider;
    private Label? _questProgressText;
    private Image? _questProgressIcon;

    /// <summary>Takes the elements that show the progress; they stay hidden until <see cref="Show"/>.</summary>
    public void Initialize(Element questProgress, Bar questProgressSlider, Label questProgressText, Image questProgressIcon)
    {
        (_questProgress, _questProgressSlider) = (questProgress, questProgressSlider);
        (_questProgressText, _questProgressIcon) = (questProgressText, questProgressIcon);
        Hide();
    }

    public void Show() => _questProgress?.Visible = true;

    public void Hide() => _questProgress?.Visible = false;

    public void SetProgress(int done, int total)
    {
        _questProgressSlider?.Value = total > 0 ? (float)done / total : 0;
        _questProgressText?.Text = $"{done}/{total}";
    }

    public void SetIcon(string picture) => _questProgressIcon?.Source = picture;
}
