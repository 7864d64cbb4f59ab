/*
 * Hosts a GameServer in a console process: signal handlers complete a task that Run awaits, and
 * leaving Run disposes the server.
 */
using System.Runtime.InteropServices;

namespace Gridora.Server;

/// <summary>Runs the server without the game.</summary>
public static class StandaloneServer
{
    /// <summary>Prints the ports, then runs until SIGINT or SIGTERM.</summary>
    public static async Task Run(ServerOptions options)
    {
        var stopped = new TaskCompletionSource();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        void Stop(PosixSignalContext signal)
        {
            // Suppresses the default termination, so that Run can go on to dispose the server. A
            // repeated signal changes nothing, because TrySetResult doesn't throw.
            signal.Cancel = true;
            stopped.TrySetResult();
        }

        await using var server = await GameServer.Start(options);
        Console.WriteLine($"tcp {server.TcpPort} http {server.HttpPort}");
        await stopped.Task;
    }
}
