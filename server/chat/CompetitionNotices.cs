/*
 * Turns match and season events into notification cards in the chats of the clubs concerned.
 * Kick-off cards go straight to ChatLogs.Post, because they carry the match's start time; the
 * others go through Notices.Post. Cup results depend on the kind of fixture, so that a club is
 * told once that it is out.
 */
using Varnu.Teams;
using DayType = Varnu.Tournaments.Day.Types.Type;

namespace Gridora.Server;

/// <summary>Posts the cards for kick-offs, cup results and league titles.</summary>
static class CompetitionNotices
{
    public static void Register(Registry registry)
    {
        registry.On<MatchStarted>((world, started) => PostKickOff(world, started.Match));
        registry.On<MatchEnded>((world, ended) => PostCupResult(world, ended.Match));
        registry.On<SeasonEnded>((world, ended) =>
        {
            // The division on the card is the one just won, so it must be read before the club
            // moves to its next one.
            foreach (var (club, _, _) in ended.Placements.Where(placement => placement.Place == 1))
                Notices.Post(world, club, new() { LeagueWinner = new() { Season = (uint)ended.Season.Number, Division = club.Division } });
        });
    }

    static void PostKickOff(World world, Match match)
    {
        foreach (var club in match.Fixture.ClubIds.Select(world.Records.Get<Club>))
        {
            var notice = new NotificationMessage { MatchStart = new() { Cup = match.Fixture.Competition, Division = club.Division, MatchId = match.Id } };
            // The sender is empty, as no member wrote this. The start time keeps a card for a
            // match simulated late at its kick-off, unless the log already has a later line.
            ChatLogs.Post(world, club, "", new() { Notification = notice }, match.Start);
        }
    }

    static void PostCupResult(World world, Match match)
    {
        var fixture = match.Fixture;
        // Both clubs in the match for third place went out in the semi-final.
        if (fixture.Competition != Competition.Cup.Name || fixture.Type == DayType.FinalThirdPlace)
            return;

        var (home, away) = (world.Records.Get<Club>(fixture.Home!), world.Records.Get<Club>(fixture.Away!));
        var (winner, loser) = match.HomeWon ? (home, away) : (away, home);
        // The loser of each cup match that gets this far is out, in the final too. The winner
        // hears something only in the final, as otherwise its cup goes on.
        Notices.Post(world, loser, new() { CupLost = new() { Cup = fixture.Competition, Division = loser.Division } });
        if (fixture.Type == DayType.Final)
            Notices.Post(world, winner, new() { CupWinner = new() { Cup = fixture.Competition, Division = winner.Division } });
    }
}
