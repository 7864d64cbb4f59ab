using Gridora.Config;
using Gridora.Core;
using Varnu.Tournaments;
using MatchesReply = Varnu.Tournaments.HttpMessage;
using TeamsReply = Varnu.Teams.HttpMessage;

namespace Gridora.Connection;

public abstract class TournamentsHttpMessage<T>(Func<MatchesReply, T?> find)
    : FromServerHttpMessage<MatchesReply, T>("tournaments", MatchesReply.Parser, find) where T : class;

/// <summary>Failures count as answers here.</summary>
public abstract class TeamsHttpMessage(TeamsReply.Types.Type type)
    : FromServerHttpMessage<TeamsReply, TeamsReply>("teams", TeamsReply.Parser, reply => reply.Type == type ? reply : null);

/// <summary>All matches that concern a team.</summary>
public sealed class VisibleMatchesHttpMessage() : TournamentsHttpMessage<VisibleMatches>(m => m.Success?.VisibleMatches)
{
    public void Send(string teamId) => InternalSend($"/tournaments/teams/{Part(teamId)}/visible_matches");
}

/// <summary>Leagues of the player's own team.</summary>
public sealed class GetLeaguesHttpMessage() : TournamentsHttpMessage<Leagues>(m => m.Success?.Leagues)
{
    public void Send(IReadOnlyCollection<string>? ids)
    {
        if (ids is { Count: > 0 })
            InternalSend($"/tournaments/teams/{Part(OwnPlayer?.TeamId)}/leagues?ids={string.Join(',', ids.Select(Part))}");
    }

    static IOwnPlayer? OwnPlayer => ServiceImplementationHolder<IOwnPlayer>.Implementation;
}

/// <summary>How a match stands.</summary>
public sealed class GetMatchHttpMessage() : TournamentsHttpMessage<MatchesReply>(m => m.Success?.MatchStatus is null ? null : m)
{
    public void Send(string matchId) => InternalSend($"/tournaments/matches/{Part(matchId)}");
}

public sealed class GetOtherTeamProfileHttpMessage() : TeamsHttpMessage(TeamsReply.Types.Type.GetTeamProfile)
{
    public void Send(string teamId) => InternalSend($"/teams/{Part(teamId)}/profile");
}

/// <summary>Teams that the player could join.</summary>
public sealed class JoinableTeamsHttpMessage() : TeamsHttpMessage(TeamsReply.Types.Type.GetJoinableTeam)
{
    const int DefaultNumber = 10;
    const string AnyName = "__ALL__";

    /// <summary>Only those whose names hold the filter, if there is one.</summary>
    public void Send(string? filter)
    {
        var player = ServiceImplementationHolder<IOwnPlayer>.Implementation?.UserId;
        var number = ConfigurationManager.Handler<GenericsReader>().GetInt("recommendedTeamsNumber", DefaultNumber);
        var name = string.IsNullOrEmpty(filter) ? AnyName : filter;
        InternalSend($"/teams/joinable/player/{Part(player)}/count/{number}/search/{Part(name)}");
    }
}
