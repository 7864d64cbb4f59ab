using Gridora.Chat;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Player;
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
            world.Records.Get<ServerPlayer>(game.PlayerId).Goods["gold"] = 100;
            var club = world.Records.Get<Club>(world.Records.Get<ServerPlayer>(game.PlayerId).ClubId!);
            SeasonUpdates.SendDivision(world, club, club.Division - 1);
        });
        game.Pass(1);
        Assert.True(Managers.Get<DivisionsManager>()!.IsDivisionChanged);
        var clubs = game.OnServer(world => world.Records.All<Club>().Select(club => club.Id).ToList());
        clubs.ForEach(club => histories.RequestClubHistory(club));

        InviteStatus? status = null;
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
        game.Pass(2);
        Assert.Equal((false, null), (Managers.Get<DivisionsManager>()!.IsDivisionChanged, navigation.GetLastLiveMatchData()));
        histories.RequestClubHistory(teams.JoinedTeam!.Id);
        players.RequestOtherPlayerInfoData(other.Record.Id);
        game.Pass(1);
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
        game.Type("inputField", "See you at the match");
        var old = PlayerData.UserInfo.TeamId;
        var club = game.OnServer(world => world.Records.Where<Club>(
            club => club.Id != old && club is { IsOpen: true, MinLevel: 0, Members.Count: < 20 }).First().Id);
        Managers.Get<TeamsManager>()!.RequestJoinTeam(club);
        game.PassUntil(() => PlayerData.UserInfo.TeamId == club);
        game.Pass(3);
        Assert.True(HasTips(chat));
        Assert.False(game.Shows("See you at the match"));
        var members = game.OnServer(world => world.Records.Get<Club>(club).Members.Count);
        Assert.EndsWith($" of {members} online", game.Text("onlineUsersContainer"));
    }

    static bool HasTips(ChatHandler chat) => chat.listAdapter.Data?.Any(line => line is ChatDataReceivedTip) == true;
}
