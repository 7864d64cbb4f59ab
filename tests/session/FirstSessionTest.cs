/*
 * Starts the built program in a window, clicks through it by coordinates and follows it by the
 * lines it logs. Because the window's nodes cannot be queried, Locate or a TutorialPlayer first
 * performs the same clicks in a GameHost and records where they landed. Play then runs the program
 * on the test's data folder and checks that it ends cleanly. Several runs in one test share that
 * folder, so accounts and worlds carry over between them.
 */
using System.Diagnostics;
using System.Numerics;
using System.Text.RegularExpressions;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Server;
using Gridora.Tests.Tutorial;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Tests.Session;

/// <summary>The real program on a virtual display, by the real clock, with real mouse and keys.</summary>
[Collection("host")]
public sealed partial class FirstSessionTest : IDisposable
{
    /// <summary>The program without a window; killed on disposal.</summary>
    sealed class Background(params string[] options) : IDisposable
    {
        readonly Process process = Process.Start(
            new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Gridora"), options) { RedirectStandardOutput = true })!;

        /// <summary>The next line that it prints.</summary>
        public string Line => process.StandardOutput.ReadLine() ?? "";

        /// <summary>
        /// Waits for the exit, so that the process no longer uses its files when the data folder is
        /// deleted.
        /// </summary>
        public void Dispose()
        {
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
    }

    // What to click, and the log line that follows.
    static readonly (string Name, string Mark)[] signIn = [("login_guest", "UIGuestConfirmationPopup is open"), ("guest_continue", "UIMainPage is open")];

    /// <summary>
    /// The order matters, because each click needs the popup that the one before it opened. The
    /// English row is clicked while the game is in Arabic, so its position has to be found in that
    /// state too.
    /// </summary>
    static readonly (string Name, string Mark)[] changeLanguage =
    [
        ("UIHeader/avatar", "UIProfilePopup is open"),
        ("settingsButton", "UISettingsPopup is open"),
        ("options_language/simpleButton", "UILanguagePopup is open"),
        ("العربية/menu_select", "The language is ar"),
        ("English/menu_select", "The language is en"),
    ];

    static readonly (string Name, string Mark)[] closeSettings =
        [("UISettingsPopup/Close", "UISettingsPopup is closed"), ("UIProfilePopup/Close", "UIProfilePopup is closed")];

    readonly VirtualDisplay display = new();
    readonly DirectoryInfo data = Directory.CreateTempSubdirectory("session-");

    /// <summary>The window's steps last as long as they like, so each step's clicks are repeated until the log names the next one.</summary>
    [Fact]
    public async Task A_new_player_is_led_through_the_tutorial_to_a_real_play()
    {
        var clicks = Locate(signIn);
        List<(string Step, Vector2 At)> moves;
        using (var game = new GameHost(TutorialPlayer.Options))
        {
            // The first real match is live in both worlds, which puts its button in the same place.
            game.Skip(TimeSpan.FromMinutes(2));
            var player = new TutorialPlayer(game);
            player.Finish();
            // The host measures y from the bottom in pixels and the window from the top in scaled
            // units. At a height of 2000 pixels and a scale factor of 2, a click at y 500 becomes
            // (2000 - 500) / 2 = 750.
            moves = [.. player.Clicks.Select(click => (click.Step, new Vector2(click.At.X, Screen.Pixels.Y - click.At.Y) / Screen.ScaleFactor)).Distinct()];
        }

        // The world must exist before the program starts, because the program would otherwise
        // create its own in that folder.
        await CreateWorldJustBeforeKickOff();
        Play(window =>
        {
            window.WaitFor("The login buttons are shown");
            // The positions come from a host that signs in to the main page, but here the tutorial
            // follows the sign-in, so the second click waits for a different page.
            Click(window, clicks[0], clicks[1] with { Mark = "UIEditPlayerDetailsPage is open" });
            window.Click(moves[0].At.X, moves[0].At.Y);
            // Selects the text already in the field, so that typing replaces it.
            window.Press("ctrl+a");
            window.Type("Robin");
            // Only once, because a second click would hit a row of the next page.
            Click(window, (moves[1].At.X, moves[1].At.Y, "Tutorial step: SelectTeam"));
            var began = Stopwatch.GetTimestamp();
            // Reads the newest step from the log and repeats that step's clicks until the log
            // names another. The pattern also stores the value in step.
            while (window.LastValue("Tutorial step: ") is not "done" and var step)
            {
                Assert.True(Stopwatch.GetElapsedTime(began) < TimeSpan.FromMinutes(4), $"Stuck at {step}");
                var due = moves.Where(move => move.Step == step).ToList();
                // A step without recorded clicks goes on by itself, so there is only the next
                // step's line to wait for.
                if (due.Count == 0)
                    window.WaitFor("Tutorial step: ");
                due.ForEach(move => window.Click(move.At.X, move.At.Y));
            }

            // The step may have passed long ago, so earlier log lines count too.
            window.WaitFor("Tutorial step: Touchdown", ever: true);
        });
        // The second run reaches the main page without any click, because the account was kept in
        // the data folder.
        Play(window => window.WaitFor("UIMainPage is open"));
        // The program has ended by now, so a server can open the same world and show what was
        // really stored.
        await using var server = await GameServer.Start(new ServerOptions { DataFolder = Path.Combine(data.FullName, "world") });
        var human = server.World.Do(() => server.World.Records.All<Gridora.Server.Player>().Single(player => !player.IsBot));
        Assert.Equal(("Robin", 2u, true), (human.Name, human.Level, human.ClubId is not null));
    }

    [Fact]
    public async Task A_player_changes_the_language_scrolls_and_sees_a_match_go_live()
    {
        // Ten clicks in all: two to sign in, five for the language, two to close the popups and
        // one for the home button. So [..^3] is the first seven, [^3..^1] the two that close and
        // [^1] the home button.
        var clicks = Locate([.. signIn, .. changeLanguage, .. closeSettings, ("UIFooter/home", "goes live")]);
        await CreateWorldJustBeforeKickOff();
        // Popups that open by themselves would take the clicks, so this server has no campaigns and no live reward.
        await using var server = await GameServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(data.FullName, "world"),
            ConfigurationFolder = Path.Combine(Files.Shipped, "configuration"),
            PackBundles = (category, now) => GameHost.PackerFor(category, campaigns: "").Pack(category, now),
        });
        server.World.Feature<RewardsFeature>().OffersLiveReward = false;
        server.World.Feature<PublisherFeature>().AnnouncesSeasons = false;
        Play(window =>
        {
            window.WaitFor("The login buttons are shown");
            Click(window, clicks[..^3]);
            // The language popup is still open and covers the close buttons. Locate presses Escape
            // at the same point.
            window.Press("Escape");
            window.WaitFor("UILanguagePopup is closed");
            Click(window, clicks[^3..^1]);

            var list = new SKRectI(300, 180, 780, 420);
            var before = window.Look(list);
            window.Drag(540, 1500, 540, 1100);
            // Compares the pixels of a part of the list until they differ from those before the
            // drag, because scrolling writes no log line to wait for.
            Assert.True(SpinWait.SpinUntil(() => !window.Look(list).SequenceEqual(before), TimeSpan.FromMinutes(1)), "The list does not scroll");

            // The home button scrolls back to the top, where the match may be live already.
            window.Click(clicks[^1].X, clicks[^1].Y);
            // The match may have gone live during the steps before, so earlier log lines count
            // too.
            window.WaitFor(clicks[^1].Mark, ever: true);
        }, "--connect", $"127.0.0.1:{server.TcpPort}", "--http", $"{server.HttpPort}");
    }

