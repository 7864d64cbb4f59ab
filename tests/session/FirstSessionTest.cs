using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Gridora.Tests.Session;

/// <summary>The real program, in a window on a display that nobody sees, used by mouse.</summary>
public sealed partial class FirstSessionTest : IDisposable
{
    /// <summary>The program without a window, until the test is done with it.</summary>
    sealed class Background(params string[] options) : IDisposable
    {
        readonly Process process = Process.Start(
            new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Gridora"), options) { RedirectStandardOutput = true })!;

        /// <summary>The next line that it prints.</summary>
        public string Line => process.StandardOutput.ReadLine() ?? "";

        public void Dispose()
        {
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
    }

    readonly VirtualDisplay display = new();
    readonly DirectoryInfo data = Directory.CreateTempSubdirectory("session-");

    [Fact]
    public async Task A_new_player_is_known_again_and_starts_anew_when_the_server_has_forgotten_everybody()
    {
        await SessionWorld.Found(data.FullName);
        foreach (var steps in new[] { SessionStep.First, SessionStep.Return })
            Play(window => Array.ForEach(steps, step => step.Play(window)));
        Directory.Delete(Path.Combine(data.FullName, "world"), true);
        Play(window => window.WaitFor("UIGuestReplacedPopup is open"));
    }

    [Fact]
    public void A_second_game_with_the_same_account_ends_the_first_one()
    {
        var second = data.CreateSubdirectory("second").FullName;
        using var server = new Background("--server", "--data", Path.Combine(data.FullName, "server"));
        var ports = Ports().Match(server.Line);
        string[] there = ["--connect", "127.0.0.1:" + ports.Groups[1].Value, "--http", ports.Groups[2].Value];
        Play(window =>
        {
            Array.ForEach(SessionStep.First[..3], step => step.Play(window));
            foreach (var file in data.GetFiles())
                if (file.Name != "in-use")
                    file.CopyTo(Path.Combine(second, file.Name));
            using var other = new Background(["--no-window", "--guest", "--data", second, .. there]);
            window.WaitFor("UIStolenLoginPopup is open");
        }, there);
    }

    public void Dispose()
    {
        display.Dispose();
        data.Delete(true);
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
