using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Settings;
using Gridora.Teams;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Player;

/// <summary>A player changes the nickname, looks at a teammate, and invites a stranger who then goes offline.</summary>
public sealed class ProfileSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        game.Click("UIHeader/avatar");
        game.PassUntil(() => game.Shows("profileList/Points"));
        game.Checkpoint("own");
        Assert.True(game.Shows("onlineCircle"));

        game.Click("settingsButton");
        game.Click("editButton");
        game.Click("editNameButton");
        game.Type("Admin");
        game.Click("menu_save");
        game.Checkpoint("refused");
        Assert.True(game.Shows("nickname_refused"));

        game.Type("Nickname/Input", " Ace  Kick_7!");
        // A double click beside the popup leaves the field without discarding the name.
        for (var i = 0; i < 2; i++)
            game.ClickAt(new(4, Screen.Pixels.Y / 2));
        game.Click("menu_save");
        game.WaitFor<UISettingsPopup>();
        Assert.True(game.Shows("UISettingsPopup/Ace Kick_7"));
        game.PressEscape();
        Assert.Equal("Ace Kick_7", game.Text("UIProfilePopup/playerName"));

        game.Click("Club");
        game.WaitFor<UIClubInfoPopup>();
        game.Click("clubList/Avatar[1]");
        game.WaitFor<UIProfilePopup>();
        game.Checkpoint("teammate");
        Assert.NotEqual("Ace Kick_7", game.Text("UIProfilePopup/playerName"));
        Assert.All(["settingsButton", "inviteButton"], name => Assert.False(game.Shows($"UIProfilePopup/{name}")));
        Assert.Equal(Managers.Get<GR_TeamModerationManager>()!.PlayerIsCaptain, game.Shows("UIProfilePopup/kickButton"));

        // Nothing is pushed about a player of another club, so only polling can notice the change.
        var other = game.ConnectOtherPlayer();
        other.Send(new() { CreateTeamRequest = new() { Name = "Night Owls", IsOpen = true, Logo = new() } });
        UIWrapper.OpenProfile(other.Record.Id);
        game.Click("inviteButton");
        game.Checkpoint("invited");
        Assert.Contains(other.Receive(), message => message.Notification?.InviteNotification is not null);
        Assert.True(game.Shows("invite_sent") && game.Shows("onlineCircle"));
        other.Dispose();
        game.PassUntil(() => !game.Shows("onlineCircle"), atMost: 65);
    }
}
