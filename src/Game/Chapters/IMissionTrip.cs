namespace GoldenApples.Chapters;

/// <summary>A <see cref="ChaptersController"/> that leads from mission to mission.</summary>
public interface IMissionTrip
{
    /// <summary>Which mission of the chapter is on, from 0.</summary>
    int CurrentMissionIndex { get; }
}
