/*
 * Covers local reminders and the payloads that open the game. Whole-game tests run a GameHost,
 * send the game to the background or restart it, and look at what was scheduled or which page
 * opens. The smaller tests check the quiet hours and payload parsing without a host. Reminders
 * exist while the player is away: Minimise schedules them and Resume removes them.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Notifications.Local;
using Gridora.Teams;
using Gridora.Tests.Session;

namespace Gridora.Tests.Notifications;

/// <summary>
/// Classes in one xUnit collection do not run in parallel with each other.
/// </summary>
[Collection("host")]
public class RemindersTest
{
    /// <summary>
    /// The 7 among the actions is not a valid action and must not keep the OpenPage after it from
    /// working. With both ids present, campaign_id is used before type.
    /// </summary>
    internal const string OpenChat = """{"user_dict":{"campaign_id":"x","type":"y","actions_at_launch":[7,{"type":"OpenPage","param":"Chat"}]}}""";

    [Fact]
    public void Reminders_are_scheduled_while_away_and_open_the_game()
    {
        using var game = new GameHost();
        // Spends all the energy, so that there is a refill to be reminded of.
        Gridora.Player.GR_PlayerData.OnSlotMessageSent(Gridora.Player.PlayerData.UserWallet.Energy);
        game.Minimise();
        var ids = GR_LocalNotificationsPersistence.LoadNotifications().ConvertAll(notification => notification.MessageId);
        Assert.Equal(["notif_retention_1", "notif_retention_2", "notif_retention_3", "notif_retention_4", "notif_retention_6"], ids.Take(5));
        // A subset check, because other reminders may be scheduled as well.
        Assert.Superset(new HashSet<string> { "notif_energy_refilled_half", "notif_energy_refilled_full", "notif_end_league_1", "notif_match_is_live_1" }, ids.ToHashSet());
        var reminder = Reminders.Find(100)!;
        Assert.Equal("""{"messageId":"notif_retention_1","notificationId":"100"}""", reminder.Payload);
        Assert.InRange(reminder.Due.ToLocalTime().Hour, 9, 21);
        game.Resume();
        Assert.Null(Reminders.Find(100));

        var launches = new List<string>();
        GR_LaunchingNotifications.Instance!.OnLaunchingNotificationReceived += launch => launches.Add(launch.MessageId);
        // Resume has removed the reminders, so the game must go to the background again before 100
        // and 200 can be opened.
        game.Minimise();
        SystemNotifications.OpenReminder(100);
        SystemNotifications.OpenReminder(200);
        game.Resume();
        Assert.Equal(["notif_retention_1", "notif_retention_2"], launches);
        var context = Managers.Get<StartupFlowManager>()!.LoginFlow.BuildSessionRequest().NotificationContext;
        // Both launches are reported in order, but the session request names the last one.
        Assert.Equal((Varnu.Lobby.NotificationContext.Types.Type.Local, "notif_retention_2"), (context.Type, context.EntryPoint));

        game.RestartGame(beforeScenes: () => SystemNotifications.Open(LaunchOrigin.Remote, OpenChat));
        game.WaitFor<UIClubPage>();
        // A restart without a payload leads to the main page, so the earlier launch is not applied
        // twice.
        game.RestartGame();
        game.WaitFor<UIMainPage>();
    }

    [Fact]
    public void Closing_the_game_schedules_the_reminder_of_a_running_offer()
    {
        using var game = new GameHost(new() { Offers = true, PaintsEveryFrame = false });
        game.WaitFor<Gridora.Promotions.UIPromoPopup>();
        Reminder? reminder = null;
        // The callback runs between closing and the new start, when the reminder can still be
        // found.
        game.RestartGame(beforeScenes: () => reminder = Reminders.Find(2000));
        Assert.Equal("Your starter pack offer ends soon.", reminder?.Text);
        // Two hours before the end of the offer's day, or later if that falls in the quiet hours.
        Assert.InRange((reminder!.Due - WallClock.UtcNow).TotalHours, 21.9, 36);
    }

    [Fact]
    public void A_player_without_energy_in_the_tutorial_gets_its_reminders_instead_of_the_usual_ones()
    {
        using var game = new GameHost(new() { Tutorial = true, SignIn = false, PaintsEveryFrame = false });
        game.Click("login_guest");
        game.Click("guest_continue");
        game.PassUntil(() => Managers.Get<Gridora.Tutorial.GR_TutorialManager>()!.IsInProgress);
        // Energy is used up during the tutorial, the case in which the notif_ftue reminders are
        // due.
        Gridora.Player.GR_PlayerData.OnSlotMessageSent(Gridora.Player.PlayerData.UserWallet.Energy);
        game.Minimise();
        // Retention and season reminders are filtered out before comparing. Any energy or match
        // reminder would remain in the list and fail the test.
        Assert.Equal(
            ["notif_ftue_1", "notif_ftue_2", "notif_ftue_3", "notif_ftue_4"],
            GR_LocalNotificationsPersistence.LoadNotifications().Select(notification => notification.MessageId).Where(id => !id.Contains("retention") && !id.Contains("season")));
    }

    /// <summary>
    /// In the first case the quiet time includes 22:00 but not 07:00. The reminders due at 22:00,
    /// 03:00 and 23:30 move to 07:00, 07:30 and 08:00, 30 minutes apart in the order they are
    /// passed. In the last case begin and end are equal, so there are no quiet hours.
    /// </summary>
    [Theory]
    [InlineData(22, 7, "1 21:59, 1 22:00, 2 03:00, 1 07:00, 1 23:30", "1 21:59, 2 07:00, 2 07:30, 1 07:00, 2 08:00")]
    [InlineData(9, 17, "1 12:00, 1 18:00", "1 17:00, 1 18:00")]
    [InlineData(5, 5, "1 05:30", "1 05:30")]
    public void Quiet_hours_move_reminders_to_their_end_one_after_another(int begin, int end, string due, string expected)
    {
        // One calculator handles the whole list, because it has to remember the times it has
        // already given out.
        var calculator = new SafeTimeSpanCalculator(new(begin, end, 30, 0));
        var times = due.Split(", ").Select(time => DateTime.Parse($"2030-01-{time}", CultureInfo.InvariantCulture));
        Assert.Equal(expected, string.Join(", ", times.Select(time => calculator.CalculateSafeTime(time).ToString("d HH:mm", CultureInfo.InvariantCulture))));
    }

    /// <summary>
    /// Remote payloads take the id from user_dict, where type serves if campaign_id is missing.
    /// Local ones need a messageId that is not empty and a notificationId. Anything else, even
    /// broken JSON, gives null and no exception.
    /// </summary>
    [Theory]
    [InlineData(OpenChat, LaunchOrigin.Remote, "x")]
    [InlineData("""{"user_dict":{"type":"y"}}""", LaunchOrigin.Remote, "y")]
    [InlineData("""{"user_dict":"x"}""", LaunchOrigin.Remote, null)]
    [InlineData("""{"messageId":"m"}""", LaunchOrigin.Local, null)]
    [InlineData("""{"messageId":"","notificationId":"1"}""", LaunchOrigin.Local, null)]
    [InlineData("{broken", LaunchOrigin.Remote, null)]
    public void A_payload_gives_its_message_id_or_nothing(string payload, LaunchOrigin origin, string? messageId) =>
        Assert.Equal(messageId, GR_LaunchingNotification.Build(payload, origin)?.MessageId);

    [Fact]
    public void Incomplete_quiet_hours_are_ignored()
    {
        var reader = new NotificationsSafeTimeSpanReader();
        reader.OnConfigFileParsed(SpreadsheetFileParser.Read("""{"gameConfig": {"notificationsSafeTimeSpan": [{"k": "BeginHour", "v": 1}]}}""", new())!);
        // BeginHour was given as 1 but without the other values, so the reader keeps its default
        // of 22.
        Assert.Equal(22, reader.SafeTimeSpan.BeginHour);
    }
}
