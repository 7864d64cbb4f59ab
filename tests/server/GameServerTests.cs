using Gridora.Server;

namespace Gridora.Tests.Server;

public class GameServerTests
{
    [Fact]
    public async Task Days_pass_by_themselves_and_faster_with_a_fast_clock()
    {
        using var folder = new TestFolder();
        await using var server = await GameServer.Start(new ServerOptions
        {
            DataFolder = folder.Path,
            Clock = new WorldClock(DateTimeOffset.UtcNow, speed: 120),
            MatchDay = TimeSpan.FromMinutes(1),
        });
        using var client = await (await TestClient.Connect(server.TcpPort)).Login();

        await client.Next(message => message.TeamEvent?.DayPassedUpdate);
    }

    [Fact]
    public async Task A_server_that_stops_says_so_and_its_ports_and_folder_are_free_again()
    {
        using var folder = new TestFolder();
        var first = await GameServer.Start(new ServerOptions { DataFolder = folder.Path });
        using var client = await (await TestClient.Connect(first.TcpPort)).Login();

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
        await Assert.ThrowsAsync<IOException>(() => GameServer.Start(new ServerOptions { DataFolder = folder.Path }));
    }
}
