using System.Collections;
using Gridora.Analytics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Chat;

/// <summary>
/// The controller of the chat view: keeps the list in step with the chat manager and sends the player's lines. It also posts the
/// play screen's help requests, so it must stay active while its page is hidden.
/// </summary>
public sealed partial class ChatHandler : Component, IDependantModule
{
    public ChatListAdapter listAdapter = null!;
    public UIChatInputHandler inputHandler = null!;
    public UILoadingPanel loadingPanel = null!;
    public UIDragHandler dragHandler = null!;
    public ChatAssistHandler chatAssistHandler = null!;
    public UIButtonWrapper scrollToNewMessage = null!;
    public Node emptyNote = null!;

    /// <summary>The player's lines that wait for their id from the server, oldest first. Help requests are not among them.</summary>
    readonly List<ChatData> pendingLines = [];

    /// <summary>Lines that still had no id when the chat was wiped. The next page shows whether they have arrived.</summary>
    readonly List<ChatData> unconfirmedLines = [];

    /// <summary>Whether the list has been built from the manager's lines since the last wipe.</summary>
    bool doneInit;
    bool isResyncActive;
    Routine? updateTime;

    public IReadOnlyList<Type> DependenceManagers => [typeof(GR_ChatManager), typeof(TeamsManager)];

    static GR_ChatManager Chat => Managers.Get<GR_ChatManager>()!;

    /// <summary>Whether the page is on its way that builds the list.</summary>
    bool IsAwaitingPage => !doneInit && Chat.CanRequestMoreMessages;

    static bool CanSend => PlayerData.UserInfo.TeamId.Length > 0 && Network.Tcp is { IsConnected: true };

    IReadOnlyList<IListItemData> Rows => listAdapter.Data ?? (IReadOnlyList<IListItemData>)[];

    public void Enable()
    {
        Chat.OnGetChatMessage += OnChatMessageReceived;
        Chat.OnNoMoreChatMessages += OnNoMoreChatMessages;
        Chat.OnWipeChatMessages += OnWipeChatMessages;
        Chat.OnResyncChatMessagesDelayed += OnResyncChatMessagesDelayed;
        Chat.OnSendAssistRequest += SendMessage;
        Managers.Get<TeamsManager>()!.OnTeamChanged += OnTeamChanged;
    }

    public void Disable()
    {
        Chat.OnGetChatMessage -= OnChatMessageReceived;
        Chat.OnNoMoreChatMessages -= OnNoMoreChatMessages;
        Chat.OnWipeChatMessages -= OnWipeChatMessages;
        Chat.OnResyncChatMessagesDelayed -= OnResyncChatMessagesDelayed;
        Chat.OnSendAssistRequest -= SendMessage;
        Managers.Get<TeamsManager>()!.OnTeamChanged -= OnTeamChanged;
    }

    /// <summary>Loads the chat if that has not happened yet. Called by the page when it is created and whenever it is shown.</summary>
    public void ChatMessagesInit()
    {
        if (!listAdapter.IsBuilt && Managers.Get<GR_ChatManager>() is { } chat)
        {
            canScrollToSeparatorInOldMessages = true;
            if (chat.CanRequestMoreMessages)
                RequestPage();
            else
                ShowPage([]);
        }

        canDoRequest = true;
        listAdapter.DragEnabled = true;
    }

    /// <summary>Called by the page whenever it is shown.</summary>
    public void OnChatShow()
    {
        // The language may have changed, and matches may have ended, while the page was hidden.
        listAdapter.Refresh();
        Stop(updateTime);
        updateTime = StartRoutine(UpdateMessageTime());
    }

    /// <summary>Called by the page when it has been hidden. Its nodes stay active, so the field would otherwise keep the keyboard.</summary>
    public void StopChatRoutines()
    {
        Stop(request);
        Stop(updateTime);
        loadingPanel.EnableLoading(false);
        inputHandler.CustomInputField.Leave();
    }

    protected override void OnCreated()
    {
        scrollToNewMessage.AddListener(() => ScrollToLastRow(smooth: true));
        scrollToNewMessage.Node.SetActive(false);
        inputHandler.CanSend = () => CanSend;
        inputHandler.OnSendMessageButtonClick += () => SendMessage(new ChatDataSentStandard(inputHandler.CustomInputField.Text, "", Now(), OwnId()));
        inputHandler.OnBroadcastButtonClick += () => SendMessage(new ChatDataSentCaptain(inputHandler.CustomInputField.Text, "", Now(), OwnId()));
        inputHandler.CustomInputField.EditBegun.Add(() => FollowKeyboard(opening: true));
        inputHandler.CustomInputField.EditEnded.Add(() => FollowKeyboard(opening: false));
        listAdapter.PositionChanged += _ => UpdateJumpButton();
        listAdapter.OnWheelAtTop += OnWheelAtTop;
        dragHandler.OnCurrentDrag += OnCurrentDrag;
        dragHandler.OnFinishDrag += (_, displacement) => OnFinishDrag(displacement);
        restOffsets = (listAdapter.Rect.OffsetMin, listAdapter.Rect.OffsetMax);

        static string Now() => DateTimeUtils.GetCurrentTimeIso();
        static string OwnId() => PlayerData.UserInfo.UserId;
    }

    protected override void OnUpdate()
    {
        emptyNote.SetActive(Rows.Count == 0 && !loadingPanel.IsLoading);
        if (unconfirmedLines.Count > 0 && !IsAwaitingPage && inputHandler.CustomInputField.Text.Length == 0)
            RestoreNextLostLine();
    }

    protected override void OnEnabled()
    {
        PlayerData.OnUserLoginChange += DropUnsentText;
        ScreenKeyboard.HeightChanged += OnKeyboardHeightChanged;
    }

