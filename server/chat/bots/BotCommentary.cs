/*
 * Chooses a topic and facts for bots when a match starts, a play ends, a match ends or a season
 * ends, and hands them to BotVoice. The match handlers go through WatchingClubs and the season
 * handler through HasAudience, so that bots do not talk to an empty room. Kick-offs and plays must
 * also be recent, since a match that catches up raises its events late. BotHelp uses the same two
 * checks, WatchingClubs and IsRecent.
 */
namespace Gridora.Server;

/// <summary>Bots comment on their club's matches and seasons.</summary>
static class BotCommentary
{
    /// <summary>
    /// In points, for a lead of either side; a tie is close too.
    /// </summary>
    const int CloseMargin = 7;
    /// <summary>
    /// Counted from 1, like the number of plays ended in OnPlayEnded.
    /// </summary>
    const int FirstLatePlay = 7;

    public static void Register(Registry registry)
    {
        registry.On<MatchStarted>((world, started) =>
        {
            if (!IsRecent(world, started.Match.Start))
                return;
            foreach (var club in WatchingClubs(world, started.Match))
                BotVoice.Remark(world, club, Topic.KickOff, ChatFacts.Of(world, club));
        });
        registry.On<PlayEnded>((world, ended) =>
        {
            foreach (var club in WatchingClubs(world, ended.Match))
                OnPlayEnded(world, club, ended.Match, ended.Play);
        });
        registry.On<MatchEnded>((world, ended) =>
        {
            // There is no check for recency here, so a result is commented on even if the match
            // was simulated late.
            foreach (var club in WatchingClubs(world, ended.Match))
            {
                var topic = Lead(club, ended.Match) switch { > 0 => Topic.Won, < 0 => Topic.Lost, _ => Topic.Tied };
                BotVoice.Answer(world, club, topic, ChatFacts.Of(world, club, ended.Match));
            }
        });
        registry.On<SeasonEnded>((world, ended) =>
        {
            foreach (var (club, place, next) in ended.Placements.Where(placement => BotVoice.HasAudience(world, placement.Club)))
            {
                // Division 1 is the highest, so a smaller number is a step up: from 3 to 2 is a
                // promotion, from 3 to 4 a relegation. The comparison needs the club to be in its
                // old division still.
                var topic = next < club.Division ? Topic.Promoted : next > club.Division ? Topic.Relegated : Topic.Stayed;
                BotVoice.Answer(world, club, topic, new ChatFacts([]).With("division", Leagues.Numeral(next)).With("place", ChatFacts.Ordinal(place)));
            }
        });
    }

    /// <summary>The clubs of a match that have a human member online.</summary>
    public static IEnumerable<Club> WatchingClubs(World world, Match match) =>
        world.Online.Keys.Select(id => world.Records.Get<Player>(id).ClubId).Distinct()
            .Where(match.Fixture.Involves).Select(id => world.Records.Get<Club>(id!));

    /// <summary>A match that catches up raises events for moments long past.</summary>
    public static bool IsRecent(World world, DateTimeOffset time) => world.Now - time < TimeSpan.FromSeconds(10);

    /// <summary>
    /// Positive if the club leads. At 14 to 21 the home club gets -7 and the away club 7.
    /// </summary>
    static long Lead(Club club, Match match) => ((long)match.HomeScore - match.AwayScore) * (match.Fixture.Home == club.Id ? 1 : -1);

    static void OnPlayEnded(World world, Club club, Match match, Play play)
    {
        // The count of plays ended is also the index of the next play, whose start serves as the
        // time this one ended. After the last play there is no next one, so the count is checked
        // before StartOf.
        var (played, outcome) = (match.Plays.IndexOf(play) + 1, play.Outcome!);
        // The last play is covered by the comment on the result.
        if (played == Match.PlayCount || !IsRecent(world, match.StartOf(played)))
            return;

        var scored = outcome.Points > 0 && outcome.HomeWon == (match.Fixture.Home == club.Id);
        // Null if the club did not score or the scorer's record is gone. The scorer fact is then
        // missing, which rules out lines that name one.
        var scorer = scored ? world.Records.Find<Player>(outcome.Scorer) : null;
        var facts = ChatFacts.Of(world, club, match).With("points", outcome.Points);
        if (scorer != null)
            facts.With("scorer", scorer.Name);

        var scoreTopic = outcome.Key == "field_goal" ? Topic.FieldGoal : Topic.Touchdown;
        // The first branch that holds decides, and a failed draw falls through to the next. A
        // human's score is answered without a draw. For a bot's score in a close late play,
        // CloseScore has a chance of 1/2 and the score topic 1/2 × 2/3 = 1/3, which leaves 1/6 for
        // silence.
        if (scorer is { IsBot: false })
            BotVoice.Answer(world, club, scoreTopic, facts);
        else if (played >= FirstLatePlay && Math.Abs(Lead(club, match)) <= CloseMargin && world.Random.Next(2) == 0)
            BotVoice.Remark(world, club, Topic.CloseScore, facts);
        else if (scored && world.Random.Next(3) > 0)
            BotVoice.Remark(world, club, scoreTopic, facts, aboutId: scorer?.Id);
        else if (!scored && outcome.Points > 0 && world.Random.Next(3) == 0)
            BotVoice.Remark(world, club, Topic.Conceded, facts);
    }
}
