using Google.Protobuf;
using Varnu.Teams;

namespace Gridora.Server;

/// <summary>
/// Lines that the club itself writes to its chat. Clients fetch the club again when one arrives, so every change of its
/// people needs one.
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
