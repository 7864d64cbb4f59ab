namespace Gridora.Server;

/// <summary>Placeholder: every spin is refused.</summary>
sealed class SpinsFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.ConstantReply(RequestType.SlotRequest, new() { SlotResponse = new() { Failure = new() } });
    }
}
