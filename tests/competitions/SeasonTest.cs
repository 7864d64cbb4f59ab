/*
 * Compares what the home page shows with what the server has recorded, from the countdown through
 * live play and the result to the next season. The static properties read the first match's row
 * anew at each use, because rows are reused and the order changes. Shown takes score and leads
 * from the screen and Look takes the same pair from the server, so the two can be compared
 * directly.
 */
using System.Text.RegularExpressions;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Tests.Session;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Competitions;

/// <summary>Watches the home page against a real server.</summary>
[Collection("host")]
public class SeasonTest
{
    static UIMainPage Home => (UIMainPage)UIWrapper.CurrentPage!;

    /// <summary>
    /// Other entries may stand above the first match, so its index is looked up rather than taken
    /// as 0.
    /// </summary>
    static UIMatchItem Top => Home.osa.VisibleRow(Home.osa.Data!.ToList().IndexOf(First))!.Root.Get<UIMatchItem>()!;

    static MatchCard Card => IsLive ? Top.live : Top.still;

    static bool IsLive => Top.live.Node.Active;

    static MatchData First => Home.osa.Data!.OfType<MatchData>().First();

    /// <summary>The score and the number of plays that the first team leads, as shown in the top row.</summary>
    static (string Score, int Leads) Shown =>
        (Regex.Replace(Card.centre.Text, "<[^>]*>", ""), (int)MathF.Round(((ShareBar)Top.live.share!.Sprite!.Picture).Share * UIMatchItem.Plays));

    [Fact]
    public void The_home_page_follows_a_match_from_countdown_to_result()
    {
        using var game = new GameHost();
        var match = (MatchScheduleData)First;
        var wait = Math.Ceiling((match.Schedule.StartDateTime - DateTimeUtils.GetCurrentTime()).TotalSeconds);
        // The cast keeps the division whole: 110 s must read 01:50, while 110 / 60 = 1.83 would be
        // rounded to 02.
        Assert.Equal($"Kick-off in {(int)wait / 60:00}:{wait % 60:00}", Card.note.Text);
        game.PassUntil(() => IsLive, (float)wait + 1);
        Assert.InRange((DateTimeUtils.GetCurrentTime() - match.Schedule.StartDateTime).TotalSeconds, 0, 1);

        var seen = new HashSet<(string, int)>();
        var pulse = Card.centre.Get<ClipPlayer>()!;
        Assert.False(pulse.IsPlaying);
        game.PassUntil(() => Shown.Score != "0 - 0", 300);
        Assert.True(pulse.IsPlaying);
        // The row is reused, and must not keep the size that the pulse had when the page closed.
        game.Click("UIFooter/competitions");
        game.Click("UIFooter/home");
        game.WaitFor<UIMainPage>();
        Assert.Equal(1, Card.centre.Rect.Scale.X);
        // Only the score is compared during play, since the bar glides towards its value. The full
        // pair is compared once the match has ended.
        for (; IsLive; game.Pass(1))
        {
            Assert.Equal(Look(game, match.Id).Score, Shown.Score);
            seen.Add(Shown);
        }

        Assert.True(seen.Count > 11, "The score and the bar stand still");
        // The finished match must keep its place at the top, with the final result, until the next
        // one goes live.
        Assert.Equal((match.Id, Look(game, match.Id)), (First.Id, Shown));
        game.PassUntil(() => IsLive, 180);
        Assert.NotEqual(match.Id, First.Id);
    }

    [Fact]
    public void A_live_match_is_resynchronized_after_a_server_restart()
    {
        using var game = new GameHost();
        // Waits for a moment when screen and server agree on a score other than 0 - 0, so that the
        // figures kept during the outage are meaningful.
        game.PassUntil(() => IsLive && Shown.Score != "0 - 0" && Shown == Look(game, First.Id), 300);
        var before = Shown;
        game.StopServer();
        game.Pass(20);
        // Without a server the row stays live and keeps the last known figures.
        Assert.Equal((true, before), (IsLive, Shown));
        game.StartServer();
        game.PassUntil(() => Shown == Look(game, First.Id), 20);
        game.PassUntil(() => Managers.Get<LeaguesManager>()!.GetLeague(First.MatchLeagueDetails.LeagueId) is not null, 20);
        game.PassUntil(() => !IsLive, 360);
        Assert.Equal(Look(game, First.Id), Shown);
    }

    [Fact]
    public void One_season_follows_another()
    {
        using var game = new GameHost(new() { MatchDay = TimeSpan.FromSeconds(30) });
        var number = Managers.Get<LeaguesManager>()!.GetCurrentSeason();
        game.PassUntil(
            () =>
            {
                // This is checked each time the condition is tested, so the list may not be empty
                // even briefly while the seasons change.
                Assert.NotEmpty(Home.osa.Data!);
                return Managers.Get<LeaguesManager>()!.GetCurrentSeason() > number;
            },
            atMost: 13 * 30 + 20);
        // The uncollected results of the old season are listed below it.
        game.PassUntil(() => First.IsLive, 30);
        Assert.True(First.MatchLeagueDetails.IsFirstMatch);
        var results = Home.osa.Data!.OfType<MatchScoreData>().Select(result => result.Id).ToList();
        var starts = game.OnServer(world => results.ConvertAll(id => world.Records.Get<Gridora.Server.Match>(id).Start));
        Assert.True(starts.Count > 5);
        // The server's start times prove the order: the latest result comes first.
        Assert.Equal(starts.OrderDescending(), starts);
    }

    /// <summary>
    /// One case puts the game to sleep for five minutes, the other sets its clock back by as much.
    /// Either way the cup's start date must match the server's kick-off again.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_cups_kick_off_moves_with_the_match_day(bool sleeps)
    {
        using var game = new GameHost(new() { MatchDay = TimeSpan.FromSeconds(60) });
        game.PassUntil(() => IsLive);
        game.Pass(10);
        if (sleeps)
            game.Sleep(TimeSpan.FromMinutes(5));
        else
            game.Host.Platform.WallClock -= TimeSpan.FromMinutes(5);
        game.Pass(8);

        var start = game.OnServer(world => Gridora.Server.MatchDays.KickOff(world, "gridora_cup", 1));
        // The server's time is in UTC and the league's start date is local, so it is converted
        // before comparing.
        Assert.Equal(WallClock.ToLocal(start.UtcDateTime), Managers.Get<LeaguesManager>()!.GetLeague("gridora_cup_" + PlayerData.UserInfo.TeamId)!.StartDate);
    }

    /// <summary>The same as <see cref="Shown"/>, from the server's records.</summary>
    static (string Score, int Leads) Look(GameHost game, string match) => game.OnServer(world =>
    {
        // The away team is shown first. Its leads are the plays that the home team does not lead,
        // so each play counts for one of the two.
        var record = world.Records.Get<Gridora.Server.Match>(match);
        return ($"{record.AwayScore} - {record.HomeScore}", Gridora.Server.Match.PlayCount - record.HomeLeads);
    });
}
