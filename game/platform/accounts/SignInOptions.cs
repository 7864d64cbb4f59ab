/*
 * Sign-in flags, one bit each: DefaultSignIn with RequestEmail is 9.
 */
namespace Gridora.Platform;

[Flags]
public enum SignInOptions
{
    None = 0,
    DefaultSignIn = 1,
    ScopeGamesLite = 2,
    RequestIdToken = 4,
    RequestEmail = 8,
    RequestServerAuthCode = 16,
}
