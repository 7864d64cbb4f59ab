/*
 * Checks that a won match does not bring up the review popup on the competitions page, but does so
 * on returning home.
 */
using Gridora.Platform;
using Gridora.Services;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Rules;

[Collection("host")]
public sealed class RatingRowsTest
{
    [Fact]
    public void The_home_page_asks_for_a_rating_after_a_won_match()
    {
        using var game = new GameHost();
        // The level is raised on the server, and the restart makes the client load it.
        game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Level = 2);
        game.RestartGame();
        game.WaitFor<Gridora.Home.UIMainPage>();
        StoreReview.IsInitialized = true;
        game.Skip(TimeSpan.FromSeconds(21));
        game.Click("UIFooter/competitions");
        GR_RateIt.Instance!.OnMatchRewardCollected(won: true);
        game.Pass(1);
        Assert.Null(UIWrapper.CurrentPopup);
        game.Click("UIFooter/home");
        game.WaitFor<UIReviewSheetPopup>(5);
    }
}
