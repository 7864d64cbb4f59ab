using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Rewards;

[Collection("host")]
public class UnseenLastPlayTest
{
    [Fact]
    public void The_match_reward_opens_although_the_last_play_is_scrolled_out_of_view()
    {
        using var game = new GameHost();
        game.Skip(game.OnServer(world =>
            world.Records.Get<Match>(world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match!).End.AddSeconds(-10) - world.Now));
        game.Click("UIFooter/play");
        var page = game.WaitFor<UIActionsPage>();
        game.PassUntil(() => page.list.ItemCount == Match.PlayCount);
        game.Pass(1);
        page.list.ScrollTo(Match.PlayCount - 1);
        game.Pass(1);
        Assert.Null(page.list.VisibleRow(0));

        game.WaitFor<UIMatchRewardPopup>(atMost: 15);
    }

    /// <summary>On short match days, the last results are still being revealed when the player closes the popup.</summary>
    [Fact]
    public void The_match_reward_does_not_open_again_when_the_player_leaves_the_page()
    {
        using var game = new GameHost(new() { MatchDay = TimeSpan.FromSeconds(60) });
        game.Click("UIFooter/play");
        game.WaitFor<UIMatchRewardPopup>(atMost: 120);
        game.Click("UIMatchRewardPopup/Close");
        game.Pass(3);
        Assert.Equal((typeof(UIMainPage), null), (UIWrapper.CurrentPage?.GetType(), UIWrapper.CurrentPopup?.GetType()));
    }
}
