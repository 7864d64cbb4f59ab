/*
 * Checks the server's side of the tutorial against the shipped configuration: who enters it, what
 * progress pays and which clubs a newcomer is offered. Test clients send requests over
 * connections, while World.Do runs code directly on the world's state. The Tutorial switch has to
 * be on before the first login of an account that should start in the tutorial.
 */
using Gridora.Engine;
using Gridora.Server;
using Gridora.Tests.Server;

namespace Gridora.Tests.Tutorial;

public sealed class TutorialServerTest : IDisposable
{
    readonly TestWorld world = new(Path.Combine(Files.Shipped, "configuration"));

    public void Dispose() => world.Dispose();

    [Fact]
    public async Task Only_new_accounts_start_in_the_tutorial_and_each_position_is_paid_once()
    {
        // Created while the switch is still off, this account later sends the same phases and
        // stays at level 1 with 0 experience.
        var old = await world.Connect().Login();
        world.World.Switches.Tutorial = true;
        var fresh = await world.Connect().Login();
        Assert.True(fresh.Record.Profile.Fields["is_ftue"].BoolValue);
        Assert.False(fresh.Record.Profile.Fields.ContainsKey("team_id"));

        // 204 is repeated after 203, yet the new account ends with one payment, level 2 and 30
        // experience.
        foreach (var client in new[] { old, fresh })
            foreach (var phase in new uint[] { 204, 203, 204, uint.MaxValue })
                await client.Ask(new() { FtueRequest = new() { Phase = phase } }, answer => answer.FtueResponse);

        Assert.Equal((false, 1, 0), await Profile(old));
        Assert.Equal((false, 2, 30), await Profile(fresh));
    }

    [Fact]
    public async Task New_players_are_offered_clubs_whose_match_is_still_open()
    {
        world.World.Switches.Tutorial = true;
        var fresh = await world.Connect().Login();

        var decided = world.World.Do(() =>
        {
            // Deciding matches 0, 2, 4 and so on leaves the odd ones open, so there are still
            // clubs to offer.
            var matches = Seasons.Now(world.World).Today.Select(world.World.Records.Get<Gridora.Server.Match>).Where((_, i) => i % 2 == 0).ToList();
            matches.ForEach(match => match.AwayScore = 26);
            return matches.SelectMany(match => match.Fixture.ClubIds).ToList();
        });
        var offered = world.World.Do(() => ClubMessages.Joinable(world.World, fresh.Record.Id, 10, "")).Success.TeamsResponse.Values;

        Assert.Equal(10, offered.Count);
        Assert.Empty(offered.Select(club => club.Id).Intersect(decided));
    }

    async Task<(bool IsFtue, int Level, int Experience)> Profile(TestClient client)
    {
        // A second login with the same token reads the profile as the server now reports it.
        var fields = (await world.Connect().Login(client.Token)).Record.Profile.Fields;
        return (fields["is_ftue"].BoolValue, fields["level"].Int32Value, fields["xp"].Int32Value);
    }
}
