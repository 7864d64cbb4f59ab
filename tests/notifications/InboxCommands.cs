/*
 * Sends one switchboard request per kind, in order, then lets the game run briefly before the
 * caller looks.
 */
using Gridora.Tests.Session;

namespace Gridora.Tests.Notifications;

static class InboxCommands
{
    public static void SendToInbox(this GameHost game, params string[] kinds)
    {
        foreach (var kind in kinds)
            game.Switchboard($"inbox?player={game.PlayerId}&kind={kind}");
        game.Pass(0.1f);
    }
}
