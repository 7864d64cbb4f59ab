/*
 * Builds one fixed season of ten clubs and the screen samples that show it. A sample first runs
 * Fill, which signs in, sets the profile, registers the other clubs and delivers the league, cup
 * and rankings, and only then opens its page or popup. The builders share the club index from 0 to
 * 9: Club, Rank and Day all derive their values from it, and index 2 is the player's own club.
 * Tests reuse the same data, so changed numbers or match ids here alter their expected values.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Varnu.Tournaments;
using DayType = Varnu.Tournaments.Day.Types.Type;

namespace Gridora.Tests.Competitions;

/// <summary>The player's team is third in division 3, in the semi-final of the cup, and 57th of 200 in the world.</summary>
sealed class LeagueSamples : ScreenSamples
{
    static readonly string[] names =
    [
        "Granite Lynx", "Old Mill Kestrels", "Saltmarsh Herons", "Lantern Otters", "Quarry Anvils",
        "Windmill Hares", "Redrock Mules", "Thornfield Stags", "Night Ferrymen", "Pinewood Stoats",
    ];

    static readonly string[] countries = ["us", "de", "jp", "fr"];

    public override IEnumerable<ScreenSample> Samples =>
    [
        ScreenSample.Page<UILeaguesPage>(() => Fill()),
        Detail("Standings", () => FakeSeason.League),
        Detail("Matches", () => FakeSeason.League, tab: 1),
        Detail("Cup", () => FakeSeason.Cup),
        Detail("World", () => FakeServer.Juno.Id),
        Detail("Division", () => FakeServer.Juno.Id, tab: 1),
        Detail("Champions", () => FakeServer.Juno.Id, tab: 2),
        Detail("Missing", () => "unknown"),
        Filled(nameof(UICompetitionInfoPopup), () => Open<UICompetitionInfoPopup>(FakeSeason.League)),
        Filled(nameof(UIDivisionsPopup), UIWrapper.OpenPopup<UIDivisionsPopup>),
        Filled(nameof(UILiveMatchProgressionConfirmPopup), () =>
        {
            // The popup takes its match from the navigation manager, so the match must be stored
            // before the popup is shown.
            FakeSeason.Match("live", -5).ConvertToClientMatch(out var match);
            Managers.Get<GR_NavigationManager>()!.SetLastLiveMatchData(match);
            UIWrapper.Show<UILiveMatchProgressionConfirmPopup>();
        }),
    ];

    public static void Fill(uint division = 3)
    {
        FakeSeason.Session(FakeSeason.Own);
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Own, team => team.Division = division));
        // The own club is skipped because the profile set just above already supplies it.
        for (var i = 0; i < names.Length; i++)
            if (Club(i) is var club && club.Id != FakeSeason.Own)
                Managers.Get<Gridora.Teams.TeamsManager>()!.AddOrUpdateOtherTeamsData(new(new Varnu.Teams.Team { Id = club.Id, Name = club.Name, Logo = new() { Bg = club.Logo.Bg } }));
        FakeSeason.Leagues(League(), Cup(), Rankings());
    }

    /// <summary>
    /// The popup gets no argument: it reads the selected league from the navigation manager, so the
    /// id has to be set before opening.
    /// </summary>
    public static T Open<T>(string leagueId) where T : UIPopup
    {
        Managers.Get<GR_NavigationManager>()!.SetSelectedLeagueID(leagueId);
        UIWrapper.OpenPopup<T>();
        return (T)UIWrapper.CurrentPopup!;
    }

    /// <summary>
    /// Club i stands at place i + 1, which puts club 2 third. Start offsets are (day - 7) * 100 -
    /// 10, so day 6 starts at -110, day 7 at -10 and is running, and day 8 at 90.
    /// </summary>
    public static League League() => FakeSeason.LeagueOf(FakeSeason.League, league =>
    {
        (league.LeagueLogo, league.LeagueInfo.CurrentRanking) = (new() { Logo = "main_league" }, 3);
        league.Ranks.Add(Enumerable.Range(0, 10).Select(i => Rank(i + 1, i)));
        for (var day = 1; day <= 9; day++)
        {
            var info = new Match.Types.League { Id = FakeSeason.League, Name = "main_league", SingleRoundRobin = new() { Day = (uint)day, Last = 9 } };
            league.Days.Add(Day(day, DayType.League, info, matches: 5, startsIn: (day - 7) * 100 - 10));
        }
    });

    /// <summary>
    /// The rounds start at -350, -150, 50, 250 and 450, so the first two are finished. The
    /// semi-final has three matches because the own club plays in match index 2; with fewer it
    /// would drop out of that round.
    /// </summary>
    public static League Cup() => FakeSeason.LeagueOf(FakeSeason.Cup, cup =>
    {
        (cup.LeagueLogo, cup.LeagueInfo.NextMatch) = (new() { Logo = "gridora_cup" }, LeagueInfo.Types.NextMatch.Semifinal);
        (DayType Type, int Matches)[] rounds = [(DayType.RoundOf16, 5), (DayType.QuarterFinal, 4), (DayType.Semifinal, 3), (DayType.FinalThirdPlace, 1), (DayType.Final, 1)];
        foreach (var (i, (type, matches)) in rounds.Index())
            cup.Days.Add(Day(i + 1, type, new() { Id = FakeSeason.Cup, Name = "gridora_cup", SingleElimination = new() { Type = type } }, matches, (i - 2) * 200 + 50));
        foreach (var match in cup.Days.Skip(3).SelectMany(day => day.Matches))
            match.Team1 = match.Team2 = null;
        // Leaves one semi-final half decided, while both finals have no teams at all.
        cup.Days[2].Matches[0].Team2 = null;
    });

    public static League Rankings() => FakeSeason.LeagueOf("rankings_world_own", league =>
    {
        league.LeagueLogo = new() { Logo = "rankings_world" };
        // Only the chosen place gets club 2, since 3 + place % 7 stays within 3 to 9. Rows run
        // from the last place to the first; the champions are reversed again to run from 1.
        IEnumerable<Rank> Rows(int count, int own) => Enumerable.Range(1, count).Select(place => Rank(place, place == own ? 2 : 3 + place % 7)).Reverse();
        league.LeagueInfo.WorldRanking = new()
        {
            WorldRanking = { Rows(200, own: 57) }, TeamWorldRank = Rank(57, 2),
            DivisionRanking = { Rows(40, own: 17) }, TeamDivisionRank = Rank(17, 2),
            ReigningChampions = { Rows(5, own: 2).Reverse() },
        };
    });

    /// <summary>
    /// Club must be within 0 to 9, or the name lookup fails. Place 57 gives division (57 - 1) / 20
    /// + 1 = 3, and club 2 gets 18,345 - 2,222 = 16,123 yards.
    /// </summary>
    public static Rank Rank(int place, int club) => new()
    {
        Rank_ = (uint)place,
        Team = new() { Id = Club(club).Id, Name = names[club], Country = countries[club % countries.Length], Division = $"{(place - 1) / 20 + 1}" },
        MatchesWon = (uint)(9 - club), MatchesLost = (uint)club, PointsScored = (uint)(190 - 11 * club), PointsTaken = (uint)(90 + 9 * club),
        YardScored = (uint)(18_345 - 1_111 * club),
    };

    static Team Club(int i) => new() { Id = i == 2 ? FakeSeason.Own : new((char)('0' + i), 40), Name = names[i], Logo = new() { Bg = (uint)(2 * i + 1) } };

    /// <summary>
    /// Pairs club i with club 9 - i, so up to five matches use no club twice. Ids follow the
    /// pattern "main_league-7-3", with the match index counted from zero.
    /// </summary>
    static Day Day(int number, DayType type, Match.Types.League info, int matches, int startsIn) => new()
    {
        Number = (uint)number,
        Type = type,
        // The same date for all days, even close to midnight.
        Date = FakeSeason.At(0),
        VisibleFrom = FakeSeason.At(startsIn),
        Matches =
        {
            Enumerable.Range(0, matches).Select(i => FakeSeason.Match($"{info.Name}-{number}-{i}", startsIn, match =>
            {
                (match.Team1, match.Team2, match.League) = (Club(i), Club(9 - i), info);
                // Splits finished days from the running one: -110 gets a score, -10 does not.
                if (startsIn < -60)
                    match.Score = new() { Team1Score = 21, Team2Score = (uint)(3 * i) };
            })),
        },
    };

    /// <summary>
    /// The id is a function so that it is read when the sample opens, after Fill.
    /// </summary>
    static ScreenSample Detail(string variant, Func<string> leagueId, int tab = 0) => Filled(nameof(UILeaguesDetailPopup) + variant, () =>
        Open<UILeaguesDetailPopup>(leagueId()).Node.Below<UITabSections>()?.Signal_OnTabSelected(tab));

    static ScreenSample Filled(string name, System.Action open) => new(name, () =>
    {
        Fill();
        open();
    });
}
