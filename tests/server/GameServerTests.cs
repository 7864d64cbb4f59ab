/*
 * Runs complete servers on real ports and checks how they start, stop and treat connections. Each
 * test keeps its world in a temporary TestFolder, and starting a second server on the same folder
 * stands for a restart. Clients connect to the TcpPort that the server reports, as the port is not
 * fixed in advance. The last test damages the world file before the start instead of talking to a
 * server.
 */
using System.Net.Sockets;
using Google.Protobuf;
using Gridora.Server;

namespace Gridora.Tests.Server;

public class GameServerTests
{
    [Fact]
    public async Task Days_pass_by_themselves_and_faster_with_a_fast_clock()
    {
        using var folder = new TestFolder();
        // Nothing here moves the clock by hand, so the server has to notice the new day itself. At
        // speed 120, a minute on this clock lasts half a second.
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
    public async Task A_server_that_stops_says_so_and_takes_the_same_ports_again()
    {
        using var folder = new TestFolder();
        var first = await GameServer.Start(new ServerOptions { DataFolder = folder.Path });
        using var client = await (await TestClient.Connect(first.TcpPort)).Login();

        // The stop is started but not yet awaited, so the client can read its farewell while the
        // server is shutting down.
        var stop = first.DisposeAsync();
        Assert.Equal(Varnu.Lobby.Disconnect.Types.Reason.ServerOffline, (await client.Next(answer => answer.Disconnect)).Reason);
        await stop;

        await using var second = await GameServer.Start(new ServerOptions { DataFolder = folder.Path });
        // Both ports are remembered in the data folder, as is the player behind the token used
        // below.
        Assert.Equal((first.TcpPort, first.HttpPort), (second.TcpPort, second.HttpPort));
        using var again = await (await TestClient.Connect(second.TcpPort)).Login(client.Token);
        Assert.Equal(client.Record.Id, again.Record.Id);
        // The second server is still running on this folder, and a folder takes one server at a
        // time.
        await Assert.ThrowsAsync<IOException>(() => GameServer.Start(new ServerOptions { DataFolder = folder.Path }));
    }

    [Fact]
    public async Task A_last_port_that_is_in_use_is_replaced()
    {
        using var folder = new TestFolder();
        using var otherFolder = new TestFolder();
        await using var other = await GameServer.Start(new ServerOptions { DataFolder = otherFolder.Path });
        // Pretends that this folder's server last ran on ports that the other server now holds.
        // The start has to pick a new port rather than fail.
        LastPorts.Write(folder.Path, other.TcpPort, other.HttpPort);

        await using var server = await GameServer.Start(new ServerOptions { DataFolder = folder.Path });
        Assert.NotEqual(other.TcpPort, server.TcpPort);
    }

    [Fact]
    public async Task A_login_that_its_client_has_given_up_does_not_displace_the_live_session()
    {
        using var folder = new TestFolder();
        await using var server = await GameServer.Start(new ServerOptions { DataFolder = folder.Path });
        using var live = await (await TestClient.Connect(server.TcpPort)).Login();
        using var abandoned = new TcpClient("127.0.0.1", server.TcpPort);
        var stream = abandoned.GetStream();
        var login = new Envelope { FromClient = TestClient.LoginRequest(live.Token) }.ToByteArray();

        // The transaction stalls the server.
        server.World.Do(() =>
        {
            // The frame is written by hand with the length in its last byte, which holds for
            // logins of up to 255 bytes. Both the login and the end of sending are on their way
            // before the server can handle either.
            stream.Write([0, 0, 0, (byte)login.Length, .. login]);
            // Closes only the sending side, so the stream can still be read below.
            abandoned.Client.Shutdown(SocketShutdown.Send);
        });
        // Ends when the server closes its side. Only then is the abandoned login dealt with, and
        // the live session can be checked.
        await stream.CopyToAsync(Stream.Null);

        Assert.DoesNotContain(await live.ReceiveAll(), message => message.Disconnect != null);
    }

    [Fact]
    public async Task A_connection_that_does_not_log_in_is_closed()
    {
        using var folder = new TestFolder();
        // A timeout of zero has run out as soon as the client connects, so the test does not have
        // to wait.
        await using var server = await GameServer.Start(new ServerOptions { DataFolder = folder.Path, LoginTimeout = TimeSpan.Zero });
        using var client = await TestClient.Connect(server.TcpPort);

        await client.WaitForClose();
    }

    /// <summary>The last page is the end of one long record, where SQLite's own check sees nothing wrong.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(-1)]
    public async Task A_world_with_a_zeroed_page_is_reported_as_damaged(int page)
    {
        using var folder = new TestFolder();
        var path = Path.Combine(folder.Path, "world.db");
        using (var records = new Records(path))
        {
            // A value of 20,000 characters does not fit in a page of 4096 bytes, so the record
            // runs on over several pages up to the end of the file. The block closes the file
            // before its bytes are changed.
            records.Add(new GuestKey { Id = "long", PlayerId = new string('x', 20_000) });
            records.Commit();
        }
        var bytes = await File.ReadAllBytesAsync(path);
        // Page 1 stands for bytes 4096 to 8191, and -1 for the last 4096 bytes.
        bytes.AsSpan(page < 0 ? bytes.Length - 4096 : page * 4096, 4096).Clear();
        await File.WriteAllBytesAsync(path, bytes);

        await Assert.ThrowsAsync<DamagedWorldException>(() => GameServer.Start(new ServerOptions { DataFolder = folder.Path }));
    }
}
