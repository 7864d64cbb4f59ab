/*
 * Builds the server's messages about friends and delivers them through FakeServer. The list
 * carries only ids; what is shown of each friend comes in a separate record, so a test can send
 * the two in any order or leave some out.
 */
using Gridora.Connection;

namespace Gridora.Tests.Player;

static class FakeFriends
{
    public static void SendList(params string[] ids) =>
        FakeServer.Send<FriendsMessage>(new() { FriendsResponse = new() { FriendsList = { ids.Select(id => new Friend { UserId = id }) } } });

    /// <summary>
    /// The id doubles as the display name. Level travels in the profile and yards in the
    /// statistics.
    /// </summary>
    public static void SendRecord(string id, int level = 1, uint yards = 0) => FakeServer.Send<GetPlayerInfoMessage>(new()
    {
        PlayerInfoResponse = new()
        {
            Success = new()
            {
                UserInfo = new()
                {
                    Id = id,
                    Profile = new() { Fields = { ["display_name"] = FakeServer.Text(id), ["country_code"] = FakeServer.Text("ca"), ["level"] = FakeServer.Number(level) } },
                },
                PlayerData = new() { Id = id, Stats = new() { Yards = yards }, InviteStatus = Varnu.Teams.Player.Types.InviteStatus.Invitable },
            },
        },
    });
}
