/*
 * Supplies two sample screens of the plays page, one following a live match and one viewing an
 * ended match. Both first fill the home row, then push fake plays to the client. The ended match
 * goes through the real request path, so its status must be requested before the fake server sends
 * the reply.
 */
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Wire = Varnu.Tournaments;

namespace Gridora.Tests.MatchPlay;

sealed class PlaysSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples => [ScreenSample.Page<UIActionsPage>(FollowLiveMatch), ScreenSample.Page<UIActionsPage>(ViewEndedMatch, "Ended")];

    public static void FollowLiveMatch()
    {
        HomeRowSamples.Fill();
        FakePlays.Follow("day 7", FakePlays.Match());
    }

    static void ViewEndedMatch()
    {
        HomeRowSamples.Fill();
        var match = Managers.Get<MatchesManager>()!.GetMatch("day 6");
        Managers.Get<MatchSpectatorManager>()!.RequestMatchStatus(match);
        var (plays, played) = (FakePlays.Match(), FakePlays.Match());
        // Teams are read from the second match, which the loop leaves unwritten. Play 7 reads play
        // 0 again, and in plays that one is already swapped.
        foreach (var (index, play) in plays.Index())
        {
            // The player's team was at home in this match.
            (play.Team1, play.Team2) = (played[index % 7].Team2, played[index % 7].Team1);
            play.ActionResult = index % 3 == 0 ? FakePlays.Run("blocked", 0) : FakePlays.Run("td_n_field_goal", 7);
        }

        FakeServer.SendHttp<GetMatchHttpMessage>(new Wire.HttpMessage { Success = new() { MatchStatus = new() { Actions = { plays } } } });
    }
}
