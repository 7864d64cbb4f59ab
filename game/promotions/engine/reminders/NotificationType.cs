namespace Gridora.Promotions;

/// <summary>The moment that a reminder is timed from.</summary>
public enum NotificationType
{
    BeforeBegin,
    AfterBegin,
    BeforeEnd,
    AfterStartDate,
    BeforeEndDate,
}
