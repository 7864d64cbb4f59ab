/*
 * Plays through the chat against a server with bots, from the first greeting to helping in another
 * play. Play covers reading and writing itself, then AskForHelp and HelpATeammate continue in the
 * same game, so each part starts from the lines, match and page the one before it left. What bots
 * do by chance is waited for with a time limit or forced on the server's records.
 */
using Gridora.Chat;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Server;
using Gridora.Teams;
using Gridora.Tests.MatchPlay;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Chat;

/// <summary>A new member is greeted, writes, gets an answer, pulls for older lines, gets help in a play and helps a teammate.</summary>
public sealed class ChatSession : SessionScript
{
    static ActionsManager Actions => Managers.Get<ActionsManager>()!;

    static List<ChatData> Held => FakeChat.Manager.LocalChatMessages;

    protected override void Play(GameHost game)
    {
        game.PassUntil(() => Held.Exists(line => line.MessageContent.Contains(PlayerData.UserInfo.DisplayName)), atMost: 15);
        game.Checkpoint("unread-dot");
        Assert.True(game.Shows("UIFooter/notificationIcon"));
        var list = OpenChat(game);
        // Leaves out rows that are not messages, such as the separator, and reads the list again
        // at each call.
        List<ChatData> Rows() => [.. list.Data!.OfType<ChatData>()];
        game.Checkpoint("greeted");
        // The chat must open at its newest line, so the last visible row is the last one held.
        Assert.Same(Held[^1], list.Data![list.VisibleRows[^1].ItemIndex]);

        game.Type("inputField", "Hello team, when do we play?");
        game.Press(Key.Enter);
        // The player's own line is of a sent type, so a received one at the end means that
        // somebody answered.
        game.PassUntil(() => Rows()[^1] is ChatDataReceivedStandard, atMost: 20);
        Assert.True(AudioIntegration.IsPlayingSound("sfx_message"));
        game.Checkpoint("answered");
        // One sent line with an id: the server has confirmed it, and it is not shown a second
        // time.
        Assert.NotEmpty(Assert.Single(Rows().OfType<ChatDataSentStandard>()).MessageId);

        var (oldest, count) = (Rows()[0], Rows().Count);
        // Pulls until older lines arrive, 30 times at most, as a single drag may not reach the top
        // or the page may still be under way.
        for (var pulls = 0; pulls < 30 && Rows().Count == count; pulls++)
            game.Drag("Chat/List", 0, 700);
        game.Checkpoint("older");
        Assert.True(Rows().Count > count);
        // The line that used to be the oldest is still the first visible one, so adding rows above
        // did not move the view.
        Assert.Same(oldest, list.Data![list.VisibleRows[0].ItemIndex]);
        game.Click("scrollToNewMessage");
        game.PressEscape();
        game.Pass(1);
        Assert.False(game.Shows("UIFooter/notificationIcon"));

        AskForHelp(game);
        HelpATeammate(game, list);
    }

    internal static ChatListAdapter OpenChat(GameHost game)
    {
        game.Click("UIFooter/footer_club");
        return game.WaitFor<UIClubPage>().chatHandler.listAdapter;
    }

    static void AskForHelp(GameHost game)
    {
        var match = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true)[0];
        // Moves the clock to one second after the start of the earliest match, so that a play can
        // be joined.
        game.Skip(match.Schedule.StartDateTime.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        game.Click("UIFooter/play");
        SpinSession.JoinRunningPlay(game);
        // Bots take no ordinary turns in this play any more, so further yards are help.
        game.OnServer(world => world.Records.Get<Match>(match.Id).Plays[0].NextRun = int.MaxValue);
        game.Pass(0.5f);
        // Looks the action up again at each call, so the wait below sees updated points.
        long Yards() => Actions.GetAction()!.GetTeam(PlayerData.UserInfo.TeamId)!.GetCurrentPoints();
        var before = Yards();
        game.Click("assistButton");
        game.Pass(0.4f);
        // Pressed a second time after a short pause; the two presses together must leave a single
        // request in the chat.
        game.Click("assistButton");
        Assert.True(game.Shows("balloon_assistrequested"));
        game.Checkpoint("asked");
        Assert.Single(Held.OfType<ChatDataSentAssistance>());
        game.PressEscape();
        SpinSession.JoinRunningPlay(game);
        // Asking again in the same play, even after leaving and rejoining it, must be denied.
        game.Click("assistButton");
        Assert.True(game.Shows("balloon_assistdenied"));
        game.PassUntil(() => Yards() > before, atMost: 9);
        game.Checkpoint("helped");
        game.Click("UIFooter/home");
    }

    /// <summary>
    /// Takes the adapter from the first opening, so it relies on the page keeping the same list
    /// when it is opened again.
    /// </summary>
    static void HelpATeammate(GameHost game, ChatListAdapter list)
    {
        OpenChat(game);
        game.Checkpoint("separator");
        Assert.Contains(list.Data!, row => row is ExtraItemData);
        var playId = game.OnServer(world =>
        {
            // Bots ask at random moments, so one is made to.
            var club = world.Records.Get<Club>(PlayerData.UserInfo.TeamId);
            var match = world.Records.Get<Match>(club.Match!);
            // Uses the second play, while the player's own request was made in the first, so the
            // check on the play's id tells the two apart.
            BotHelp.AskFor(world, club, BotVoice.AwakeBots(world, club)[0], match, match.Plays[1]);
            return match.Plays[1].Id;
        });
        game.Pass(0.5f);
        // The button shows only if the new line did not come into view by itself.
        if (game.Shows("scrollToNewMessage"))
            game.Click("scrollToNewMessage");
        game.Checkpoint("teammate-asks");
        // Rows are named by their index in the whole list, separator included, so the index is
        // taken from the unfiltered data.
        game.Click($"item_{list.Data!.ToList().FindLastIndex(row => row is ChatDataReceivedAssistance)}/assistButton");
        game.WaitFor<UISlotsPage>();
        game.Checkpoint("helping");
        Assert.Equal(playId, Actions.CurrentActionId);

        // The server sends the match again when the members change, but the player has left the play.
        OpenChat(game);
        game.ConnectOtherPlayer().Send(new() { JoinTeamRequest = new() { TeamId = PlayerData.UserInfo.TeamId } });
        game.Pass(1);
        Assert.IsType<UIClubPage>(UIWrapper.CurrentPage);
    }
}
