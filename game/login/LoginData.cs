/*
 * Holds one session's credentials as an immutable record; UpdateTokens merges a successful login's
 * reply into a copy, depending on IdSource. Sources without a case there, and a guest whose reply
 * has no new token, get the same record back.
 */
using Gridora.Core;
using Varnu.Lobby;

namespace Gridora.Login;

/// <summary>The credentials of the current or the next session.</summary>
public sealed record LoginData
{
    public IdSource IdSource { get; init; }

    public string PushNotificationToken { get; init; } = "";

    /// <summary>
    /// Apple's is emptied once a refresh token has arrived.
    /// </summary>
    public string AuthenticationToken { get; init; } = "";

    /// <summary>
    /// For Facebook and Apple, a reply without one empties it.
    /// </summary>
    public string AlternateToken { get; init; } = "";

    public string RefreshToken { get; init; } = "";

    /// <summary>Returns a copy with the tokens that the server has renewed.</summary>
    public LoginData UpdateTokens(LoginSuccess reply) => IdSource switch
    {
        IdSource.Guest when reply.Guest is { NewAuthToken.Length: > 0 } guest => this with { AuthenticationToken = guest.NewAuthToken },
        IdSource.Facebook => this with { AlternateToken = reply.Account?.NewAlternateToken ?? "" },
        IdSource.Apple => this with
        {
            AlternateToken = reply.Account?.NewAlternateToken ?? "",
            RefreshToken = reply.Account?.NewRefreshToken ?? "",
            AuthenticationToken = string.IsNullOrEmpty(reply.Account?.NewRefreshToken) ? AuthenticationToken : "",
        },
        _ => this,
    };
}
