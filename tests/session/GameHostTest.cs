/*
 * Checks the test harness itself: what GameHost refuses, how it handles time and replies, and
 * whether a run can be repeated. Tests that need a game create their own GameHost and dispose of
 * it at the end, so the game's static state, such as Time and Network, is read while that host
 * lives. InputSession is a script and not a test. The last test starts the test program as a child
 * process, passes it the script's name and judges the run by its exit code and the picture it
 * leaves.
 */
using System.Diagnostics;
using Gridora.Connection;
using Gridora.Engine;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Tests.Session;

[Collection("host")]
public sealed class GameHostTest
{
    /// <summary>Uses the kinds of input that no screen of a new player needs.</summary>
    public sealed class InputSession : SessionScript
    {
        protected override void Play(GameHost game)
        {
            var page = UIWrapper.CurrentPage!.Node;
            // The field starts with "old", so the check below also shows that typing replaces the
            // text: "oldRed 7" would fail.
            var field = page.At(100, 200, 600, 100, "field").Add<InputField>(made => made.Text = "old");
            game.Type("field", "Red 7");
            game.Press(Key.Enter);
            Assert.Equal(("Red 7", false), (game.Text("field"), field.IsEditing));
            game.Checkpoint("typed");

            // Makes sure that ScrollTo has work to do: the row is either not shown yet or lies
            // below the lower edge, where Y is negative. Afterwards its centre must be on the
            // screen.
            Assert.True(!game.Shows("Day 3/9") || game.Find("Day 3/9").Rect.ScreenCentre.Y < 0);
            game.ScrollTo("UIMainPage/List", "Day 3/9");
            Assert.InRange(game.Find("Day 3/9").Rect.ScreenCentre.Y, 0, Screen.Pixels.Y);
        }
    }

    [Fact]
    public void A_click_that_a_player_could_not_make_fails_with_the_reason()
    {
        using var game = new GameHost();
        string Refusal(string name) => Assert.Throws<InvalidOperationException>(() => game.Click(name)).Message;

        Assert.Contains("footer_home", Refusal("no_such_button"));
        Assert.Contains("ambiguous", Refusal("UIHeader/More"));
        // The button stays visible and under the pointer, so the refusal can come only from its
        // state.
        game.Find("UIHeader/News").Get<UIButtonWrapper>()!.Interactable = false;
        Assert.Contains("not interactable", Refusal("UIHeader/News"));
        // This click must succeed, because what it opens is what covers the footer in the next
        // check.
        game.Click("UIHeader/avatar");
        Assert.Contains("is covered by", Refusal("UIFooter/home"));
    }

    [Fact]
    public void Replies_arrive_without_game_time_passing()
    {
        using var game = new GameHost();
        // Real time is read before the command and compared after it, with no Pass between. The
        // gift must thus be counted by the time Switchboard returns.
        var (now, gifts) = (Time.Real, 0);
        Network.SubscribeToResponse<WalletUpdateMessage>(_ => gifts++);
        game.Switchboard($"give?player={game.PlayerId}&product=energy&amount=5");
        Assert.Equal((now, 1), (Time.Real, gifts));

        var call = HttpCall.Get(Network.Http!.CompleteEndPoint + "/status").Send();
        var other = game.ConnectOtherPlayer();
        Assert.True(call.Succeeded);
        // The list may hold other messages besides the reply, so one match is enough.
        Assert.Contains(other.Send(new() { GetTeamProfileRequest = new() { TeamId = other.Record.Profile.Fields["team_id"].StringValue } }), reply => reply.TeamResponse is not null);
    }

    [Fact]
    public void Two_runs_with_one_seed_are_identical()
    {
        static (int Frames, long NextDraw) Play()
        {
            using var game = new GameHost(GameHostOptions.Everything with { PaintsEveryFrame = false });
            game.Pass(20);
            game.RestartGame();
            game.Pass(130);
            game.Sleep(TimeSpan.FromHours(1));
            game.Pass(130);
            // The frame count reveals a difference in the game's course. The server's next random
            // number reveals a differing count of earlier draws, even if nothing visible changed.
            return (Time.Frame, game.OnServer(world => world.Random.NextInt64()));
        }

        Assert.Equal(Play(), Play());
    }

    [Fact]
    public void The_servers_clock_follows_a_game_that_is_stepped_alone()
    {
        using var game = new GameHost();
        // Steps moves the game through its host, past GameHost. The one Pass after it must bring
        // the server's clock to within a millisecond of the game's.
        game.Host.Steps(600);
        game.Pass(1);
        Assert.Equal(0, (game.OnServer(world => world.Now) - WallClock.UtcNow).TotalSeconds, 0.001);
    }

    [Fact]
    public void A_game_that_was_minimised_for_long_reconnects()
    {
        using var game = new GameHost();
        // Counting starts when the host is already up, so the login awaited below is the one after
        // the minute away.
        var logins = 0;
        Network.SubscribeToResponse<CreateSessionMessage>(_ => logins++);
        game.Minimise();
        game.Skip(TimeSpan.FromMinutes(1));
        game.Resume();
        game.PassUntil(() => logins == 1 && UIWrapper.CurrentPopup is null);
    }

    [Fact]
    public void A_script_plays_in_a_window_with_real_mouse_and_keys()
    {
        var folder = Directory.CreateTempSubdirectory("window-");
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Gridora.Tests"), ["window", folder.FullName, nameof(InputSession)])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        using var process = Process.Start(start)!;
        // The errors are read to the end before the wait: a child that fills this pipe would
        // block, and waiting for it first would never end.
        var errors = process.StandardError.ReadToEnd();
        process.WaitForExit();
        Assert.True(process.ExitCode == 0, errors);
        // The script has one checkpoint, and exactly one file is expected in the folder.
        using var screenshot = SKBitmap.Decode(Assert.Single(folder.GetFiles()).FullName);
        Assert.True(screenshot.Pixels.Distinct().Count() > 100, "The window is blank");
        folder.Delete(true);
    }
}
