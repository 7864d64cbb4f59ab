using Varnu.Teams;

namespace Gridora.Server;

/// <summary>Placeholder: the chat history is empty.</summary>
sealed class ChatFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.GetChatMessagesRequest, (caller, _) =>
            caller.Succeed(new() { Req = Success.Types.Req.GetChatMessages }));
        registry.ConstantReply(RequestType.GetRateLimiterChatMessageRequest,
            new() { GetRateLimiterChatMessageResponse = new() { Type = RateLimiterType.MsgAssistance } });
    }
}
