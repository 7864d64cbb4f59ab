/*
 * Opens the question for collecting yards late in a running match and lets the match end
 * meanwhile. The confirm button must then disappear, while the popup can still be declined and the
 * yards offered again.
 */
using Gridora.Competitions;
using Gridora.Player;
using Gridora.Server;
using Gridora.Tests.Notifications;
using Gridora.Tests.Session;

namespace Gridora.Tests.Competitions;

[Collection("host")]
public class ProgressionConfirmTest
{
    [Fact]
    public void Yards_cannot_be_confirmed_for_a_match_that_ended_during_the_question()
    {
        using var game = new GameHost(new() { MatchDay = TimeSpan.FromSeconds(60), PaintsEveryFrame = false });
        // Skips ahead by the time left until StartOf(8), taken from the server's own clock.
        game.Skip(game.OnServer(world => world.Records.Get<Match>(world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match!).StartOf(8) - world.Now));
        game.Click("UIFooter/play");
        game.SendToInbox("yards");
        game.Click("UIFooter/notifications");
        game.Click("+120/collect_label");
        var popup = game.WaitFor<UILiveMatchProgressionConfirmPopup>();
        Assert.True(popup.confirmButton.Node.Active);

        game.PassUntil(() => !popup.confirmButton.Node.Active, atMost: 30);
        game.Click("UILiveMatchProgressionConfirmPopup/menu_no");
        game.PassUntil(() => game.CanClick("+120/collect_label"), atMost: 2);
    }
}
