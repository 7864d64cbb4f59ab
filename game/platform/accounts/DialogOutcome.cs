/*
 * Tells how a dialog ended; the default value is Accepted.
 */
namespace Gridora.Platform;

public enum DialogOutcome
{
    Accepted,
    Cancelled,
    Failed,
}
