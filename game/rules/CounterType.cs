namespace Gridora.Rules;

/// <summary>The names are part of preference keys.</summary>
public enum CounterType
{
    WatchedVideoAds,
    TotalPlaytimeSeconds,
}
