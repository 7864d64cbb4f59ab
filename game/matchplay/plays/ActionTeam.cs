/*
 * Models one side of a play: its team id, its contributors and, optionally, a final total. Until
 * that total is set, the points are summed from the contributors on each call, so yards added to a
 * player count at once. The queries return new lists and leave TeamPlayers in joining order.
 */
using Gridora.Core;
using Wire = Varnu.Tournaments;

namespace Gridora.MatchPlay;

/// <summary>One side of a play. All orders by contribution are stable.</summary>
public sealed class ActionTeam : BaseData
{
    /// <summary>The server's final points; 0 while they are not known.</summary>
    uint teamPoints;

    /// <summary>
    /// A missing side becomes one with an empty id and no players.
    /// </summary>
    public ActionTeam(Wire.ActionTeam? team)
    {
        TeamId = team?.TeamId ?? "";
        TeamPlayers = [.. team?.Players.Select(player => new ActionPlayer(player)) ?? []];
    }

    internal ActionTeam(ActionTeam team, uint finalPoints) : this(team, team.TeamPlayers, finalPoints) { }

    /// <summary>
    /// Stores the list without copying it, so the caller decides whether two sides share their
    /// contributors.
    /// </summary>
    ActionTeam(ActionTeam team, List<ActionPlayer> players, uint finalPoints) => (TeamId, TeamPlayers, teamPoints) = (team.TeamId, players, finalPoints);

    public string TeamId { get; }
    public List<ActionPlayer> TeamPlayers { get; }

    /// <summary>The newest contributor first.</summary>
    public List<string> TeamPlayersIDs => [.. TeamPlayers.Select(player => player.Id).Reverse()];

    /// <summary>The form in which yards are shown: in full up to ten thousand, shortened above.</summary>
    public static string Shorten(uint points) => GrammaticalUtils.ConvertToThousandsShortenFormula((decimal)points, 10, decimalFormatting: true);

    /// <summary>
    /// With players at 30 and 12 and no final total this gives 42; after SetTeamPoints(50) it gives
    /// 50, whatever the players hold.
    /// </summary>
    public uint GetCurrentPoints() => teamPoints != 0 ? teamPoints : (uint)TeamPlayers.Sum(player => player.Points);

    public string GetCurrentPointsShortenedFormula() => Shorten(GetCurrentPoints());

    public void SetTeamPoints(uint points) => teamPoints = points;

    /// <summary>
    /// Builds a new list but clones only the matching player; the others stay shared with this
    /// side.
    /// </summary>
    internal ActionTeam WithoutYards(string playerId, uint yards) =>
        new(this, TeamPlayers.ConvertAll(player => player.Id == playerId ? player.WithoutYards(yards) : player), teamPoints);

    public uint GetSumOfLevels() => (uint)TeamPlayers.Sum(player => player.PlayerLevel);

    public List<ActionPlayer> GetOwnerPlayers() => TeamPlayers.FindAll(player => player.IsOwner);

    public List<ActionPlayer> GetSupportPlayers() => TeamPlayers.FindAll(player => !player.IsOwner);

    public int GetNumberOfSupportPlayers() => TeamPlayers.Count(player => !player.IsOwner);

    public List<ActionPlayer> GetOwnerPlayersByContribution() => ByContribution(GetOwnerPlayers());

    /// <summary>Leaves out supporters without points.</summary>
    public List<ActionPlayer> GetSupportPlayersByContribution() => ByContribution(GetSupportPlayers().Where(player => player.Points > 0));

    /// <summary>
    /// With owners at 5 and 0 and supporters at 50 and 0, priority gives 5, 0, 50. Without it the
    /// order is 50, 5, 0, 0, as idle supporters are kept.
    /// </summary>
    public List<ActionPlayer> GetPlayersByContribution(bool prioritizeOwners) =>
        prioritizeOwners ? [.. GetOwnerPlayersByContribution(), .. GetSupportPlayersByContribution()] : ByContribution(TeamPlayers);

    public bool IsPlayerOwner(string playerId) => TeamPlayers.Exists(player => player.IsOwner && player.Id == playerId);

    static List<ActionPlayer> ByContribution(IEnumerable<ActionPlayer> players) => [.. players.OrderByDescending(player => player.Points)];
}
