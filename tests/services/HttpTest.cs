/*
 * Checks HttpCall against small local servers, and which addresses may be redirected or handed to
 * the browser. A call does its work over several frames, so the tests send it and let the host run
 * in real time until IsDone. Problem tells why no complete response came, while an HTTP error
 * status leaves it at None. Downloads go to Target, and the tests look at its folder to see that
 * nothing else is left there.
 */
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Gridora.Engine;
using Gridora.Tests.Engine;

namespace Gridora.Tests.Services;

public class HttpTest : EngineTest
{
    static string Target => Path.Combine(Files.Data, "downloads", "file");

    /// <summary>
    /// Lists all files beside the target, so a leftover partial download would show up. The folder
    /// has to exist by then.
    /// </summary>
    static string[] Left => Directory.GetFiles(Path.GetDirectoryName(Target)!);

    HttpCall Finish(HttpCall call)
    {
        call.Send();
        Host.RunReal(() => call.IsDone);
        return call;
    }

    [Fact]
    public void A_call_sends_headers_and_body_and_returns_the_whole_response()
    {
        // The server sends the raw request back as the body, so call.Text shows exactly what went
        // over the wire.
        using var server = new WebServer((request, to) => to.WriteAsync($"HTTP/1.1 404 No\r\nX-Sign: a\r\n\r\n{request}"));
        var ends = 0;
        var call = HttpCall.Post(server.Address + "a?b=c", "body"u8.ToArray(), "text/plain");
        call.Headers["accept"] = "binary/octet";
        call.Ended = _ => ends++;
        Finish(call);

        // A 404 is a complete response: there is no problem, yet the call did not succeed. Header
        // names match without regard to case, and Ended runs once.
        Assert.Equal((HttpProblem.None, 404, "a", 1, false), (call.Problem, call.Status, call.ReplyHeaders["x-sign"], ends, call.Succeeded));
        Assert.StartsWith("POST /a?b=c HTTP/1.1\r\n", call.Text);
        Assert.Contains("Accept: binary/octet\r\n", call.Text);
        Assert.Contains("Content-Type: text/plain\r\n", call.Text);
        Assert.EndsWith("\r\n\r\nbody", call.Text);
    }

    [Fact]
    public void A_HEAD_request_returns_the_content_length()
    {
        using var server = new WebServer("HTTP/1.1 200 OK\r\nContent-Length: 12\r\n\r\n");
        var call = Finish(HttpCall.Head(server.Address));
        // Length comes from the header, as a HEAD response has no body.
        Assert.Equal((true, 12, 0), (call.Succeeded, call.Length, call.Bytes.Length));
    }

    /// <summary>
    /// The first two addresses are refused for their form. The third is well formed, but nothing is
    /// expected to listen on that port, so connecting fails.
    /// </summary>
    [Theory]
    [InlineData("file:///etc/passwd", HttpProblem.Address)]
    [InlineData("/relative", HttpProblem.Address)]
    [InlineData("http://127.0.0.1:1/", HttpProblem.Network)]
    public void A_call_without_a_response_reports_the_cause(string address, HttpProblem problem) =>
        Assert.Equal(problem, Finish(HttpCall.Get(address)).Problem);

    [Fact]
    public void A_download_appears_atomically_and_reports_progress_without_a_content_length()
    {
        // Holds the server back after each block until the test has looked at the call, so the
        // three blocks cannot arrive at once.
        var next = new SemaphoreSlim(0);
        using var server = new WebServer(async (_, to) =>
        {
            await to.WriteAsync("HTTP/1.1 200 OK\r\n\r\n");
            for (var i = 0; i < 3; i++)
            {
                await to.WriteAsync(new string('x', 10_000));
                await next.WaitAsync();
            }
        });
        var call = HttpCall.Get(server.Address);
        call.IntoFile = Target;
        call.Send();
        // The first block must lift progress above this value, and each later one above the value
        // before it, although the total size is unknown.
        var before = 0.01f;
        for (var i = 0; i < 3; i++)
        {
            Host.RunReal(() => call.Progress > before);
            before = call.Progress;
            // The target must not exist until the whole body has arrived.
            Assert.Equal((false, false), (call.IsDone, File.Exists(Target)));
            next.Release();
        }

        Host.RunReal(() => call.IsDone);
        Assert.Equal((true, 1, 30_000), (call.Succeeded, call.Progress, new FileInfo(Target).Length));
        Assert.Equal([Target], Left);
    }

