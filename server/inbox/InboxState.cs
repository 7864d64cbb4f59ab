/*
 * Keeps one flag about the sign-in bonus, false until set.
 */
namespace Gridora.Server;

[StoredAs("InboxState")]
sealed class InboxState : PlayerState
{
    public bool HasSignInBonus { get; set; }
}
