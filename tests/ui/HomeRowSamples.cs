/*
 * Puts the fake server into the middle of a match day, so that the main page sample has content in
 * its rows. Fill sets up the profile, trainings, matches, season pass and footer badges in turn.
 * Day builds each match from common defaults and then applies a callback for what differs, and
 * Schedule places times relative to the current time.
 */
using Gridora.Core;
using Gridora.Tests.Competitions;
using Gridora.Tests.Player;
using Gridora.Tests.SeasonPass;
using Gridora.Ui;
using Varnu.Tournaments;

namespace Gridora.Tests.Ui;

/// <summary>Sample data for the home page in the middle of a match day.</summary>
static class HomeRowSamples
{
    static readonly Team herons = Team("herons", "Saltmarsh Herons", 1);
    static readonly Team anvils = Team("anvils", "Quarry Anvils", 7);
    static readonly Team otters = Team("otters", "Lantern Otters", 10);

    public static void Fill()
    {
        FakeSeason.Profile(FakeSeason.Team(herons.Id));
        FakeTrainings.Offer(FakeTrainings.Training(FakeTrainings.Camp, -1));
        FakeTrainings.Subscribed(2, FakeTrainings.Row("a", 1340), FakeTrainings.Row(FakeServer.Juno.Id, 1000));
        // The four days cover a finished match, a live one, one starting in 14 minutes and one 26
        // hours away.
        FakeServer.Matches(
            Day(6, herons, anvils, match => match.Score = new() { Team1Score = 21, Team2Score = 24 }),
            Day(7, anvils, herons, match =>
            {
                match.LiveScore = new() { Team1Score = 10, Team2Score = 17 };
                // Started 7.6 minutes ago with a length of 11, so the match still has 3.4 minutes
                // to run when the sample is filled.
                match.Schedule = Schedule(-7.6);
            }),
            Day(8, herons, otters, match => match.Schedule = Schedule(14)),
            Day(9, otters, herons, match => match.Schedule = Schedule(60 * 26)));
        FakeSeasonPass.Begin(FakeSeasonPass.State(690, id: "7", claimed: [1, 3, 5, 7]));
        // The footer must already exist here, so Fill can only run once the UI is up.
        UIWrapper.Footer!.uiFooterButtonBaseList[3].SetBadge(4);
        UIWrapper.Footer!.uiFooterButtonBaseList[4].SetBadge(2);
    }

    static Team Team(string id, string name, uint logo) => new() { Id = id, Name = name, Logo = new() { Bg = logo } };

    static Schedule Schedule(double minutes) =>
        new() { Time = DateTimeUtils.ConvertToIso(DateTimeUtils.GetCurrentTime().AddMinutes(minutes)), DurationInSeconds = 11 * 60 };

    static Match Day(uint day, Team home, Team guests, Action<Match> set)
    {
        var match = new Match
        {
            Id = $"day {day}",
            Team1 = home,
            Team2 = guests,
            League = new() { Id = "main_league_herons", Name = "main_league", SingleRoundRobin = new() { Day = day, Last = 9 } },
            ProceedingInfo = new() { Team1InTheLead = 5, Team2InTheLead = 6 },
        };
        set(match);
        return match;
    }
}
