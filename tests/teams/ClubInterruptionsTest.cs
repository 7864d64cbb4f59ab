/*
 * Checks that club screens recover when something gets in the way: missing gold, a stopped server,
 * a taken name, a club that has filled up, another popup or a lost connection. Each test starts
 * its own game, brings about the disturbance on the server or through a second client, and goes on
 * using the screens as a player would. Most of the waits have to end in a usable screen, since the
 * next click depends on it. FillUp and Clubs.Leave change the server behind the client's back, so
 * the client often acts on outdated data.
 */
using Gridora.Core;
using Gridora.Home;
using Gridora.Player;
using Gridora.Server;
using Gridora.Shop;
using Gridora.Teams;
using Gridora.Tests.Session;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Tests.Teams;

[Collection("host")]
public sealed class ClubInterruptionsTest
{
    [Fact]
    public void The_creation_form_survives_the_shop_and_a_lost_request()
    {
        using var game = new GameHost();
        var id = game.PlayerId;
        // Changes the wallet on the server and sends the result to the client, so that both agree
        // on the amount.
        void ChangeGold(int amount) => game.OnServer(world =>
            world.Send(id, new() { WalletUpdates = Wallet.Change(world, world.Records.Get<Gridora.Server.Player>(id), (Products.Gold, amount)) }));
        // Without gold, the confirmation leads to the shop instead of founding the club.
        ChangeGold(-(int)PlayerData.UserWallet.HardCurrency);
        UIWrapper.OpenPopup<UITeamTransferPopup>();
        game.Click("team_create");
        game.Type("newTeamNameField", "Night Owls");
        game.Click("team_next_crest");
        game.Click("team_create_confirm");
        game.WaitFor<UIShopPopup>();
        // Just the price of a club.
        ChangeGold(20);
        game.PressEscape();
        // The form returns with its entries. The name is not typed again, yet the club is called
        // "Night Owls" at the end.
        game.WaitFor<UITeamCreationPopup>();

        // The server stops during the press, so the request gets no answer. The form must then
        // offer its button again rather than wait forever.
        game.Hold("team_create_confirm", game.StopServer);
        game.StartServer();
        game.PassUntil(() => UIWrapper.CurrentPopup is UITeamCreationPopup && game.CanClick("team_create_confirm"));
        game.Click("team_create_confirm");
        game.PassUntil(() => Managers.Get<TeamsManager>()!.JoinedTeam!.Name == "Night Owls" && UIWrapper.CurrentPopup is null);
    }

    [Fact]
    public void A_rename_to_a_taken_name_returns_to_the_form_with_an_error()
    {
        using var game = new GameHost();
        using var rival = game.ConnectOtherPlayer();
        // The client is not told of the rival's club, so the form accepts the name and only the
        // server can refuse it.
        rival.Send(new() { CreateTeamRequest = new() { Name = "Night Owls", IsOpen = true, Logo = new() } });
        ClubCaptainSession.OpenDetails(game);
        game.Click("Edit");
        // Starts at the name field and passes the crest step each time, so a refused rename has to
        // lead back to the first step for the second call to work.
        void Rename(string name)
        {
            game.Type("newTeamNameField", name);
            game.Click("team_next_crest");
            game.Click("menu_save");
        }

        Rename("Night Owls");
        game.PassUntil(() => game.Shows("team_create_error_generic"), atMost: 3);
        Rename("Early Birds");
        game.WaitFor<UIClubInfoPopup>();
        Assert.Equal("Early Birds", Managers.Get<TeamsManager>()!.JoinedTeam!.Name);
    }

    [Fact]
    public void A_profile_shows_a_club_that_was_cached_before_the_player_joined_it()
    {
        using var game = new GameHost();
        using var founder = game.ConnectOtherPlayer();
        using var newcomer = game.ConnectOtherPlayer();
        founder.Send(new() { CreateTeamRequest = new() { Name = "Night Owls", IsOpen = true, Logo = new() } });
        var teamId = "";
        game.OnServer(world => teamId = world.Records.Get<Gridora.Server.Player>(founder.Record.Id).ClubId!);
        var teams = Managers.Get<TeamsManager>()!;
        // Caches the club while the founder is its only member. The newcomer joins afterwards, so
        // the profile cannot rely on finding them in the cached list.
        teams.RequestTeamData(teamId);
        game.PassUntil(() => teams.GetTeamData(teamId) is not null);
        game.Pass(1);

        newcomer.Send(new() { JoinTeamRequest = new() { TeamId = teamId } });
        UIWrapper.OpenProfile(newcomer.Record.Id);
        game.PassUntil(() => game.Shows("UIProfilePopup/Club/Night Owls") && game.CanClick("UIProfilePopup/Club"), atMost: 3);
    }

