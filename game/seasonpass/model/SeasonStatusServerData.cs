using State = Gridora.SeasonPass.GR_SeasonManager.SeasonState;

namespace Gridora.SeasonPass;

/// <summary>The season to show and the player's standing in it, as the server reported them.</summary>
public sealed record SeasonStatusServerData(string ID, State State)
{
    public List<ClaimedPrize> ClaimedPrizes { get; init; } = [];

    /// <summary>In the extended period: the time until that period is over.</summary>
    public ulong SecsToStart { get; init; }

    public ulong SecsToEnd { get; init; }

    public bool IsPremiumUser { get; init; }

    public int Points { get; init; }

    /// <summary>Picks the active season, else the extended one, else the coming one. Without any, the result has no id.</summary>
    public static SeasonStatusServerData Choose(IReadOnlyCollection<STState> states)
    {
        var coming = First(STStatus.ComingSoon);
        if (First(STStatus.Active) is { } active)
            return Convert(active, State.ACTIVE, active.SecondsToStart);
        if (First(STStatus.Extended) is { } extended)
            return Convert(extended, State.EXTENDED, coming?.SecondsToStart ?? extended.SecondsToEndExtended);
        return coming is null ? new("", State.INACTIVE) : Convert(coming, State.COMINGSOON, coming.SecondsToStart);

        STState? First(STStatus status) => states.FirstOrDefault(state => state.Status == status);
    }

    static SeasonStatusServerData Convert(STState season, State state, ulong secsToStart) => new(season.Id, state)
    {
        ClaimedPrizes = [.. season.ClaimedPrizes.Select(prize => new ClaimedPrize((int)prize.Rank, prize.Type == STType.Free ? PrizeType.FREE : PrizeType.PREMIUM1))],
        SecsToStart = secsToStart,
        SecsToEnd = season.SecondsToEnd,
        IsPremiumUser = season.PremiumUser,
        Points = (int)Math.Min(season.Points, int.MaxValue),
    };
}
