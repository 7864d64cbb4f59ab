using System.Runtime.InteropServices;

namespace Gridora.Server;

/// <summary>Runs the server without the game: Gridora.Server FOLDER [TCP-PORT HTTP-PORT [CONFIGURATION-FOLDER]] [--switchboard]</summary>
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
            signal.Cancel = true;
            stopped.TrySetResult();
        }

        await using var server = await GameServer.Start(options);
        Console.WriteLine($"tcp {server.TcpPort} http {server.HttpPort}");
        await stopped.Task;
    }

    static async Task<int> Main(string[] arguments)
    {
        var values = arguments.Where(argument => !argument.StartsWith("--")).ToList();
        if (values.Count == 0
            || !ushort.TryParse(values.ElementAtOrDefault(1) ?? "0", out var tcpPort)
            || !ushort.TryParse(values.ElementAtOrDefault(2) ?? "0", out var httpPort))
        {
            Console.Error.WriteLine("""
                Usage:
                Gridora.Server FOLDER [TCP-PORT HTTP-PORT [CONFIGURATION-FOLDER]] [--switchboard]
                """);
            return 2;
        }

        try
        {
            await Run(new ServerOptions
            {
                DataFolder = values[0],
                TcpPort = tcpPort,
                HttpPort = httpPort,
                ConfigurationFolder = values.ElementAtOrDefault(3),
                Switchboard = arguments.Contains("--switchboard"),
                Tutorial = true,
                Log = Console.Error.WriteLine,
            });
            return 0;
        }
        catch (IOException error)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }
}