    [Fact]
    public void A_new_player_is_known_again_and_starts_anew_when_the_server_has_forgotten_everybody()
    {
        var clicks = Locate(signIn);
        Play(window =>
        {
            window.WaitFor("The login buttons are shown");
            Click(window, clicks);
        }, "--no-tutorial");
        Play(window => window.WaitFor("UIMainPage is open"));
        // Removes only the server's world. The client's files stay in the data folder, so it
        // returns with an account that the new world does not know.
        Directory.Delete(Path.Combine(data.FullName, "world"), true);
        Play(window => window.WaitFor("UIGuestReplacedPopup is open"), "--no-tutorial");
    }

    [Fact]
    public void A_second_game_with_the_same_account_ends_the_first_one()
    {
        var clicks = Locate(signIn);
        var second = data.CreateSubdirectory("second").FullName;
        using var server = new Background("--server", "--no-tutorial", "--data", data.FullName);
        // Reading the line blocks until the server has printed its ports, so both games connect to
        // a server that is ready.
        var ports = Ports().Match(server.Line);
        string[] there = ["--connect", "127.0.0.1:" + ports.Groups[1].Value, "--http", ports.Groups[2].Value];
        Play(window =>
        {
            window.WaitFor("The login buttons are shown");
            Click(window, clicks);
            // The copied files give the second game the account of the first. GetFiles skips
            // subfolders, so neither the world nor the target folder is copied.
            foreach (var file in data.GetFiles())
                if (file.Name != "in-use")
                    file.CopyTo(Path.Combine(second, file.Name));
            using var other = new Background(["--no-window", "--guest", "--data", second, .. there]);
            window.WaitFor("UIStolenLoginPopup is open");
        }, there);
    }

