namespace Gridora.Server;

/// <summary>What happens without being asked for. Every rule runs once a second.</summary>
static class TimedRules
{
    public static readonly Action<World>[] All =
    [
        Energy.Refill,
        Presence.Tick,
        Applications.Tick,
        MatchDays.Tick,
    ];
}
