using Gridora.Core;
using Gridora.Platform;

namespace Gridora.Services;

/// <summary>Starts the news board, controls it, and tracks whether it is on screen. By default it refuses all actions.</summary>
public abstract class NewsfeedManager : BaseManager, NewsfeedManagerDeleagate
{
    public NewsBoard Board { get; private set; } = null!;

    public bool IsShowingNewsfeed { get; private set; }

    public bool IsRunning => Board.IsRunning;

    public bool CanShowUrgentBoard => Board.CanShowUrgentBoard;

    public int UnreadNews => Board.UnreadMessagesCount;

    public int UnreadUrgents => Board.UnreadUrgentMessagesCount;

    public int TotalNews => Board.MessagesCount;

    public bool ShowBoard() => Board.ShowBoard();

    public virtual bool ShowUrgentBoard() => Board.ShowUrgentBoard();

    public void DismissBoard() => Board.DismissBoard();

    public void Reset() => Board.Reset();

    public void SetLanguage(string id) => Board.SetLanguage(id);

    public int GetMinimumSessionDuration() => Board.MinimumSessionDuration;

    public void SetMinimumSessionDuration(int seconds) => Board.MinimumSessionDuration = seconds;

    public int GetUrgentMessagesDelay() => Board.UrgentMessagesDelay;

    public void SetUrgentMessagesDelay(int seconds) => Board.UrgentMessagesDelay = seconds;

    public void SetPayingUser(bool isPaying) => Board.Options.IsPayingUser = isPaying;

    public void SetSandBox(bool isSandbox) => Board.Options.IsSandbox = isSandbox;

    public void SetShowBadge(bool showsBadge) => Board.Options.ShowsBadge = showsBadge;

    public void SetStyle(bool isDark, bool isSquared) => Board.Options.Style = (isDark, isSquared);

    public void SetNativeLogsEnabled(bool isEnabled) => Board.Options.LogsEnabled = isEnabled;

    public void SetCanShowVideo(bool canShow) => Board.Options.CanShowVideo = canShow;

    public void SetVideoTimeout(uint seconds) => Board.Options.VideoTimeout = seconds;

    public void SetVideoMinimumMemory(uint memory) => Board.Options.VideoMinimumMemory = memory;

    public void SetVideoMinimumOS(uint platform, uint major, uint minor, uint patch) => Board.Options.VideoMinimumOS = (platform, major, minor, patch);

    public abstract NewsfeedSettings GetSettings();

    public virtual void OnBoardWillAppear() { }

    public virtual void OnBoardDidAppear() => IsShowingNewsfeed = true;

    public virtual void OnBoardWillDisappear() { }

    public virtual void OnBoardDidDisappear() => IsShowingNewsfeed = false;

    public virtual void OnAvailabilityChanged(uint availability) { }

    public virtual void OnUnreadMessagesCountChanged(uint count) { }

    public virtual bool OnValidateActionCheck(string actionType, string parameters) => false;

    public virtual bool OnPerformAction(string actionType, string parameters) => false;

    public virtual void OnVideoWillStartPlaying() { }

    public virtual void OnVideoFinishedPlaying() { }

    protected override void OnCreated()
    {
        base.OnCreated();
        Board = Node.Add<NewsBoard>();
        Board.StartNewsfeed(this);
    }
}
