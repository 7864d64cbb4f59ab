/*
 * Plays one long scripted session against the game's server, in which every step starts from the
 * state that the previous one left. A second player supplies the events that the script cannot
 * cause itself, the promotion and the kick, and the rest goes through the screens as a player
 * would use them. Find picks a club from the server's records by its properties and Search then
 * looks it up by name, so the script depends on no fixed club name.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Home;
using Gridora.Player;
using Gridora.Server;
using Gridora.Teams;
using Gridora.Tests.Session;
using Key = Gridora.Engine.Key;

namespace Gridora.Tests.Teams;

/// <summary>A player is promoted and kicked, then searches, applies, cancels, looks at a club's records and joins it.</summary>
public sealed class ClubSearchSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        var other = game.ConnectOtherPlayer();
        var otherClub = other.Record.Profile.Fields["team_id"].StringValue;
        Managers.Get<TeamsManager>()!.RequestJoinTeam(otherClub);
        game.PassUntil(() => PlayerData.UserInfo.TeamId == otherClub);
        other.Send(new() { ChangePlayerRoleRequest = new() { PlayerId = game.PlayerId, Role = Varnu.Teams.ChangePlayerRole.Captain } });
        game.WaitFor<UIPromotionNotificationPopup>();
        game.Checkpoint("promoted");
        game.Click("menu_ok");

        // The reply about the old club's leagues arrives during the team selection.
        var delays = new Queue<float>([3]);
        // The queue holds a single delay, so the first call gets 3 and each later one gets 0: just
        // the leagues request below is slow.
        game.Latency = () => delays.TryDequeue(out var delay) ? delay : 0;
        Managers.Get<LeaguesManager>()!.SendGetLeaguesHttpMessage(force: true, Managers.Get<TeamsManager>()!.JoinedTeam!.LeagueIDs);
        game.Host.Step();
        other.Send(new() { KickPlayerRequest = new() { PlayerId = game.PlayerId } });
        game.WaitFor<UIKickedOutPopup>();
        game.Checkpoint("kicked");
        Assert.Equal(game.OnServer(world => world.Records.Get<Club>(otherClub).Name), game.Text("tfLastTeamName"));
        game.Click("team_find");
        // Passing 4 outlasts the delay of 3, so the late reply has arrived before the page is
        // checked.
        game.Pass(4);
        game.WaitFor<UITeamSelectionPage>();
        game.Checkpoint("selection");

        Search(game, "no such club");
        Assert.True(game.Shows("team_none_found"));
        // Emptying the filter brings the full list back without Enter; waiting for item_3 makes
        // sure that it is filled before the next search.
        game.Type("Filter", "");
        game.PassUntil(() => game.Shows("item_3"));

        var closed = Find(game, club => !club.IsOpen);
        Search(game, closed.Name);
        game.Click("Apply");
        game.Checkpoint("applied");
        Assert.True(game.Shows("team_request_sent"));
        game.Click("Cancel");
        Assert.True(game.Shows("Apply"));
        // Looks at the applications of all clubs, so a request that was withdrawn on the screen
        // but kept by the server would show up here.
        Assert.Empty(game.OnServer(world => world.Records.All<Application>().ToList()));

        Search(game, Find(game, club => club.MinLevel > 0).Name);
        game.Click("Locked");
        game.Checkpoint("locked");
        Assert.Contains("level 10", game.Text("balloonFeedback"));

        // The club has to let the player in at once: open, no minimum level, and few enough
        // members to have room.
        var open = Find(game, club => club is { IsOpen: true, MinLevel: 0, Division: 4, Members.Count: < 20 });
        Search(game, open.Name);
        game.Click("teamDescriptionButton");
        game.WaitFor<UIClubInfoPage>();
        game.Checkpoint("members");
        game.Click("team_tab_history");
        // The first season is absent until the older seasons are unfolded, and then has to be
        // scrolled to.
        Assert.False(game.Shows("Season 1"));
        game.Click("team_older_seasons");
        game.ScrollTo("clubList", "Season 1");
        game.Checkpoint("history");
        game.Click("team_tab_hall_of_fame");
        game.Checkpoint("hall");
        Assert.True(game.Shows("#3"));
        game.Click("Join");
        game.WaitFor<UIMainPage>();
        game.Checkpoint("joined");
        Assert.Contains(open.Name, game.Text("UIWelcomePopup"), StringComparison.OrdinalIgnoreCase);
        game.Click("UIWelcomePopup/tutorial_lets_go");
        Assert.Equal(open.Id, Managers.Get<TeamsManager>()!.JoinedTeam!.Id);
    }

    /// <summary>
    /// Runs inside OnServer and returns plain strings instead of the record. First throws when no
    /// club matches, which ends the session at that point.
    /// </summary>
    internal static (string Id, string Name) Find(GameHost game, Func<Club, bool> test) =>
        game.OnServer(world => world.Records.Where(test).Select(club => (club.Id, club.Name)).First());

    /// <summary>
    /// Returns when the spinner has gone, so that a caller can look at the results at once.
    /// </summary>
    internal static void Search(GameHost game, string text)
    {
        game.Type("Filter", text);
        game.Press(Key.Enter);
        game.PassUntil(() => !game.Shows("listLoadingPanel/Spinner"));
    }
}
