/*
 * Plays three rarer season pass paths in one session: claiming yards during a live match, a
 * purchase that the store first leaves pending, and a prize that raises the level. They run in
 * this order because the gold prize at the end can be claimed only after the late payment has
 * arrived.
 */
using Gridora.Competitions;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.SeasonPass;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Ui;
using static Gridora.Tests.SeasonPass.FakeSeasonPass;

namespace Gridora.Tests.SeasonPass;

/// <summary>The less common ways: yards for a live match, a gold pass that is paid late, and a prize of a whole level.</summary>
public sealed class GoldPassSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        var match = game.OnServer(world => world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match!);
        // The start is measured on the server's clock, and two more seconds make sure the match is
        // live.
        game.Skip(game.OnServer(world => world.Records.Get<Match>(match).Start - world.Now) + TimeSpan.FromSeconds(2));
        game.Click("UIMainPage/live/button");
        game.WaitFor<UIActionsPage>();
        game.PressEscape();
        game.WaitFor<UIMainPage>();
        game.Switchboard($"pass-points?player={game.PlayerId}&points=430");
        game.Click("Top/Season");
        game.Click("UISeasonSummaryPopup/menu_ok");

        // Rows are numbered downwards, 30 minus the rank, so item_25 is rank 5 and item_24 is rank
        // 6.
        game.Click("item_25");
        game.Click("UISeasonPassCollectPopup/collect_label");
        game.Click("UILiveMatchProgressionConfirmPopup/menu_no");
        game.PassUntil(() => UIWrapper.CurrentPopup is null, 1);
        // Answering no must leave the prize unclaimed, which lets the same row be used again
        // below.
        Assert.True(Manager.IsPrizeClaimable(5, PrizeType.FREE));
        game.Click("item_25");
        game.Click("UISeasonPassCollectPopup/collect_label");
        game.WaitFor<UILiveMatchProgressionConfirmPopup>();
        game.Checkpoint("confirm");
        game.Click("UILiveMatchProgressionConfirmPopup/menu_confirm");
        game.Checkpoint("yards");
        game.PassUntil(() => UIWrapper.CurrentPopup is null, 3);
        Assert.Equal(60ul, game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Yards));

        game.Click("item_24");
        game.Click("UISeasonUpsellingPopup/Buy");
        game.Click("store_pending");
        game.Click("UIGenericFeedbackPopup/menu_ok");
        game.PassUntil(() => Manager.IsPremiumUser, 120);
        game.Pass(1);
        game.Checkpoint("paid-late");
        // The late payment may bring up several popups, so they are closed one by one until the
        // page is free.
        while (UIWrapper.CurrentPopup is not null)
        {
            game.PressEscape();
            game.Pass(2);
        }

        // The text object is kept and read again after the level-up, so the open page itself must
        // refresh the amount from +25 to +100.
        var experience = game.WaitFor<UISeasonPassPage>().listAdapter.RowAt(27)!.quantity;
        Assert.Equal("+25", experience.Text);
        game.Click("item_24");
        game.Click("UISeasonPassCollectPopup/collect_label");
        game.WaitFor<UILevelProgressionPopup>(10);
        game.Checkpoint("level-up");
        Assert.Equal("+100", experience.Text);
    }
}
