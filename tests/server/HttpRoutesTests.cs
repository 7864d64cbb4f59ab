/*
 * Each test gets a fresh server, a logged-in game client and an HttpClient, all set up in
 * InitializeAsync. Requests for game data go through Tournament or Team to Fetch, which checks the
 * status and the decoder header before it parses the body. Switch posts a command, whose effect is
 * then read either over HTTP or from the messages that the game client receives. Both sides talk
 * to the same world, so an id from one can be used in the other.
 */
using System.Net;
using Gridora.Server;
using Clubs = Varnu.Teams;
using Tournaments = Varnu.Tournaments;

namespace Gridora.Tests.Server;

/// <summary>Tests the HTTP routes and the switchboard over real ports.</summary>
public sealed class HttpRoutesTests : IAsyncLifetime
{
    readonly TestFolder folder = new();
    readonly TestFolder configuration = new();
    GameServer server = null!;
    TestClient client = null!;
    HttpClient http = null!;

    public async ValueTask InitializeAsync()
    {
        await File.WriteAllTextAsync(Path.Combine(configuration.Path, "en_text.json"), "\"shared\"");
        // Version 1005 has a file of its own, while any other version has no folder and falls back
        // to the shared file. The different contents show which one was served.
        Directory.CreateDirectory(Path.Combine(configuration.Path, "1005"));
        await File.WriteAllTextAsync(Path.Combine(configuration.Path, "1005", "en_text.json"), "\"newer\"");

        server = await GameServer.Start(new ServerOptions
        {
            DataFolder = folder.Path,
            ConfigurationFolder = configuration.Path,
            Clock = new WorldClock(new DateTimeOffset(2026, 3, 14, 18, 0, 0, TimeSpan.Zero), speed: 0),
            Switchboard = true,
            Seed = 1,
        });
        client = await (await TestClient.Connect(server.TcpPort)).Login();
        http = new HttpClient { BaseAddress = new Uri($"http://127.0.0.1:{server.HttpPort}") };
    }

