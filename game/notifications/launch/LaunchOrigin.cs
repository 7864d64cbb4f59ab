/*
 * Tells Build which payload layout to expect; Unknown is the default and builds nothing.
 */
namespace Gridora.Notifications.Local;

public enum LaunchOrigin
{
    Unknown,
    Remote,
    Local,
}
