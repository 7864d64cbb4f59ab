/*
 * Keeps the footer's inbox button in step with the entries, the team, the tutorial and the open
 * page or popup. Events do no drawing themselves: they mark the badge or the balloon as stale, and
 * OnLateUpdate refreshes each at most once per frame, however many events came in. A grown count
 * is also announced through VXEventDispatcher, where NotificationAudioIntegration listens.
 */
using System.Numerics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Teams;
using Gridora.Tutorial;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Notifications;

/// <summary>Opens the inbox, or refreshes the open one. Its badge counts the entries that ask for an action, or shows "!" for mere news.</summary>
public sealed class GR_UIFooterNotificationsButton : GR_UIFooterButtonBase<UINotificationsPage>
{
    /// <summary>
    /// Doubles as a marker: OnPageShown recognises mere news by this text.
    /// </summary>
    const string News = "!";

    public enum Event
    {
        /// <summary>The count has grown.</summary>
        OnNewNotificationReceived,
    }

    public UIBalloonComponent balloon = null!;
    public Group balloonGroup = null!;

    /// <summary>
    /// -1 until a first count has been seen.
    /// </summary>
    int previousNotificationsCount = -1;
    bool isBadgeStale;
    bool isBalloonStale;

    static GR_NotificationsManager? Inbox => Managers.Get<GR_NotificationsManager>();

    /// <summary>Takes effect at the end of the frame.</summary>
    public void RefreshNotifications() => isBadgeStale = isBalloonStale = true;

    protected override void OnButtonClick()
    {
        if (Managers.Get<GR_TutorialManager>() is not { IsAcademyHoldingPlayer: true } && !SlotsManager.InterceptsNavigation())
            UIWrapper.OpenPage<UINotificationsPage>();
    }

    protected override void OnEnabled()
    {
        // Each subscription here has its counterpart in OnDisabled. The refresh at the end catches
        // up with changes made while the button was disabled.
        base.OnEnabled();
        Inbox?.OnNotificationsUpdated += RefreshNotifications;
        Managers.Get<TeamsManager>()?.OnTeamChanged += OnTeamChanged;
        Managers.Get<SlotsManager>()?.OnTrainingTutorialSlotStarted += OnTutorialSpinStarted;
        RefreshNotifications();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Inbox?.OnNotificationsUpdated -= RefreshNotifications;
        Managers.Get<TeamsManager>()?.OnTeamChanged -= OnTeamChanged;
        Managers.Get<SlotsManager>()?.OnTrainingTutorialSlotStarted -= OnTutorialSpinStarted;
    }

    protected override void OnPageShown()
    {
        // Seeing the inbox settles mere news, but a count stays, as its entries still ask for an
        // action.
        if (badge!.Text == News)
            SetBadge(0);
        isBalloonStale = true;
    }

    protected override void OnOtherPageShown(UIPage page) => RefreshNotifications();

    protected override void OnPopupShown(UIPopup? popup) => isBalloonStale = true;

    protected override void OnPopupHidden(UIPopup popup) => isBalloonStale = true;

    protected override void OnLateUpdate()
    {
        if (isBadgeStale)
            RefreshBadge();
        if (isBalloonStale)
            RefreshBalloon();
        isBadgeStale = isBalloonStale = false;
        // The balloon stays until the bonus is collected, and clicks pass through it. The mouse reveals the buttons that it covers.
        balloonGroup.Alpha = Input.IsMouseOver(balloon.balloonBg.Node) ? 0 : 1;
    }

    void OnTeamChanged(TeamData team) => RefreshNotifications();

    void OnTutorialSpinStarted(bool mustBlockNavigation)
    {
        if (mustBlockNavigation)
            SetInteraction(false, true);
    }

    void RefreshBadge()
    {
        if (Inbox is not { } inbox)
            return;
        if (!inbox.ThereIsSomethingNew(out var count))
        {
            SetBadge(0);
            return;
        }

        // The first count only sets the baseline, so entries that were already waiting raise no
        // event. After that, 2 then 3 raises it, while 3 then 1 does not.
        if (previousNotificationsCount >= 0 && previousNotificationsCount < count)
            VXEventDispatcher.Get().Invoke(Event.OnNewNotificationReceived);
        previousNotificationsCount = count;
        // News without a count still needs a visible badge, so 1 is passed and the text is then
        // overwritten. The order matters, since SetBadge sets the text too.
        SetBadge(Math.Max(1, count));
        if (count == 0)
            badge!.Text = News;
    }

    /// <summary>The balloon would cover the last row of the inbox, and the buttons of the play screen.</summary>
    void RefreshBalloon()
    {
        // Comes before the checks, so that an early return leaves no earlier balloon standing.
        balloon.Reset();
        if (UIWrapper.CurrentPopup is not null || UIWrapper.CurrentPage is UINotificationsPage or UISlotsPage || Managers.Get<ITutorial>() is { IsInProgress: true }
            || !GR_NotificationsManager.IsFacebookLogin || Inbox?.GetFacebookRewardToCollect() is not [_, ..])
            return;
        balloon.Setup("facebook_reward_claim_tooltip", true, SKColors.White, 400, Vector2.Zero);
        balloon.ShowBalloon(waitTime: 0, showSpeed: 2, hideSpeed: 2);
    }
}
