using Gridora.SeasonPass;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.SeasonPass;

/// <summary>After the season's end the pass is sold with a warning, and prizes can still be claimed.</summary>
public sealed class ExtensionSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        game.Switchboard($"pass-points?player={game.PlayerId}&points=430");
        game.Switchboard("pass-time?seconds=3600&status=Extended");
        game.Pass(1.5f);
        game.Checkpoint("banner");
        game.Click("Top/Season");
        game.Click("UISeasonSummaryPopup/menu_ok");
        game.Click("season_unlock");
        game.Click("UISeasonUpsellingPopup/Buy");
        game.Checkpoint("warning");
        game.Click("UISeasonExtendedPurchaseInfoPopup/menu_no");
        game.Click("UISeasonUpsellingPopup/Buy");
        game.Click("UISeasonExtendedPurchaseInfoPopup/menu_yes");
        game.Click("store_approve");
        game.PassUntil(() => game.Shows("season_gold_unlocked"), 5);
        game.PassUntil(() => !game.Shows("season_gold_unlocked"), 4);
        game.Checkpoint("unlocked");

        // Without a live match, yards go to the next one. A double click claims once.
        game.Click("item_25");
        var collect = game.WaitFor<UISeasonPassCollectPopup>().collectButton;
        collect.OnClickInvoke();
        collect.OnClickInvoke();
        game.PassUntil(() => UIWrapper.CurrentPopup is null, 3);
        Assert.Equal(60ul, game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Yards));
        Assert.True(game.Shows("item_25/Check"));

        // Leaving before the reply must not leave the header behind the wallet.
        game.ScrollTo("Ranks/List", "item_28");
        game.Click("item_28");
        var popup = game.WaitFor<UISeasonPassCollectPopup>();
        popup.collectButton.OnClickInvoke();
        UIWrapper.CloseAllPopups();
        game.Pass(3);
        Shop.ShopSession.ExpectGold(game, 30);

        // The reply to a claim is lost with the connection.
        var claim = new SeasonTrackClaimRequest { Prize = new() { Type = STType.Free, Rank = 3 } };
        game.OnServer(world => Gridora.Server.SeasonTrack.Claim(world, world.Records.Get<Gridora.Server.Player>(game.PlayerId), claim));
        game.DropConnection();
        game.PassUntil(() => game.Shows("item_27/Check"), 15);

        game.Click("backButton");
        game.Sleep(TimeSpan.FromHours(2));
        game.PassUntil(() => GR_SeasonManager.Get() is { State: GR_SeasonManager.SeasonState.ACTIVE, IsPremiumUser: false }, 15);
    }
}