    /// <summary>
    /// The order matters: the connections go first, then the server, and the folders last, because
    /// the server works with files in them while it runs.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        http.Dispose();
        client.Dispose();
        await server.DisposeAsync();
        folder.Dispose();
        configuration.Dispose();
    }

    /// <summary>
    /// A page from the same host but another port is foreign too, and so is the origin "null". A
    /// host name must match as a whole, not just at its start, whereas its port may differ. The
    /// refused step of 2,000,000,000 seconds would be more than 63 years.
    /// </summary>
    [Theory]
    [InlineData("/switchboard/clock?seconds=1", "Origin", "https://evil.example", HttpStatusCode.Forbidden)]
    [InlineData("/switchboard/clock?seconds=1", "Origin", "http://127.0.0.1:1", HttpStatusCode.Forbidden)]
    [InlineData("/switchboard/clock?seconds=1", "Origin", "null", HttpStatusCode.Forbidden)]
    [InlineData("/status", "Host", "127.0.0.1.evil.example", HttpStatusCode.Forbidden)]
    [InlineData("/switchboard/clock?seconds=1", "Host", "[::1]:80", HttpStatusCode.OK)]
    [InlineData("/switchboard/clock?seconds=2000000000", "Host", "localhost", HttpStatusCode.BadRequest)]
    public async Task Foreign_pages_and_endless_clock_steps_are_refused(string path, string header, string value, HttpStatusCode expected)
    {
        // A Host header set here replaces the one that would follow from the base address, so the
        // request still reaches the test server.
        using var request = new HttpRequestMessage(HttpMethod.Post, path) { Headers = { { header, value } } };
        Assert.Equal(expected, (await http.SendAsync(request)).StatusCode);
    }

    [Fact]
    public async Task Game_data_names_its_decoder()
    {
        var match = (await Tournament($"teams/{client.Team}/visible_matches")).VisibleMatches.Matches[0];
        // The id comes from the list of visible matches, which shows that the two routes agree on
        // it.
        Assert.Equal(11, (await Tournament($"matches/{match.Id}")).MatchStatus.Actions.Count);
        Assert.NotEmpty((await Team($"{match.Team1.Id}/profile")).Success.TeamResponse.PlayersData);

        // The world ranking comes without being asked for.
        var leagues = (await Tournament($"teams/{client.Team}/leagues?ids=main_league_{client.Team},gridora_cup_{client.Team}")).Leagues;
        // The names are sorted, because the entries of a protobuf map have no fixed order.
        Assert.Equal(["gridora_cup", "main_league", "rankings_world"], leagues.Leagues_.Values.Select(league => league.LeagueName).Order());
    }

    [Fact]
    public async Task Clubs_to_join_are_found_by_what_was_typed()
    {
        // Escaping keeps the text within one segment of the path. "a/b?c%2F" is sent as
        // "a%2Fb%3Fc%252F", so its slash and question mark do not change the route.
        Task<Clubs.HttpMessage> Search(string text) =>
            Team($"joinable/player/{client.Record.Id}/count/10/search/{Uri.EscapeDataString(text)}");

        // This word stands for no filter, so the list is filled up to the count of 10. The
        // player's own club is left out.
        var any = (await Search("__ALL__")).Success.TeamsResponse.Values;
        Assert.Equal(10, any.Count);
        Assert.DoesNotContain(any, team => team.Id == client.Team);
        Assert.All((await Search("copper hill")).Success.TeamsResponse.Values, team => Assert.StartsWith("Copper Hill", team.Name));
        // Finding nothing is still a successful HTTP response, as Fetch insists on; the failure is
        // inside the message.
        Assert.Equal(Clubs.HttpMessage.ResultOneofCase.Failure, (await Search("a/b?c%2F")).ResultCase);

    }

    /// <summary>
    /// Null means that the request must fail. The addresses with an encoded "../" name a file that
    /// does exist, so they show that neither the version nor the file name can lead to another
    /// folder.
    /// </summary>
    [Theory]
    [InlineData("/status", "{\"status\":\"200\"}")]
    [InlineData("/client_config.json", "{\"is_guest_enabled\":true}")]
    [InlineData("/configuration/1000/en_text.json?p=123", "\"shared\"")]
    [InlineData("/configuration/1005/en_text.json?p=123", "\"newer\"")]
    [InlineData("/configuration/1005/fr_text.json", null)]
    [InlineData("/configuration/1000/..%2F1005%2Fen_text.json", null)]
    [InlineData("/configuration/..%2F1005/en_text.json", null)]
    [InlineData("/nowhere", null)]
    public async Task Files_are_served_by_version(string address, string? content)
    {
        using var response = await http.GetAsync(address);

        Assert.Equal(content != null, response.IsSuccessStatusCode);
        if (content == null)
            return;
        Assert.Equal(content, await response.Content.ReadAsStringAsync());
        // Comparing characters with bytes works because the contents are plain ASCII.
        Assert.Equal(content.Length, response.Content.Headers.ContentLength);
    }

    [Fact]
    public async Task Every_player_has_a_picture_of_their_own()
    {
        var team = await client.Club();
        var pictures = await Task.WhenAll(team.PlayersData.Keys.Select(id => http.GetByteArrayAsync($"/v1/user/avatar/{id}/size/128")));

        // These are the first four bytes of the PNG signature.
        Assert.All(pictures, picture => Assert.Equal([0x89, (byte)'P', (byte)'N', (byte)'G'], picture[..4]));
        // A few players may look alike, but more than half of the pictures must differ: 18
        // pictures need at least 10 different ones.
        Assert.True(pictures.Select(Convert.ToBase64String).Distinct().Count() > pictures.Length / 2);
        // Asking again gives the same bytes, so a picture belongs to its player and is not drawn
        // at random for each request.
        Assert.Equal(pictures[0], await http.GetByteArrayAsync($"/v1/user/avatar/{team.PlayersData.Keys.First()}/size/128"));
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("/v1/user/avatar/nobody/size/128")).StatusCode);
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync($"/v1/user/avatar/{client.Record.Id}/size/30000")).StatusCode);
    }

    [Fact]
    public async Task Switchboard_commands_take_effect()
    {
        // The steps build on each other: the client is told of version 1005, and the file that is
        // then broken and mended is that version's.
        await Switch("version?version=1005");
        Assert.Equal(1005u, (await client.Next(answer => answer.ConfigurationInfo)).Version);
        await Switch("break?file=en_text.json");
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("/configuration/1005/en_text.json")).StatusCode);
        await Switch("mend");
        Assert.Equal("\"newer\"", await http.GetStringAsync("/configuration/1005/en_text.json"));

        await Switch("status?word=maintenance");
        Assert.Equal("{\"status\":\"maintenance\"}", await http.GetStringAsync("/status"));
        await Switch($"give?player={client.Record.Id}&product=hard_currency&amount=7");
        // The amount is the new balance, not the gift: 20 that the player had plus 7.
        Assert.Equal(27ul, (await client.Next(answer => answer.WalletUpdates)).Updates.Single().FinalAmount);
        // The clock stands still otherwise, so this hour is what refills the energy.
        await Switch("clock?seconds=3600");
        Assert.Equal(Varnu.Lobby.WalletUpdates.Types.Context.EnergyRefill, (await client.Next(answer => answer.WalletUpdates)).Context);

        await Switch("pongs?answer=false");
        await client.Send(new() { Ping = new() { Id = 4 } });
        // This comes last because it ends the session that the earlier steps listen on.
        await Switch("disconnect?reason=Banned");
        Assert.Equal(Varnu.Lobby.Disconnect.Types.Reason.Banned, (await client.Next(answer => answer.Disconnect)).Reason);
    }

    /// <summary>
    /// Throws on any refusal, so a command that fails stops the test here and not at a later, less
    /// telling check.
    /// </summary>
    async Task Switch(string what)
    {
        using var response = await http.PostAsync($"/switchboard/{what}", null);
        response.EnsureSuccessStatusCode();
    }

    /// <summary>
    /// Success is null if the message holds a failure, so a test that reads on from it would then
    /// fail.
    /// </summary>
    async Task<Tournaments.HttpSuccess> Tournament(string address) =>
        (await Fetch($"/tournaments/{address}", "tournaments", Tournaments.HttpMessage.Parser.ParseFrom)).Success;

    Task<Clubs.HttpMessage> Team(string address) => Fetch($"/teams/{address}", "teams", Clubs.HttpMessage.Parser.ParseFrom);

    /// <summary>
    /// The decoder header tells a client which kind of message the body holds. It must occur once
    /// and match the parser that the caller passes in.
    /// </summary>
    async Task<T> Fetch<T>(string address, string decoder, Func<byte[], T> parse)
    {
        using var response = await http.GetAsync(address);
        response.EnsureSuccessStatusCode();
        Assert.Equal(decoder, response.Headers.GetValues("decoder").Single());
        return parse(await response.Content.ReadAsByteArrayAsync());
    }
}
