/*
 * Measures whether a player who watches one result to the end can still use the next play in full.
 * It waits for a result, notes the schedule of the following play, joins that play by clicks and
 * records the time of each spin's reply until the play is over.
 */
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Server;
using Gridora.Tests.Session;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.MatchPlay;

[Collection("host")]
public sealed class PaceTest
{
    [Fact]
    public void After_watching_a_result_there_is_time_for_the_whole_next_play()
    {
        using var game = new GameHost(new() { MatchDay = ServerOptions.DefaultMatchDay, PaintsEveryFrame = false });
        // A level-up popup would interrupt the spins.
        game.OnServer(world => world.Records.Get<ServerPlayer>(game.PlayerId).Level = 5);
        var match = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true)[0];
        game.Skip(match.Schedule.StartDateTime.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        game.Click("UIFooter/play");
        SpinSession.JoinRunningPlay(game);
        var actions = Managers.Get<ActionsManager>()!;
        game.PassUntil(() => actions.GetAction() is ActionResultData, atMost: 60);
        // Taken while the result is still showing, because the current action's id leads to the
        // next one.
        var next = actions.GetActionData<ActionScheduleData>(actions.GetNextActionId(actions.CurrentActionId))!;

        var spins = new List<double>();
        // Times count from the start of the next play, not from the click that joins it.
        Network.SubscribeToResponse<SlotMessage>(_ => spins.Add((DateTimeUtils.GetCurrentTime() - next.StartDateTime).TotalSeconds));
        game.Pass(4);
        game.Pass(1);
        game.Click("play_back_to_plays");
        game.Pass(1);
        game.Click("2nd play/Join");
        game.Pass(1);
        // Holding for 1.2 s starts auto-attack, so the remaining spins need no further input.
        game.Hold("AttackButton", 1.2f);
        // A reveal takes longer with long frames.
        while (!next.HasFinished)
            game.Pass(1 / 60f);

        Assert.True(spins[0] <= 2, $"The first spin came {spins[0]:0.0} s after the start");
        Assert.True(spins.Count >= 12, $"There was time for {spins.Count} spins only");
    }
}
