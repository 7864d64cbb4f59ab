using System.Collections.Concurrent;
using System.Diagnostics;
using Gridora.Connection;
using Gridora.Engine;
using ServerConnection = Gridora.Server.Connection;

namespace Gridora.Tests.Session;

/// <summary>
/// Removes thread timing from a game and its server. Background work ends before the call that started it returns, and a frame
/// begins only when the server has handled every request and its replies have arrived. So the server sees TCP and HTTP requests in
/// the order in which the game made them, and the game sees every reply in the next frame.
/// </summary>
sealed class Lockstep
{
    /// <summary>Real time; reached only when something hangs.</summary>
    static readonly TimeSpan timeout = TimeSpan.FromMinutes(2);

    /// <summary>By the client's port.</summary>
    readonly ConcurrentDictionary<int, (ServerConnection Connection, Task Running)> accepted = [];

    /// <summary>The server's end of the game's connection.</summary>
    (int Port, ServerConnection Connection, Task Running)? peer;

    bool hasWorked;

    /// <summary>Whether the last frame began with a message or the result of background work.</summary>
    public bool LastFrameHadResults { get; private set; }

    /// <summary>While it is set, the server's messages do not reach the game.</summary>
    public bool HoldsMessages { get; set; }

    public void Attach(HeadlessHost host)
    {
        BackgroundWork.Runner = RunToEnd;
        host.BeforeStep = () =>
        {
            LastFrameHadResults = HasResults();
            hasWorked = false;
        };
    }

    public void OnAccepted(int port, ServerConnection connection, Task running) => accepted[port] = (connection, running);

    /// <summary>Whether the next frame will begin with a message or the result of background work.</summary>
    public bool HasResults()
    {
        WaitForConnection();
        return Network.Tcp?.Transport.FixNextBatch(isEmpty: HoldsMessages) > 0 || hasWorked;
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
        var task = Task.Run(work);
        hasWorked = true;
        return task.Wait(timeout) ? task : throw new TimeoutException("A request or background job does not finish.");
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
}
