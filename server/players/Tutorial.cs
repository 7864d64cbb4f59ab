using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>Remembers how far a player has followed the guided start.</summary>
static class Tutorial
{
    public static void SavePhase(Caller caller, FTUERequest request)
    {
        // A client that starts anew reports small numbers first; nobody has to learn twice.
        caller.Player.GuidePhase = Math.Max(caller.Player.GuidePhase, Math.Min(request.Phase, int.MaxValue));
        caller.Reply(new() { FtueResponse = new() { Phase = caller.Player.GuidePhase } });
    }
}
