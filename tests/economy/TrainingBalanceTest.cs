/*
 * Plays one training event through a test world with the shipped configuration: a logged-in client
 * spins at multiplier 1 while test time advances after each spin, until the event is over, and the
 * final place must be 1 to 3.
 */
using Gridora.Server;
using Gridora.Tests.Server;
using ServerTraining = Gridora.Server.Training;

namespace Gridora.Tests.Economy;

public class TrainingBalanceTest
{
    [Fact]
    public async Task A_new_player_who_keeps_spinning_at_x1_reaches_the_podium()
    {
        using var test = new TestWorld(Path.Combine(Gridora.Engine.Files.Shipped, "configuration"), day: ServerOptions.DefaultMatchDay);
        using var client = await test.Connect().Login();
        // Fetches the record anew at each call, so the loop condition and the last check see the
        // state after the latest spin.
        ServerTraining Current() => test.World.Do(() => test.World.Records.Get<ServerTraining>(client.Record.Id));
        await client.Send(new() { VisibleEventsRequest = new() });
        await client.ReceiveAll();
        var eventId = Current().EventId;
        await client.Send(new() { EnableTrainingRewardRequest = new() { EventId = eventId } });

        // Spins take longer here than in a match, because the screen pauses after experience.
        for (; !Current().IsOver; test.Advance(TimeSpan.FromSeconds(ScriptedPlayer.TurnSeconds + 1)))
        {
            await client.Send(new() { SlotRequest = new() { EventId = eventId, Multiplier = 1 } });
            await client.ReceiveAll();
        }

        Assert.InRange(Current().PlaceOf(client.Record.Id), 1, 3);
    }
}
