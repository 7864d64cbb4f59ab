/*
 * Sends link requests and hands each translated reply to one waiting callback, held in a single
 * field. SendMessage fills that field; the reply or a connection event empties it. OnReply turns
 * the server's result into a Result with two tokens.
 */
using Gridora.Connection;
using Gridora.Core;
using Varnu.Lobby;

namespace Gridora.Login;

/// <summary>
/// Asks the server to link an identity to the player's account. Responses carry no request id, so only the latest request's
/// callback is kept, and it is dropped when the connection changes.
/// </summary>
public sealed class LinkAccountHandler
{
    public enum Result
    {
        LinkedSuccessfully,
        LinkedToDifferentIdentity,
        LinkedToSameIdentity,
        NotLinkedToAnyAccount,
        Error,
    }

    public sealed record ResponseData(Result Result, string AlternateToken, string RefreshToken);

    Action<ResponseData>? callback;

    public LinkAccountHandler(NetworkTcpBaseManager connection)
    {
        connection.OnConnectionSuccess += ClearCallback;
        connection.OnConnectionFail += ClearCallback;
        connection.OnDisconnection += _ => ClearCallback();
        Network.SubscribeToResponse<LinkAccountMessage>(message => OnReply(message.LinkAccountResponse));
    }

    public void SendMessage(IdSource source, string token, string firstName, Action<ResponseData> answered)
    {
        // Stored before sending, so that the reply finds it. A second call before the reply
        // replaces the first callback, which then never runs.
        callback = answered;
        Network.GetMessage<LinkAccountMessage>()!.Send(source, token, firstName);
    }

    public void ClearCallback() => callback = null;

    void OnReply(LinkAccountResponse reply)
    {
        // Cleared before the call, so that a callback may send the next request without losing the
        // callback it has just stored.
        var waiting = callback;
        ClearCallback();
        // Unlisted server results become Error, and a reply without AccountLoginSuccess gives
        // empty tokens, not null.
        waiting?.Invoke(new ResponseData(
            reply.Result switch
            {
                LinkAccountResponse.Types.Result.AccountLinked => Result.LinkedSuccessfully,
                LinkAccountResponse.Types.Result.AccountAlreadyLinked => Result.LinkedToDifferentIdentity,
                LinkAccountResponse.Types.Result.SameAccountLinked => Result.LinkedToSameIdentity,
                LinkAccountResponse.Types.Result.NoAccountLinked => Result.NotLinkedToAnyAccount,
                _ => Result.Error,
            },
            reply.AccountLoginSuccess?.NewAlternateToken ?? "",
            reply.AccountLoginSuccess?.NewRefreshToken ?? ""));
    }
}
