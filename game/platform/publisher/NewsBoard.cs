using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Services;
using Gridora.Ui;

namespace Gridora.Platform;

/// <summary>
/// The publisher's message board. It downloads the news, remembers on this device what has been read, and shows it. It plays no
/// videos, so it never raises the listener's video callbacks.
/// </summary>
public sealed class NewsBoard : Component
{
    const string ReadKey = "newsfeed_read";
    const float RefreshSeconds = 60;

    readonly CallbackEvents callbacks = new();
    NewsfeedManagerDeleagate? listener;
    List<Article> messages = [];
    List<Article> shown = [];
    Routine? refreshing;
    Routine? waiting;
    string language = "en";
    float startTime;
    float lastUrgentTime = float.MinValue;
    bool isAvailable;

    public bool IsRunning => listener is not null;

    public int MessagesCount => messages.Count;

    public int UnreadMessagesCount => messages.Count(IsUnread);

    public int UnreadUrgentMessagesCount => messages.Count(message => message.IsUrgent && IsUnread(message));

    /// <summary>Seconds after the start before an urgent board may open.</summary>
    public int MinimumSessionDuration { get; set; }

    /// <summary>Seconds between two urgent boards.</summary>
    public int UrgentMessagesDelay { get; set; }

    /// <summary>Preferences that this board accepts but has no use for, because it has one look and shows only text.</summary>
    public NewsBoardOptions Options { get; } = new();

    public bool CanShowUrgentBoard => IsRunning && Managers.Get<ITutorial>() is not { IsInProgress: true }
        && Time.RealNow - lastUrgentTime >= UrgentMessagesDelay;

    static bool IsPlayerAtHome => GameState.Is<MenuState>() && Managers.Get<ITutorial>() is not { IsInProgress: true };

    static string[] ReadIds => Preferences.GetText(ReadKey).Split('\n');

    /// <summary>The news is downloaded once the language has been set.</summary>
    public void StartNewsfeed(NewsfeedManagerDeleagate owner)
    {
        var settings = owner.GetSettings();
        (listener, startTime, MinimumSessionDuration) = (owner, Time.RealNow, settings.MinimumSessionDuration);
        (Options.ApplicationId, Options.IsSandbox, Options.ShowsBadge) = (settings.ApplicationId, settings.IsSandbox, settings.HasToShowBadge);
    }

    public void SetLanguage(string id)
    {
        language = id;
        Stop(refreshing);
        refreshing = StartRoutine(Refresh());
    }

    public bool ShowBoard() => Show(isUrgent: false);

    public bool ShowUrgentBoard()
    {
        lastUrgentTime = Time.RealNow;
        Stop(waiting);
        waiting = IsRunning ? StartRoutine(ShowUrgentBoardLater()) : null;
        return IsRunning;
    }

    public void DismissBoard() => UIWrapper.ClosePopup<UINewsBoardPopup>();

    /// <summary>Makes all messages unread again.</summary>
    public void Reset() => SetRead([]);

    protected override void OnUpdate() => callbacks.TryInvokeEvents();

    static bool IsUnread(Article message) => !ReadIds.Contains(message.Key);

    /// <summary>
    /// The home page asks once, as soon as it shows: usually before the minimum duration has passed, and before a reward opens on it.
    /// The end of a season is celebrated before the next one is announced. If the player has gone on to another page, perhaps to a live
    /// play, the news waits for the return.
    /// </summary>
    IEnumerator ShowUrgentBoardLater()
    {
        yield return Wait.RealSeconds(startTime + MinimumSessionDuration - Time.RealNow);
        do
        {
            yield return Wait.Until(() => IsPlayerAtHome);
            yield return IEnumeratorUtils.WaitWhilePopupsAreVisible();
        }
        while (!IsPlayerAtHome);

        // The player may have read the news in the meantime. The listener waits for a report either way.
        if (UnreadUrgentMessagesCount == 0 || !Show(isUrgent: true))
            callbacks.AddEvent(listener!.OnBoardDidDisappear);
    }

    IEnumerator Refresh()
    {
        while (true)
        {
            var asked = language;
            Article.Download("news", asked, news =>
            {
                if (asked == language)
                    OnDownloaded(news);
            });
            yield return Wait.Seconds(RefreshSeconds);
        }
    }

    /// <summary>After a failed download the earlier messages stay.</summary>
    void OnDownloaded(List<Article>? news)
    {
        if (isAvailable != (news is not null))
            callbacks.AddEvent(() => listener?.OnAvailabilityChanged(news is null ? 0u : 1u));
        isAvailable = news is not null;
        if (news is null)
            return;
        messages = news;
        ReportUnread();
    }

    bool Show(bool isUrgent)
    {
        if (!IsRunning || UIManager.Instance?.Get<UINewsBoardPopup>() is null)
            return false;
        UIWrapper.OpenPopup<UINewsBoardPopup>(popup =>
        {
            callbacks.AddEvent(listener!.OnBoardWillAppear);
            shown = messages.FindAll(message => !isUrgent || (message.IsUrgent && IsUnread(message)));
            shown.ForEach(Prepare);
            popup.ShowArticles(shown, "news_empty");
            popup.ShowEnd += OnShown;
            popup.HideStart += OnHiding;
            popup.HideEnd += OnHidden;
            callbacks.AddEvent(listener.OnBoardDidAppear);
        });
        return true;
    }

    void Prepare(Article message)
    {
        (message.IsUnread, message.HasPendingSizeChanges) = (IsUnread(message), true);
        var isOffered = message.ActionType.Length > 0 && listener!.OnValidateActionCheck(message.ActionType, message.ActionParameters);
        message.OnAction = isOffered ? () => Perform(message) : null;
    }

    void Perform(Article message)
    {
        if (listener!.OnPerformAction(message.ActionType, message.ActionParameters))
            DismissBoard();
    }

    /// <summary>A page that opens at the same moment closes the board before anyone can read it. The news then stays unread.</summary>
    void OnShown(UIObject popup)
    {
        popup.ShowEnd -= OnShown;
        var read = shown.Select(message => message.Key).ToHashSet();
        SetRead(messages.Where(message => read.Contains(message.Key) || !IsUnread(message)));
    }

    void OnHiding(UIObject popup)
    {
        popup.ShowEnd -= OnShown;
        popup.HideStart -= OnHiding;
        callbacks.AddEvent(listener!.OnBoardWillDisappear);
    }

    void OnHidden(UIObject popup)
    {
        popup.HideEnd -= OnHidden;
        callbacks.AddEvent(listener!.OnBoardDidDisappear);
    }

    void SetRead(IEnumerable<Article> read)
    {
        // Without the news, nothing is known about which marks are obsolete.
        if (messages.Count > 0)
            Preferences.SetText(ReadKey, string.Join('\n', read.Select(message => message.Key)));
        Preferences.Save();
        ReportUnread();
    }

    void ReportUnread() => callbacks.AddEvent(() => listener?.OnUnreadMessagesCountChanged((uint)UnreadMessagesCount));
}
