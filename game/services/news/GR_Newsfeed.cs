using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;

namespace Gridora.Services;

/// <summary>Keeps the news board in the player's language and shows urgent news at most once per session.</summary>
public sealed class GR_Newsfeed : NewsfeedManager
{
    public readonly record struct NewsfeedConfigData(
        float VideoTimeoutSeconds, float MinimumRam, float MinimumCpuCores, string MinimumAndroidVersion, string MinimumIosVersion);

    const float SecondsBetweenChecks = 30;
    const uint AndroidPlatform = 1;

    float lastCheckTimestamp = float.MinValue;

    public event Action<int>? OnUnreadNewsChanged;

    public static GR_Newsfeed? Instance => Managers.Get<GR_Newsfeed>();

    public bool IsWaitingForUrgentToAppear { get; private set; }

    public bool OneUrgentNewsfeedHasBeenShown { get; private set; }

    public override bool ShowUrgentBoard()
    {
        OneUrgentNewsfeedHasBeenShown = true;

        // A board that refuses never reports, and would block the promotions for the rest of the run.
        return IsWaitingForUrgentToAppear = base.ShowUrgentBoard();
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
        SetVideoTimeout(Convert.ToUInt32(data.VideoTimeoutSeconds));
        if (data.MinimumRam < 0)
            return;
        SetVideoMinimumMemory(Convert.ToUInt32(data.MinimumRam));
        if (data.MinimumAndroidVersion.Length == 0)
            return;
        var parts = Array.ConvertAll(data.MinimumAndroidVersion.Split('.'), part => uint.TryParse(part, out var number) ? number : 0);
        var (major, minor, patch) = parts.Length >= 3 ? (parts[0], parts[1], parts[2]) : (0, 0, 0);
        SetVideoMinimumOS(AndroidPlatform, major, minor, patch);
    }

    public override NewsfeedSettings GetSettings() =>
        new(Utils.General.BundleIdentifier, Utils.General.IsDevelopmentBuild, HasToShowBadge: false, MinimumSessionDuration: 3);

    public override void OnBoardDidAppear()
    {
        base.OnBoardDidAppear();
        IsWaitingForUrgentToAppear = false;
    }

    public override void OnBoardDidDisappear()
    {
        base.OnBoardDidDisappear();
        IsWaitingForUrgentToAppear = false;
    }

    public override void OnUnreadMessagesCountChanged(uint count) => OnUnreadNewsChanged?.Invoke((int)count);

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<CreateSessionMessage>(this, OnSessionChanged);
        Network.SubscribeUntilDisabled<DisconnectMessage>(this, OnSessionChanged);
        if (Managers.Get<LocalizationManager>() is { } texts)
            SubscribeUntilDisabled(() => texts.OnLanguageDataLoaded += SetLanguage, () => texts.OnLanguageDataLoaded -= SetLanguage);
    }

    void OnSessionChanged(FromServer message)
    {
        OneUrgentNewsfeedHasBeenShown = false;
        if (Managers.Get<LocalizationManager>()?.GetCurrentLanguageId() is { Length: > 0 } language)
            SetLanguage(language);
    }

    bool AreThereShowableUrgents() => UnreadUrgents > 0 && CanShowUrgentBoard;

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
