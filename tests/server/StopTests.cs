/*
 * Stops a server inside the test process while a guest is connected, then starts another on the
 * same folder and ports, which works only if the first has released them.
 */
using Gridora.Server;

namespace Gridora.Tests.Server;

public class StopTests
{
    [Fact]
    public async Task A_server_that_stops_says_so_and_its_ports_and_folder_are_free_again()
    {
        using var folder = new TestFolder();
        var first = await GameServer.Start(new ServerOptions { DataFolder = folder.Path });
        using var client = await (await TestClient.Connect(first.TcpPort)).Login();

        // Not awaited yet, so the client can read the farewell while the server is stopping.
        var stop = first.DisposeAsync();
        Assert.Equal(Varnu.Lobby.Disconnect.Types.Reason.ServerOffline, (await client.Next(answer => answer.Disconnect)).Reason);
        await stop;

        await using var second = await GameServer.Start(new ServerOptions
        {
            DataFolder = folder.Path,
            TcpPort = first.TcpPort,
            HttpPort = first.HttpPort,
        });
        using var again = await (await TestClient.Connect(second.TcpPort)).Login(client.Token);
        Assert.Equal(client.Record.Id, again.Record.Id);
        // The second server is still running and must hold its folder against a third.
        await Assert.ThrowsAsync<IOException>(() => GameServer.Start(new ServerOptions { DataFolder = folder.Path }));
    }
}
