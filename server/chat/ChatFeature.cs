/*
 * Connects the chat to the server: client requests go to ChatRequests and HelpRequests, world
 * events to ChatLogs, and the notices and bot classes register their own handlers.
 */
namespace Gridora.Server;

/// <summary>The clubs' chats, and the bots that write and help in them.</summary>
sealed class ChatFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.GetChatMessagesRequest, (caller, request) => ChatRequests.AnswerPage(caller, request.GetChatMessagesRequest));
        registry.Request(RequestType.SendChatMessageRequest, (caller, request) => ChatRequests.Write(caller, request.SendChatMessageRequest));
        registry.Request(RequestType.GetRateLimiterChatMessageRequest, (caller, request) =>
            HelpRequests.AnswerLimiter(caller, request.GetRateLimiterChatMessageRequest));

        registry.On<AccountDeleted>((world, deleted) => ChatLogs.RemoveLinesOf(world, deleted.Player));
        // Clear also creates the log if there is none. A later first use then finds one, so
        // PastChat writes no invented past for a new club.
        registry.On<ClubFounded>((world, founded) => ChatLogs.Clear(world, founded.Club));
        CompetitionNotices.Register(registry);
        BotConversation.Register(registry);
        BotCommentary.Register(registry);
        BotHelp.Register(registry);
    }
}
