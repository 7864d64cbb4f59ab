/*
 * Exchanges player data with the server: level, wallet, nickname, friends and who is online. Each
 * class gives its base a selector that picks one part out of a server message and returns null
 * when that part is absent. Where there is a Send, it only builds and sends the request; the
 * answer arrives later through the selector.
 */
using Varnu.Lobby;
using Context = Varnu.Lobby.WalletUpdates.Types.Context;

namespace Gridora.Connection;

public sealed class LevelUpMessage() : FromServerTcpMessage<LevelUp>(m => m.LevelUp);

public sealed class WalletUpdateMessage() : FromServerTcpMessage<WalletUpdates>(m => m.WalletUpdates);

/// <summary>
/// Shares its case with WalletUpdateMessage, so an update with context EnergyRefill gives a result
/// in both classes, while any other context gives null here.
/// </summary>
public sealed class EnergyRefillWalletUpdateMessage()
    : FromServerTcpMessage<WalletUpdates>(m => m.WalletUpdates is { Context: Context.EnergyRefill } updates ? updates : null);

public sealed class ChangeNicknameMessage() : FromServerTcpMessage<UpdateNicknameResponse>(m => m.UpdateNickNameResponse)
{
    public void Send(string name) => InternalSend(new() { UpdateNickName = new() { NickName = name } });
}

public sealed class FriendsMessage() : FromServerTcpMessage<FriendsResponse>(m => m.FriendsResponse)
{
    public void Send(string playerId) =>
        InternalSend(new() { FriendsRequest = new() { UserId = playerId, Friendship = Friendship.Facebook } });
}

public sealed class FriendOnlineUpdateMessage() : FromServerTcpMessage<FriendOnlineUpdate>(m => m.FriendEvent?.FriendOnlineUpdate);

public sealed class FriendOfflineUpdateMessage() : FromServerTcpMessage<FriendOfflineUpdate>(m => m.FriendEvent?.FriendOfflineUpdate);

public sealed class UserOnlineMessage() : FromServerTcpMessage<UsersOnlineResponse>(m => m.UsersOnlineResponse)
{
    /// <summary>Sends nothing if there are no user ids.</summary>
    public void Send(params IEnumerable<string?> users)
    {
        // Nulls must be dropped before the repeated field sees them, as it throws on null. For
        // example, "a", null and "" become a request for one id.
        var request = new UsersOnlineRequest { Users = { users.Where(id => !string.IsNullOrEmpty(id)) } };
        if (request.Users.Count > 0)
            InternalSend(new() { UsersOnlineRequest = request });
    }
}

/// <summary>Does not receive failures.</summary>
public sealed class GetPlayerInfoMessage() : FromServerTcpMessage<PlayerInfo>(m => m.PlayerInfoResponse?.Success)
{
    public void Send(string? userId) => InternalSend(new()
    {
        PlayerInfoRequest = new() { RequesterId = OwnPlayer?.UserId ?? "", SubjectId = userId ?? "" },
    });
}