    protected override void OnDisabled()
    {
        PlayerData.OnUserLoginChange -= DropUnsentText;
        ScreenKeyboard.HeightChanged -= OnKeyboardHeightChanged;
    }

    void OnTeamChanged(TeamData team) => DropUnsentText();

    /// <summary>What was written for one team, or by one account, must not get into the chat of another.</summary>
    void DropUnsentText()
    {
        pendingLines.Clear();
        unconfirmedLines.Clear();
        inputHandler.ClearField();
    }

    void SendMessage(ChatData line)
    {
        if (!CanSend || (line is not ChatDataSentAssistance && line.MessageContent.Length == 0))
            return;
        Chat.SendNewChatMessage(PlayerData.UserInfo.TeamId, ChatManager.ChatMessageEncode(line));
        GR_Analytics.Instance?.OnChatMessageSent(line switch
        {
            ChatDataSentAssistance => "AssistRequest",
            ChatDataSentCaptain => "CaptainMessage",
            _ => "StandardMessage",
        });
        CheckElasticity();
        if (line is not ChatDataSentAssistance)
            pendingLines.Add(line);
        if (Rows.Count > 0)
            listAdapter.AddItemsAtEnd(line);
        else
            listAdapter.Rebuild([line]);

        if (listAdapter.ContentSize > listAdapter.ViewportSize)
        {
            RemoveSeparator();
            ScrollToLastRow(smooth: false);
        }
    }

    void OnChatMessageReceived(bool isSingleMessage, int newMessagesCount)
    {
        SaveCurrentMessageIDFromBottom();
        if (isSingleMessage)
        {
            var line = Chat.LocalChatMessages[^1];
            CheckElasticity();
            OnNewMessageReceived(line);
            chatAssistHandler.AddSingleAssist(line);
            if (virtualKeyboardCurrentHeight > 0)
                StartRoutine(EvaluateScrollerPositionLater());
        }
        else
            ShowPage(Chat.LastPage);
        isResyncActive = false;
    }

    void OnNewMessageReceived(ChatData line)
    {
        if (line is ChatDataReceivedTip && IndexOf(row => row is ChatDataReceivedTip tip && tip.MessageId == line.MessageId) is >= 0 and var old)
            listAdapter.Data!.RemoveAt(old);

        // The page will include this line and the tips.
        if (IsAwaitingPage)
            return;
        if (pendingLines.Find(pending => pending.GetType() == line.GetType()) is { } sent)
            StampPendingLine(sent, line.MessageId);
        else if (Rows.Count == 0)
            ListInit(autoScroll: true);
        // A help request was added to the list when it was sent.
        else if (line is not ChatDataSentAssistance)
            AppendRow(line);
    }

    /// <summary>The player's own line is already in the list, and only needs its id.</summary>
    void StampPendingLine(ChatData line, string id)
    {
        line.MessageId = lastVisualizedMessageId = id;
        pendingLines.Remove(line);
    }

    /// <summary>Puts the oldest unconfirmed line back into the empty field, unless it has arrived.</summary>
    void RestoreNextLostLine()
    {
        var line = unconfirmedLines[0];
        unconfirmedLines.RemoveAt(0);
        // The player may have sent the same text before.
        var hasArrived = Chat.LocalChatMessages.Exists(held =>
            held.SenderId == line.SenderId && held.MessageContent == line.MessageContent && held.TimeStamp >= line.TimeStamp);
        if (!hasArrived)
            // This also moves the caret behind the text.
            inputHandler.CustomInputField.OnTyped(line.MessageContent);
    }

    void AppendRow(ChatData line)
    {
        var isOpen = GR_ChatManager.IsChatOpen;
        if (line is not ChatDataReceivedTip && (!isOpen || isResyncActive))
            AddSeparator();
        // A hidden chat without a separator has no place to keep, so it opens at its end.
        var followsEnd = (isOpen || separator is null) && listAdapter.IsLastRowVisible;
        listAdapter.AddItemsAtEnd(line);
        if (separator is not null && !isOpen && !isResyncActive)
            ScrollToSeparator();
        if (followsEnd)
            ScrollToLastRow(smooth: false);
        UpdateJumpButton();
    }

    void ListInit(bool autoScroll, bool skipGradientsReset = false)
    {
        if (Chat.LocalChatMessages.Count == 0)
            return;
        ForgetLocalRows();
        listAdapter.Rebuild(Chat.LocalChatMessages, skipGradientsReset);
        if (autoScroll)
            ScrollToLastRow(smooth: true);
        doneInit = true;
    }

    void OnWipeChatMessages()
    {
        unconfirmedLines.AddRange(pendingLines);
        ForgetLocalRows();
        listAdapter.Clear();
        chatAssistHandler.ClearAssistList();
        doneInit = isResyncActive = false;
        RequestNewestPage();
    }

    void OnResyncChatMessagesDelayed()
    {
        isResyncActive = true;
        RequestNewestPage();
    }

    void ForgetLocalRows()
    {
        separator = null;
        pendingLines.Clear();
    }

    int IndexOf(Func<IListItemData, bool> matches)
    {
        for (var i = 0; i < Rows.Count; i++)
            if (matches(Rows[i]))
                return i;
        return -1;
    }

    IEnumerator UpdateMessageTime()
    {
        while (true)
        {
            foreach (var row in listAdapter.VisibleRows)
            {
                row.Root.Get<UIChatItem>()?.Refresh();
                row.Root.Get<UIChatItemTip>()?.Refresh();
                row.Root.Get<UIChatItemEventNotification>()?.Refresh();
            }

            yield return Wait.Seconds(Databases.GetSetting<GenericSettings>().TimestampUpdateTime);
        }
    }
}