    [Fact]
    public void A_club_that_has_filled_up_meanwhile_says_so_in_the_list_and_on_its_page()
    {
        using var game = new GameHost();
        var id = game.PlayerId;
        // Leaving happens on the server alone. The restart makes the client load the player
        // without a club and open the selection page.
        game.OnServer(world => Clubs.Leave(world, world.Records.Get<Gridora.Server.Player>(id)));
        game.RestartGame();
        game.WaitFor<UITeamSelectionPage>();
        game.PassUntil(() => game.CanClick("Join"));
        var (first, second) = (game.Find("Join[0]").Above<UITeamItem>()!.TeamId, game.Find("Join[1]").Above<UITeamItem>()!.TeamId);
        // The list was loaded before the club filled up, so it still offers the button, and the
        // refusal comes from the server.
        FillUp(game, first);
        game.Click("Join[0]");
        game.PassUntil(() => game.Shows("join_failure_error_team_full"), atMost: 5);
        game.PressEscape();
        // The refusal must not block the list: the other club can still be joined.
        game.PassUntil(() => game.CanClick("Join[1]"), atMost: 2);

        UIWrapper.OpenClubInfo(second);
        game.WaitFor<UIClubInfoPage>();
        // The same again for a page that was opened while there was still room.
        FillUp(game, second);
        game.Click("UIClubInfoPage/Join");
        game.PassUntil(() => game.Shows("join_failure_error_team_full"), atMost: 5);
    }

    [Fact]
    public void A_transfer_to_a_full_club_is_refused_and_another_one_can_be_chosen()
    {
        using var game = new GameHost();
        UIWrapper.OpenPopup<UITeamTransferPopup>();
        game.PassUntil(() => game.CanClick("Join"));
        FillUp(game, game.Find("Join[0]").Above<UITeamItem>()!.TeamId);
        game.Click("Join[0]");
        game.Click("menu_confirm");
        // The error appears in the confirmation popup itself, and its button works again. Escape
        // then returns to the list of clubs, where the second one is still on offer.
        game.PassUntil(() => game.Shows("UIInvitePopup/join_failure_error_team_full") && game.CanClick("menu_confirm"), atMost: 5);
        game.PressEscape();
        game.PassUntil(() => game.CanClick("UITeamTransferPopup/Join[1]"), atMost: 2);
    }

    [Fact]
    public void A_club_page_keeps_its_members_after_a_popup_has_shown_another_club()
    {
        using var game = new GameHost();
        var id = game.PlayerId;
        game.OnServer(world => Clubs.Leave(world, world.Records.Get<Gridora.Server.Player>(id)));
        game.RestartGame();
        game.PassUntil(() => game.CanClick("Join"));
        var (first, second) = (game.Find("Join[0]").Above<UITeamItem>()!.TeamId, game.Find("Join[1]").Above<UITeamItem>()!.TeamId);
        UIWrapper.OpenClubInfo(first);
        // Holds on to the page's own list. The popup shows the second club with the same kind of
        // content, and its members must not end up here.
        var list = game.WaitFor<UIClubInfoPage>().clubInfoContainer.tabsHandler.clubList;

        UIWrapper.OpenClubInfo(second);
        game.WaitFor<UIClubInfoPopup>();
        game.Pass(1);
        game.PressEscape();
        // Leaving the members tab and coming back shows the list anew, which would bring up data
        // of the wrong club.
        game.Click("UIClubInfoPage/team_tab_history");
        game.Click("UIClubInfoPage/team_tab_members");
        game.Pass(1);
        // Expects exactly one club id, so an empty list fails just like one with members of the
        // second club.
        Assert.Equal([first], list.Data!.OfType<ClubTeamPlayerData>().Select(member => member.TeamId).Distinct());

        game.Click("UIClubInfoPage/Join");
        game.PassUntil(() => PlayerData.UserInfo.TeamId == first && UIWrapper.CurrentPage is UIMainPage);
    }

