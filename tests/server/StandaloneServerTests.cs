/*
 * Runs the server executable as a child process and talks to it over real TCP sockets, to test
 * what needs a process of its own: a sudden kill, memory use and crowds of connections. The nested
 * Process class reads the ports from the first line of output, moves the server's clock over HTTP
 * and kills the server on disposal. The tests declare folder, server and clients in that order.
 * Disposal runs in reverse, so the process has exited before its folder is deleted.
 */
using System.Diagnostics;
using Google.Protobuf;
using Kind = Gridora.FromServer.MsgOneofCase;
using Reason = Varnu.Lobby.Disconnect.Types.Reason;

namespace Gridora.Tests.Server;

/// <summary>Runs the server as a separate process, so that it can be killed.</summary>
public class StandaloneServerTests
{
    [Fact]
    public async Task A_guest_plays_a_minute_buys_something_and_is_disconnected_by_a_second_login()
    {
        using var folder = new TestFolder();
        using var server = await Process.Start(folder);
        using var client = await (await TestClient.Connect(server.TcpPort)).Login();
        TestContext.Current.TestOutputHelper!.WriteLine(client.Record.ToString());

        // Going one second at a time and emptying the queue after each keeps the client answering
        // and shows a disconnect in the second it happens.
        for (var second = 0; second < 60; second++)
        {
            await server.Switch("clock?seconds=1");
            Assert.DoesNotContain(await client.ReceiveAll(), message => message.MsgCase == Kind.Disconnect);
        }
        // A refused purchase has no Success, so Ask would go on reading until a read times out and
        // the test fails.
        await client.Ask(new() { SoftPurchaseRequest = new() { PurchaseId = "energy_small" } }, answer => answer.SoftPurchaseResponse?.Success);

        using var thief = await (await TestClient.Connect(server.TcpPort)).Login(client.Token);
        Assert.Equal(Reason.LoggedInElsewhere, (await client.Next(answer => answer.Disconnect)).Reason);
        // Holds reads the wallet from the login reply, which the purchase does not change. The
        // first client therefore still shows the balance before it bought 50 energy, and the
        // second shows the stored one.
        Assert.Equal(client.Holds("energy") + 50, thief.Holds("energy"));
    }

    [Fact]
    public async Task Acknowledged_changes_survive_a_kill_in_the_middle_of_writes()
    {
        using var folder = new TestFolder();
        // Nicknames are rising numbers, so a stored name tells how far the writes got. Both
        // counters run on across the restarts.
        var (token, answered, sent) = ("", 0, 0);
        for (var life = 0; life < 4; life++)
        {
            using var server = await Process.Start(folder);
            using var client = await (await TestClient.Connect(server.TcpPort)).Login(token);
            token = client.Token;
            // After the first life 20 names are acknowledged and 200 sent, so the stored name may
            // be anything from 20 to 200. A lower number would mean that an acknowledged change
            // was lost.
            if (life > 0)
                Assert.InRange(int.Parse(client.Record.Profile.Fields["display_name"].StringValue), answered, sent);

            for (var i = 0; i < 200; i++)
                await client.Send(new() { UpdateNickName = new() { NickName = $"{++sent}" } });
            // Reads 20, 40, 60 and then 80 of the 200 answers, so the kill comes at a different
            // point in each life, with requests still under way.
            for (var i = 0; i < 20 * (life + 1); i++)
                answered = int.Parse(await client.Next(answer => answer.UpdateNickNameResponse?.NickName));
            server.Kill();
        }
    }

