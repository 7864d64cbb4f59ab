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
    const string Stalls = "HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\ngo";
    const string Silent = "";

    sealed class Caller : Component;

    readonly List<string> requests = [];
    readonly List<string> told = [];
    readonly TaskCompletionSource end = new();
    readonly Caller caller = Make<Caller>();

    string Place => Path.Combine(Data, "file");

    string Content => Files.ReadText(Place) ?? "none";

    WebServer Answer(params string[] replies) => new(async (request, to) =>
    {
        var reply = replies[Math.Min(requests.Count, replies.Length - 1)];
        requests.Add(request.Split(' ')[1]);
        await to.WriteAsync(reply);
        if (reply is Stalls or Silent)
            await end.Task;
    });

    IEnumerator Get(string address, string name = "", FileOperation? operation = null) => VXDownloader.WaitForDownloadedFile(
        Place, address, problem => told.Add($"{name}{problem?.ToString() ?? "here"}"), () => told.Add($"{name}failed"), operation);

    public override void Dispose()
    {
        end.TrySetResult();
        base.Dispose();
    }

    [Theory]
    [InlineData(new[] { Good }, 1, "here", "good")]
    [InlineData(new[] { Later, Good }, 2, "here", "good")]
    [InlineData(new[] { Missing }, 3, "failed InternalError", "old")]
    [InlineData(new[] { Later }, 3, "failed NetworkError", "old")]
    public void A_file_is_asked_for_up_to_three_times_and_replaced_only_by_a_good_one(string[] replies, int asked, string result, string content)
    {
        Files.WriteText(Place, "old");
        using var server = Answer(replies);
        caller.StartRoutine(Get(server.Address + "file"));
        Host.RunReal(() => told.Count > 0);
        Assert.Equal((asked, result, content), (requests.Count, string.Join(' ', told), Content));
        Assert.All(requests, path => Assert.StartsWith("/file?p=", path));
    }

    [Theory]
    [InlineData(Silent, 12)]
    [InlineData(Stalls, 7)]
    public void A_download_that_stands_still_is_given_up_at_once(string reply, float seconds)
    {
        using var server = Answer(reply);
        var operation = new FileOperation();
        caller.StartRoutine(Get(server.Address, operation: operation));
        Host.RunReal(() => requests.Count == 1 && (reply == Silent || operation.progress > 0));
        Host.Steps((int)(seconds * 2), 0.25f);
        Assert.Empty(told);
        Host.Steps((int)(seconds * 2) + 4, 0.25f);
        Assert.Equal((1, "failed Timeout", "none"), (requests.Count, string.Join(' ', told), Content));
    }

    [Fact]
    public void Who_asks_for_the_same_place_shares_the_download()
    {
        using var server = Answer(Missing, Missing, Missing, Good);
        var first = caller.StartRoutine(Get(server.Address, "first "));
        var second = caller.StartRoutine(Get(server.Address, "second "));
        Assert.Equal((true, false), (first.IsRunning(), second.IsRunning()));
        Host.RunReal(() => told.Count == 4);
        Assert.Equal(["first failed", "second failed", "first InternalError", "second InternalError"], told);
        caller.StartRoutine(Get(server.Address, "third "));
        Host.RunReal(() => told.Count == 5);
        Assert.Equal(("third here", 4), (told[4], requests.Count));
    }

    [Fact]
    public void Who_asked_can_hold_a_download_and_stop_it()
    {
        using var server = Answer(Stalls);
        var operation = new FileOperation { paused = true };
        caller.StartRoutine(Get(server.Address, operation: operation));
        Host.Steps(10);
        Assert.Empty(requests);
        operation.paused = false;
        Host.RunReal(() => operation.progress > 0);
        operation.paused = operation.aborted = true;
        Host.Steps(3);
        Assert.Equal(["failed", "Aborted"], told);
    }

    [Fact]
    public void A_file_of_this_machine_is_copied_and_an_empty_address_is_none()
    {
        var source = Path.Combine(Data, "source");
        Files.WriteText(source, "copy");
        caller.StartRoutine(Get(new Uri(source).AbsoluteUri));
        Host.Steps(2);
        caller.StartRoutine(Get(""));
        Assert.Equal(("copy", "here InternalError"), (Content, string.Join(' ', told)));
    }
}
