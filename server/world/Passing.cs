namespace Gridora.Server;

/// <summary>What happens without being asked for. Every rule runs once a second.</summary>
static class Passing
{
    public static readonly Action<World>[] Rules =
    [
        Energy.Refill,
        Presence.Pass,
        Applications.Pass,
        MatchDays.Pass,
    ];
}
