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
        var match = world.Records.Find<Match>(request.MatchId);
        if (match != null) Matches.Play(world, match);

        connection.Follows = request.MatchId;
        caller.Reply(new()
        {
            SubscribeMatchResponse = new() { SubscribedMatch = new() { MatchId = request.MatchId, MatchStatus = match.StatusToWire() } },
        });
    }

    public static void Unsubscribe(Caller caller, UnsubscribeMatchRequest request)
    {
        if (caller.Connection.Follows == request.MatchId) caller.Connection.Follows = null;
    }

    public static void Send(World world, string matchId, ActionEvent update)
    {
        foreach (var connection in world.Online.Values)
            if (connection.Follows == matchId) world.Send(connection, new() { ActionEvent = update });
    }
}
