using Gridora.Core;
using Gridora.Login;
using Gridora.Teams;
using Gridora.Tests.Session;

namespace Gridora.Tests.Login;

/// <summary>Interrupts the linking of an identity. The player must keep the account, and must be able to try again.</summary>
[Collection("host")]
public sealed class InterruptedSignInTest : IDisposable
{
    readonly GameHost game = new(new() { PaintsEveryFrame = false });

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_kicked_player_who_links_an_identity_stays_on_the_club_selection()
    {
        Link("options_loginfacebook", "Alex Rivers");
        var captain = game.ConnectOtherPlayer();
        Managers.Get<TeamsManager>()!.RequestJoinTeam(captain.Record.Profile.Fields["team_id"].StringValue);
        game.Pass(1);
        captain.Send(new() { KickPlayerRequest = new() { PlayerId = game.PlayerId } });
        game.Click("UIKickedOutPopup/team_find");
        game.WaitFor<UITeamSelectionPage>();
        Link("options_logingoogle", "Alex Rivers");
        game.WaitFor<UITeamSelectionPage>();
    }

    void Link(string row, string identity)
    {
        AccountsSession.ClickSetting(game, row);
        game.Click($"{identity}/menu_select");
        game.WaitFor<UIAccountLinkPopup>();
        game.Click("menu_ok");
    }
}
