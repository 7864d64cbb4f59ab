using Gridora.Engine;
using Gridora.Tests.Server;

namespace Gridora.Tests.Tutorial;

public sealed class TutorialServerTest : IDisposable
{
    readonly TestWorld world = new(Path.Combine(Files.Shipped, "configuration"));

    public void Dispose() => world.Dispose();

    [Fact]
    public async Task Only_new_accounts_start_in_the_tutorial_and_each_position_is_paid_once()
    {
        var old = await world.Connect().Login();
        world.World.Switches.Tutorial = true;
        var fresh = await world.Connect().Login();
        Assert.True(fresh.Record.Profile.Fields["is_ftue"].BoolValue);
        Assert.False(fresh.Record.Profile.Fields.ContainsKey("team_id"));

        foreach (var client in new[] { old, fresh })
            foreach (var phase in new uint[] { 204, 203, 204, uint.MaxValue })
                await client.Ask(new() { FtueRequest = new() { Phase = phase } }, answer => answer.FtueResponse);

        Assert.Equal((false, 1, 0), await Profile(old));
        Assert.Equal((false, 2, 30), await Profile(fresh));
    }

    async Task<(bool IsFtue, int Level, int Experience)> Profile(TestClient client)
    {
        var fields = (await world.Connect().Login(client.Token)).Record.Profile.Fields;
        return (fields["is_ftue"].BoolValue, fields["level"].Int32Value, fields["xp"].Int32Value);
    }
}
