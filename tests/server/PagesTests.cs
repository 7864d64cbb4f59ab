/*
 * Runs a GameServer on real ports of this machine and checks it from outside, with a TestClient on
 * the game connection and an HttpClient for pages. xUnit builds a new instance for each test case,
 * so InitializeAsync and DisposeAsync give each case its own folders, server and login. Fetch gets
 * a page and parses its Protobuf body, while Switch posts to the switchboard, whose effects are
 * then read from the pages or as messages pushed to the client.
 */
using System.Net;
using Gridora.Server;
using Clubs = Varnu.Teams;
using Kind = Gridora.FromServer.MsgOneofCase;
using Tournaments = Varnu.Tournaments;

namespace Gridora.Tests.Server;

/// <summary>Over real ports: what clients fetch, and what the switchboard does to it.</summary>
public sealed class PagesTests : IAsyncLifetime
{
    readonly TestFolder folder = new();
    readonly TestFolder configuration = new();
    GameServer server = null!;
    TestClient client = null!;
    HttpClient http = null!;

    public async ValueTask InitializeAsync()
    {
        // The same file name in the root and in the folder 1005, with different contents, shows
        // which of the two a request was answered from.
        await File.WriteAllTextAsync(Path.Combine(configuration.Path, "en_text.json"), "\"shared\"");
        Directory.CreateDirectory(Path.Combine(configuration.Path, "1005"));
        await File.WriteAllTextAsync(Path.Combine(configuration.Path, "1005", "en_text.json"), "\"newer\"");

        // The configuration files are written before the server starts, and both clients come
        // after it because they need the ports it was given. The fixed date keeps a run
        // independent of the machine's calendar.
        server = await GameServer.Start(new ServerOptions
        {
            DataFolder = folder.Path,
            ConfigurationFolder = configuration.Path,
            Clock = new WorldClock(new DateTimeOffset(2026, 3, 14, 18, 0, 0, TimeSpan.Zero), speed: 0),
            Switchboard = true,
        });
        client = await (await TestClient.Connect(server.TcpPort)).Login();
        http = new HttpClient { BaseAddress = new Uri($"http://127.0.0.1:{server.HttpPort}") };
    }

