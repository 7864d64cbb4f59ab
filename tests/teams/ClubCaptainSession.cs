/*
 * Drives the club screens as a player would, while a second client talks to the server directly,
 * in one long run in which each stage needs the state left by the one before. The founding form is
 * first refused by its own check and then by the server, before it succeeds. The new club then
 * receives an applicant, whom Confirm promotes and kicks through the same profile popup. Edits
 * come last, with clicks outside the popup that must close it only at times. Checks read both what
 * the screens show and the data held by the client.
 */
using Gridora.Chat;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Tests.Chat;
using Gridora.Tests.Session;
using Gridora.Ui;
using Context = Varnu.Teams.TeamUpdate.Types.Context;

namespace Gridora.Tests.Teams;

/// <summary>A player founds a closed club, then accepts, promotes and kicks a second player, and edits the club.</summary>
public sealed class ClubCaptainSession : SessionScript
{
    /// <summary>
    /// Read anew on each use, so it is the old club until the founding succeeds and the new one
    /// afterwards.
    /// </summary>
    static TeamData Team => Managers.Get<TeamsManager>()!.JoinedTeam!;

    protected override void Play(GameHost game)
    {
        var gold = PlayerData.UserWallet.HardCurrency;
        OpenDetails(game);
        game.Click("team_change");
        game.Checkpoint("transfer");
        game.Click("team_create");
        game.Type("Name", "Night Owls 123456");
        game.Click("team_next_crest");
        // The six digits are refused by the form itself, so no confirmation is needed to see the
        // error.
        game.Checkpoint("mistake");
        Assert.True(game.Shows("team_create_error_too_many_digits"));

        // Only the server knows that this name is taken.
        game.Type("Name", Team.Name);
        game.Click("team_next_crest");
        game.Click("team_create_confirm");
        game.PassUntil(() => game.Shows("team_create_error_generic"));

        // The double space and the one at the end have to be gone from the name of the founded
        // club, which is compared with "Night Owls" below.
        game.Type("Name", "Night  Owls ");
        // The search field of the popup behind is skipped.
        game.Press(Key.Tab);
        game.Press(Key.Tab, KeyModifiers.Shift);
        game.Press(Key.Tab, KeyModifiers.Shift);
        Assert.True(IsEditing(game, "newTeamDescriptionField"));
        // The tag must show up as text and not act as markup, which is why the club page is later
        // expected to end in "b>late".
        game.Type("newTeamDescriptionField", "We play <b>late");
        // The first click only leaves the field. The second must not discard the text either.
        ClickOutside(game);
        Assert.False(IsEditing(game, "newTeamDescriptionField"));
        ClickOutside(game);
        game.Click("teamStatusDropdown");
        // Escape may close only the dropdown. If it took the form along, the next click would find
        // nothing to open.
        game.PressEscape();
        game.Click("teamStatusDropdown");
        game.Checkpoint("form");
        game.Click("Options/By application");
        game.Click("team_next_crest");
        game.Click("logo_5");
        game.Checkpoint("crest");
        // Taken before the confirmation, so a standard chat line with an earlier time stems from
        // the old club and must not be shown in the new one.
        var founded = DateTimeUtils.GetCurrentTime();
        game.Click("team_create_confirm");
        game.WaitFor<UIMainPage>();
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
        Assert.Equal(("Night Owls", 5u, false), (Team.Name, Team.Logo!.Bg, Team.IsOpen));
        Assert.Equal(gold - 20, PlayerData.UserWallet.HardCurrency);

        OpenDetails(game);
        Assert.DoesNotContain(FakeChat.Manager.LocalChatMessages, line => line is ChatDataReceivedStandard && line.TimeStamp < founded);
        Assert.EndsWith("b>late", game.Text("generalInfo/Description"));
        var other = game.ConnectOtherPlayer();
        other.Send(new() { UpdateNickName = new() { NickName = "Ilse" } });
        var join = new FromClient { JoinTeamRequest = new() { TeamId = Team.Id } };
        other.Send(join);
        game.ScrollTo("clubList", "Ilse/team_accept");
        game.Checkpoint("applicant");
        Assert.True(game.Shows("team_academy"));
        Assert.All(World.FindAll<UIClubTeamItem>(), row => Assert.Equal(row.online.Text == "Online", row.onlineIcon.Active));
        // Send returns several kinds of replies, so the last one that carries a status is picked.
        // Its request id is needed to cancel the application, after which the row has to vanish.
        var status = other.Send(new() { JoinRequestStatusRequest = new() { TeamId = Team.Id } }).Select(reply => reply.JoinRequestStatusResponse).Last(reply => reply != null);
        other.Send(new() { JoinRequestCancelRequest = new() { RequestId = status.RequestId } });
        game.PassUntil(() => !game.Shows("Ilse/team_accept"), atMost: 1);
        other.Send(join);
        game.ScrollTo("clubList", "Ilse/team_accept");
        game.Click("Ilse/team_accept");
        Assert.True(game.Shows("team_accepted"));
        // Acceptance alone does not finish the move: Ilse sends the join request once more, and
        // only then does the test wait for the yards of a member's row.
        other.Send(join);
        game.PassUntil(() => game.Shows("Ilse/yards"));

        Confirm<UIPromoteConfirmationPopup>(game, other, "team_promote", Context.ChangeRole);
        Assert.True(game.Shows("Ilse/captainIcon"));
        Confirm<UIKickConfirmationPopup>(game, other, "team_kick", Context.Kick);
        Assert.False(game.Shows("clubList/Ilse"));

        game.Click("Edit");
        game.Click("newTeamDescriptionField");
        // Nothing has been changed this time. The first click again only leaves the field, but the
        // second one closes the form.
        ClickOutside(game);
        Assert.IsType<UITeamCreationPopup>(UIWrapper.CurrentPopup);
        ClickOutside(game);
        game.WaitFor<UIClubInfoPopup>();
        game.Click("Edit");
        game.Click("team_next_crest");
        game.Click("logo_3");
        // With another crest picked, a click outside must leave the popup open, or the next crest
        // could not be clicked.
        ClickOutside(game);
        game.Click("logo_5");
        game.Click("Back");
        game.Type("newTeamDescriptionField", "We play early");
        game.Click("team_next_crest");
        game.Checkpoint("edit");
        game.Click("menu_save");
        game.WaitFor<UIClubInfoPopup>();
        Assert.Equal(("We play early", 5u), (game.Text("generalInfo/Description"), Team.Logo!.Bg));
        game.Click("Close");
        game.Checkpoint("page");

        game.Click("UIClubPage/clubDetails");
        game.Click("team_change");
        game.Click("team_create");
        // The form was last used for editing and has to be back in its founding state.
        Assert.True(game.Shows("team_create_title"));
    }