    [Fact]
    public void Another_club_can_be_viewed_and_joined_from_the_own_clubs_transfer_list()
    {
        using var game = new GameHost();
        game.Click("UIFooter/club");
        game.Click("clubDetails");
        game.Click("team_change");
        game.PassUntil(() => game.CanClick("Join"));
        var row = game.Find("Join[0]").Above<UITeamItem>()!;
        var teamId = row.TeamId;
        // The row is addressed by its node's name, so the button belongs to the club whose id was
        // noted above.
        game.Click($"UITeamTransferPopup/{row.Node.Name}/teamDescriptionButton");
        game.WaitFor<UIClubInfoPopup>();
        game.Click("UIClubInfoPopup/Join");
        game.Click("menu_confirm");
        game.Click("UIWelcomePopup/tutorial_lets_go");
        game.PassUntil(() => PlayerData.UserInfo.TeamId == teamId && UIWrapper.CurrentPopup is null);
        // The move is over only if no loading panel is left to cover the page.
        Assert.False(UILoadingPanel.IsLoadingEnabled);
    }

    [Fact]
    public void A_popup_that_opens_during_the_move_does_not_hold_the_player_back()
    {
        using var game = new GameHost();
        UIWrapper.OpenPopup<UITeamTransferPopup>();
        game.Click("Join[0]");
        // Confirms the move and opens the settings before the replies arrive, so the welcome comes
        // while an unrelated popup is open. It must still be reachable, and in the end no popup
        // may remain.
        game.BeforeReplies(() =>
        {
            game.Click("UIInvitePopup/menu_confirm");
            UIWrapper.OpenPopup<Gridora.Settings.UISettingsPopup>();
        });
        game.Click("UIWelcomePopup/tutorial_lets_go");
        game.PassUntil(() => UIWrapper.CurrentPopup is null, atMost: 5);
    }

    [Fact]
    public void A_player_who_was_kicked_while_disconnected_is_welcomed_by_the_next_club()
    {
        using var game = new GameHost();
        var id = game.PlayerId;
        // The connection is cut before the player leaves, so the client misses the news and has to
        // find out on reconnecting.
        game.DropConnection();
        game.OnServer(world => Clubs.Leave(world, world.Records.Get<Gridora.Server.Player>(id)));
        game.WaitFor<UITeamSelectionPage>();
        game.Click("Join[0]");
        game.WaitFor<UIWelcomePopup>();
        // Gives anything that is still on its way the chance to close or replace the welcome,
        // which must stay until the player answers it.
        game.Pass(3);
        Assert.IsType<UIWelcomePopup>(UIWrapper.CurrentPopup);
    }

    /// <param name="isAtStart">Whether the player has no club when the game starts, rather than losing it later.</param>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_founder_without_a_club_invites_friends_before_the_home_page_opens(bool isAtStart)
    {
        using var game = new GameHost();
        // The last step of the form offers friends to invite, which needs a social account.
        Gridora.Tests.Login.AccountsSession.SignInSocial(game);
        game.Pass(1);
        UIWrapper.CloseAllPopups();
        var id = game.PlayerId;
        if (!isAtStart)
            game.DropConnection();
        // Later loss: the connection is dropped first and the client finds out on reconnecting.
        // Loss at the start: the game is restarted afterwards and loads without a club.
        game.OnServer(world => Clubs.Leave(world, world.Records.Get<Gridora.Server.Player>(id)));
        if (isAtStart)
            game.RestartGame();
        game.WaitFor<UITeamSelectionPage>();
        game.Click("team_create");
        game.Type("newTeamNameField", "Night Owls");
        game.Click("team_next_crest");
        game.Click("team_create_confirm");
        game.PassUntil(() => game.Shows("UITeamCreationPopup/friends_invite_all"), atMost: 5);
        // A long wait without input. The invitation must not give way to the home page until the
        // player has used it.
        game.Pass(15);
        game.Click("UITeamCreationPopup/friends_invite_all");
        game.PassUntil(() => UIWrapper.CurrentPage is UIMainPage && !game.Shows(nameof(UITeamCreationPopup)), atMost: 10);
    }

    /// <summary>
    /// Adds as many bots as there are free places: with a limit of 20 and 17 members, three. The
    /// club is full on the server from then on, whatever a list loaded earlier shows.
    /// </summary>
    internal static void FillUp(GameHost game, string teamId) => game.OnServer(world =>
    {
        var club = world.Records.Get<Club>(teamId);
        Bots.Populate(world, club, Clubs.MaxMembers(world) - club.Members.Count);
    });
}