    [Fact]
    public void A_damaged_world_is_set_aside_when_the_player_agrees()
    {
        Vector2 agree;
        using (var game = new GameHost(new() { SignIn = false }))
        {
            UIWrapper.OpenPopup<UIDamagedWorldPopup>();
            // The click in the host serves to find the button's position, which is then turned
            // from the host's upward y to the window's downward y.
            agree = game.Click("world_damaged_new") / Screen.ScaleFactor;
            agree.Y = Screen.Size.Y - agree.Y;
        }

        File.WriteAllText(Path.Combine(data.CreateSubdirectory("world").FullName, "world.db"), "damaged");
        Play(window =>
        {
            window.WaitFor("UIDamagedWorldPopup is open");
            Click(window, (agree.X, agree.Y, "UIMainPage is open"));
        }, "--guest");
        // The old world was moved with its content unchanged, not deleted.
        Assert.Equal("damaged", File.ReadAllText(Path.Combine(data.FullName, "world.broken", "world.db")));
    }

    /// <summary>
    /// After the reminder is logged, Play asks the window to end and expects exit code 0, all while
    /// the game is still minimised.
    /// </summary>
    [Fact]
    public void A_minimised_game_ends_when_asked() => Play(window =>
    {
        window.WaitFor("UIMainPage is open");
        window.Minimise();
        window.WaitFor("Reminder ");
    }, "--guest");

    public void Dispose()
    {
        display.Dispose();
        data.Delete(true);
    }

    /// <summary>The nodes of another process are out of reach, so the same clicks are made in a host first to find their positions.</summary>
    static (float X, float Y, string Mark)[] Locate((string Name, string Mark)[] clicks)
    {
        using var game = new GameHost(new() { SignIn = false });
        return Array.ConvertAll(clicks, click =>
        {
            // The language popup lies above the settings at this point and has to be closed first.
            // The real run does the same with a key press.
            if (click.Name == "UISettingsPopup/Close")
                game.PressEscape();
            // The click is really carried out, so the host moves on to the screen on which the
            // next name can be found.
            var position = game.Click(click.Name) / Screen.ScaleFactor;
            return (position.X, Screen.Size.Y - position.Y, click.Mark);
        });
    }

    /// <summary>
    /// Waits for the mark after each click, so that the next one does not land on a screen that is
    /// about to change.
    /// </summary>
    static void Click(RealWindow window, params (float X, float Y, string Mark)[] clicks)
    {
        foreach (var (x, y, mark) in clicks)
        {
            window.Click(x, y);
            window.WaitFor(mark);
        }
    }

    /// <summary>A season begins two minutes before its first match.</summary>
    async Task CreateWorldJustBeforeKickOff()
    {
        // The clock is set back by the length of the break and stands still while the world is
        // created. When the program later runs on the real time, that break is already over or
        // nearly so.
        var server = await GameServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(data.FullName, "world"),
            ConfigurationFolder = Path.Combine(Files.Shipped, "configuration"),
            // A quarter of the day is the break before the match.
            Clock = new WorldClock(DateTimeOffset.UtcNow - ServerOptions.DefaultMatchDay / 4, speed: 0),
        });
        // Disposing the server closes the world, so that the program under test can open it.
        await server.DisposeAsync();
    }

    /// <summary>
    /// The checks come after the play: the program has to end with exit code 0 and must have
    /// reported no errors. If the play throws, the window is still disposed.
    /// </summary>
    void Play(Action<RealWindow> play, params string[] options)
    {
        using var window = new RealWindow(display, "Gridora", ["--data", data.FullName, .. options]);
        play(window);
        Assert.Equal(0, window.End());
        Assert.Empty(window.Errors);
    }

    /// <summary>
    /// From "tcp 4000 http 4001" the first group takes 4000 and the second 4001.
    /// </summary>
    [GeneratedRegex(@"tcp (\d+) http (\d+)")]
    private static partial Regex Ports();
}
