/*
 * Shows one chapter as a card with its picture and a count of finished missions. The constructor
 * loads the chapter's saved progress, adds entries for missions that have none, and writes the
 * count from the result. A press opens the missions window with the chapter's index, or plays the
 * sound of a locked door if the card refuses.
 */
using System.Numerics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>A chapter of missions and how much of it is done. It leads to its missions.</summary>
public sealed class ChapterCard : PictureCard
{
    private readonly int _index;
    private readonly SO_ChapterCardData _cardData;
    private readonly IWindowHandler _windowHandler;
    private readonly IAudioSystem _audioSystem;
    private readonly Image _completedImage = new()
    {
        Source = "ui/icons/check.svg", Width = 116, Height = 116, Anchor = Anchor.TopRight, Margin = new Edges(0, -26, -26, 0), Visible = false,
    };

    public ChapterCard(
        int index, SO_ChapterCardData cardData, ChapterProgress progress, IWindowHandler windowHandler, IAudioSystem audioSystem, Tweener tweens)
        : base(tweens, cardData.ChapterName, cardData.ChapterImage, cardData.TitleKey, new Vector2(376, 520), index)
    {
        (_index, _cardData, _windowHandler, _audioSystem) = (index, cardData, windowHandler, audioSystem);
        // Has to come before the text below, which counts the finished missions in it: 3 finished
        // of 10 gives "3/10".
        DataContainer = LoadOrCreate(progress);
        Header.Size = 42;
        Below.Children.Add(new BodyText
        {
            Term = cardData.MissionsKey, Size = 28, Arguments = [$"{DataContainer.ChaptersData.Count(mission => mission.isFinished)}/{cardData.Missions.Count}"],
        });
        Children.Add(_completedImage);
    }

    /// <summary>The saved missions of the chapter, with one for each that there is.</summary>
    public ChapterDataContainer DataContainer { get; }

    public bool HasMissions => _cardData.Missions.Count > 0;

    public void SetCompletedStatus() => _completedImage.Visible = true;

    /// <summary>
    /// A locked card stays grey even when grey is switched off. The lock is read at the call, so a
    /// card unlocked later needs another call.
    /// </summary>
    public void SetGrayScale(bool enable) => Photo.Saturation = enable || IsLocked ? 0 : 1;

    protected override void Choose()
    {
        // A chapter without missions ignores the press, with neither a sound nor a window.
        if (HasMissions)
        {
            _audioSystem.PlaySound(Sound.Clips.Button);
            _windowHandler.OpenWindow(WindowType.Missions, _index);
        }
    }

    protected override void Refuse()
    {
        _audioSystem.PlaySound(Sound.Clips.LockedDoor);
        base.Refuse();
    }

    private ChapterDataContainer LoadOrCreate(ChapterProgress progress)
    {
        var data = progress.Load(_cardData.ChapterName);
        // The array is needed: a lazy query would run again at each use and, after the loop has
        // added the entries, find nothing missing, so nothing would be saved.
        var missing = _cardData.Missions.Where(mission => data.GetChapterData(mission.MissionName) is null).ToArray();
        foreach (var mission in missing)
        {
            data.ResetChapterData(mission.MissionName);
        }

        // Saves once for all additions, and not at all if there were none: 5 missions with 3
        // entries saved mean two resets and one save.
        if (missing.Length > 0)
        {
            progress.Save(data, _cardData.ChapterName);
        }

        return data;
    }
}
