using Gridora.Ui;
using Wire = Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>
/// An upcoming, live or finished match. The first team is drawn on the left; it is the away team, the protocol's team 2.
/// </summary>
public abstract class MatchData : ListItemData
{
    protected MatchData(Wire.Match match)
    {
        Id = match.Id;
        MatchLeagueDetails = new MatchLeagueDetails(match.League);
        FirstTeam = MatchTeam.Read(match.Team2);
        SecondTeam = MatchTeam.Read(match.Team1);
    }

    protected MatchData(MatchData match) =>
        (Id, MatchLeagueDetails, FirstTeam, SecondTeam) = (match.Id, match.MatchLeagueDetails, match.FirstTeam, match.SecondTeam);

    public string Id { get; }

    public MatchLeagueDetails MatchLeagueDetails { get; }

    /// <summary>Null until the team is determined.</summary>
    public MatchTeam? FirstTeam { get; }

    public MatchTeam? SecondTeam { get; }

    public string FirstTeamId => FirstTeam?.TeamId ?? "";

    public string SecondTeamId => SecondTeam?.TeamId ?? "";

    public abstract bool HasStarted { get; }

    public abstract bool HasFinished { get; }

    public abstract bool IsLive { get; }

    /// <summary>Whether the player may view the match's plays.</summary>
    public abstract bool IsWatchable { get; }

    public bool IsPlayedBy(string? teamId) => !string.IsNullOrEmpty(teamId) && (teamId == FirstTeamId || teamId == SecondTeamId);

    /// <summary>Compares by id, so a finished match equals its scheduled form.</summary>
    public override bool Equals(object? other) => other is MatchData match && match.Id == Id;

    public override int GetHashCode() => Id.GetHashCode();
}
