/*
 * Builds messages from matches as they are stored and simulates nothing, so callers that need
 * current data must let Matches catch up first. A fixture becomes a summary with score, times and
 * lead counts, while a match becomes a status with all its plays. Results of single plays go into
 * that status and are also sent live when Matches settles a play. A fixture may have no stored
 * match yet, so the score, status and lead converters accept null.
 */
using Varnu.Tournaments;
using Wire = Varnu.Tournaments;

namespace Gridora.Server;

/// <summary>Converts matches and plays to protocol messages. Team1 is the home side.</summary>
static class MatchMessages
{
    /// <summary>The match as the given club sees it: competition ids differ per club.</summary>
    public static Wire.Match ToWire(this Fixture fixture, World world, Club viewer)
    {
        var match = world.Records.Find<Match>(fixture.Id);
        var wire = new Wire.Match
        {
            Id = fixture.Id,
            Team1 = Opponent(world, fixture.Home),
            Team2 = Opponent(world, fixture.Away),
            League = new()
            {
                Id = fixture.CompetitionIdFor(viewer),
                Name = fixture.Competition,
            },
            ProceedingInfo = match.LeadsToWire(),
        };
        // The same Round number is sent as the day of a league, but as RoundOf in any other
        // competition.
        if (fixture.Competition == Competition.League.Name)
            wire.League.SingleRoundRobin = new() { Day = (uint)fixture.Round, Last = Leagues.Rounds };
        else
            wire.League.SingleElimination = new() { RoundOf = (uint)fixture.Round, Type = fixture.Type };

        // A missing match fails this pattern too and is sent as not yet over, with a zero live
        // score and planned times.
        if (match is { IsOver: true })
        {
            wire.Score = match.ScoreToWire();
        }
        else
        {
            // The client expects a live score even before kick-off.
            wire.LiveScore = match.ScoreToWire();
            var start = match?.Start ?? MatchDays.KickOff(world, fixture.Competition, fixture.Round);
            var end = match?.End ?? MatchDays.End(world, fixture.Competition, fixture.Round);
            // The duration runs from the first play's start to the last one's end, pauses
            // included. With plays of 60 seconds and pauses of 30, it is 10 * 90 + 60 = 960
            // seconds.
            wire.Schedule = Schedule(start, (int)(end - start).TotalSeconds);
        }
        return wire;
    }

    public static MatchScore ScoreToWire(this Match? match) =>
        match == null ? new() : new() { Team1Score = match.HomeScore, Team2Score = match.AwayScore };

    public static MatchStatus StatusToWire(this Match? match)
    {
        var status = new MatchStatus { Score = match.ScoreToWire() };
        foreach (var (i, play) in match?.Plays.Index() ?? [])
        {
            var action = new Wire.Action
            {
                Id = play.Id,
                Team1 = SideToWire(play.Home, match!.Fixture.Home!),
                Team2 = SideToWire(play.Away, match.Fixture.Away!),
            };
            // The outcome decides, not the clock: a play whose time is up but which is not settled
            // yet still goes out with its schedule.
            if (play.Outcome == null)
                action.Schedule = Schedule(match.StartOf(i), match.PlaySeconds);
            else
                action.ActionResult = play.ResultToWire(match);
            status.Actions.Add(action);
        }
        return status;
    }

    public static Wire.Player ToWire(this Runner runner) => new()
    {
        Id = runner.Id,
        Name = runner.Name,
        Points = runner.Yards,
        IsOwner = runner.IsOwner,
        Level = runner.Level,
    };

    /// <summary>
    /// Needs a play with an outcome. StatusToWire checks for one, and Matches.Settle sets it before
    /// calling this.
    /// </summary>
    public static ActionResult ResultToWire(this Play play, Match match)
    {
        var outcome = play.Outcome!;
        // The game shows the credited player with this club's crest and colours, and a failed attack is credited to the losing side.
        var creditsLoser = play.Of(!outcome.HomeWon).Runners.Exists(runner => runner.Id == outcome.Credited);
        // The scores are this play's points alone, and the final points are yards. For TeamId,
        // take a blocked play that the home side won, credited to an away attacker: HomeWon and
        // creditsLoser are both true, so the comparison is false and selects the away club.
        var result = new ActionResult
        {
            ScoringKey = outcome.Key,
            Team1Score = outcome.HomeWon ? outcome.Points : 0,
            Team2Score = outcome.HomeWon ? 0 : outcome.Points,
            PlayerId = outcome.Credited,
            TeamId = match.Fixture.ClubId(outcome.HomeWon != creditsLoser),
            Team1FinalPoints = play.Home.Yards,
            Team2FinalPoints = play.Away.Yards,
        };
        Narration.AddTo(result, outcome);
        return result;
    }

    static Wire.Match.Types.ProceedingInfo LeadsToWire(this Match? match)
    {
        // Without a match this gives 6 to 5 for the home side, the same as HomeLeads counts when
        // all 11 plays are tied.
        var home = match?.HomeLeads ?? (Match.PlayCount + 1) / 2;
        return new() { Team1InTheLead = (uint)home, Team2InTheLead = (uint)(Match.PlayCount - home) };
    }

    /// <summary>
    /// A null id means that the opponent is not known yet, and leaves the team unset in the
    /// message.
    /// </summary>
    static Wire.Team? Opponent(World world, string? clubId)
    {
        if (clubId == null)
            return null;
        var club = world.Records.Get<Club>(clubId);
        return new() { Id = club.Id, Name = club.Name, Logo = new() { Bg = club.Crest, Fg = club.Crest } };
    }

    static ActionTeam SideToWire(Side side, string clubId) => new()
    {
        TeamId = clubId,
        PointsSum = side.Yards,
        Players = { side.Runners.Select(ToWire) },
    };

    static Schedule Schedule(DateTimeOffset start, int seconds) => new() { Time = start.ToWire(), DurationInSeconds = (uint)seconds };
}
