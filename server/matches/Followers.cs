using Varnu.Tournaments;

namespace Gridora.Server;

/// <summary>Subscriptions to a match's live updates. A client follows one match at a time.</summary>
static class Followers
{
    /// <summary>Replies even for an unknown match: the client handles no failure here and would keep waiting.</summary>
    public static void Subscribe(Caller caller, SubscribeMatchRequest request)
    {
        var (world, connection) = (caller.World, caller.Connection);
        connection.Follows = null;
        var match = Matches.Read(world, request.MatchId);

        connection.Follows = request.MatchId;
        caller.Reply(Status(request.MatchId, match));
    }

    public static void Unsubscribe(Caller caller, UnsubscribeMatchRequest request)
    {
        if (caller.Connection.Follows == request.MatchId) caller.Connection.Follows = null;
    }

    public static void Send(World world, string matchId, ActionEvent update) => Send(world, matchId, () => new() { ActionEvent = update });

    /// <summary>Sends the whole match again. Clients know no smaller update for changed owners or times.</summary>
    public static void SendStatus(World world, Match match) => Send(world, match.Id, () => Status(match.Id, match));

    static void Send(World world, string matchId, Func<FromServer> message)
    {
        foreach (var connection in world.Online.Values)
            if (connection.Follows == matchId) world.Send(connection, message());
    }

    static FromServer Status(string matchId, Match? match) =>
        new() { SubscribeMatchResponse = new() { SubscribedMatch = new() { MatchId = matchId, MatchStatus = match.StatusToWire() } } };
}
