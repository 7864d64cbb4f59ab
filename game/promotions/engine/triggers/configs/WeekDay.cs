/*
 * Numbers Sunday as 1, one above System.DayOfWeek, so conversions must shift.
 */
namespace Gridora.Promotions;

public enum WeekDay
{
    /// <summary>Any day.</summary>
    None,
    Sunday,
    Monday,
    Tuesday,
    Wednesday,
    Thursday,
    Friday,
    Saturday,
}
