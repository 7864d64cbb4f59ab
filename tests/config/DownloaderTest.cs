/*
 * Runs the file downloader against a local server that plays scripted replies, and checks retries,
 * timeouts, sharing, pausing and aborting. Answer picks the reply by the number of requests so
 * far, and Get starts a download to one fixed place and turns its two callbacks into entries in
 * events. RunReal waits for real network traffic, while Steps advances the program's own clock, so
 * a test must wait for the traffic first and only then step towards a timeout.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Tests.Core;
using Gridora.Tests.Services;

namespace Gridora.Tests.Config;

public class DownloaderTest : CoreTest
{
    const string Missing = "HTTP/1.1 404 No\r\nContent-Length: 4\r\n\r\npage";
    const string Later = "HTTP/1.1 503 Later\r\nContent-Length: 0\r\n\r\n";
    const string Good = "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\ngood";
    /// <summary>
    /// Promises nine bytes and sends two, so the client sees progress but no end.
    /// </summary>
    const string Stalls = "HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\ngo";
    const string Silent = "";
    /// <summary>
    /// Gives no length, so the client cannot tell from the header how much will follow.
    /// </summary>
    const string Endless = "HTTP/1.1 200 OK\r\n\r\n";

    sealed class Caller : Component;

    /// <summary>
    /// Serves as a record for the assertions and, through its count, as the position in the
    /// scripted replies.
    /// </summary>
    readonly List<string> requests = [];
    readonly List<string> events = [];
    /// <summary>
    /// Keeps the stalled connections open until the test is disposed.
    /// </summary>
    readonly TaskCompletionSource end = new();
    readonly Caller caller = Make<Caller>();

    string Place => Path.Combine(Data, "file");

    string Content => Files.ReadText(Place) ?? "none";

    /// <summary>
    /// The last reply repeats when the list runs out. With Later and Good, the first request gets
    /// Later and all following ones get Good.
    /// </summary>
    WebServer Answer(params string[] replies) => new(async (request, to) =>
    {
        var reply = replies[Math.Min(requests.Count, replies.Length - 1)];
        requests.Add(request.Split(' ')[1]);
        await to.WriteAsync(reply);
        // Sends blocks of 1,048,576 characters. The loop has no end of its own and stops when a
        // write fails after the client has closed the connection.
        while (reply is Endless)
            await to.WriteAsync(new string('x', 1 << 20));
        if (reply is Stalls or Silent)
            await end.Task;
    });

    /// <summary>
    /// The first callback is recorded as "here" when there is no problem and otherwise as the
    /// problem's name. The second is recorded as "failed", so a failed download leaves two entries,
    /// for example "failed InternalError".
    /// </summary>
    IEnumerator Get(string address, string name = "", FileOperation? operation = null) => VXDownloader.WaitForDownloadedFile(
        Place, address, problem => events.Add($"{name}{problem?.ToString() ?? "here"}"), () => events.Add($"{name}failed"), operation);

    public override void Dispose()
    {
        // Lets the waiting server tasks finish before the base class cleans up.
        end.TrySetResult();
        base.Dispose();
    }

    /// <summary>
    /// The number is the count of requests made. A 404 and a 503 are both tried three times but end
    /// in different errors, and an endless body is given up after one request. In the failing cases
    /// the old file stays as it was.
    /// </summary>
    [Theory]
    [InlineData(new[] { Good }, 1, "here", "good")]
    [InlineData(new[] { Later, Good }, 2, "here", "good")]
    [InlineData(new[] { Missing }, 3, "failed InternalError", "old")]
    [InlineData(new[] { Later }, 3, "failed NetworkError", "old")]
    [InlineData(new[] { Endless }, 1, "failed InternalError", "old")]
    public void A_download_is_tried_up_to_three_times_and_replaces_the_file_only_on_success(
        string[] replies, int asked, string result, string content)
    {
        Files.WriteText(Place, "old");
        using var server = Answer(replies);
        caller.StartRoutine(Get(server.Address + "file"));
        Host.RunReal(() => events.Count > 0);
        Assert.Equal((asked, result, content), (requests.Count, string.Join(' ', events), Content));
        // The downloader adds a query to the address, so the path is compared by its beginning
        // only.
        Assert.All(requests, path => Assert.StartsWith("/file?p=", path));
    }

    [Theory]
    [InlineData(Silent, 12)]
    [InlineData(Stalls, 7)]
    public void A_stalled_download_times_out_without_a_retry(string reply, float seconds)
    {
        using var server = Answer(reply);
        var operation = new FileOperation();
        caller.StartRoutine(Get(server.Address, operation: operation));
        // The request, and for the stalled reply its first bytes, must have arrived before the
        // clock is moved. Otherwise the steps could pass without testing the intended wait.
        Host.RunReal(() => requests.Count == 1 && (reply == Silent || operation.progress > 0));
        // Steps of 0.25 seconds, twice the number of seconds, cover half the limit: 24 steps are 6
        // of 12 seconds. The second run adds 28 steps, or 7 seconds, and so passes the limit at
        // 13.
        Host.Steps((int)(seconds * 2), 0.25f);
        Assert.Empty(events);
        Host.Steps((int)(seconds * 2) + 4, 0.25f);
        Assert.Equal((1, "failed Timeout", "none"), (requests.Count, string.Join(' ', events), Content));
    }

    [Fact]
    public void A_download_whose_caller_was_stopped_still_ends_and_frees_its_target()
    {
        using var server = Answer(Good);
        // Stopping the routine does not stop the download. The second caller joins it, and the
        // third needs a new one, which makes two requests in all.
        caller.Stop(caller.StartRoutine(Get(server.Address, "first ")));
        caller.StartRoutine(Get(server.Address, "second "));
        Host.RunReal(() => events.Contains("second here"));
        caller.StartRoutine(Get(server.Address, "third "));
        Host.RunReal(() => events.Contains("third here"));
        Assert.Equal(2, requests.Count);
    }

    [Fact]
    public void Concurrent_requests_for_the_same_target_share_one_download()
    {
        // The three failures use up the tries of the shared download, and the fourth reply is left
        // for the third caller.
        using var server = Answer(Missing, Missing, Missing, Good);
        var first = caller.StartRoutine(Get(server.Address, "first "));
        var second = caller.StartRoutine(Get(server.Address, "second "));
        // The second caller's routine ends at once, yet its callbacks still come when the shared
        // download ends.
        Assert.Equal((true, false), (first.IsRunning(), second.IsRunning()));
        Host.RunReal(() => events.Count == 4);
        Assert.Equal(["first failed", "second failed", "first InternalError", "second InternalError"], events);
        caller.StartRoutine(Get(server.Address, "third "));
        Host.RunReal(() => events.Count == 5);
        // A new call after the failure starts afresh and does not inherit the old result.
        Assert.Equal(("third here", 4), (events[4], requests.Count));
    }

    [Fact]
    public void A_download_can_be_paused_and_aborted()
    {
        using var server = Answer(Stalls);
        var operation = new FileOperation { paused = true };
        caller.StartRoutine(Get(server.Address, operation: operation));
        // A download that is paused from the start does not even send its request.
        Host.Steps(10);
        Assert.Empty(requests);
        operation.paused = false;
        Host.RunReal(() => operation.progress > 0);
        // Both flags are set together to show that an abort takes effect even while the download
        // is paused.
        operation.paused = operation.aborted = true;
        Host.Steps(3);
        Assert.Equal(["failed", "Aborted"], events);
    }

    [Fact]
    public void A_local_file_is_copied_and_an_empty_address_is_an_error()
    {
        var source = Path.Combine(Data, "source");
        Files.WriteText(source, "copy");
        caller.StartRoutine(Get(new Uri(source).AbsoluteUri));
        Host.Steps(2);
        caller.StartRoutine(Get(""));
        // The empty address is reported within the start of the routine, without a step and
        // without the "failed" callback. The copied file stays in place.
        Assert.Equal(("copy", "here InternalError"), (Content, string.Join(' ', events)));
    }
}