    [Fact]
    public async Task A_thousand_hostile_frames_cost_neither_memory_nor_anybodys_game()
    {
        using var folder = new TestFolder();
        using var server = await Process.Start(folder);
        using var player = await (await TestClient.Connect(server.TcpPort)).Login();
        // Deflate shrinks zeros about a thousandfold, so 15 MB travel in roughly 15 KB.
        var bomb = TestClient.Compress(new byte[15_000_000]).ToByteArray();
        var random = new Random(3);
        // Attack picks from these by i % 8, so there must be six. The remainders 6 and 7 stand for
        // noise sent without SendFrame.
        byte[][] frames =
        [
            bomb,
            new Envelope { FromClient = new() { SoftPurchaseRequest = new() { PurchaseId = new string('x', 10_000) } } }.ToByteArray(),
            new Envelope { FromClient = new() { CollectRewardRequest = new() { RewardId = player.Record.Id } } }.ToByteArray(),
            new Envelope { FromClient = TestClient.LoginRequest(player.Record.Id) }.ToByteArray(),
            [],
            [0x0A, 0x7F, 0x01],
        ];

        async Task Attack(int count)
        {
            for (var i = 0; i < count; i++)
            {
                using var attacker = await TestClient.Connect(server.TcpPort);
                // The connections run one after another, so sharing one Random is fine and its
                // seed gives the same noise each time.
                var noise = new byte[random.Next(1, 3000)];
                random.NextBytes(noise);
                if (i % 8 == 6)
                    await attacker.SendBytes(noise);
                else if (i % 8 == 7)
                    await attacker.SendBytes([0, 0, 0x3F, 0xFF, .. noise]);
                else
                    await attacker.SendFrame(frames[i % 8]);
                // Some clients wait for a reaction, the others disconnect at once.
                if (i % 8 < 6 && i % 3 == 0)
                    await attacker.WaitForDataOrClose();
            }
        }

        // A first round lets the server load code and grow its buffers, so that the second
        // measures growth caused by the frames themselves.
        await Attack(200);
        var before = server.Memory;
        await Attack(1000);

        // The lower bound is open because the working set may also shrink.
        Assert.InRange(server.Memory - before, long.MinValue, 64_000_000);
        Assert.DoesNotContain(await player.ReceiveAll(), message => message.MsgCase == Kind.Disconnect);
    }

    [Fact]
    public async Task A_thousand_connections_leave_the_players_alone()
    {
        using var folder = new TestFolder();
        using var server = await Process.Start(folder);
        using var player = await (await TestClient.Connect(server.TcpPort)).Login();

        var crowd = new List<TestClient>();
        for (var i = 0; i < 1000; i++)
            crowd.Add(await TestClient.Connect(server.TcpPort));
        // The server is expected to turn the last connection away. If it stays open, the wait is
        // cancelled after 30 seconds and the test fails.
        await crowd[^1].WaitForClose();
        await player.ReceiveAll();

        // The crowd has to leave first, or the next login could be turned away as well.
        foreach (var client in crowd)
            client.Dispose();
        using var next = await (await TestClient.Connect(server.TcpPort)).Login(player.Token);
        Assert.Equal(player.Record.Id, next.Record.Id);
    }

    /// <summary>
    /// Hides System.Diagnostics.Process inside this class, which is why that type is written with
    /// its full name.
    /// </summary>
    sealed class Process : IDisposable
    {
        readonly System.Diagnostics.Process process;

        Process(System.Diagnostics.Process process) => this.process = process;

        public int TcpPort { get; private init; }
        public int HttpPort { get; private init; }

        public long Memory
        {
            get
            {
                // The Process class caches its figures. Without Refresh, a second reading could
                // repeat the first.
                process.Refresh();
                return process.WorkingSet64;
            }
        }

        public static async Task<Process> Start(TestFolder folder)
        {
            var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Gridora"), ["--server", "--switchboard", "--data", folder.Path])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            };
            var process = System.Diagnostics.Process.Start(start)!;
            process.ErrorDataReceived += (_, _) => { };
            process.BeginErrorReadLine();
            // Waiting for this line also waits until the server knows its ports. They are the
            // second and fourth words: "a 7000 b 7001" gives 7000 for TCP and 7001 for HTTP.
            var ports = (await process.StandardOutput.ReadLineAsync())!.Split(' ');
            // The log follows. Unread, it would fill the pipe and stop the server.
            _ = process.StandardOutput.ReadToEndAsync();
            return new Process(process) { TcpPort = int.Parse(ports[1]), HttpPort = int.Parse(ports[3]) };
        }

        public async Task Switch(string what)
        {
            using var http = new HttpClient();
            using var response = await http.PostAsync($"http://127.0.0.1:{HttpPort}/switchboard/{what}", null);
            response.EnsureSuccessStatusCode();
        }

        public void Kill()
        {
            process.Kill();
            // Kill returns before the process is gone. Waiting makes sure that its files are
            // released before the folder is reopened or deleted.
            process.WaitForExit();
        }

        public void Dispose()
        {
            // After a test's own Kill this is the second one, which .NET accepts for a process
            // that has exited.
            Kill();
            process.Dispose();
        }
    }
}
