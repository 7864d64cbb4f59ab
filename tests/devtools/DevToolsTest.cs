/*
 * Tests the cheats and the debug overlay, mostly through a GameHost that runs client and server
 * together. The main test triggers a cheat, lets game time pass so that the request and its reply
 * get through, then reads the server's records or the client's managers. Its steps share one game
 * and build on each other, so their order matters. The other tests cover the server's cheat
 * routes, the parsing of a faked wallet reply, and the overlay's texts and input.
 */
using System.Net;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.DevTools;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.SeasonPass;
using Gridora.Server;
using Gridora.Tests.Server;
using Gridora.Tests.Session;
using Gridora.Ui;
using Account = Gridora.Server.Player;

namespace Gridora.Tests.DevTools;

/// <summary>
/// Tests of one xUnit collection do not run in parallel, which matters because the client is
/// reached through statics such as Managers and PlayerData.
/// </summary>
[Collection("host")]
public class DevToolsTest
{
    [Fact]
    public void Cheats_change_the_server_and_the_client()
    {
        using var game = new GameHost();
        // Fetches the cheat from the manager and then passes half a second, without which the
        // checks would run before the server had answered.
        void Run<T>(Action<T> cheat) where T : BaseCheat, new()
        {
            cheat(Managers.Get<CheatManager>()!.Get<T>());
            game.Pass(0.5f);
        }

        // Looks the player up afresh on the server, so a check sees the current record and not
        // what the client believes.
        T OnPlayer<T>(Func<World, Account, T> read) => game.OnServer(world => read(world, world.Records.Get<Account>(game.PlayerId)));

        Run<GR_SeasonPassCheats>(cheats => cheats.SetSeasonPoints(40));
        Run<GR_SeasonPassCheats>(cheats => cheats.AddSeasonPoints(5));
        Run<GR_SeasonPassCheats>(cheats => cheats.SetPremiumUser());
        Assert.Equal((45, 1), OnPlayer((world, player) => (PassProgress.Of(world, player).Points, PassProgress.Of(world, player).GoldPasses)));
        Assert.True(GR_SeasonManager.Get()!.IsPremiumUser);

        var gold = PlayerData.UserWallet.HardCurrency;
        // The cheat fills in both placeholders, the player's id and the 7. The client's own wallet
        // is compared, so the reply must have arrived as well.
        Run<GR_NotificationCheats>(cheats => cheats.RequestProduct("/v1/users/$userId/products/hard_currency/$pickedAmount", 7));
        Assert.Equal(gold + 7, PlayerData.UserWallet.HardCurrency);

        // An outcome is queued first, so that finding none afterwards shows that the cheat had an
        // effect.
        game.Switchboard("spin?outcome=yards_triple");
        Run<GR_SlottingCheats>(cheats => cheats.ActivateCheatedCombination(GR_SlottingCheats.CheatProduct.gift));
        Assert.Null(game.OnServer(world => world.Feature<SpinsFeature>().NextOutcome));

        Run<GR_TrainingCheats>(cheats => cheats.ScheduleTraining(forTeam: true, 90));
        // The start was set 90 seconds ahead and about half a second has passed, so the range
        // allows for the delay.
        Assert.InRange(OnPlayer((world, player) => (Trainings.Current(world, player).Start - world.Now).TotalSeconds), 88, 90);

        // The blank, question mark and hash would break an unescaped URL path. The country is
        // stored in lower case.
        Run<GR_TeamCheats>(cheats => cheats.RequestTeamCreation("Who? #1", "DE", 3));
        Assert.Equal(("de", 3u), game.OnServer(world => world.Records.All<Club>().Where(club => club.Name == "Who? #1").Select(club => (club.Country, club.Division)).Single()));

        // Needs a club that is not yet in its cup, or the check after the cheat would prove
        // nothing.
        var outsider = game.OnServer(world => world.Records.All<Club>().First(club => !Cups.Of(world, club).Entrants.Contains(club.Id)).Id);
        Run<GR_TournamentsCheats>(cheats => cheats.RequestQualification(GR_TournamentsCheats.QualificationPath, outsider, "gridora_cup"));
        Assert.True(game.OnServer(world => Cups.Of(world, world.Records.Get<Club>(outsider)).Entrants.Contains(outsider)));

        var reloads = 0;
        // Subscribes before the cheat runs, so that a quick response is counted too.
        Network.SubscribeToResponse<GetLeaguesHttpMessage>((HttpClientResponse _) => reloads++);
        Run<GR_TournamentsCheats>(cheats => cheats.RequestLeagueUpdate($"main_league_{PlayerData.UserInfo.TeamId}"));
        game.PassUntil(() => reloads > 0, atMost: 15);

        Run<GR_LocalizationCheats>(cheats => cheats.RequestLanguageChange(GR_LocalizationCheats.Countries.DE));
        Assert.Equal("de", Managers.Get<LocalizationManager>()!.GetCurrentLanguageId());

        Run<GR_AbTestCheats>(cheats => cheats.SetAbTest("cheated", "b"));
        // The test group reaches the client's configuration only after a new connection, so the
        // cheat drops the current one and the test waits for the reconnect.
        Run<GR_NetworkCheats>(cheats => cheats.RequestDisconnection());
        game.PassUntil(() => Managers.Get<ConfigurationManager>()!.ConfigurationAbTests.Get("cheated") == "b");
        Run<GR_AbTestCheats>(cheats => cheats.ResetAbTest());
        Assert.Empty(OnPlayer((world, player) => world.StateOf<CheatedTestGroups>(player).Groups));

        Run<GR_TutorialCheats>(cheats => cheats.SetTutorialStep(203));
        Assert.Equal((true, 203u), OnPlayer((world, player) => (Gridora.Server.Tutorial.IsRunning(world, player.Id), player.TutorialPhase)));
        Run<GR_TutorialCheats>(cheats => cheats.SkipTutorial());
        Assert.False(OnPlayer((world, player) => Gridora.Server.Tutorial.IsRunning(world, player.Id)));

        // Resigning comes last, since the league step above builds its path from the player's team
        // id.
        Run<GR_TeamCheats>(cheats => cheats.RequestTeamResign());
        Assert.Null(OnPlayer((_, player) => player.ClubId));
    }

