/*
 * Supplies three samples of the notifications page: the gifts tab, the invitations tab and an
 * empty invitations tab. Sample wraps the steps in a function that fills the inbox, opens the page
 * and selects the tab when the sample is shown. Club registers a team with the client and returns
 * its id, so that invitations and requests can refer to a known team.
 */
using Gridora.Core;
using Gridora.Notifications;
using Gridora.Teams;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Varnu.NotificationHub;
using static Gridora.Tests.Notifications.FakeInbox;
using Status = Varnu.NotificationHub.JoinRequest.Types.Status;

namespace Gridora.Tests.Notifications;

sealed class InboxSamples : ScreenSamples
{
    /// <summary>
    /// The entries are given as functions, so ages are counted from the moment a sample is shown
    /// and Club runs when its manager is needed, not while the samples are listed.
    /// </summary>
    public override IEnumerable<ScreenSample> Samples =>
    [
        Sample("", 0, () =>
        [
            Gift("Okoro", "progression", 120, age: 5), Gift("Tove", age: 70), Protection("Shield", 860), Change("Brask", "defence", -1, age: 200),
            Gift("Marisol", quantity: 15, age: 1500), Friends("Friends"),
        ]),
        Sample("-invites", 1, () =>
        [
            Request("Ilse", Gridora.Player.PlayerData.UserInfo.TeamId, Status.Requested, 4), Invite("Rafa", Club('k', "Old Mill Kestrels", 3), 60),
            Invite("Odile", Club('k', "Old Mill Kestrels", 3), 70), Request("Sanna", Club('l', "Lantern Otters", 10), Status.Accepted, 300),
            Request("Nuno", Club('m', "Pepper Creek Goats", 4), Status.Refused, 900),
        ]),
        Sample("-empty", 1, () => []),
    ];

    static ScreenSample Sample(string variant, int tab, Func<Notification[]> entries) => new(nameof(UINotificationsPage) + variant, () =>
    {
        var inbox = Managers.Get<GR_NotificationsManager>()!;
        inbox.ReplaceNotificationsList(entries());
        // Marks Marisol's gift in the first sample as taken. The other two samples have no entry
        // with that id.
        inbox.OnGiftingConsumption("Marisol");
        // The page must be open first, since the tab is selected through CurrentPage.
        UIWrapper.OpenPage<UINotificationsPage>();
        ((UINotificationsPage)UIWrapper.CurrentPage!).tabHandler.Signal_OnTabSelected(tab);
    });

    static string Club(char id, string name, uint crest)
    {
        // The id is the character repeated 40 times, so both calls with 'k' name the same club and
        // Rafa's and Odile's invitations come from one team.
        var team = new Varnu.Teams.Team { Id = new(id, 40), Name = name, Logo = new() { Bg = crest }, Country = "gb", Division = 3, Owners = { "Rafa" } };
        team.PlayersData["Rafa"] = new() { Id = "Rafa", IsCaptain = true };
        Managers.Get<TeamsManager>()!.AddOrUpdateOtherTeamsData(new TeamData(team));
        return team.Id;
    }
}
