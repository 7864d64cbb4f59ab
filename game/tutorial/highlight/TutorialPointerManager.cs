/*
 * Waits until the player has stayed on a listed page for its number of seconds, then raises an
 * event that can show a hand. Showing a page or a popup ends the trigger, and showing a page or
 * closing popups starts the wait from zero. Only one timer runs at a time.
 */
using System.Collections;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Notifications;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Tutorial;

/// <summary>How long the player may stay on a page before the hand appears.</summary>
public sealed record TutorialPointerTrigger(Type PageType, float Seconds);

/// <summary>Decides when a hand points back to the training, after the player has left it and stays on another page.</summary>
public sealed class TutorialPointerManager : BaseManager
{
    public List<TutorialPointerTrigger> triggers =
        [new(typeof(UIMainPage), 5), new(typeof(UINotificationsPage), 8), new(typeof(UILeaguesPage), 8), new(typeof(UIClubPage), 10)];

    Routine? timer;
    Type? lastPageType;

    public event Action<Type>? OnTriggerStarted;

    public event Action<Type>? OnTriggerEnded;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SubscribeUntilDisabled(() => UIWrapper.OnPageShown += OnPageShown, () => UIWrapper.OnPageShown -= OnPageShown);
        SubscribeUntilDisabled(() => UIWrapper.OnPopupShown += OnPopupShown, () => UIWrapper.OnPopupShown -= OnPopupShown);
        SubscribeUntilDisabled(() => UIWrapper.OnPopupHidden += OnPopupHidden, () => UIWrapper.OnPopupHidden -= OnPopupHidden);
        SubscribeUntilDisabled(() => UIWrapper.OnPopupsHidden += StartTimer, () => UIWrapper.OnPopupsHidden -= StartTimer);
    }

    void OnPageShown(UIPage page)
    {
        EndTrigger();
        StartTimer();
    }

    void OnPopupShown(UIPopup? popup) => EndTrigger();

    void OnPopupHidden(UIPopup popup) => StartTimer();

    void EndTrigger()
    {
        Stop(timer);
        // The type is kept after the event, so once a trigger has started, each later page or
        // popup raises the end again. Handlers must bear such repeats.
        if (lastPageType is not null)
            OnTriggerEnded?.Invoke(lastPageType);
    }

    void StartTimer()
    {
        // No wait starts under an open popup, outside the AcademySlotting step, without a running
        // tutorial or on an unlisted page. If a page is listed twice, the later entry counts.
        if (UIWrapper.CurrentPopup is not null || GR_TutorialManager.Running?.IsStep(TutorialStepName.AcademySlotting) != true
            || triggers.FindLast(trigger => trigger.PageType == UIWrapper.CurrentPage?.GetType()) is not var (page, seconds))
            return;
        Stop(timer);
        timer = StartRoutine(Trigger(page, seconds));
    }

    IEnumerator Trigger(Type page, float seconds)
    {
        yield return seconds > 0 ? Wait.Seconds(seconds) : Wait.EndOfFrame;
        // Without a subscriber the argument is not evaluated, so lastPageType stays as it was.
        if (UIWrapper.CurrentPage?.GetType() == page)
            OnTriggerStarted?.Invoke(lastPageType = page);
    }
}
