using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.Start;

/// <summary>Stands in until there are leagues to follow: it only fetches them, since the start waits for that.</summary>
sealed class LeaguesFetch : BaseManager, ILeagues
{
    public Action? OnLeaguesReady { get; set; }

    public static void AddTo(Scene scene)
    {
        var node = scene.Child("leagues");
        World.Keep(node);
        node.Add<LeaguesFetch>();
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<GetLeaguesHttpMessage>(_ => OnLeaguesReady?.Invoke());
        PlayerData.OnCreateSessionDataProcessed += () => Network.GetMessage<GetLeaguesHttpMessage>()!.Send(["rankings_world"]);
    }
}
