namespace Gridora.Server;

/// <summary>Placeholder: there are no training events.</summary>
sealed class TrainingFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.ConstantReply(RequestType.VisibleEventsRequest, new() { VisibleEventsResponse = new() });
        registry.ConstantReply(RequestType.SubscribeEventRequest, new() { SubscribeEventResponse = new() { Failure = new() } });
        registry.ConstantReply(RequestType.EventScoreboardRequest, new() { EventScoreboardResponse = new() { Failure = new() } });
        registry.Request(RequestType.EnableTrainingRewardRequest, (_, _) => { });
        registry.Request(RequestType.DisableTrainingRewardRequest, (_, _) => { });
        registry.Request(RequestType.FtueGiftRequest, (_, _) => { });
    }
}
