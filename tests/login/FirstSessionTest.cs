/*
 * Starts the built executable as separate processes and checks a guest's account across several
 * runs. `Play` opens a window on the virtual display, runs the given steps, then demands exit code
 * 0 and no errors. All runs of a test share one temporary data folder, which is how a later run
 * knows the guest of an earlier one.
 */
using System.Diagnostics;
using System.Text.RegularExpressions;
using Gridora.Tests.Session;

namespace Gridora.Tests.Login;

/// <summary>The real program, in a window on a display that nobody sees, used by mouse.</summary>
public sealed partial class FirstSessionTest : IDisposable
{
    readonly VirtualDisplay display = new();
    readonly DirectoryInfo data = Directory.CreateTempSubdirectory("session-");

    [Fact]
    public void A_guest_gets_home_is_known_again_and_starts_anew_when_the_server_has_forgotten_everybody()
    {
        Play(BecomeGuest);
        // Nothing is clicked here: the stored guest must reach the main page unaided.
        Play(window => window.WaitFor("UIMainPage is open"));
        // Removes only the world and leaves the player's own files, so the next run presents a
        // guest that no longer exists there.
        Directory.Delete(Path.Combine(data.FullName, "world"), true);
        Play(window =>
        {
            window.WaitFor("UIGuestReplacedPopup is open");
            Thread.Sleep(1000);
            display.Shot("/tmp/s5.png");
        });
    }

    [Fact]
    public void A_second_game_with_the_same_account_ends_the_first_one()
    {
        var second = data.CreateSubdirectory("second").FullName;
        using var server = Process.Start(new ProcessStartInfo(
            Path.Combine(AppContext.BaseDirectory, "Gridora"), ["--server", "--data", Path.Combine(data.FullName, "server")]) { RedirectStandardOutput = true })!;
        try
        {
            // Blocks until the server prints its ports. A line with "tcp 5000 http 5001" would
            // give 5000 for `--connect` and 5001 for `--http`.
            var ports = Ports().Match(server.StandardOutput.ReadLine()!);
            string[] there = ["--connect", "127.0.0.1:" + ports.Groups[1].Value, "--http", ports.Groups[2].Value];
            Play(window =>
            {
                BecomeGuest(window);
                // Copies the top-level files only, so the folders "second" and "server" are left
                // out. With them the other game logs in as the same guest.
                foreach (var file in data.GetFiles())
                    if (file.Name != "in-use")
                        file.CopyTo(Path.Combine(second, file.Name));
                using var other = Process.Start(Path.Combine(AppContext.BaseDirectory, "Gridora"), ["--no-window", "--guest", "--data", second, .. there]);
                window.WaitFor("UIStolenLoginPopup is open");
                Thread.Sleep(1000);
                display.Shot("/tmp/s6.png");
                // Disposing a `Process` only releases the handle, so the game has to be ended
                // explicitly.
                other.Kill();
            }, there);
        }
        finally
        {
            server.Kill();
        }
    }

    public void Dispose()
    {
        display.Dispose();
        data.Delete(true);
    }

    static void BecomeGuest(RealWindow window)
    {
        // The page is covered until the game knows that nobody was here before.
        window.WaitFor("UIWaitingForLoginPopup is closed");
        // Clicks go to fixed window positions, so a changed layout of the login page or of the
        // confirmation popup needs new numbers here.
        window.Click(800, 1645);
        window.WaitFor("UIGuestConfirmationPopup is open");
        window.Click(540, 1326);
        window.WaitFor("UIMainPage is open");
    }

    void Play(Action<RealWindow> play, params string[] options)
    {
        using var window = new RealWindow(display, "Gridora", ["--data", data.FullName, .. options]);
        play(window);
        Assert.Equal(0, window.End());
        Assert.Empty(window.Errors);
    }

    [GeneratedRegex(@"tcp (\d+) http (\d+)")]
    private static partial Regex Ports();
}
