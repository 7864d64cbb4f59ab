using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Varnu.Teams;

namespace Gridora.Chat;

/// <summary>Holds the lines of the team chat, pages back through its history and queues help requests for the server's rate limiter.</summary>
public abstract partial class ChatManager : BaseManager
{
    /// <summary>The minimum number of seconds between two history requests of the chat view.</summary>
    public const float RequestTimer = 0.1f;

    /// <summary>The longest text that the server accepts, in UTF-16 characters.</summary>
    public const int MaxMessageLength = 200;

    readonly Queue<ChatDataSentAssistance> enqueuedChatRequests = [];

    /// <summary>The paging cursor: the id of the oldest line of the last page.</summary>
    string nextRequestId = "";

    /// <summary>Raised with (true, 1) for a single new line, and with (false, number of new lines) for a page of history.</summary>
    public event Action<bool, int>? OnGetChatMessage;

    public event Action? OnNoMoreChatMessages;

    /// <summary>Raised when the rate limiter permits a help request. The chat view posts it.</summary>
    public event Action<ChatData>? OnSendAssistRequest;

    public event Action? OnSendAssistDenied;

    /// <summary>Raised for every live line that is not the local player's.</summary>
    public event Action? OnNotificationChatMessageReceived;

    /// <summary>Oldest first.</summary>
    public List<ChatData> LocalChatMessages { get; } = [];

    /// <summary>The lines that the last page added, oldest first. They may be interleaved with tips in <see cref="LocalChatMessages"/>.</summary>
    public IReadOnlyList<ChatData> LastPage { get; private set; } = [];

    public bool CanRequestMoreMessages { get; private set; } = true;

    protected static string OwnTeamId => PlayerData.UserInfo.TeamId;

    protected static GenericSettings Settings => Databases.GetSetting<GenericSettings>();

    /// <summary>There is no reply: the line comes back as a live line.</summary>
    public void SendNewChatMessage(string? teamId, ChatMessage message)
    {
        if (!string.IsNullOrEmpty(teamId))
            Network.GetMessage<NewChatMessage>()?.Send(teamId, message);
    }

    /// <summary>Requests the next older page, or the newest page if no line is held.</summary>
    public void SendGetChatMessage(string? teamId)
    {
        if (!string.IsNullOrEmpty(teamId) && CanRequestMoreMessages)
            Network.GetMessage<GetOldChatMessages>()?.Send(teamId, LocalChatMessages.Count == 0 ? "" : nextRequestId);
    }

    /// <summary>Asks whether a help request may be posted. Responses are matched to requests by their order.</summary>
    public void SendChatRateLimiterRequest(string? teamId, ChatDataSentAssistance line)
    {
        if (string.IsNullOrEmpty(teamId))
            return;
        enqueuedChatRequests.Enqueue(line);
        Network.GetMessage<ChatRateLimiterMessage>()?.Send(teamId);
    }

    public virtual void ClearMessages()
    {
        LocalChatMessages.Clear();
        LocalChatMessages.TrimExcess();
        LastPage = [];
    }

    public void StartOldChatRequests() => CanRequestMoreMessages = true;

