namespace Gridora.Promotions;

/// <summary>A recurring local time. A negative hour or minute means any.</summary>
public readonly record struct DateComponents(WeekDay Weekday, int Hour, int Minute);
