using Varnu.Teams;

namespace Gridora.Server;

/// <summary>Requests for help in a play. A player first asks the rate limiter, and each permission is good for one line.</summary>
static class HelpRequests
{
    static readonly TimeSpan interval = TimeSpan.FromMinutes(1);

    public static void AnswerLimiter(Caller caller, GetRateLimiterChatMessageRequest request)
    {
        // The field named match_id carries the club's id. Other kinds of line are not limited.
        var enabled = ChatRequests.OwnClub(caller, request.MatchId) != null && (request.Type != RateLimiterType.MsgAssistance || TryPermit(caller));
        caller.Reply(new() { GetRateLimiterChatMessageResponse = new() { Type = request.Type, MatchId = request.MatchId, Enabled = enabled } });
    }

    /// <summary>Only the match and play are taken from the request, and they must be the club's.</summary>
    public static void Post(Caller caller, Club club, AssistanceMessage request)
    {
        var world = caller.World;
        var limit = world.StateOf<HelpLimit>(caller.Player);
        if (!limit.IsPermitted || world.Records.Find<Match>(request.MatchId) is not { Fixture: var fixture } match)
            return;
        if (!fixture.Involves(club.Id) || match.Plays.Find(play => play.Id == request.ActionId) is not { } play)
            return;

        limit.IsPermitted = false;
        string Logo(string? clubId) => $"sp_TeamLogo_{world.Records.Get<Club>(clubId!).Crest:00}";
        ChatLogs.Post(world, club, caller.Player.Id, new()
        {
            Assistance = new()
            {
                LeagueId = fixture.CompetitionIdFor(club),
                MatchId = match.Id,
                ActionId = play.Id,
                // Clients draw the away side on the left.
                ExtraContent = $"{Logo(fixture.Away)};{Logo(fixture.Home)}",
            },
        });
        world.Raise(new HelpRequested(caller.Player, club, match, play));
    }

    static bool TryPermit(Caller caller)
    {
        var (limit, now) = (caller.World.StateOf<HelpLimit>(caller.Player), caller.World.Now);
        limit.Next = limit.Next.AtMost(now + interval);
        if (now < limit.Next)
            return false;
        (limit.Next, limit.IsPermitted) = (now + interval, true);
        return true;
    }

    [StoredAs("HelpLimit")]
    sealed class HelpLimit : PlayerState
    {
        public DateTimeOffset Next { get; set; }
        public bool IsPermitted { get; set; }
    }
}
