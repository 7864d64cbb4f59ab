namespace Gridora.Core;

public static class DataAge
{
    /// <summary>Whether the data was received at least so many whole seconds ago.</summary>
    public static bool HasAge(this IDataUpdatable data, float seconds) => DateTimeUtils.GetElapsedSeconds(data.LastUpdate, asInteger: true) >= seconds;
}
