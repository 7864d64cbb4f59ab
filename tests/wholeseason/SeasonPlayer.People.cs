/*
 * Takes the player through the social side of the game: chat, club, account linking, friends and
 * inbox. The steps act on the screens and then compare what the client shows or holds with the
 * server's records. They depend on what earlier days left behind, such as a past season in the
 * club's history or a sign-in bonus in the inbox.
 */
using Gridora.Chat;
using Gridora.Engine;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Social;
using Gridora.Tests.Chat;
using Gridora.Tests.Login;
using Gridora.Tests.Notifications;
using Gridora.Tests.Teams;
using Gridora.Ui;

namespace Gridora.Tests.WholeSeason;

// The club, the account, friends and the inbox.
sealed partial class SeasonPlayer
{
    public void Chat()
    {
        var list = ChatSession.OpenChat(game);
        game.Type("inputField", "When do we play?");
        game.Press(Key.Enter);
        List<ChatData> Rows() => [.. list.Data!.OfType<ChatData>()];
        // Skips to the player's own line once it has an id, then looks for a received line after
        // it. An older message above it does not count as the reply.
        game.PassUntil(() => Rows().SkipWhile(row => row is not ChatDataSentStandard { MessageId.Length: > 0 }).OfType<ChatDataReceivedStandard>().Any());
        game.Checkpoint("chat");
    }

    public void VisitClub()
    {
        ClubCaptainSession.OpenDetails(game);
        game.Click("clubList/Avatar[1]");
        game.WaitFor<UIProfilePopup>();
        // The avatar's place in the list says nothing about whose it is, so the name may be that
        // of any member on the server.
        var names = game.OnServer(world => world.Records.Where<Gridora.Server.Player>(member => member.ClubId == PlayerData.UserInfo.TeamId).ConvertAll(member => member.Name));
        Assert.Contains(game.Text("UIProfilePopup/playerName"), names);
    }

    /// <summary>Between matches, a new level is followed by the club's leaderboard.</summary>
    public void ReachNextLevel() =>
        Expect<UILevelLeaderboardPopup>(() => game.Switchboard($"give?player={game.PlayerId}&product=xp&amount={Account.LevelExperience}"));

    /// <summary>Finds the last season in the club's history, and moves to a club of another division.</summary>
    public void ChangeClub()
    {
        ClubCaptainSession.OpenDetails(game);
        game.Click("team_tab_history");
        game.PassUntil(() => game.Shows($"Season {Season.Number - 1}"), atMost: 5);
        game.Checkpoint("history");
        GoHome();

        // The filter picks a club that the player can enter at once: open, without a level limit
        // and with fewer than 20 members. The name serves the search on screen, the id the check
        // afterwards.
        var (id, name) = ClubSearchSession.Find(game, club => club is { IsOpen: true, MinLevel: 0, Division: < 8, Members.Count: < 20 });
        game.Click("UIHeader/avatar");
        game.Click("team_change");
        ClubSearchSession.Search(game, name);
        game.Click("UITeamTransferPopup/Join");
        game.Click("UIInvitePopup/confirmButton");
        game.PassUntil(() => PlayerData.UserInfo.TeamId == id, atMost: 5);
        Assert.Equal(id, Account.ClubId);
    }

    public void LinkAccount()
    {
        // Linking must keep the same player, so the id is compared across the sign-in.
        var id = game.PlayerId;
        OpenSettings();
        AccountsSession.SignInSocial(game);
        Assert.Equal(id, game.PlayerId);
        Assert.Single(Account.Services);
    }

    public void InviteFriend()
    {
        game.Click("UIHeader/avatar");
        game.Click("friendsButton");
        // Either the permission alert or the friends popup may come first, and the alert has to be
        // allowed before the list opens.
        game.PassUntil(() => UIWrapper.CurrentPopup is UIAlertPopup or UIFriendsReferralPopup);
        if (UIWrapper.CurrentPopup is UIAlertPopup)
            game.Click("UIAlertPopup/Allow");
        var popup = game.WaitFor<UIFriendsReferralPopup>();
        game.PassUntil(() => popup.friendsList.Data is { Count: > 1 });
        var known = popup.friendsList.Data!.Count;
        game.Click("facebookButton");
        game.Click("simulated_invite_send");
        game.PassUntil(() => popup.friendsList.Data!.Count > known, atMost: 70);
        game.Checkpoint("friends");
    }

    /// <summary>Claims the sign-in bonus, the friends prize, and the gifts of the season so far.</summary>
    public void EmptyInbox()
    {
        game.SendToInbox("gift");
        Assert.Contains(Account.Inbox, entry => entry.SocialLoginBonus is not null);
        game.Click("UIFooter/notifications");
        game.WaitFor<UINotificationsPage>();
        // Counted once before claiming, so the loop visits the rows that were there at the start.
        var rows = UINotificationsTab.GetCurrentTabNotifications().Count;
        game.Checkpoint("inbox");
        for (var row = 0; row < rows; row++)
        {
            game.ScrollTo("listAdapter", $"item_{row}");
            // Where is lazy, so the second button is looked for after the first has been clicked.
            // A row with neither is passed over.
            foreach (var button in new[] { $"item_{row}/collect_label", $"item_{row}/inbox_claim" }.Where(game.Shows))
                game.Click(button);
        }

        Assert.DoesNotContain(Account.Inbox, entry => entry.GiftNotification is not null || entry.SocialLoginBonus is not null);
    }
}