    public void StopOldChatRequests() => CanRequestMoreMessages = false;

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<CreateSessionMessage>(this, _ => OnSessionCreated());
        Network.SubscribeUntilDisabled<GetOldChatMessages>(this, m => OnPageReceived(m.TeamResponse.Success.Messages));
        Network.SubscribeUntilDisabled<GetNewChatMessage>(this, m => OnLiveMessageReceived(m.TeamEvent.NewChatMessage.Message));
        Network.SubscribeUntilDisabled<ChatRateLimiterMessage>(this, m => OnRateLimiterResponse(m.GetRateLimiterChatMessageResponse));
    }

    /// <summary>Called after a page of history has been announced.</summary>
    protected abstract void OnOldChatMessages();

    /// <summary>Called after a page of history has been inserted, before it is announced.</summary>
    protected abstract void AddLocalTips();

    protected abstract void OnNewChatMessage(ChatData line);

    /// <summary>Makes the next request fetch the newest page.</summary>
    protected void RestartPaging()
    {
        StartOldChatRequests();
        nextRequestId = "";
    }

    protected void Append(ChatData line)
    {
        LocalChatMessages.Add(line);
        OnGetChatMessage?.Invoke(true, 1);
        OnNewChatMessage(line);
    }

    static ChatData? WelcomeFor(ChatData line, ChatMessage message) =>
        Settings.EnableWelcomeNotification && line is ChatDataReceivedNotification { EventType: ChatNotificationEvent.Join }
            ? ChatMessageCreateJoinEvent(message)
            : null;

    void OnSessionCreated()
    {
        // Requests of the previous connection get no response, and would take the permissions of later ones.
        enqueuedChatRequests.Clear();
        StartRoutine(RequestFirstPage());
    }

    IEnumerator RequestFirstPage()
    {
        yield return Wait.EndOfFrame;
        if (LocalChatMessages.Count == 0)
            SendGetChatMessage(OwnTeamId);
    }

    void OnPageReceived(IList<ChatMessage> newestFirst)
    {
        var (page, reachedJoin) = DecodePage(newestFirst);
        if (newestFirst.Count == 0 || reachedJoin)
        {
            StopOldChatRequests();
            OnNoMoreChatMessages?.Invoke();
        }

        if (page.Count > 0)
            nextRequestId = page[0].MessageId;
        if (newestFirst.Count == 0 || OwnTeamId.Length == 0)
            return;

        var received = page.Count;
        foreach (var held in LocalChatMessages)
            if (page.FindLastIndex(line => line.MessageId == held.MessageId) is >= 0 and var duplicate)
                page.RemoveAt(duplicate);
        LocalChatMessages.InsertRange(0, page);
        LastPage = page;
        AddLocalTips();
        // The newest page is requested again after a pause. If it overlaps the held lines, paging goes on at the oldest of them.
        if (page.Count < received)
            nextRequestId = LocalChatMessages.Find(line => line is not ChatDataReceivedTip)!.MessageId;
        OnGetChatMessage?.Invoke(false, page.Count);
        OnOldChatMessages();
    }

    static (List<ChatData> OldestFirst, bool ReachedJoin) DecodePage(IList<ChatMessage> newestFirst)
    {
        var joined = Settings.FilterChatHistoryByJoin && PlayerData.UserInfo.LastJoined is { Length: > 0 } date
            ? DateTimeUtils.ConvertFromIso(date)
            : DateTime.MinValue;
        var page = new List<ChatData>();
        foreach (var message in newestFirst)
        {
            if (ChatMessageDecode(message) is not { } line)
                continue;
            if (line.TimeStamp < joined)
                return (page, true);
            if (WelcomeFor(line, message) is { } welcome)
                page.Insert(0, welcome);
            page.Insert(0, line);
        }

        return (page, false);
    }

    void OnLiveMessageReceived(ChatMessage? message)
    {
        if (message is null || ChatMessageDecode(message) is not { } line)
            return;
        if (line.SenderId != PlayerData.UserInfo.UserId)
            OnNotificationChatMessageReceived?.Invoke();
        if (OwnTeamId.Length == 0)
            return;
        if (nextRequestId.Length == 0)
            nextRequestId = line.MessageId;
        if (WelcomeFor(line, message) is { } welcome)
            Append(welcome);
        Append(line);
    }

    void OnRateLimiterResponse(GetRateLimiterChatMessageResponse response)
    {
        if (response.Type != RateLimiterType.MsgAssistance)
            return;
        if (!response.Enabled)
        {
            enqueuedChatRequests.Clear();
            OnSendAssistDenied?.Invoke();
        }
        else if (enqueuedChatRequests.TryDequeue(out var line))
            OnSendAssistRequest?.Invoke(line);
    }
}
