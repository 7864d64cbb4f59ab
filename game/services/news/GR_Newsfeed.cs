using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Platform;

namespace Gridora.Services;

/// <summary>Starts the news board, keeps it in the player's language, and shows urgent news at most once per session.</summary>
public sealed class GR_Newsfeed : BaseManager, NewsfeedManagerDeleagate
{
    public readonly record struct NewsfeedConfigData(
        float VideoTimeoutSeconds, float MinimumRam, float MinimumCpuCores, string MinimumAndroidVersion, string MinimumIosVersion);

    const float SecondsBetweenChecks = 30;
    const uint AndroidPlatform = 1;

    float lastCheckTimestamp = float.MinValue;

    public event Action<int>? OnUnreadNewsChanged;

    public static GR_Newsfeed? Instance => Managers.Get<GR_Newsfeed>();

    public NewsBoard Board { get; private set; } = null!;

    public int UnreadNews => Board.UnreadMessagesCount;

    public int UnreadUrgents => Board.UnreadUrgentMessagesCount;

    public int TotalNews => Board.MessagesCount;

    public bool IsShowingNewsfeed { get; private set; }

    public bool IsWaitingForUrgentToAppear { get; private set; }

    public bool OneUrgentNewsfeedHasBeenShown { get; private set; }

    public void ShowBoard() => Board.ShowBoard();

    public void ShowUrgentBoard()
    {
        // A board that refuses never reports, and would block the promotions for the rest of the run.
        IsWaitingForUrgentToAppear = Board.ShowUrgentBoard();
        OneUrgentNewsfeedHasBeenShown = true;
    }

    public void ShowPopupOnConditions()
    {
        if (ParametersCheckIsAllowed() && !OneUrgentNewsfeedHasBeenShown && AreThereShowableUrgents())
            ShowUrgentBoard();
    }

    /// <summary>Whether the board is on screen or about to be, so that a promotion must not open.</summary>
    public bool IsNewsfeedBlockingUI() => IsWaitingForUrgentToAppear || IsShowingNewsfeed || (ParametersCheckIsAllowed() && AreThereShowableUrgents());

    /// <summary>Stops at a negative number, and keeps what it has passed on before.</summary>
    public void SetConfiguration(NewsfeedConfigData data)
    {
        if (data.VideoTimeoutSeconds < 0)
            return;
        Board.Options.VideoTimeout = Convert.ToUInt32(data.VideoTimeoutSeconds);
        if (data.MinimumRam < 0)
            return;
        Board.Options.VideoMinimumMemory = Convert.ToUInt32(data.MinimumRam);
        if (data.MinimumAndroidVersion.Length == 0)
            return;
        var parts = Array.ConvertAll(data.MinimumAndroidVersion.Split('.'), part => uint.TryParse(part, out var number) ? number : 0);
        Board.Options.VideoMinimumOS = parts is [var major, var minor, var patch, ..] ? (AndroidPlatform, major, minor, patch) : (AndroidPlatform, 0, 0, 0);
    }

    public NewsfeedSettings GetSettings() => new(Utils.General.BundleIdentifier, Utils.General.IsDevelopmentBuild, HasToShowBadge: false, MinimumSessionDuration: 3);

    public void OnBoardDidAppear() => (IsShowingNewsfeed, IsWaitingForUrgentToAppear) = (true, false);

    public void OnBoardDidDisappear() => (IsShowingNewsfeed, IsWaitingForUrgentToAppear) = (false, false);

    public void OnUnreadMessagesCountChanged(uint count) => OnUnreadNewsChanged?.Invoke((int)count);

    protected override void OnCreated()
    {
        base.OnCreated();
        Board = Node.Add<NewsBoard>();
        Board.StartNewsfeed(this);
    }

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<CreateSessionMessage>(this, OnSessionChanged);
        Network.SubscribeUntilDisabled<DisconnectMessage>(this, OnSessionChanged);
        if (Managers.Get<LocalizationManager>() is { } texts)
            SubscribeUntilDisabled(() => texts.OnLanguageDataLoaded += Board.SetLanguage, () => texts.OnLanguageDataLoaded -= Board.SetLanguage);
    }

    void OnSessionChanged(FromServer message)
    {
        OneUrgentNewsfeedHasBeenShown = false;
        if (Managers.Get<LocalizationManager>()?.GetCurrentLanguageId() is { Length: > 0 } language)
            Board.SetLanguage(language);
    }

    bool AreThereShowableUrgents() => UnreadUrgents > 0 && Board.CanShowUrgentBoard;

    /// <summary>Every check that is allowed blocks the next ones for a while, whoever asks.</summary>
    bool ParametersCheckIsAllowed()
    {
        var now = Utils.General.NativeRealtimeSinceStartup;
        if (now - lastCheckTimestamp < SecondsBetweenChecks)
            return false;
        lastCheckTimestamp = now;
        return true;
    }
}
