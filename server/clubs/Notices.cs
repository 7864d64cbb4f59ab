using Google.Protobuf;
using Varnu.Teams;

namespace Gridora.Server;

/// <summary>
/// System messages in a club's chat. Clients reload the club when one arrives, so every membership change
/// must post one.
/// </summary>
static class Notices
{
    public static void Post(World world, Club club, NotificationMessage notice) => world.SendTeamEvent(club, new()
    {
        NewChatMessage = new()
        {
            TeamId = club.Id,
            Message = new()
            {
                Id = world.Random.NextId(),
                Datetime = world.Now.ToWire(),
                Extension = new ChatMessageExt { Notification = notice }.ToByteString(),
            },
        },
    });
}
