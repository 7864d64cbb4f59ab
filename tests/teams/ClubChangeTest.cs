/*
 * Puts data of the old club into the client's managers, moves the player to another club and
 * checks what was cleared and what was kept. Server records are read and changed within OnServer,
 * and the client learns of it only as Pass or PassUntil lets game time go by. One test founds a
 * club through TeamsManager, while the others use Join. The classes of the "host" collection do
 * not run in parallel, which matters because the managers and PlayerData are reached statically.
 */
using Gridora.Chat;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Teams;
using Gridora.Tests.Chat;
using Gridora.Tests.Session;
using Gridora.Ui;
using InviteStatus = Varnu.Teams.Player.Types.InviteStatus;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.Teams;

/// <summary>A player who founds a club takes nothing along that belongs to the old one, or to the club whose place the new one takes.</summary>
[Collection("host")]
public sealed class ClubChangeTest
{
    [Fact]
    public void A_new_club_starts_afresh()
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        var (teams, players, histories) = (Managers.Get<TeamsManager>()!, Managers.Get<GR_PlayersManager>()!, Managers.Get<ClubHistoryManager>()!);
        game.OnServer(world =>
        {
            // Enough gold to pay for the founding later on.
            world.Records.Get<ServerPlayer>(game.PlayerId).Goods["gold"] = 100;
            var club = world.Records.Get<Club>(world.Records.Get<ServerPlayer>(game.PlayerId).ClubId!);
            SeasonUpdates.SendDivision(world, club, club.Division - 1);
        });
        game.Pass(1);
        Assert.True(Managers.Get<DivisionsManager>()!.IsDivisionChanged);
        var clubs = game.OnServer(world => world.Records.All<Club>().Select(club => club.Id).ToList());
        // The new club takes the place of one of these. With a history cached for every club, a
        // leftover would show up whichever place that is.
        clubs.ForEach(club => histories.RequestClubHistory(club));

        InviteStatus? status = null;
        // Keeps the status from the latest event. It has to be raised by the flagging below too,
        // since no time passes between that call and the check for Pending.
        players.OnOtherUserInfoDataRetrieved += player => status = player.InviteStatus;
        var other = game.ConnectOtherPlayer();
        players.RequestOtherPlayerInfoData(other.Record.Id);
        game.Pass(1);
        players.FlagUserInviteStatusAsPending(other.Record.Id);
        Assert.Equal(InviteStatus.Pending, status);
        Assert.All(clubs, club => Assert.NotEmpty(histories.GetEntireHistory(club)));

        var navigation = Managers.Get<GR_NavigationManager>()!;
        navigation.SetLastLiveMatchData(Managers.Get<MatchesManager>()!.GetMatches()[0]);

        var old = teams.JoinedTeam!.Id;
        teams.RequestCreationTeam("Night Owls", "", 1, isOpen: true, minLevel: 0);
        game.PassUntil(() => teams.JoinedTeam!.Id != old);
        // The new id may arrive before the rest of the client has followed, so the managers get
        // time to reset.
        game.Pass(2);
        Assert.Equal((false, null), (Managers.Get<DivisionsManager>()!.IsDivisionChanged, navigation.GetLastLiveMatchData()));
        histories.RequestClubHistory(teams.JoinedTeam!.Id);
        players.RequestOtherPlayerInfoData(other.Record.Id);
        game.Pass(1);
        // The pending mark belonged to an invitation to the old club, so the same player can be
        // invited again.
        Assert.Equal(InviteStatus.Invitable, status);
        Assert.Empty(histories.GetEntireHistory(teams.JoinedTeam!.Id));
    }

    [Fact]
    public void The_open_club_page_shows_the_new_club_and_keeps_its_tips()
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        Managers.Get<GR_TipsManager>()!.TriggerAllTipsCheat();
        var chat = ClubChat.Open();
        game.PassUntil(() => HasTips(chat));
        // A draft that is never sent. It has to disappear with the old club, while the tips in the
        // same chat stay.
        game.Type("inputField", "See you at the match");
        Join(game, game.OnServer(OpenClub));
        Assert.True(HasTips(chat));
        Assert.False(game.Shows("See you at the match"));
        var members = game.OnServer(world => world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Members.Count);
        // Only the number of members is compared, as the number of those online comes before it
        // and is left open.
        Assert.EndsWith($" of {members} online", game.Text("onlineUsersContainer"));
    }

    [Fact]
    public void Scores_count_once_and_results_for_the_club_of_their_day()
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        var matches = Managers.Get<MatchesManager>()!;
        // Moves the clock to a time at which matches are live, measured from the start of the
        // player's own match.
        game.Skip(game.OnServer(world => OwnMatch(world).StartOf(9) - world.Now));
        // The list of matches overtakes the live updates.
        (game.Latency, game.HttpLatency) = (() => 0.2f, () => 0);
        Join(game, game.OnServer(OpenClub));
        // The list already includes the scores that the slower live updates bring afterwards.
        // Adding those again would put the client ahead of the server.
        var live = matches.GetMatches<MatchScheduleData>().Single(match => match.IsLive);
        // The client's first team is the server's away team, hence the away score comes first.
        Assert.Equal(
            game.OnServer(world => (OwnMatch(world).AwayScore, OwnMatch(world).HomeScore)), (live.LiveScore.FirstTeamScore, live.LiveScore.SecondTeamScore));

        var opponent = live.FirstTeamId == PlayerData.UserInfo.TeamId ? live.SecondTeamId : live.FirstTeamId;
        // The opponent must accept the player without an application or a level, or the second
        // Join would wait in vain.
        game.OnServer(world => (world.Records.Get<Club>(opponent).IsOpen, world.Records.Get<Club>(opponent).MinLevel) = (true, 0));
        game.PassUntil(() => matches.GetEndedMatchScore(live.Id) is not null, 200);
        // The player now belongs to the other side of the match that has just ended. The reward
        // must still go by the club of that day, so the popup's title has to agree with the note
        // on the home page.
        Join(game, opponent);
        var result = game.Text("UIMainPage/item_1/note");
        game.Click("UIMainPage/item_1/collect_label");
        Assert.Equal(result, Managers.Get<LocalizationManager>()!.GetLocalizedText(game.WaitFor<UIMatchRewardPopup>().frame.TitleId));
    }

    /// <summary>
    /// Goes by the client's current club, so after Join it returns the match of the new one.
    /// </summary>
    static Match OwnMatch(World world) => world.Records.Get<Match>(world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match!);

    /// <summary>A club that the player can join, and that has another match.</summary>
    static string OpenClub(World world) =>
        world.Records.Where<Club>(club => club.Match != OwnMatch(world).Id && club is { IsOpen: true, MinLevel: 0, Members.Count: < 20 }).First().Id;

    static void Join(GameHost game, string club)
    {
        Managers.Get<TeamsManager>()!.RequestJoinTeam(club);
        game.PassUntil(() => PlayerData.UserInfo.TeamId == club);
        // The changed team id is only the first sign of the move. Pages, chat and matches get some
        // more time to catch up.
        game.Pass(3);
    }

    /// <summary>
    /// False as well while the list has no data yet.
    /// </summary>
    static bool HasTips(ChatHandler chat) => chat.listAdapter.Data?.Any(line => line is ChatDataReceivedTip) == true;
}
