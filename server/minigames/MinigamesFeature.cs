namespace Gridora.Server;

/// <summary>Placeholder: every minigame is refused.</summary>
sealed class MinigamesFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.ConstantReply(RequestType.MinigameRequest, new() { MinigameResponse = new() { Failure = new() } });
    }
}
