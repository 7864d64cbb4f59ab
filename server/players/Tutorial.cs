using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>Stores a player's progress through the tutorial.</summary>
static class Tutorial
{
    public static void SavePhase(Caller caller, FTUERequest request)
    {
        // A restarted client reports early phases first; progress never goes back.
        caller.Player.GuidePhase = Math.Max(caller.Player.GuidePhase, Math.Min(request.Phase, int.MaxValue));
        caller.Reply(new() { FtueResponse = new() { Phase = caller.Player.GuidePhase } });
    }
}
