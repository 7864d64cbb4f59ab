using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// An HTTP request and its response. It runs on a background thread and completes on the main thread, at the start of a frame. Any status
/// code counts as a response; <see cref="Problem"/> is set only if no complete response arrived.
/// </summary>
public sealed class HttpCall : IOperation
{
    /// <summary>A response without an end would fill the disk or the memory.</summary>
    const long MaxLength = 64 << 20;

    readonly HttpMethod method;
    readonly byte[]? body;
    readonly CancellationTokenSource abort = new();
    readonly CancellationToken shutdown = Http.Shutdown;
    AtomicFile? file;
    long received;
    bool sent;

    static HttpCall() => Statics.OnReset(() => Latency = null);

    HttpCall(HttpMethod method, string address, byte[]? body = null)
    {
        this.method = method;
        this.body = body;
        Address = address;
    }

    /// <summary>Holds back complete responses, for a host that simulates a slow network. Its first argument is the request's timeout in seconds.</summary>
    public static Func<float, CancellationToken, Task>? Latency { get; set; }

    public string Address { get; }

    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Timeout in seconds, from sending to the last byte; 0 for none.</summary>
    public float TimeOut { get; set; }

    /// <summary>The file to save the body of a successful response to. It appears only when complete.</summary>
    public string? IntoFile { get; set; }

    /// <summary>Called once when the request finishes, whatever the outcome.</summary>
    public Action<HttpCall>? Ended { get; set; }

    public bool IsDone { get; private set; }

    public HttpProblem Problem { get; private set; }

    /// <summary>The HTTP status code; 0 if there was no response.</summary>
    public int Status { get; private set; }

    /// <summary>Whether a complete response with a 2xx status arrived.</summary>
    public bool Succeeded => IsDone && Problem == HttpProblem.None && Status is >= 200 and < 300;

    public Dictionary<string, string> ReplyHeaders { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The response's Content-Length, or -1.</summary>
    public long Length { get; private set; } = -1;

    /// <summary>The response body, unless it was saved to a file.</summary>
    public byte[] Bytes { get; private set; } = [];

    public string Text
    {
        get
        {
            using var reader = new StreamReader(new MemoryStream(Bytes));
            return reader.ReadToEnd();
        }
    }

    /// <summary>
    /// Download progress from 0 to 1. Without a Content-Length it still increases with every chunk, so that stall detection isn't
    /// triggered.
    /// </summary>
    public float Progress
    {
        get
        {
            const double Usual = 1 << 20;
            double here = Interlocked.Read(ref received);
            if (IsDone)
                return 1;
            if (Length > 0)
                return (float)Math.Min(1, here / Length);
            return here > 0 ? (float)(0.02 + 0.97 * here / (here + Usual)) : 0;
        }
    }

    public static HttpCall Get(string address) => new(HttpMethod.Get, address);

    public static HttpCall Head(string address) => new(HttpMethod.Head, address);

    public static HttpCall Post(string address, byte[] body, string type = "application/octet-stream") =>
        new(HttpMethod.Post, address, body) { Headers = { ["Content-Type"] = type } };

    /// <summary>Decodes the body as an image; null if it isn't one.</summary>
    public SKImage? ReadImage() => ImageFile.ReadEncoded(Bytes);

    public HttpCall Send()
    {
        if (sent)
            throw new InvalidOperationException("The request has already been sent");
        sent = true;
        BackgroundWork.Run(Run, () => IsDone);
        return this;
    }

    /// <summary>
    /// Cancels the request and leaves no file. <see cref="Ended"/> is still called. Does nothing once the request has finished.
    /// </summary>
    public void Abort() => abort.Cancel();

    async Task Run()
    {
        var problem = HttpProblem.Network;
        try
        {
            problem = await Transfer();
        }
        catch (OperationCanceledException)
        {
            problem = HttpProblem.TimedOut;
        }
        catch (Exception e)
        {
            // Log only the host: the full URL may contain secrets.
            Log.Warning($"{method} to {new Uri(Address).Host}: {(e.InnerException ?? e).Message}");
        }

        if (shutdown.IsCancellationRequested)
            file?.Dispose();
        else
            App.Post(() => End(problem));
    }

    async Task<HttpProblem> Transfer()
    {
        if (!Uri.TryCreate(Address, UriKind.Absolute, out var address) || !WebAddress.IsWeb(address))
            return HttpProblem.Address;
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(abort.Token, shutdown);
        // A runner stops the game's clock during the request, so real time must not end it.
        if (TimeOut > 0 && BackgroundWork.Runner is null)
            stop.CancelAfter(TimeSpan.FromSeconds(TimeOut));

        address = LocalServer.Find(address);
        using var request = new HttpRequestMessage(method, address);
        if (body is not null)
            request.Content = new ByteArrayContent(body);
        foreach (var (name, value) in Headers)
            if (!request.Headers.TryAddWithoutValidation(name, value))
                request.Content?.Headers.TryAddWithoutValidation(name, value);

        using var reply = await Http.For(address).SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop.Token);
        foreach (var (name, values) in reply.Headers.Concat(reply.Content.Headers))
            ReplyHeaders[name] = string.Join(", ", values);
        Length = reply.Content.Headers.ContentLength ?? -1;
        Status = (int)reply.StatusCode;

        // An error page must not overwrite a good file.
        if (IntoFile is not null && reply.IsSuccessStatusCode && (file = AtomicFile.Create(IntoFile)) is null)
            return HttpProblem.File;
        var problem = await Receive(await reply.Content.ReadAsStreamAsync(stop.Token), stop.Token);
        if (Latency is { } latency)
            await latency(TimeOut, stop.Token);
        return problem;
    }

    async Task<HttpProblem> Receive(Stream stream, CancellationToken stop)
    {
        var memory = new MemoryStream();
        var buffer = new byte[1 << 15];
        while (await stream.ReadAsync(buffer, stop) is > 0 and var count)
        {
            if (file is null)
                memory.Write(buffer, 0, count);
            else if (!file.Write(buffer.AsSpan(0, count)))
                return HttpProblem.File;
            if (Interlocked.Add(ref received, count) > MaxLength)
                return HttpProblem.TooLong;
        }

        Bytes = memory.ToArray();
        return file is null || file.Finish() ? HttpProblem.None : HttpProblem.File;
    }

    void End(HttpProblem problem)
    {
        if (abort.IsCancellationRequested)
            problem = HttpProblem.Aborted;
        if (problem == HttpProblem.None && file?.Commit() == false)
            problem = HttpProblem.File;
        file?.Dispose();
        if (shutdown.IsCancellationRequested)
            return;
        Problem = problem;
        IsDone = true;
        Ended?.Invoke(this);
    }
}
