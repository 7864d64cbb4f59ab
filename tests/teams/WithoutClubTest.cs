/*
 * Runs the complete game to check how it behaves without a club, during a transfer and when the
 * connection breaks in the middle of either. Each test starts its own GameHost and disposes it at
 * the end. They act through clicks, and compare the visible screen with static state such as
 * PlayerData, UIWrapper and Scenes.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Server;
using Gridora.Teams;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Teams;

/// <summary>
/// xUnit does not run the tests of one collection in parallel, which matters here because the
/// managers, the network and the screens are reached through static members.
/// </summary>
[Collection("host")]
public sealed class WithoutClubTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_start_up_waits_in_the_team_selection_even_across_a_reconnection(bool createsTeam)
    {
        using var game = new GameHost();
        var id = game.PlayerId;
        // The player leaves on the server alone; the restart then makes the client begin again
        // without a club.
        game.OnServer(world => Clubs.Leave(world, world.Records.Get<Gridora.Server.Player>(id)));
        game.RestartGame();
        game.WaitFor<UITeamSelectionPage>();

        var logins = 0;
        // Subscribed after the first login, so the count covers just the reconnection.
        Network.SubscribeToResponse<CreateSessionMessage>(_ => logins++);
        game.Switchboard("disconnect?reason=ServerOffline");
        game.Pass(25);
        // Exactly one new login and no popup left over; the main scene must not load while the
        // player has no club.
        Assert.Equal((1, null), (logins, UIWrapper.CurrentPopup));
        Assert.NotEqual(Preloader.MainScene, Scenes.Active);

        if (createsTeam)
        {
            game.Click("team_create");
            game.Type("newTeamNameField", "Night Owls");
            // A guest has no friends to invite.
            Assert.False(game.Shows("team_step_friends"));
            game.Click("team_next_crest");
            game.Click("team_create_confirm");
        }
        else
            game.Click("Join[0]");
        // Both have to hold, since the scene and the page need not change at the same moment.
        game.PassUntil(() => Scenes.Active == Preloader.MainScene && UIWrapper.CurrentPage is not UITeamSelectionPage);
        Assert.False(game.Shows(nameof(UITeamCreationPopup)));
    }

    [Fact]
    public void A_member_confirms_a_transfer_and_the_club_page_gives_way_to_a_reconnection()
    {
        using var game = new GameHost();
        var old = PlayerData.UserInfo.TeamId;
        UIWrapper.OpenPopup<UITeamTransferPopup>();
        game.Click("Join[0]");
        game.WaitFor<UIInvitePopup>();
        // Choosing a club just opens the question; the transfer waits for the confirmation.
        Assert.Equal(old, PlayerData.UserInfo.TeamId);
        game.Click("menu_confirm");
        game.Click("UIWelcomePopup/tutorial_lets_go");
        // The popup has to be gone as well, because the footer is clicked next.
        game.PassUntil(() => PlayerData.UserInfo.TeamId != old && UIWrapper.CurrentPopup is null);

        game.PassUntil(() => game.Shows("notificationIcon"));
        game.Click("UIFooter/club");
        game.WaitFor<UIClubPage>();
        Assert.False(game.Shows("UIHeader"));
        game.Switchboard("disconnect?reason=ServerOffline");
        game.WaitFor<UIMainPage>();
        Assert.True(game.Shows("UIHeader"));
        // The reconnection has led from the club page to the main page, so the header is back and
        // the icon seen before is gone.
        Assert.False(game.Shows("notificationIcon"));
    }

    [Fact]
    public void A_form_for_a_new_club_that_opens_during_a_reconnection_stays_on_its_first_step()
    {
        using var game = new GameHost();
        UIWrapper.OpenPopup<UITeamTransferPopup>();
        game.WaitFor<UITeamTransferPopup>();
        // The connection has to break before the form opens, so that the reconnection happens
        // while the form is in use.
        game.DropConnection();
        game.Click("team_create");
        game.Pass(20);
        Assert.True(game.CanClick("newTeamNameField"));
    }
}
