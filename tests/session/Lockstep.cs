using System.Collections.Concurrent;
using System.Diagnostics;
using Gridora.Connection;
using Gridora.Engine;
using ServerConnection = Gridora.Server.Connection;

namespace Gridora.Tests.Session;

/// <summary>
/// Removes thread timing from a game and its server. Background work ends before the call that started it returns, and a frame
/// begins only when the server has handled every request and its replies have arrived. So the server sees TCP and HTTP requests in
/// the order in which the game made them, and the game sees every reply in the next frame, unless <see cref="Latency"/> delays it.
/// </summary>
sealed class Lockstep
{
    /// <summary>Real time; reached only when something hangs.</summary>
    static readonly TimeSpan timeout = TimeSpan.FromMinutes(2);

    /// <summary>By the client's port.</summary>
    readonly ConcurrentDictionary<int, (ServerConnection Connection, Task Running)> accepted = [];

    /// <summary>The server's end of the game's connection.</summary>
    (int Port, ServerConnection Connection, Task Running)? peer;

    readonly List<HeldResponse> heldResponses = [];
    readonly List<(DateTimeOffset Due, Action Work)> scheduledWork = [];
    TaskCompletionSource<HeldResponse> nextHeld = new();
    TimeProvider clock = TimeProvider.System;
    DateTimeOffset? messagesDue;
    bool areMessagesHeld;
    bool hasWorked;

    /// <summary>Whether the last frame began with a message or the result of background work.</summary>
    public bool LastFrameHadResults { get; private set; }

    /// <summary>While it is set, the server's messages do not reach the game.</summary>
    public bool HoldsMessages { get; set; }

    /// <summary>
    /// Returns the seconds by which the network delays what arrives next: an HTTP response, or a message with all that follow it
    /// meanwhile. Null delivers everything in the next frame.
    /// </summary>
    public Func<float>? Latency { get; set; }

    /// <summary>Replaces <see cref="Latency"/> for HTTP responses.</summary>
    public Func<float>? HttpLatency { get; set; }

    DateTimeOffset Now => clock.GetUtcNow();

    public void Attach(HeadlessHost host, TimeProvider? clock = null)
    {
        this.clock = clock ?? TimeProvider.System;
        BackgroundWork.Runner = RunToEnd;
        BackgroundWork.Scheduler = (delay, work) => scheduledWork.Add((Now + delay, work));
        HttpCall.Latency = HoldResponse;
        host.BeforeStep = () =>
        {
            RunScheduledWork();
            LastFrameHadResults = HasResults();
            if (!areMessagesHeld)
                messagesDue = null;
            hasWorked = false;
        };
    }

    /// <summary>Waits for what the disposed game has cancelled. Scheduled work is lost, as in a process that ends.</summary>
    public void Detach()
    {
        heldResponses.ForEach(response => Finish(response.Running!));
        heldResponses.Clear();
        scheduledWork.Clear();
    }

    public void OnAccepted(int port, ServerConnection connection, Task running) => accepted[port] = (connection, running);

    /// <summary>Whether the next frame will begin with a message or the result of background work.</summary>
    public bool HasResults()
    {
        WaitForConnection();
        ReleaseResponses();
        var hasMessages = Network.Tcp?.Transport.FixNextBatch() > 0;
        areMessagesHeld = hasMessages && (HoldsMessages || AreMessagesDelayed());
        if (areMessagesHeld)
            Network.Tcp!.Transport.FixNextBatch(isEmpty: true);
        return (hasMessages && !areMessagesHeld) || hasWorked;
    }

    /// <summary>Waits until both ends have seen all that the other has done, be it a message or a close.</summary>
    public void WaitForConnection()
    {
        for (var began = Stopwatch.GetTimestamp(); !IsConnectionIdle(); Thread.Sleep(1))
            if (Stopwatch.GetElapsedTime(began) > timeout)
                throw new TimeoutException($"The connection does not become idle: {Network.Tcp?.Transport.Traffic}");
    }

    /// <summary>Waits for the end of a connection that the server was told to close.</summary>
    public void WaitForClose() => Assert.True(peer?.Running.Wait(timeout));

    Task RunToEnd(Func<Task> work)
    {
        WaitForConnection();
        nextHeld = new();
        var task = Task.Run(work);
        if (Task.WaitAny([task, nextHeld.Task], timeout) == 1)
        {
            nextHeld.Task.Result.Running = task;
            heldResponses.Add(nextHeld.Task.Result);
            return task;
        }

        Finish(task);
        hasWorked = true;
        return task;
    }

    static void Finish(Task task)
    {
        if (!task.Wait(timeout))
            throw new TimeoutException("A request or background job does not finish.");
    }

    /// <summary>Called on the request's thread, while the game's waits in <see cref="RunToEnd"/>.</summary>
    Task HoldResponse(float timeOut, CancellationToken stop)
    {
        if ((HttpLatency ?? Latency)?.Invoke() is not (> 0 and var seconds))
            return Task.CompletedTask;
        var isTooLate = timeOut > 0 && seconds > timeOut;
        var response = new HeldResponse(Now.AddSeconds(isTooLate ? timeOut : seconds), isTooLate);
        stop.Register(() => response.Arrival.TrySetCanceled(stop));
        nextHeld.SetResult(response);
        return response.Arrival.Task;
    }

    void ReleaseResponses()
    {
        foreach (var response in heldResponses.FindAll(response => response.Due <= Now || response.Arrival.Task.IsCompleted))
        {
            _ = response.IsTooLate ? response.Arrival.TrySetCanceled() : response.Arrival.TrySetResult();
            Finish(response.Running!);
            heldResponses.Remove(response);
            hasWorked = true;
        }
    }

    bool AreMessagesDelayed()
    {
        messagesDue ??= Now.AddSeconds(Latency?.Invoke() ?? 0);
        return Now < messagesDue;
    }

    void RunScheduledWork()
    {
        foreach (var due in scheduledWork.FindAll(scheduled => scheduled.Due <= Now))
        {
            scheduledWork.Remove(due);
            due.Work();
        }
    }

    bool IsConnectionIdle()
    {
        var traffic = Network.Tcp?.Transport.Traffic;
        if (peer is { } closed && (traffic is not { HasEnded: false } || traffic.Value.LocalPort != closed.Port))
        {
            if (!closed.Running.IsCompleted)
                return false;
            peer = null;
        }

        if (traffic is not { HasEnded: false } game)
            return true;
        if (peer is null && accepted.TryRemove(game.LocalPort, out var opened))
            peer = (game.LocalPort, opened.Connection, opened.Running);
        return peer is { Running.IsCompleted: false, Connection: var server } && server.HandledCount == game.Sent && server.SentCount == game.Received;
    }

    sealed record HeldResponse(DateTimeOffset Due, bool IsTooLate)
    {
        public TaskCompletionSource Arrival { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public Task? Running { get; set; }
    }
}
