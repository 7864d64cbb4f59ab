using Gridora.Config;
using Gridora.Engine;
using Varnu.Tournaments;
using Action = System.Action;
using MatchesReply = Varnu.Tournaments.HttpMessage;
using TeamsReply = Varnu.Teams.HttpMessage;

namespace Gridora.Connection;

/// <summary>Requests what every session fetches again: the matches and leagues of the player's team, and the spectated match.</summary>
public abstract class TournamentsHttpMessage<T>(Func<MatchesReply, T?> find)
    : FromServerHttpMessage<MatchesReply, T>("tournaments", MatchesReply.Parser, find) where T : class;

/// <summary>Looks up teams for a screen that waits for them, also after a reconnection. Also receives failure replies.</summary>
public abstract class TeamsHttpMessage(TeamsReply.Types.Type type)
    : FromServerHttpMessage<TeamsReply, TeamsReply>("teams", TeamsReply.Parser, reply => reply.Type == type ? reply : null)
{
    private protected override bool OutlastsConnection => true;
}

/// <summary>Requests the matches that are visible to a team.</summary>
public sealed class VisibleMatchesHttpMessage() : TournamentsHttpMessage<VisibleMatches>(m => m.Success?.VisibleMatches)
{
    public void Send(string teamId) => InternalSend($"/tournaments/teams/{Part(teamId)}/visible_matches");
}

/// <summary>Requests leagues of the player's team.</summary>
public sealed class GetLeaguesHttpMessage() : TournamentsHttpMessage<Leagues>(m => m.Success?.Leagues)
{
    public void Send(IReadOnlyCollection<string>? ids)
    {
        if (ids is { Count: > 0 })
            InternalSend($"/tournaments/teams/{Part(OwnPlayer?.TeamId)}/leagues?ids={string.Join(',', ids.Select(Part))}");
    }
}

/// <summary>Requests the status of a match. Responses do not name the match, so a new request cancels the one before.</summary>
public sealed class GetMatchHttpMessage() : TournamentsHttpMessage<MatchesReply>(m => m.Success?.MatchStatus is null ? null : m)
{
    Routine? latest;

    /// <param name="matchId">The match.</param>
    /// <param name="refused">Called if the server does not have the match.</param>
    public void Send(string matchId, Action? refused = null)
    {
        Network.Http?.Stop(latest);
        latest = InternalSend($"/tournaments/matches/{Part(matchId)}", refused);
    }
}

public sealed class GetOtherTeamProfileHttpMessage() : TeamsHttpMessage(TeamsReply.Types.Type.GetTeamProfile)
{
    public void Send(string teamId) => InternalSend($"/teams/{Part(teamId)}/profile");
}

/// <summary>Requests teams that the player can join.</summary>
public sealed class JoinableTeamsHttpMessage() : TeamsHttpMessage(TeamsReply.Types.Type.GetJoinableTeam)
{
    const int DefaultNumber = 10;
    const string AnyName = "__ALL__";

    Routine? latest;

    /// <summary>
    /// A non-empty filter limits the result to teams whose names contain it. Responses do not name their filter, so a new search
    /// cancels the one before.
    /// </summary>
    public void Send(string? filter)
    {
        var player = OwnPlayer?.UserId;
        var number = ConfigurationManager.Handler<GenericsReader>().GetInt("recommendedTeamsNumber", DefaultNumber);
        var name = string.IsNullOrEmpty(filter) ? AnyName : filter;
        Network.Http?.Stop(latest);
        latest = InternalSend($"/teams/joinable/player/{Part(player)}/count/{number}/search/{Part(name)}");
    }
}
