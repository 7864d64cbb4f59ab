/*
 * Supplies the screens about teams as samples, each with a callback that brings the game into the
 * state to be shown. JoinHerons gives the player a club, Club builds made-up teams from one shared
 * member table, and Cache puts them into the TeamsManager so that screens can find them. Dialog
 * and Info wrap the common order of steps: join, prepare, open, and for Info also select a tab and
 * deliver the server's answer.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Teams;
using Gridora.Tests.Competitions;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Varnu.Teams;
using Status = Varnu.Teams.JoinRequestStatusResponse.Types.Status;

namespace Gridora.Tests.Teams;

sealed class TeamSamples : ScreenSamples
{
    /// <summary>
    /// The names serve as player ids too, which is how "Bakari" selects a member for the kick and
    /// promotion dialogs. Club makes whoever has level 30 a captain, here just Marisol.
    /// </summary>
    static readonly (string Name, string Country, uint Level, uint Yards, uint Points)[] members =
    [
        ("Marisol", "mx", 30, 48_200, 1240), ("Bakari", "ng", 29, 39_800, 1102), ("Sanna", "fi", 24, 22_100, 734),
        ("Nuno", "pt", 21, 17_600, 590), ("Wren", "ca", 19, 9840, 411), ("Dara", "gr", 18, 8270, 352),
    ];

    /// <summary>
    /// A screen that is listed more than once needs a variant, because Info and Dialog build the
    /// sample's name from the type and the variant, as in "UIClubInfoPopup-history".
    /// </summary>
    public override IEnumerable<ScreenSample> Samples =>
    [
        ScreenSample.Page<UIClubPage>(JoinHerons),
        new(nameof(UITeamSelectionPage), () => ShowTeams(UIWrapper.OpenTeamSelectionPage)),
        new(nameof(UITeamTransferPopup), () => ShowTeams(UIWrapper.OpenPopup<UITeamTransferPopup>)),
        ScreenSample.Page<UIClubInfoPage>(() => Navigation.SetSelectedClubID(Cache(Club('c', "Lantern Otters", 10), Status.NotApplied).Id)),
        Info("", 0, () => FakeServer.Send<NotificationUpdateMessage>(new() { Notification = JoinRequest() })),
        Info("-history", 1, () => Answer<GetClubHistoryMessage>(new() { Req = Success.Types.Req.GetHistories, Histories = History() })),
        Info("-no-history", 1, () => Answer<GetClubHistoryMessage>(new() { Req = Success.Types.Req.GetHistories, Histories = new() { TeamId = History().TeamId } })),
        Info("-hall", 2, () => Answer<GetClubHallOfFameMessage>(new() { Req = Success.Types.Req.GetHallOfFame, HallOfFame = Hall() })),
        ScreenSample.Popup<UITeamCreationPopup>(TypeName),
        ScreenSample.Popup<UITeamCreationPopup>(popup =>
        {
            // The name goes in while the first panel is in front, before the popup moves on to the
            // crest.
            TypeName(popup);
            popup.NextPanel();
        }, "-crest"),
        Dialog<UITeamCreationPopup>(() => Navigation.SetIsTeamEditFlow(true), "-edit"),
        Dialog<UIInvitePopup>(() => Navigation.SetTransferTeamData(Cache(Club('c', "Lantern Otters", 10)), isApply: true)),
        Dialog<UIRejectInviteConfirmationPopup>(),
        Dialog<UIKickedOutPopup>(),
        Dialog<UIPromotionNotificationPopup>(),
        Dialog<UIKickConfirmationPopup>(() => Navigation.SetSelectedPlayerID("Bakari")),
        Dialog<UIPromoteConfirmationPopup>(() => Navigation.SetSelectedPlayerID("Bakari")),
    ];

    static GR_NavigationManager Navigation => Managers.Get<GR_NavigationManager>()!;

    static TeamsManager Teams => Managers.Get<TeamsManager>()!;

    /// <summary>
    /// The callback runs after the club is joined and before the popup opens, so the selected
    /// player, transfer team or edit mode is already set when the popup appears.
    /// </summary>
    static ScreenSample Dialog<T>(Action? before = null, string variant = "") where T : UIPopup => new(typeof(T).Name + variant, () =>
    {
        JoinHerons();
        before?.Invoke();
        UIWrapper.OpenPopup<T>();
    });

    /// <summary>
    /// Tab 0 lists the members, 1 the history and 2 the hall of fame. The answer is delivered last,
    /// when the popup is open and its tab selected, so that it reaches the rows on display.
    /// </summary>
    static ScreenSample Info(string variant, int tab, Action answer) => new(nameof(UIClubInfoPopup) + variant, () =>
    {
        JoinHerons();
        UIWrapper.OpenClubInfo(FakeSeason.Own);
        ((UIClubInfoPopup)UIWrapper.CurrentPopup!).clubInfoContainer.tabsHandler.Signal_OnTabSelected(tab);
        answer();
    });

    /// <summary>
    /// The name field belongs to the first panel; the cast throws if another kind of panel stands
    /// there.
    /// </summary>
    static void TypeName(UITeamCreationPopup popup) => ((UITeamCustomizationBasicInfoPanel)popup.panels[0]).newTeamNameField.Text = "Harbour Badgers";

    static void JoinHerons()
    {
        var team = Club('a', "Saltmarsh Herons", 1);
        var juno = FakeServer.Juno.Id;
        (team.IsOpen, team.MinLevel) = (true, 10);
        team.Owners.Add(juno);
        // Adds Juno to the six members of the table. Marisol is a captain by her level, so the
        // club has two.
        team.PlayersData[juno] = new() { Id = juno, IsCaptain = true, PointsScored = new() { Yards = 41_300, Points = 1187 } };
        // Rookies are kept apart from PlayersData and form the academy at the end of the member
        // list.
        team.RookiesData["Pell"] = new() { Id = "Pell", Name = "Pell", Country = "no", Level = 3 };
        FakeSeason.Joined(team);
    }

    /// <summary>
    /// The id is the given character repeated 40 times, so calls with the same character describe
    /// the same club: each 'c' is the Lantern Otters. The crest number ends up as the logo's
    /// background.
    /// </summary>
    static Team Club(char id, string name, uint crest)
    {
        var team = new Team
        {
            Id = new(id, 40), Name = name, Logo = new() { Bg = crest }, Country = "ie", Division = 3,
            Description = "Salt in the air, ball in the hand. Chat first!",
        };
        foreach (var (member, country, level, yards, points) in members)
            team.PlayersData[member] = new()
            {
                Id = member, Name = member, Country = country, Level = level, IsCaptain = level == 30, PointsScored = new() { Yards = yards, Points = points },
            };
        return team;
    }

    /// <summary>
    /// Without a status the record gets no application status at all, which is not the same as
    /// NotApplied. ShowTeams leaves it out for the clubs that it makes open.
    /// </summary>
    static TeamData Cache(Team team, Status? status = null)
    {
        var data = new TeamData(team) { TeamApplicationStatus = status is { } known ? new("request", known) : null };
        Teams.AddOrUpdateOtherTeamsData(data);
        return data;
    }

    /// <summary>
    /// Shows one club for each state of a row: open, with a minimum level of 40, with 22 members,
    /// and with each of four application statuses.
    /// </summary>
    static void ShowTeams(Action open)
    {
        var (cranes, goats, crabs) = (Club('d', "Tidewater Cranes", 2), Club('e', "Pepper Creek Goats", 4), Club('f', "Marble Bay Crabs", 23));
        cranes.IsOpen = goats.IsOpen = crabs.IsOpen = true;
        goats.MinLevel = 40;
        // The count is read once, before anything is added: starting at 6, the loop adds "crab 6"
        // to "crab 21", 16 empty entries, and so reaches 22.
        for (var i = crabs.PlayersData.Count; i < 22; i++)
            crabs.PlayersData[$"crab {i}"] = new();
        // The panel is looked up below the current popup, or the current page if there is no
        // popup, so the screen has to be open first. The clubs go straight to the panel, without a
        // search.
        open();
        ((UIObject?)UIWrapper.CurrentPopup ?? UIWrapper.CurrentPage)!.Node.Below<UITeamJoinPanel>()!.ShowTeams(
        [
            Cache(cranes), Cache(Club('c', "Lantern Otters", 10), Status.NotApplied), Cache(Club('g', "Hollow Oak Shrews", 13), Status.Requested),
            Cache(goats), Cache(crabs), Cache(Club('h', "Quarry Anvils", 7), Status.Refused), Cache(Club('i', "Summit Comets", 17), Status.Accepted),
        ]);
    }

    /// <summary>
    /// The request and its notification share one id, and the sender is the requester. Ilse is not
    /// in the member table, so she can stand for somebody who wants to join.
    /// </summary>
    static Varnu.NotificationHub.Notification JoinRequest() => new()
    {
        NotificationId = "request",
        SenderId = "Ilse",
        JoinRequest = new()
        {
            RequestId = "request", RequesterId = "Ilse", TeamId = FakeSeason.Own, ExpiresOn = FakeSeason.At(80_000),
            Status = Varnu.NotificationHub.JoinRequest.Types.Status.Requested,
        },
    };

    /// <summary>
    /// Seasons count down from 6 to 3. The world ranking assumes ten clubs in a division: place 2
    /// in division 5 gives 5 * 10 - 10 + 2 = 42. Two seasons have no trophies, so rows without any
    /// are shown as well.
    /// </summary>
    static Histories History() => new()
    {
        TeamId = FakeSeason.Own,
        Data =
        {
            new (uint Division, uint Place, string[] Trophies)[] { (4, 1, ["main_league", "gridora_cup_3"]), (4, 6, []), (5, 2, ["main_league_2"]), (5, 5, []) }
                .Select((season, i) => new History
                {
                    TeamId = FakeSeason.Own, Season = (uint)(6 - i), Division = season.Division, LeagueRanking = season.Place,
                    WorldRanking = season.Division * 10 - 10 + season.Place, Trophies = { season.Trophies },
                }),
        },
    };

    /// <summary>
    /// The header's players carry just an id and points; the ids match the keys that Club uses in
    /// PlayersData.
    /// </summary>
    static HallOfFame Hall() => new()
    {
        TeamId = FakeSeason.Own,
        Header = new() { Players = { members.Select(member => new Varnu.Teams.Player { Id = member.Name, Stats = new() { Points = member.Points } }) } },
        Achievements =
        {
            new HallOfFame.Types.Achievements { Division = 4, Trophies = { ["main_league"] = 1, ["main_league_2"] = 4, ["main_league_3"] = 4, ["gridora_cup"] = 2 } },
            new HallOfFame.Types.Achievements { Division = 5, Trophies = { ["main_league_2"] = 1 } },
        },
    };

    static void Answer<T>(Success success) where T : BaseTcpMessage => FakeServer.Send<T>(new() { TeamResponse = new() { Success = success } });
}
