/*
 * Turns the reminder settings of offers into delays counted from the current moment.
 * GetAllNotifications walks the offers that are enabled and not interrupted, asks
 * GetDeltaTimeForNotification about each setting, and keeps the results that are not negative.
 * That method chooses one calculation per kind of moment; those about the beginning take it from
 * BeginOf, and CanActivateAt rules out times past the activation limit. Nothing is kept between
 * calls, so a result holds only for the offers' state at that time.
 */
using System.Diagnostics.CodeAnalysis;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Derives the offers' reminders from their current state. Scheduling them is up to the game.</summary>
public static class NotificationManager
{
    const int None = -1;

    /// <summary>Spreads the reminders, so that not all players return at once.</summary>
    const int MaxRandomDelay = 3600;

    public static bool GetAllNotifications([NotNullWhen(true)] out Notification[]? notifications)
    {
        var found = new List<Notification>();
        foreach (var offer in PromoSystem.Instance.Offers.Where(offer => offer is { IsEnabled: true, IsInterrupted: false }))
            foreach (var config in offer.Config.NotificationConfigs)
                if (GetDeltaTimeForNotification(config, offer) is >= 0 and var delay)
                    found.Add(new(config.Identifier, PromoManager.LocalizationDelegate.GetLocalizedString(config.Message), delay + Chance.Int(0, MaxRandomDelay)));
        notifications = found.Count > 0 ? [.. found] : null;
        return notifications is not null;
    }

    /// <summary>The seconds from now until the reminder is due; -1 if there is none.</summary>
    public static int GetDeltaTimeForNotification(NotificationConfig config, Offer offer)
    {
        // A killed offer has no reminders, whatever its dates say. BeforeEnd counts back from the
        // remaining time: with 7200 seconds left and a delta of 3600, the delay is 3600.
        var delay = offer.IsOfferKilled ? None : config.NotificationType switch
        {
            NotificationType.BeforeBegin => BeforeBegin(offer, config.DeltaTime),
            NotificationType.AfterBegin => AfterBegin(offer, config.DeltaTime),
            NotificationType.BeforeEnd => offer.GetBadgeRemainingTime() is >= 0 and var left ? Positive(left - config.DeltaTime) : None,
            NotificationType.AfterStartDate => AfterStartDate(offer, config.DeltaTime),
            NotificationType.BeforeEndDate => BeforeEndDate(offer, config.DeltaTime),
            _ => None,
        };
        // The sums are done in long. Delays above 2147483647 - 3600 = 2147480047 are dropped, so
        // the cast fits and adding the random delay cannot overflow.
        return delay is < 0 or > int.MaxValue - MaxRandomDelay ? None : (int)delay;
    }

    /// <summary>
    /// With a beginning at 10000, the clock at 4000 and 600 seconds, the delay is 5400; at 9500 it
    /// would be -100, which gives none.
    /// </summary>
    static long BeforeBegin(Offer offer, int seconds)
    {
        var begin = BeginOf(offer);
        return begin < 0 || (offer.OfferState != OfferState.NotStarted && !CanActivateAt(offer, begin))
            ? None
            : Positive(begin - offer.CurrentTimestamp - seconds);
    }

    static long AfterBegin(Offer offer, int seconds)
    {
        if (offer.OfferState == OfferState.Active)
            return Positive(offer.LastActivationTimestamp + seconds - offer.CurrentTimestamp);
        var begin = BeginOf(offer);
        // An offer that begins at its start date skips the activation limit; in the other cases
        // the reminder itself must fall before that limit.
        var beginsAtStartDate = offer is { OfferState: OfferState.NotStarted, StartTrigger: null };
        return begin >= 0 && (beginsAtStartDate || CanActivateAt(offer, begin + seconds)) ? begin + seconds - offer.CurrentTimestamp : None;
    }

    /// <summary>
    /// Applies only to an offer that has not been active yet, and only if the reminder falls before
    /// the end date. A negative end date means that there is none.
    /// </summary>
    static long AfterStartDate(Offer offer, int seconds)
    {
        var due = offer.StartTimestamp + seconds;
        return offer is { OfferState: OfferState.NotStarted or OfferState.WaitStartTrigger, LastActivationTimestamp: -1 }
            && (offer.EndTimestamp < 0 || due < offer.EndTimestamp) && CanActivateAt(offer, due)
            ? Positive(due - offer.CurrentTimestamp)
            : None;
    }

    /// <summary>
    /// An active offer needs no activation check, since it is already running.
    /// </summary>
    static long BeforeEndDate(Offer offer, int seconds)
    {
        var due = offer.EndTimestamp - seconds;
        return offer.OfferState == OfferState.Active || CanActivateAt(offer, due) ? Positive(due - offer.CurrentTimestamp) : None;
    }

    /// <summary>When a waiting offer will become active, if its triggers can tell.</summary>
    static long BeginOf(Offer offer) => offer.OfferState switch
    {
        OfferState.NotStarted => offer.StartTrigger switch
        {
            null => offer.StartTimestamp,
            TriggerOnDate date => date.GetClosestActivationTimestamp(offer.CurrentTimestamp),
            TriggerOnDeltaTime delta => delta.TimeOfNextActivation(offer.StartTimestamp, offer.StartTimestamp),
            _ => None,
        },
        OfferState.WaitStartTrigger => offer.StartTrigger?.TimeOfNextActivation() ?? None,
        OfferState.WaitWakeUpTrigger when offer.WakeUpTrigger?.TimeOfNextActivation() is long wakeUp and >= 0 => offer.StartTrigger switch
        {
            null => wakeUp,
            TriggerOnDate date when date.GetClosestActivationTimestamp(offer.CurrentTimestamp) is var next && next > wakeUp => next,
            TriggerOnDeltaTime delta => delta.TimeOfNextActivation(wakeUp, wakeUp),
            _ => None,
        },
        _ => None,
    };

    /// <summary>
    /// A limit below 1 means no limit; otherwise the limit itself is already too late.
    /// </summary>
    static bool CanActivateAt(Offer offer, long time) => offer.EndOfActivationTimestamp < 1 || time < offer.EndOfActivationTimestamp;

    /// <summary>
    /// Zero also becomes none, so a reminder due this very second is dropped.
    /// </summary>
    static long Positive(long delay) => delay > 0 ? delay : None;
}
