/*
 * Tells apart the ways in which a chapter can fail.
 */
namespace GoldenApples.Chapters;

public enum ChapterFailReason
{
    TimeOff, QuestFail, HealthOff, CaughtByPoliceman, CaughtByNeighbor,
}
