using System.Text;
using Gridora.Core;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Tests.Session;

namespace Gridora.Tests.Player;

[Collection("host")]
public sealed class FriendsTest
{
    static GR_PlayersManager Players => Managers.Get<GR_PlayersManager>()!;

    [Fact]
    public void Friends_are_reported_once_complete_sorted_by_level_and_yards_and_outlast_other_cached_players()
    {
        using var game = new GameHost();
        var reports = 0;
        Players.FriendsRetrieved += _ => reports++;
        FakeFriends.SendList("A", "B", "B", "C");
        Assert.Equal(["C", "B", "A"], Players.FriendsIds!);

        FakeFriends.SendRecord("A", level: 30, yards: 100);
        FakeFriends.SendRecord("B", level: 12, yards: 900);
        Assert.Equal(0, reports);
        FakeFriends.SendRecord("C", level: 30, yards: 500);
        for (var i = 0; i < 120; i++)
            FakeFriends.SendRecord($"stranger {i}");

        Assert.Equal(1, reports);
        Assert.Equal(["C", "A", "B", game.PlayerId], Players.GetFriends(includeUser: true).Select(row => row.Id));
    }

    [Fact]
    public void A_referral_counts_once_and_only_for_a_new_player_with_a_real_invitation()
    {
        using var game = new GameHost();
        static FromClient Link(string id) => new() { GenericReferrer = new() { Token = Convert.ToBase64String(Encoding.UTF8.GetBytes(id)) } };
        uint PointsAfter(OtherPlayer sender, FromClient report)
        {
            sender.Send(report);
            game.Pass(0.1f);
            return Managers.Get<FriendsTrackManager>()!.FriendsTrackPoints;
        }

        var (newcomer, veteran) = (game.ConnectOtherPlayer(), game.ConnectOtherPlayer());
        game.OnServer(world => world.Records.Get<Gridora.Server.Player>(veteran.Record.Id).Level = 2);
        Assert.Equal(0u, PointsAfter(veteran, Link(game.PlayerId)));
        Assert.Equal(0u, PointsAfter(newcomer, new() { GenericReferrer = new() { Token = "not base 64!" } }));
        Assert.Equal(0u, PointsAfter(newcomer, new() { FacebookReferralInviteList = new() { IdList = { game.PlayerId } } }));
        Assert.Equal(0u, PointsAfter(newcomer, Link(newcomer.Record.Id)));
        Assert.Equal(1u, PointsAfter(newcomer, Link(game.PlayerId)));
        Assert.Equal(1u, PointsAfter(newcomer, Link(game.PlayerId)));

        var id = game.PlayerId;
        Assert.Equal(1, game.OnServer(world => world.Records.Get<FriendsState>(id).RewardedReferrals));
    }
}
