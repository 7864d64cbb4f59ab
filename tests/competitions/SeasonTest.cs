using System.Text.RegularExpressions;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Home;
using Gridora.Ui.Look;

namespace Gridora.Tests.Competitions;

/// <summary>Watches the home page, without any input, against a real server.</summary>
[Collection("host")]
public class SeasonTest
{
    static MatchCard Card => IsLive ? SeasonHost.Top.live : SeasonHost.Top.still;

    static bool IsLive => SeasonHost.Top.live.Node.Active;

    static MatchData First => (MatchData)SeasonHost.Home.osa.Data![0];

    /// <summary>The score and the number of plays that the first team leads, as shown in the top row.</summary>
    static (string Score, int Leads) Shown =>
        (Regex.Replace(Card.centre.Text, "<[^>]*>", ""), (int)MathF.Round(((ShareBar)Card.share.Sprite!.Picture).Share * UIMatchItem.Plays));

    [Fact]
    public void The_home_page_follows_a_match_from_countdown_to_result()
    {
        using var season = new SeasonHost();
        var match = (MatchScheduleData)First;
        var wait = Math.Ceiling((match.Schedule.StartDateTime - DateTimeUtils.GetCurrentTime()).TotalSeconds);
        Assert.Equal($"Kick-off in {(int)wait / 60:00}:{wait % 60:00}", Card.note.Text);
        season.PassUntil(() => IsLive, (float)wait + 1);
        Assert.InRange((DateTimeUtils.GetCurrentTime() - match.Schedule.StartDateTime).TotalSeconds, 0, 1);

        var seen = new HashSet<(string, int)>();
        for (; IsLive; season.Pass(1))
        {
            Assert.Equal(season.Look(match.Id).Score, Shown.Score);
            seen.Add(Shown);
        }

        Assert.True(seen.Count > 11, "The score and the bar stand still");
        Assert.Equal((match.Id, season.Look(match.Id)), (First.Id, Shown));
        season.PassUntil(() => IsLive, 180);
        Assert.NotEqual(match.Id, First.Id);
    }

    [Fact]
    public void A_live_match_is_resynchronized_after_a_server_restart()
    {
        using var season = new SeasonHost();
        season.PassUntil(() => IsLive && Shown.Score != "0 - 0" && Shown == season.Look(First.Id), 300);
        var before = Shown;
        season.StopServer();
        season.Pass(20);
        Assert.Equal((true, before), (IsLive, Shown));
        season.StartServer();
        season.PassUntil(() => Shown == season.Look(First.Id), 20);
        season.PassUntil(() => Managers.Get<LeaguesManager>()!.GetLeague(First.MatchLeagueDetails.LeagueId) is not null, 20);
        season.PassUntil(() => !IsLive, 360);
        Assert.Equal(season.Look(First.Id), Shown);
    }

    [Fact]
    public void One_season_follows_another()
    {
        using var season = new SeasonHost(secondsADay: 30);
        var number = Managers.Get<LeaguesManager>()!.GetCurrentSeason();
        season.PassUntil(
            () =>
            {
                Assert.NotEmpty(SeasonHost.Home.osa.Data!);
                return Managers.Get<LeaguesManager>()!.GetCurrentSeason() > number;
            },
            atMost: 13 * 30 + 20);
        season.PassUntil(() => IsLive, 30);
        Assert.True(First.MatchLeagueDetails.IsFirstMatch);
    }
}
