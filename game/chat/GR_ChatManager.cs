using System.Globalization;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Chat;

/// <summary>Adds tips and the read marker to the chat, and empties it when the team, the account or the connection changes.</summary>
public sealed class GR_ChatManager : ChatManager, IDependantModule
{
    const string LastReadMessageTimePrefId = "lastReadMessageTime";

    bool isFirstMessage = true;

    /// <summary>Joining raises one or two events, depending on whether there was a previous team; the chat is wiped once.</summary>
    string? wipedForTeam;

    public event Action? OnWipeChatMessages;

    /// <summary>Raised when the game returns from the background, where it may have missed lines.</summary>
    public event Action? OnResyncChatMessagesDelayed;

    /// <summary>Raised when the first page after a wipe has arrived.</summary>
    public event Action? OnMessagesListInitialized;

    public event Action<ChatData>? OnNewChatMessageReceived;

    /// <summary>Whether the page with the chat is open, so that new lines count as read.</summary>
    public static bool IsChatOpen => IsChatPage(UIWrapper.CurrentPage);

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(TeamsManager), typeof(GR_TipsManager), typeof(ReconnectionManager)];

    public void Enable()
    {
        Managers.Get<TeamsManager>()!.OnTeamChanged += OnTeamChanged;
        Managers.Get<TeamsManager>()!.OnPlayerTeamJoin += OnPlayerTeamJoin;
        Managers.Get<GR_TipsManager>()!.OnNewTipTriggered += OnNewTipTriggered;
        Managers.Get<ReconnectionManager>()!.OnReconnectionDone += Wipe;
    }

    public void Disable()
    {
        Managers.Get<TeamsManager>()!.OnTeamChanged -= OnTeamChanged;
        Managers.Get<TeamsManager>()!.OnPlayerTeamJoin -= OnPlayerTeamJoin;
        Managers.Get<GR_TipsManager>()!.OnNewTipTriggered -= OnNewTipTriggered;
        Managers.Get<ReconnectionManager>()!.OnReconnectionDone -= Wipe;
    }

    /// <summary>Gets the current time if nothing has been read yet.</summary>
    public bool TryGetLastReadMessageTimestamp(out DateTime time)
    {
        var stored = PlayerPrefWrapper.GetSharedString(LastReadMessageTimePrefId);
        time = DateTimeUtils.ConvertFromIso(stored);
        return stored.Length > 0;
    }

    /// <summary>Gets the current time if there are no lines.</summary>
    public bool TryGetMostRecentMessageTimestamp(out DateTime time)
    {
        time = LocalChatMessages.Count > 0 ? LocalChatMessages.Max(line => line.TimeStamp) : DateTimeUtils.GetCurrentTime();
        return LocalChatMessages.Count > 0;
    }

    public void SaveLastReadMessageTimestamp(DateTime time)
    {
        PlayerPrefWrapper.SaveSharedString(LastReadMessageTimePrefId, DateTimeUtils.ConvertToIso(time));
        PlayerPrefWrapper.SaveSharedData();
    }

    public void DeleteSaveLastReadMessage() => PlayerPrefWrapper.DeleteSharedKeyIfPresent(LastReadMessageTimePrefId);

    /// <summary>Moves the read marker forward to the latest of the lines.</summary>
    public void UpdateLastReadMessageTimestamp(IEnumerable<ChatData> lines)
    {
        if (lines.MaxBy(line => line.TimeStamp) is { } latest && (!TryGetLastReadMessageTimestamp(out var read) || latest.TimeStamp > read))
            SaveLastReadMessageTimestamp(latest.TimeStamp);
    }

    /// <summary>
    /// Turns a player's text into markup that is safe to show: teammates' names are coloured, the local player's is also bold,
    /// and tags that the author typed appear literally.
    /// </summary>
    public string ProcessTeammatesTags(string text, string? colourHex = null)
    {
        var members = Settings.HighlightTeammateName ? Managers.Get<TeamsManager>()?.JoinedTeam?.GetAllRealPlayers : null;
        var names = members?.Select(member => member.Name) ?? [];
        return ChatText.Format(text, names, PlayerData.UserInfo.DisplayName, colourHex ?? Settings.HighlightedTeammateNameColorHex);
    }

    public override void ClearMessages()
    {
        base.ClearMessages();
        isFirstMessage = true;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        PlayerData.OnUserLoginChange += Wipe;
        UIWrapper.OnPageShown += MarkReadOnChatPage;
        UIWrapper.OnPageHidden += MarkReadOnChatPage;
        SendGetChatMessage(OwnTeamId);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PlayerData.OnUserLoginChange -= Wipe;
        UIWrapper.OnPageShown -= MarkReadOnChatPage;
        UIWrapper.OnPageHidden -= MarkReadOnChatPage;
    }

    protected override void OnPaused(bool paused)
    {
        if (paused)
            return;
        RestartPaging();
        OnResyncChatMessagesDelayed?.Invoke();
    }

    protected override void OnOldChatMessages()
    {
        if (!isFirstMessage)
            return;
        OnMessagesListInitialized?.Invoke();
        isFirstMessage = false;
    }

    protected override void AddLocalTips()
    {
        foreach (var tip in Managers.Get<GR_TipsManager>()?.GetCompleteGeneratedTipsList() ?? [])
            LocalChatMessages.Add(RenewTipLine(tip));
        // The sort must be stable, because times are whole seconds.
        var sorted = LocalChatMessages.OrderBy(line => line.TimeStamp).ToList();
        LocalChatMessages.Clear();
        LocalChatMessages.AddRange(sorted);
    }

    protected override void OnNewChatMessage(ChatData line)
    {
        if (IsChatOpen)
            UpdateLastReadMessageTimestamp([line]);
        OnNewChatMessageReceived?.Invoke(line);
    }

    static bool IsChatPage(UIPage? page) => page?.MacroState is ClubState;

    void MarkReadOnChatPage(UIPage page)
    {
        if (IsChatPage(page))
            UpdateLastReadMessageTimestamp(LocalChatMessages);
    }

    void OnNewTipTriggered(GeneratedCompleteTip tip)
    {
        if (OwnTeamId.Length > 0)
            Append(RenewTipLine(tip));
    }

    /// <summary>Removes the tip's held line, if any, and creates a new one.</summary>
    ChatDataReceivedTip RenewTipLine(GeneratedCompleteTip tip)
    {
        var id = tip.Id.ToString(CultureInfo.InvariantCulture);
        LocalChatMessages.RemoveAll(line => line.MessageId == id);
        return new(tip.Text, id, DateTimeUtils.ConvertToIso(tip.CreationDate), "", tip.Header, tip.CustomSpriteName);
    }

    void OnTeamChanged(TeamData team) => WipeForTeam(team.Id);

    void OnPlayerTeamJoin(string teamId)
    {
        if (wipedForTeam != teamId)
            WipeForTeam(teamId);
        wipedForTeam = null;
    }

    void WipeForTeam(string teamId)
    {
        wipedForTeam = teamId;
        Wipe();
        DeleteSaveLastReadMessage();
    }

    void Wipe()
    {
        ClearMessages();
        RestartPaging();
        OnWipeChatMessages?.Invoke();
    }
}
