namespace Gridora.Core;

public static class DataAge
{
    /// <summary>Whether the data was received at least so many whole seconds ago, or before the clock was set back.</summary>
    public static bool HasAge(this IDataUpdatable data, float seconds) =>
        DateTimeUtils.GetElapsedSeconds(data.LastUpdate, asInteger: true) is var age && (age >= seconds || age < 0);
}
