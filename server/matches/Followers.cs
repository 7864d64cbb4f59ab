/*
 * Stores a subscription as a match id on the connection, so there is no separate list of followers
 * to maintain. Subscribing answers with the whole match. After that, each send walks the online
 * connections and picks those that follow the match.
 */
using Varnu.Tournaments;

namespace Gridora.Server;

/// <summary>Subscriptions to a match's live updates. A client follows one match at a time.</summary>
static class Followers
{
    public static void Subscribe(Caller caller, SubscribeMatchRequest request)
    {
        var (world, connection) = (caller.World, caller.Connection);
        // Cleared before Matches.Read, which can settle due plays and send updates: a client
        // subscribing again would get those ahead of the status that already includes them.
        connection.Follows = null;
        if (Matches.Read(world, request.MatchId) is not { } match)
        {
            caller.Reply(new() { SubscribeMatchResponse = new() { Failure = new() { Reason = Failure.Types.Reason.MatchNotFound, MatchId = request.MatchId } } });
            return;
        }

        connection.Follows = match.Id;
        caller.Reply(Status(match));
    }

    public static void Unsubscribe(Caller caller, UnsubscribeMatchRequest request)
    {
        // An unsubscribe for an earlier match must not end a newer subscription.
        if (caller.Connection.Follows == request.MatchId)
            caller.Connection.Follows = null;
    }

    public static void Send(World world, string matchId, ActionEvent update) => Send(world, matchId, () => new() { ActionEvent = update });

    /// <summary>Sends the whole match again. Clients know no smaller update for changed owners or times.</summary>
    public static void SendStatus(World world, Match match) => Send(world, match.Id, () => Status(match));

    /// <summary>
    /// The message is built per follower, so an unwatched match costs no conversion.
    /// </summary>
    static void Send(World world, string matchId, Func<FromServer> message)
    {
        foreach (var connection in world.Online.Values)
            if (connection.Follows == matchId)
                world.Send(connection, message());
    }

    static FromServer Status(Match match) =>
        new() { SubscribeMatchResponse = new() { SubscribedMatch = new() { MatchId = match.Id, MatchStatus = match.StatusToWire() } } };
}