    /// <summary>
    /// Users go before what they use: first the two clients, then the server, and only then the
    /// folders it was working in.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        http.Dispose();
        client.Dispose();
        await server.DisposeAsync();
        folder.Dispose();
        configuration.Dispose();
    }

    [Fact]
    public async Task Game_data_says_who_is_to_read_it()
    {
        var matches = await Fetch($"/tournaments/teams/{client.Team}/visible_matches", "tournaments", Tournaments.HttpMessage.Parser.ParseFrom);
        Assert.NotEmpty(matches.Success.VisibleMatches.Matches);

        // The world ranking comes without being asked for.
        var leagues = await Fetch($"/tournaments/teams/{client.Team}/leagues?ids=main_league_{client.Team},gridora_cup_{client.Team}", "tournaments", Tournaments.HttpMessage.Parser.ParseFrom);
        Assert.Equal(["gridora_cup", "main_league", "rankings_world"], leagues.Success.Leagues.Leagues_.Values.Select(league => league.LeagueName).Order());

        var match = await Fetch($"/tournaments/matches/{matches.Success.VisibleMatches.Matches[0].Id}", "tournaments", Tournaments.HttpMessage.Parser.ParseFrom);
        Assert.Equal(11, match.Success.MatchStatus.Actions.Count);

        var team = await Fetch($"/teams/{matches.Success.VisibleMatches.Matches[0].Team1.Id}/profile", "teams", Clubs.HttpMessage.Parser.ParseFrom);
        Assert.NotEmpty(team.Success.TeamResponse.PlayersData);
    }

    [Fact]
    public async Task Clubs_to_join_are_found_by_what_was_typed()
    {
        // Escaping keeps typed slashes, question marks and percent signs within one path segment:
        // "a/b?c%2F" travels as "a%2Fb%3Fc%252F".
        async Task<Clubs.HttpMessage> Search(string text) =>
            await Fetch($"/teams/joinable/player/{client.Record.Id}/count/10/search/{Uri.EscapeDataString(text)}", "teams", Clubs.HttpMessage.Parser.ParseFrom);

        var any = (await Search("__ALL__")).Success.TeamsResponse.Values;
        Assert.Equal(10, any.Count);
        // The player's present club matches the search too, but must not be offered for joining.
        Assert.DoesNotContain(any, team => team.Id == client.Team);
        Assert.All((await Search("copper hill")).Success.TeamsResponse.Values, team => Assert.StartsWith("Copper Hill", team.Name));
        // Finding nothing is a Failure inside the message and not an HTTP error, since Fetch would
        // already have thrown on an error status.
        Assert.Equal(Clubs.HttpMessage.ResultOneofCase.Failure, (await Search("a/b?c%2F")).ResultCase);

        var joined = (await client.Ask(new() { JoinTeamRequest = new() { TeamId = any[0].Id } }, Kind.TeamResponse)).TeamResponse.Success;
        Assert.Equal(Clubs.Success.Types.Req.JoinTeam, joined.Req);
        Assert.Contains(client.Record.Id, joined.Team.PlayersData.Keys);
    }

    /// <summary>
    /// A null content means that the request must fail. Version 1000 has no folder and gets the
    /// root file. In the addresses with %2F the escaped slash, once decoded, would lead to a file
    /// that does exist, and that must not be served.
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
        // The length in the header counts bytes and content.Length counts characters; they agree
        // because the expected texts are plain ASCII.
        if (content != null) Assert.Equal((content, content.Length), (await response.Content.ReadAsStringAsync(), response.Content.Headers.ContentLength));
    }

    [Fact]
    public async Task Every_player_has_a_picture_of_their_own()
    {
        var team = (await client.Ask(new() { GetTeamProfileRequest = new() { TeamId = client.Team } }, Kind.TeamResponse)).TeamResponse.Success.Team;
        var pictures = await Task.WhenAll(team.PlayersData.Keys.Select(id => http.GetByteArrayAsync($"/v1/user/avatar/{id}/size/128")));

        // These four bytes begin the signature of each PNG file.
        Assert.All(pictures, picture => Assert.Equal([0x89, (byte)'P', (byte)'N', (byte)'G'], picture[..4]));
        // Some players may look alike, but more than half of the pictures must differ: of 10 at
        // least 6.
        Assert.True(pictures.Select(Convert.ToBase64String).Distinct().Count() > pictures.Length / 2);
        // WhenAll keeps the order of its tasks, so pictures[0] belongs to the first key, and
        // asking again must give the same bytes.
        Assert.Equal(pictures[0], await http.GetByteArrayAsync($"/v1/user/avatar/{team.PlayersData.Keys.First()}/size/128"));
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("/v1/user/avatar/nobody/size/128")).StatusCode);
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync($"/v1/user/avatar/{client.Record.Id}/size/30000")).StatusCode);
    }

    /// <summary>
    /// The steps build on each other: version 1005 stays chosen while its file is broken and
    /// mended, and the disconnect comes last because it ends the connection the other steps listen
    /// on.
    /// </summary>
    [Fact]
    public async Task The_switchboard_makes_things_happen()
    {
        await Switch("version?version=1005");
        Assert.Equal(1005u, (await client.Next(Kind.ConfigurationInfo)).ConfigurationInfo.Version);
        await Switch("break?file=en_text.json");
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("/configuration/1005/en_text.json")).StatusCode);
        await Switch("mend");
        Assert.Equal("\"newer\"", await http.GetStringAsync("/configuration/1005/en_text.json"));

        await Switch("status?word=maintenance");
        Assert.Equal("{\"status\":\"maintenance\"}", await http.GetStringAsync("/status"));
        await Switch($"give?player={client.Record.Id}&product=hard_currency&amount=7");
        // FinalAmount is the balance after the gift and not the gift itself: 20 before and 7 given
        // make 27.
        Assert.Equal(27ul, (await client.Next(Kind.WalletUpdates)).WalletUpdates.Updates.Single().FinalAmount);
        await Switch("clock?seconds=3600");
        Assert.Equal(Varnu.Lobby.WalletUpdates.Types.Context.EnergyRefill, (await client.Next(Kind.WalletUpdates)).WalletUpdates.Context);

        await Switch("pongs?answer=false");
        // The ping falls into the time without answers, and the connection must still be there
        // afterwards to carry the Disconnect message.
        await client.Send(new() { Ping = new() { Id = 4 } });
        await Switch("disconnect?reason=Banned");
        Assert.Equal(Varnu.Lobby.Disconnect.Types.Reason.Banned, (await client.Next(Kind.Disconnect)).Disconnect.Reason);
    }

    /// <summary>
    /// The arguments travel in the query, so the body is null. A refused switch throws here and not
    /// in some later assertion.
    /// </summary>
    async Task Switch(string what)
    {
        using var response = await http.PostAsync($"/switchboard/{what}", null);
        response.EnsureSuccessStatusCode();
    }

    /// <summary>
    /// GetValues throws if the header is missing and Single if it has several values, so a page
    /// must name exactly one decoder before its bytes are parsed.
    /// </summary>
    async Task<T> Fetch<T>(string address, string decoder, Func<byte[], T> parse)
    {
        using var response = await http.GetAsync(address);
        response.EnsureSuccessStatusCode();
        Assert.Equal(decoder, response.Headers.GetValues("decoder").Single());
        return parse(await response.Content.ReadAsByteArrayAsync());
    }
}
