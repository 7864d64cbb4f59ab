using Varnu.Teams;

namespace Gridora.Server;

/// <summary>
/// System messages in a club's chat. Clients reload the club when one arrives, so every membership change
/// must post one.
/// </summary>
static class Notices
{
    public static void Post(World world, Club club, NotificationMessage notice) => ChatLogs.Post(world, club, "", new() { Notification = notice });
}
