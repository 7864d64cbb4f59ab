/*
 * Lists the scopes that arrive from the native side as numbers, so member order matters: FullName
 * is 0, Email is 1.
 */
namespace Gridora.Login;

public enum AuthorizationScope
{
    FullName,
    Email,
}
