using System.Collections;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Platform;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>
/// Schedules and cancels the deletion of the account through the consent service, and warns the player once per run while it is
/// scheduled. A change is confirmed to the player only when the service reports the new status.
/// </summary>
public sealed class GR_AccountDeletion : BaseManager
{
    public GR_LoginFlow loginFlow = null!;

    DeletionStatus deletionStatus = DeletionStatus.Fallback;
    bool hasSeenDeletionScheduledPopupInCurrentSession;

    /// <summary>Whether a deletion or a cancellation waits for its status, which arrives in <see cref="reply"/>.</summary>
    bool isChangePending;
    DeletionStatus? reply;
    string userId = "";

    public static GR_AccountDeletion? Instance => Managers.Get<GR_AccountDeletion>();

    /// <summary>Set it before the component starts.</summary>
    public GDPRInterface Service { get; set; } = new HttpConsentService();

    public bool IsScheduled => deletionStatus.IsScheduled;

    /// <summary>In Unix seconds.</summary>
    public long DeletionDeadline => deletionStatus.Deadline > 0
        ? deletionStatus.Deadline
        : (long)(UnixTimeHelper.Now + TimeSpan.FromDays(Settings.DefaultDeadlineForDeletion).TotalSeconds);

    public TimeSpan DeletionRemainingTime => UnixTimeHelper.ToDateTime(DeletionDeadline) - WallClock.UtcNow;

    static ConsentsGeneralReader Settings => ConfigurationManager.Handler<ConsentsGeneralReader>();

    static string Endpoint =>
        (Utils.General.IsDevelopmentBuild || Utils.General.HasAnyDevelopmentDefine ? Settings.DevelopmentUrl : Settings.ProductionUrl) is { Length: > 0 } url
            ? url
            : GameAddresses.Consents;

    bool ShouldShowDeletionScheduledPopup =>
        UIWrapper.CurrentPage is UIMainPage && IsScheduled && !hasSeenDeletionScheduledPopupInCurrentSession && !isChangePending;

    public static void OpenReadMoreLink()
    {
        if (Uri.TryCreate(Settings.AccountDeletionReadMore, UriKind.Absolute, out var address))
            Webpage.OpenWebpage(LocalServer.Find(address).AbsoluteUri);
    }

    public void RequestDeletion()
    {
        if (IsScheduled)
            ShowWarning();
        else
            UIWrapper.OpenPopup<UIDeletionInformationPopup>();
    }

    public void CommitDeletion(UIDeletionPopup from)
    {
        if (isChangePending)
            return;
        Service.ForgetUser();
        StartRoutine(Confirm<UIDeletionConfirmationPopup>(FetchForgetStatusResult.ForgetScheduled, from));
    }

    public void CancelDeletion(UIDeletionPopup from)
    {
        if (isChangePending)
            return;
        Service.CancelForgetUser();
        StartRoutine(Confirm<UIDeletionCancelledPopup>(FetchForgetStatusResult.ForgetNotScheduled, from));
    }

    public void ShowDeletionScheduledPopupOnConditions()
    {
        if (ShouldShowDeletionScheduledPopup)
            StartRoutine(ShowOncePageIsDrawn());

        IEnumerator ShowOncePageIsDrawn()
        {
            yield return Wait.Until(() => UIWrapper.CurrentPage is not { IsEntering: true });
            yield return null;
            if (ShouldShowDeletionScheduledPopup)
                ShowWarning();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (PlayerPrefWrapper.IsInitialized)
            LoadStatus();
        else
            PlayerPrefWrapper.OnSharedDataLoaded += LoadStatus;
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<CreateSessionMessage>(OnCreateSessionMessageReceived);
        UIWrapper.OnMainPageShown += ShowDeletionScheduledPopupOnConditions;
        Service.ForgetStatusResponseListeners += (code, deadline) => OnDeletionStatusFetched(DeletionStatus.FromCode(code, deadline));
    }

    protected override void OnDisabled()
    {
        Network.UnsubscribeFromResponse<CreateSessionMessage>(OnCreateSessionMessageReceived);
        UIWrapper.OnMainPageShown -= ShowDeletionScheduledPopupOnConditions;
    }

    void LoadStatus()
    {
        PlayerPrefWrapper.OnSharedDataLoaded -= LoadStatus;
        deletionStatus = GR_AccountDeletionPersistence.Load();
    }

    /// <summary>
    /// Clears the login data if the account was to be deleted. Call it when the server rejects the login: only the server knows whether
    /// the account is gone, because this computer's clock may be wrong.
    /// </summary>
    internal bool ClearDeletedLogin()
    {
        if (!GR_AccountDeletionPersistence.Load().IsScheduled)
            return false;
        loginFlow.ClearDataOnUserDeletion(GR_AccountDeletionPersistence.UserId);
        ClearStatus();
        return true;
    }

    void ClearStatus()
    {
        deletionStatus = DeletionStatus.Fallback;
        GR_AccountDeletionPersistence.Clear();
    }

    void OnCreateSessionMessageReceived(FromServer message)
    {
        var player = PlayerData.UserInfo;
        var success = message.CreateSessionResponse.LoginSuccess;
        userId = player.UserId;
        if (success is not null && GR_AccountDeletionPersistence.Load().IsScheduled && GR_AccountDeletionPersistence.UserId != userId)
            ClearStatus();
        Service.SetupWithCustomToken(userId, success?.GdprToken ?? "", Endpoint, player.CountryCode);
        Service.FetchForgetStatus();
    }

    void OnDeletionStatusFetched(DeletionStatus status)
    {
        reply = status;
        // After a failed cancellation the player must still find the button to try again.
        if (!status.IsError || !isChangePending)
            deletionStatus = status;
        if (!status.IsError)
            GR_AccountDeletionPersistence.Save(status, userId);
        ShowDeletionScheduledPopupOnConditions();
    }

    /// <summary>Replaces the popup with <typeparamref name="T"/> if the service reports the expected status in time.</summary>
    IEnumerator Confirm<T>(FetchForgetStatusResult expected, UIDeletionPopup from) where T : UIPopup
    {
        isChangePending = true;
        from.ShowFailure(false);
        yield return Wait.Seconds(Settings.IntervalSecondsBetweenDeletionAndFetch);
        reply = null;
        var timeout = Time.Now + Settings.FetchCallbackTimeoutSecondsWhenDeleting;
        Service.FetchForgetStatus();
        yield return Wait.Until(() => reply is not null || Time.Now >= timeout);
        isChangePending = false;
        if (reply?.Status != expected)
        {
            from.ShowFailure(true);
            yield break;
        }

        hasSeenDeletionScheduledPopupInCurrentSession = true;
        UIWrapper.ClosePopup(from);
        yield return null;
        UIWrapper.OpenPopup<T>();
    }

    void ShowWarning()
    {
        hasSeenDeletionScheduledPopupInCurrentSession = true;
        UIWrapper.OpenPopup<UIDeletionWarningPopup>();
    }
}