    internal static void OpenDetails(GameHost game)
    {
        game.Click("UIFooter/club");
        game.Click("clubDetails");
        game.WaitFor<UIClubInfoPopup>();
    }

    /// <summary>
    /// Four pixels from the left edge at half height, which is beside the popup.
    /// </summary>
    static void ClickOutside(GameHost game) => game.ClickAt(new(4, Screen.Pixels.Y / 2));

    static bool IsEditing(GameHost game, string field) => game.Find(field).Below<InputField>()!.IsEditing;

    /// <summary>
    /// Goes from the member's row through the profile to the popup T, whose button has the same
    /// name as the one in the profile. The promote button must be there before the promotion and
    /// gone by the time of the kick, so the order of the two calls matters. The other client has to
    /// be told of the change as well.
    /// </summary>
    static void Confirm<T>(GameHost game, OtherPlayer other, string button, Context expected) where T : UIPopup
    {
        game.ScrollTo("clubList", "Ilse/playerProfileButton");
        game.Click("Ilse/playerProfileButton");
        Assert.Equal(expected == Context.ChangeRole, game.Shows("UIProfilePopup/team_promote"));
        game.Click($"UIProfilePopup/{button}");
        game.WaitFor<T>();
        game.Checkpoint(button);
        game.Click($"{typeof(T).Name}/{button}");
        game.WaitFor<UIClubInfoPopup>();
        Assert.Contains(other.Receive(), message => message.TeamEvent?.TeamUpdate?.Context == expected);
    }
}
