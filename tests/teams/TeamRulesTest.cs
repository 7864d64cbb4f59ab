/*
 * Checks the rules that the team classes apply to names, roles, member lists, careers, trophies
 * and club tabs. Most tests send prepared server messages through FakeServer or FakeSeason and
 * then compare the events, stored records or list rows that result. The managers keep what they
 * receive, so the order of the messages within a test is part of what it checks.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Teams;
using Gridora.Tests.Competitions;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Varnu.Teams;
using Req = Varnu.Teams.Success.Types.Req;
using Role = Gridora.Teams.GR_TeamModerationManager.Role;

namespace Gridora.Tests.Teams;

public class TeamRulesTest : UiTest
{
    /// <summary>
    /// T decides which message class is delivered, while Req inside the Success names the request
    /// that it answers; a caller has to choose the two to match.
    /// </summary>
    static void Answer<T>(Success success) where T : BaseTcpMessage => FakeServer.Send<T>(new() { TeamResponse = new() { Success = success } });

    /// <summary>
    /// Clean runs before Check: the doubled inner space and the trailing one of the first name do
    /// no harm, but the two leading spaces of the second do. A row gives just the end of the text
    /// id, after "team_create_error_", and null stands for a valid name.
    /// </summary>
    [Theory]
    [InlineData("Night  Owls ", null)]
    [InlineData("  Owls Two", "too_many_whitespaces")]
    [InlineData("A b 12345", "too_many_digits")]
    [InlineData("A1", "too_short")]
    [InlineData("Abcdefghijklmnopqrstu", "too_long")]
    [InlineData("BullSHITters", "generic")]
    public void A_name_fails_on_the_first_rule_that_it_breaks(string name, string? error) =>
        Assert.Equal(error, TeamNameRules.Check(TeamNameRules.Clean(name))?.TextId["team_create_error_".Length..]);

    [Fact]
    public void Only_a_captain_moderates_and_only_updates_of_the_own_team_count()
    {
        var (moderation, me) = (Managers.Get<GR_TeamModerationManager>()!, FakeServer.Juno.Id);
        var events = new List<string>();
        moderation.OnObsoletePlayersDataStored += ids => events.Add(string.Join('+', ids));
        moderation.OnPlayerTeamPromotedToCaptain += (id, old) => events.Add($"{id} was {old}");
        var team = FakeSeason.Team(FakeSeason.Own, team => team.Moderators.Add(me));
        // Reports a new role for member "b"; only the team and the former role vary, so that each
        // event text can be traced to one call.
        void Promote(Team of, ChangePlayerRole from) => FakeSeason.Send<ChangePlayerRoleMessage>(new TeamEvent
        {
            TeamUpdate = new() { Context = TeamUpdate.Types.Context.ChangeRole, Team = of, SubjectId = "b", OldRole = from },
        });

        FakeSeason.Joined(team);
        moderation.RequestPlayerKick("ignored");
        team.Owners.Add(me);
        // The same team arrives again, now with the player among its owners as well, so the
        // requests that follow count where the first one did not.
        FakeSeason.Joined(team);
        moderation.RequestPlayerKick("a");
        moderation.RequestPlayerRoleChange("a", Role.Player);
        Promote(FakeSeason.Team(FakeSeason.Other), ChangePlayerRole.Player);
        Promote(team, ChangePlayerRole.Moderator);
        Promote(team, ChangePlayerRole.Captain);

        // "ignored" is missing because the player was just a moderator then. The other team's
        // update would have read "b was Player" and the last one "b was Captain". The id "a" comes
        // after the promotion, so neither request reports it on its own.
        Assert.Equal(["b was Moderator", "a"], events);
    }

    [Fact]
    public void Members_are_listed_by_level_with_the_academy_last()
    {
        var team = new Team { Id = FakeSeason.Other, IsOpen = true };
        // The equal levels of a and c show that ties are listed in the order a, c.
        foreach (var (id, level) in new[] { ("a", 12u), ("b", 20u), ("c", 12u), ("d", 2u) })
            team.PlayersData[id] = new() { Id = id, Name = id, Level = level };
        team.RookiesData["e"] = new() { Id = "e", Name = "e", Level = 7 };
        Managers.Get<TeamsManager>()!.AddOrUpdateOtherTeamsData(new(team));

        UIWrapper.OpenClubInfo(team.Id);

        var rows = ((UIClubInfoPopup)UIWrapper.CurrentPopup!).clubInfoContainer.tabsHandler.clubList.Data!;
        // Rows that are no players print as "-". The level on display is not the stored one for
        // everybody: d has 2 but shows 4, and the academy's e has 7 but shows 3.
        Assert.Equal("- b20 a12 c12 d4 - e3", string.Join(' ', rows.Select(row => row is ClubTeamPlayerData member ? member.Id + UIClubTeamItem.GetLevel(member) : "-")));
    }

    [Fact]
    public void Careers_are_grouped_by_season_and_survive_an_empty_response()
    {
        var careers = Managers.Get<UserCareersManager>()!;
        static Career Entry(string player, uint season, string club) => new() { PlayerId = player, Season = season, Team = new() { Name = club } };
        Assert.True(careers.RequestCareerData("p"));

        Answer<GetUserCareersMessage>(new()
        {
            Req = Req.GetCareers,
            Careers = new() { PlayerId = "p", Entries = { Entry("p", 7, "a"), Entry("p", 6, "b"), Entry("q", 6, "x"), Entry("p", 7, "c") } },
        });
        // This response has no entries and must not wipe the careers stored by the one before.
        Answer<GetUserCareersMessage>(new() { Req = Req.GetCareers, Careers = new() { PlayerId = "p" } });

        UserCareers? cached = null;
        // Subscribed after both responses, so the update can come only from the request below,
        // which returns false and hands out the stored careers at once.
        careers.OnCareersUpdated += update => cached = update;
        Assert.False(careers.RequestCareerData("p"));
        // The entry of player "q" is dropped, and "c" moves up to "a" because both belong to
        // season 7. Entry sets no division, which reads as 10.
        Assert.Equal([("a", 10u), ("c", 10u), ("b", 10u)], cached!.Careers.Select(career => (career.TeamName, career.Division)));
    }

    [Fact]
    public void Trophies_are_replaced_by_division_and_never_removed()
    {
        static void Receive(params (uint Division, uint Count)[] entries) => Answer<GetUserTrophiesMessage>(new()
        {
            Req = Req.GetTrophies,
            Trophies = new() { Entries = { entries.Select(entry => new Trophy { PlayerId = "p", Division = entry.Division, Data = { ["cup"] = entry.Count } }) } },
        });

        Receive((3, 1), (4, 2), (5, 1), (6, 0));
        // Division 4 goes from 2 to 5, not to 7, as counts are replaced and not added. The 0 for
        // division 5 leaves its 1 in place, and the earlier 0 for division 6 creates no entry.
        Receive((4, 5), (5, 0));

        var stored = Managers.Get<UserTrophiesManager>()!.GetPlayerTrophies("p")!;
        Assert.Equal([(3u, 1), (4u, 5), (5u, 1)], stored.Select(division => (division.Division, division.GetDivisionTrophies())));
    }

    [Fact]
    public void A_late_history_does_not_replace_the_rows_of_another_tab()
    {
        UIWrapper.OpenClubInfo(FakeSeason.Other);
        var tabs = ((UIClubInfoPopup)UIWrapper.CurrentPopup!).clubInfoContainer.tabsHandler;
        // Both tabs are selected before any reply comes, which leaves the history request open
        // while the hall of fame is on display.
        tabs.Signal_OnTabSelected(1);
        tabs.Signal_OnTabSelected(2);

        Answer<GetClubHallOfFameMessage>(new() { Req = Req.GetHallOfFame, HallOfFame = new() { TeamId = FakeSeason.Other } });
        Answer<GetClubHistoryMessage>(new() { Req = Req.GetHistories, Histories = new() { TeamId = FakeSeason.Other } });

        // The history came last, yet the row is still the hall of fame's. An empty hall gives one
        // row too, so its type can be checked.
        Assert.IsType<ClubHallOfFameAchievement>(Assert.Single(tabs.clubList.Data!));
    }
}
