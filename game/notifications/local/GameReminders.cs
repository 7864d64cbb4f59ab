/*
 * Collects the reminders of one pass: each group of game state decides which messages are due and
 * in how many seconds, and NotificationsListReader supplies their content.
 * GetNotificationsSchedule joins the groups into one list, which GR_LocalNotifications then moves
 * out of the general quiet hours. A message's own quiet hours are applied here instead. The copy
 * counters and the quiet hours calculator keep state, so build a new instance for each pass.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.SeasonPass;
using Gridora.Shop;
using Gridora.Teams;

namespace Gridora.Notifications.Local;

/// <summary>Derives the reminders of one scheduling pass from the state of the game.</summary>
public sealed class GameReminders(DateTime now, SafeTimeSpanCalculator quietHours)
{
    const int DaySeconds = 86400;
    /// <summary>
    /// Nine to ten hours, added at random to the cooldown of the daily reward.
    /// </summary>
    const int DailyRewardsMinDelay = 32400;
    const int DailyRewardsMaxDelay = 36000;
    const int LowEnergy = 4;

    /// <summary>Each is due at a random time of the day that begins after this many days.</summary>
    static readonly (string MessageId, int Days)[] retention =
        [("notif_retention_1", 1), ("notif_retention_2", 4), ("notif_retention_3", 6), ("notif_retention_4", 10), ("notif_retention_6", 3)];

    readonly NotificationsListReader definitions = ConfigurationManager.Handler<NotificationsListReader>();
    /// <summary>
    /// How many copies of each definition this pass has made, by the definition's messageId without
    /// a suffix.
    /// </summary>
    readonly Dictionary<string, int> copies = [];

    static bool IsInTutorial => Managers.Get<ITutorial>() is { IsInProgress: true };

    /// <summary>
    /// Capped before the cast, so a larger balance becomes int.MaxValue instead of a wrong number.
    /// </summary>
    static int Energy => (int)Math.Min(PlayerData.UserWallet.Energy, int.MaxValue);

    /// <summary>
    /// Selects between two groups: Refills stops in this state and FirstTimeUser takes over.
    /// </summary>
    static bool IsTutorialOutOfEnergy => IsInTutorial && Energy == 0;

    public List<Notification> GetNotificationsSchedule() =>
        definitions.DefinitionsReady ? [.. Retention(), .. Refills(), .. Offers(), .. Leagues(), .. Matches(), .. FirstTimeUser(), .. Season()] : [];

    /// <summary>
    /// Rounds up to whole refill steps: with a step of 5, 12 missing units take (12 + 4) / 5 = 3
    /// intervals. A target already reached gives 0.
    /// </summary>
    static int SecondsToRefill(int target) =>
        EnergyRefill.Interval * ((Math.Max(0, target - Energy) + EnergyRefill.Step - 1) / EnergyRefill.Step);

    /// <summary>
    /// Matches without an ongoing schedule are dropped. The query is lazy, so each enumeration asks
    /// the manager again.
    /// </summary>
    static IEnumerable<MatchScheduleData> Schedules() => Managers.Get<MatchesManager>() is { } matches
        ? matches.GetMatches().Select(match => matches.GetOnGoingMatchSchedule(match.Id)).OfType<MatchScheduleData>()
        : [];

    /// <summary>
    /// A value of 4 days gives a delay between 345600 and 432000 seconds, before quiet hours.
    /// </summary>
    IEnumerable<Notification> Retention() =>
        retention.Select(entry => WithOwnQuietHours(entry.MessageId, Chance.Int(entry.Days * DaySeconds, (entry.Days + 1) * DaySeconds)));

    IEnumerable<Notification> Refills()
    {
        if (PlayerData.UserInfo.UserId.Length == 0 || IsTutorialOutOfEnergy)
            yield break;
        // At 4 units or fewer, both the half and the full reminder can be scheduled.
        if (Energy <= LowEnergy)
            yield return After("notif_energy_refilled_half", SecondsToRefill(EnergyRefill.Max / 2));
        if (Energy < EnergyRefill.Max)
            yield return After("notif_energy_refilled_full", SecondsToRefill(EnergyRefill.Max));
        // The cooldown counts from the moment the status arrived, so the time since then is taken
        // off: 3600 + 34000 - 600 gives 37000 seconds.
        if (Managers.Get<GR_DailyRewardsManager>()?.Manager is { StatusReceived: true, CurrentStatus: { } status } daily)
            yield return WithOwnQuietHours("notif_daily_login_reward",
                status.Cooldown + Chance.Int(DailyRewardsMinDelay, DailyRewardsMaxDelay) - (int)daily.GetTimeFromStatusReceivedTime());
    }

    /// <summary>The text is the definition's, not the offer's message.</summary>
    IEnumerable<Notification> Offers() =>
        Promotions.PromoManager.GetAllNotifications(out var entries) ? entries.Select(entry => After(entry.Identifier, entry.TimeOffset)) : [];

    IEnumerable<Notification> Season()
    {
        const int warningSeconds = 3 * DaySeconds;
        if (GR_SeasonManager.Get() is not { State: not GR_SeasonManager.SeasonState.INACTIVE } season)
            yield break;
        // Both season reminders may come from one pass, since the two timers are tested
        // independently.
        if (season.GetComingSoonTimer() is > 0 and var untilStart)
            yield return After("notif_season_1", (int)untilStart);
        // Due three days before the timer runs out: with 432000 seconds left, the delay is 172800.
        // With three days or less left there is no reminder.
        if (season.GetElapsedTimer() is > warningSeconds and var untilEnd)
            yield return After("notif_season_2", (int)untilEnd - warningSeconds);
    }

    IEnumerable<Notification> Leagues()
    {
        if (IsInTutorial || Managers.Get<LeaguesManager>() is not { } leagues || Managers.Get<TeamsManager>()?.JoinedTeam is not { } team)
            yield break;
        foreach (var league in team.LeagueIDs.Select(leagues.GetLeague).OfType<LeagueData>())
        {
            if (league is MainLeagueData)
            {
                if (league.EndDate > now)
                    yield return Numbered("notif_end_league", league.EndDate);
                // The new league is announced at midnight after the end date: an end on the 7th at
                // 18:00 gives the 8th at 00:00. This can still be due when the end itself has
                // passed.
                if (league.EndDate.Date.AddDays(1) is var next && next > now)
                    yield return Numbered("notif_start_new_league", next);
            }
            else if (Schedules().FirstOrDefault(match => match.MatchLeagueDetails.LeagueId == league.Id && match.MatchLeagueDetails.IsFirstMatch) is { } first
                && first.Schedule.StartDateTime > now)
            {
                // Without a title the name is empty, and Numbered then just removes the "$" from
                // the text.
                var titleId = LeaguesManager.GetLeagueConfigInfo(first.MatchLeagueDetails.LeagueTranslationId)?.LeagueTitleId ?? "";
                yield return Numbered("notif_start_new_cup", first.Schedule.StartDateTime, NotificationSheets.Localize(titleId));
            }
        }
    }

    IEnumerable<Notification> Matches()
    {
        if (IsInTutorial || Managers.Get<TeamsManager>() is not { } teams)
            yield break;
        var ownId = PlayerData.UserInfo.TeamId;
        // The list is completed before the loop calls TeamsManager, so that call can't disturb the
        // enumeration. A match is skipped when the opponent's name isn't known, because the text
        // needs it.
        foreach (var match in Schedules().Where(match => match.IsPlayedBy(ownId) && match.Schedule.StartDateTime > now).ToList())
            if (teams.TryToGetOutdatedTeamData(match.FirstTeamId == ownId ? match.SecondTeamId : match.FirstTeamId, out var opponent) && opponent.Name.Length > 0)
                yield return Numbered("notif_match_is_live", match.Schedule.StartDateTime, opponent.Name);
    }

    /// <summary>
    /// Energy is 0 here, so the first three delays are the full times to reach a tenth, a half and
    /// all of the maximum.
    /// </summary>
    IEnumerable<Notification> FirstTimeUser() => !IsTutorialOutOfEnergy ? [] :
    [
        After("notif_ftue_1", SecondsToRefill(EnergyRefill.Max / 10)),
        After("notif_ftue_2", SecondsToRefill(EnergyRefill.Max / 2)),
        After("notif_ftue_3", SecondsToRefill(EnergyRefill.Max)),
        After("notif_ftue_4", DaySeconds),
    ];

    /// <summary>
    /// The "with" copy leaves the stored definition unchanged, but its UserData dictionary is still
    /// the shared one.
    /// </summary>
    Notification After(string messageId, int seconds) => definitions.GetDefinition(messageId) with { SecondsDelay = seconds };

    /// <summary>
    /// The reader has cleared ApplySafeTimespan for definitions with such a window, so the
    /// scheduler doesn't move these reminders a second time.
    /// </summary>
    Notification WithOwnQuietHours(string messageId, int seconds) => After(messageId,
        definitions.GetCustomSafeTimespan(messageId) is { } window ? SecondsUntil(quietHours.CalculateSafeTime(now.AddSeconds(seconds), window)) : seconds);

    /// <summary>One of several reminders from the same definition. Their ids count upwards from the definition's.</summary>
    Notification Numbered(string messageId, DateTime due, string name = "")
    {
        var earlier = copies.GetValueOrDefault(messageId);
        copies[messageId] = earlier + 1;
        var copy = After(messageId, SecondsUntil(due));
        // With a definition id of 100, the third copy gets id 102 and the suffix "_3". Definition
        // ids therefore need enough distance from one another to keep the copies' ids distinct.
        return copy with { NotificationId = copy.NotificationId + earlier, MessageId = $"{messageId}_{earlier + 1}", Text = copy.Text.Replace("$", name) };
    }

    /// <summary>
    /// Cuts off fractions, so 90.7 becomes 90; a time in the past gives a negative number.
    /// </summary>
    int SecondsUntil(DateTime time) => (int)(time - now).TotalSeconds;
}
