using System.Numerics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Sound;

namespace GoldenApples.Menu;

/// <summary>A mission with the stars it has earned. It leads right into it.</summary>
public sealed class MissionCard : PictureCard
{
    private readonly MissionDoor _door;
    private readonly IAudioSystem _audioSystem;
    private readonly Image[] _fillStars = [Star(), Star(), Star()];

    public MissionCard(SO_MissionCardData cardData, MissionDoor door, IAudioSystem audioSystem, int place, Tweener tweens)
        : base(tweens, cardData.MissionName, cardData.MissionImage, cardData.Title, new Vector2(300, 404), place, isSecret: true)
    {
        (CardData, _door, _audioSystem) = (cardData, door, audioSystem);
        var stars = new Stack { Along = Along.Right, Gap = 6 };
        stars.Children.Add(_fillStars);
        Below.Children.Add(stars);
    }

    public SO_MissionCardData CardData { get; }

    public void SetStars(int stars)
    {
        for (var i = 0; i < _fillStars.Length; i++)
        {
            _fillStars[i].Source = i < stars ? "ui/icons/star.svg" : "ui/icons/star-empty.svg";
        }
    }

    protected override void Choose()
    {
        _audioSystem.PlaySound(Sound.Clips.Button);
        _audioSystem.StopMusic();
        _door.Enter(CardData.MissionName);
    }

    protected override void Refuse()
    {
        _audioSystem.PlaySound(Sound.Clips.LockedDoor);
        base.Refuse();
    }

    private static Image Star() => new() { Source = "ui/icons/star-empty.svg", Width = 54, Height = 54 };
}