    [Theory]
    [InlineData(HttpProblem.Aborted)]
    [InlineData(HttpProblem.TimedOut)]
    [InlineData(HttpProblem.Network)]
    public void A_failed_download_keeps_the_old_file(HttpProblem problem)
    {
        Files.WriteText(Target, "old");
        // Keeps the response open after 4 of the announced 10 bytes, so that the call can only end
        // by abort or time-out. In the Network case the server finishes at once, which cuts the
        // body short.
        var hold = new TaskCompletionSource();
        using var server = new WebServer(async (_, to) =>
        {
            await to.WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nhalf");
            if (problem != HttpProblem.Network)
                await hold.Task;
        });
        var call = HttpCall.Get(server.Address);
        call.IntoFile = Target;
        call.TimeOut = problem == HttpProblem.TimedOut ? 0.1f : 0;
        call.Send();
        if (problem == HttpProblem.Aborted)
        {
            // Waits for the first bytes, so that the abort hits a download already under way.
            Host.RunReal(() => call.Progress > 0);
            call.Abort();
        }

        Host.RunReal(() => call.IsDone);
        // Lets the waiting server handler finish before the server is disposed.
        hold.SetResult();
        Assert.Equal(problem, call.Problem);
        Assert.Equal(("old", Target), (File.ReadAllText(Target), Assert.Single(Left)));
    }

    [Fact]
    public void An_error_response_does_not_replace_the_file()
    {
        Files.WriteText(Target, "old");
        using var server = new WebServer("HTTP/1.1 500 No\r\n\r\nsorry");
        var call = HttpCall.Get(server.Address);
        call.IntoFile = Target;
        Finish(call);
        // The body of the error is available as Text instead of going to the file.
        Assert.Equal((HttpProblem.None, 500, "sorry", "old"), (call.Problem, call.Status, call.Text, File.ReadAllText(Target)));
    }

    [Fact]
    public void An_address_can_be_redirected_only_to_this_machine_and_needs_a_trusted_certificate()
    {
        using var key = RSA.Create(2048);
        var request = new CertificateRequest("CN=somebody", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        using var certificate = request.CreateSelfSigned(DateTimeOffset.Now.AddDays(-1), DateTimeOffset.Now.AddDays(1));
        // Has the same subject and key as the first certificate. That the call still fails with it
        // shows that the certificate itself must match, not just its name or key.
        using var other = request.CreateSelfSigned(DateTimeOffset.Now.AddDays(-1), DateTimeOffset.Now.AddDays(1));
        using var server = new WebServer("HTTP/1.1 200 OK\r\n\r\nhere", certificate);
        LocalServer.Replace("game.example", 443, new Uri(server.Address));
        // No certificate has been set yet, so the self-signed one of the server is rejected.
        Assert.Equal(HttpProblem.Network, Finish(HttpCall.Get("https://game.example/")).Problem);
        LocalServer.Certificate = other;
        Assert.Equal(HttpProblem.Network, Finish(HttpCall.Get("https://game.example/")).Problem);
        LocalServer.Certificate = certificate;
        Assert.Equal("here", Finish(HttpCall.Get("https://game.example/")).Text);
        // The address lies outside this machine, and Replace throws instead of redirecting to it.
        Assert.Throws<ArgumentException>(() => LocalServer.Replace("game.example", 443, new Uri("http://192.0.2.1/")));
    }

    /// <summary>
    /// Only http and https pass, in any letter case. An address without a scheme, or one that looks
    /// like a command line option, does not reach the platform.
    /// </summary>
    [Theory]
    [InlineData("https://example.com/a", true)]
    [InlineData("HTTP://example.com", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("example.com", false)]
    [InlineData("--help", false)]
    [InlineData("", false)]
    public void The_browser_gets_web_addresses_only(string address, bool opened)
    {
        Assert.Equal(opened, Web.Open(address));
        Assert.Equal(opened ? 1 : 0, Host.Platform.Opened.Count);
    }
}