    [Theory]
    [InlineData(true, HttpStatusCode.OK), InlineData(false, HttpStatusCode.NotFound)]
    public async Task Cheat_routes_exist_only_with_the_switchboard(bool switchboard, HttpStatusCode expected)
    {
        using var folder = new TestFolder();
        // The server is declared after the folder and is therefore disposed before it, while its
        // data folder still exists.
        await using var server = await GameServer.Start(new ServerOptions { DataFolder = folder.Path, Switchboard = switchboard });
        using var http = new HttpClient();
        using var response = await http.PostAsync(
            $"http://127.0.0.1:{server.HttpPort}/teams/create/name/Testers/country/us/division/1", null, TestContext.Current.CancellationToken);
        Assert.Equal(expected, response.StatusCode);
    }

    /// <summary>
    /// Amounts may be numbers or numeric strings, and the final amount may exceed 32 bits. One bad
    /// entry, such as an empty product id or a negative final amount, rejects the whole reply, as
    /// does anything but a filled array of objects.
    /// </summary>
    [Theory]
    [InlineData("""[{"product_id": "energy", "delta_amount": "-2", "final_amount": 5000000000}]""", "energy -2 5000000000")]
    [InlineData("""[{"product_id": "energy", "delta_amount": 1, "final_amount": 2}, {"product_id": "", "delta_amount": 1, "final_amount": 2}]""", null)]
    [InlineData("""[{"product_id": "energy", "delta_amount": 1, "final_amount": -1}]""", null)]
    [InlineData("[3]", null), InlineData("[]", null), InlineData("{}", null)]
    public void A_wallet_reply_counts_only_if_all_of_it_is_valid(string reply, string? expected)
    {
        // Stays null unless the handler is called, which is how a rejected reply is recognised.
        string? raised = null;
        GR_UserCheats.OnFakeShopWalletUpdate = wallet => raised = string.Concat(wallet.Updates.Select(u => $"{u.ProductId} {u.DeltaAmount} {u.FinalAmount}"));
        GR_UserCheats.SendFakeWalletUpdate(reply);
        Assert.Equal(expected, raised);
    }

    [Fact]
    public void The_overlay_follows_the_match_and_lets_taps_through()
    {
        using var game = new GameHost();
        var overlay = UIWrapper.OpenSharedObject<UIDebugInfo>()!;
        game.Pass(1);
        // A dash stands in for the match until a page with one is open.
        Assert.Equal(($"userId: {game.PlayerId}", "matchId: -", 1000), (overlay.userId.Text, overlay.matchId.Text, overlay.Canvas!.Order));

        UIWrapper.TryToOpenDestination(Gridora.Services.LinkDestinationPage.Actions);
        game.WaitFor<UIActionsPage>();
        Assert.Equal("matchId: " + game.OnServer(world => world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match), overlay.matchId.Text);

        UIWrapper.OpenPopup<Gridora.Platform.UIReviewSheetPopup>();
        // Stretches the overlay over the whole screen with a graphic that could catch taps. The
        // click must still reach the popup below and close it.
        overlay.Node.Fill().Add<NonDrawingGraphic>();
        game.Click("rateit_later");
        Assert.Null(UIWrapper.CurrentPopup);
    }
}
