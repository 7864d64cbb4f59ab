/*
 * Lists status codes numbered from 0 in declaration order, so inserting one renumbers those after
 * it.
 */
namespace Gridora.Platform;

/// <summary>The consent service's status codes.</summary>
public enum FetchForgetStatusResult
{
    ForgetScheduled,
    ForgetNotScheduled,
    AlreadyFetching,
    NoUserId,
    NoEndpointUrl,
    NoToken,
    InvalidToken,
    MissingCountry,
    ServerError,
    ConnectionError,
    UnknownError,
}
