/*
 * Removes matches that the game still refers to and checks where the player ends up. A match
 * viewed earlier must not interrupt a training, not even after a reconnection. Opening a vanished
 * match from the league's list, or coming back to one that was being played, must show a notice
 * and lead to the home page.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Competitions;

/// <summary>
/// Xunit does not run tests of one collection in parallel, which matters because pages and managers
/// are reached through static members.
/// </summary>
[Collection("host")]
public sealed class MissingMatchTest
{
    [Fact]
    public void A_match_that_no_longer_exists_leads_home_with_a_notice()
    {
        var day = TimeSpan.FromSeconds(60);
        using var game = new GameHost(new() { MatchDay = day });
        game.PassUntil(() => Managers.Get<MatchesManager>()!.GetMatches<MatchScoreData>().Count > 0, atMost: 90);
        UIWrapper.CloseAllPopups();
        // A match that was viewed before must not end a training.
        Managers.Get<MatchSpectatorManager>()!.RequestMatchStatus(Managers.Get<MatchesManager>()!.GetMatches<MatchScoreData>()[0]);
        game.Pass(1);
        game.Click("training_camp/menu_play");
        game.WaitFor<UISlotsPage>();
        // The records go before the connection drops, so the reconnection meets a server without
        // the viewed match.
        game.OnServer(world => world.Records.Where<Match>(match => match.IsOver).ForEach(match => world.Records.Remove<Match>(match.Id)));
        game.DropConnection();
        game.Pass(5);
        Assert.IsType<UISlotsPage>(UIWrapper.CurrentPage);

        UIWrapper.OpenPage<UIMainPage>();
        game.Click("UIFooter/competitions");
        game.Click("UILeaguesPage/item_0/menu_view");
        game.Click("leagues_tab_matches");
        game.Click("Days/item_0");
        game.Click("UILeaguesDetailPopup/List/item_0/Watch");
        CloseNotice();

        game.PassUntil(() => Managers.Get<MatchesManager>()!.TryGetCurrentLiveMatch(out _));
        game.Click("UIFooter/play");
        game.Click("UIActionsPage/Detailed/playButton");
        game.WaitFor<UISlotsPage>();
        game.Minimise();
        // Sleeps two match days longer than the season's calendar, so the match being played is
        // long over on return.
        game.Skip(day * (Season.Calendar.Length + 2));
        game.Resume();
        CloseNotice();

        void CloseNotice()
        {
            game.WaitFor<UIGenericFeedbackPopup>();
            game.Click("menu_ok");
            Assert.IsType<UIMainPage>(UIWrapper.CurrentPage);
        }
    }
}
