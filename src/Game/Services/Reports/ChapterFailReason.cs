/*
 * Names why a mission was lost; ReportMissionFail sends the member's name as text.
 */
namespace GoldenApples.Services;

public enum ChapterFailReason
{
    TimeOff, QuestFail, HealthOff, CaughtByPoliceman, CaughtByNeighbor,
}
