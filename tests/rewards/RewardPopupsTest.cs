/*
 * Tests the reward popups without a server: FakeRewards makes the rewards, delivers them by Push
 * or Fetch and answers collect requests by Reply. A popup finds its reward through the managers,
 * shows it, asks for payment, and lets the goods fly and closes once its own reward is confirmed;
 * a refusal closes it and keeps the reward. OpenEmpty brings six kinds of popup into the same
 * starting state, so that the shared rules run over them as one theory. The remaining tests cover
 * titles and texts, the order in which popups follow each other, reward links and level-ups.
 * Animations advance through Host.Steps, and the flights field counts how often goods took off.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Services;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Gridora.Ui.Look;
using static Gridora.Tests.Rewards.FakeRewards;
using Position = Gridora.CupRewards.Types.Position;
using TrainingType = Gridora.TrainingRewards.Types.RewardType;

namespace Gridora.Tests.Rewards;

public class RewardPopupsTest : UiTest
{
    /// <summary>
    /// Counts the starts of the currency feedback. The test class is created anew for each case, so
    /// it begins at zero.
    /// </summary>
    int flights;

    public RewardPopupsTest()
    {
        UIWrapper.OpenPage<UIMainPage>();
        Managers.Get<CurrencyFeedbackManager>()!.OnAddCurrencyStart += () => flights++;
    }

    static GR_RewardsManager Store => Managers.Get<GR_RewardsManager>()!;

    static GR_NavigationManager Navigation => Managers.Get<GR_NavigationManager>()!;

    /// <summary>
    /// The assertion asks for exactly this type, so a popup that was queued behind another one
    /// fails here and not later.
    /// </summary>
    static T Open<T>() where T : UIPopup
    {
        UIWrapper.OpenPopup<T>();
        return Assert.IsType<T>(UIWrapper.CurrentPopup);
    }

    /// <summary>Opens the popup before its reward has arrived, and returns a test for whether the reward is still held.</summary>
    static (UIRewardBasePopup Popup, Reward Reward, Func<bool> IsHeld) OpenEmpty(string kind)
    {
        // The selections come before the opening, because the match, league and training popups
        // look for the reward that is selected.
        Navigation.SetSelectedMatchResultID("match");
        Navigation.SetSelectedLeagueResultID(CupId, "cup match");
        Store.SelectTrainingReward("camp");
        return kind switch
        {
            "match" => (Open<UIMatchRewardPopup>(), Match("match"), () => Store.HasMatchRewards("match")),
            "league" => (Open<UILeagueRewardPopup>(), League(1, 3, 2), () => Store.LeagueRewardListCount > 0),
            "cup" => (Open<UICupRewardPopup>(), Cup(Position.First), () => Store.CupRewardList.Count > 0),
            "career" => (Open<UICareerRewardPopup>(), Career("main_league", 1), () => Store.CareerRewardListCount > 0),
            "training" => (Open<UITrainingRewardPopup>(), Training(TrainingType.EventClosed, Good("xp", 5)), () => Store.GetSelectedTrainingReward() is not null),
            _ => (Open<UITrainingTierRewardPopup>(), Training(TrainingType.TierClosed, Good("energy", 5)), () => Store.GetTrainingTierClosedReward() is not null),
        };
    }

    /// <summary>
    /// Strips the markup, so that the tests compare the words the player reads.
    /// </summary>
    static string Read(LocalizedRichText text) => RichText.Parse(text.Text).Text;

    [Theory]
    [InlineData("match"), InlineData("league"), InlineData("cup"), InlineData("career"), InlineData("training"), InlineData("tier")]
    public void Only_the_confirmation_of_its_own_reward_lets_a_popups_goods_fly(string kind)
    {
        var (popup, reward, isHeld) = OpenEmpty(kind);
        Assert.True(popup.frame.loadingPanel.IsLoading);
        Push(reward);
        Assert.False(popup.frame.loadingPanel.IsLoading);

        popup.Signal_OnCollectButton();
        // A confirmation that carries another id must leave the popup waiting for its own.
        Reply("another reward");
        Assert.True(popup.frame.payingPanel.IsLoading);
        Reply(reward.Id, paid: false);
        // After a refusal the popup is closed, nothing has flown and the reward is still there to
        // be collected later.
        Assert.Equal((null, 0, true), (UIWrapper.CurrentPopup, flights, isHeld()));

        // The second of two requests is refused, which must not cut the feedback short.
        OpenEmpty(kind);
        popup.Signal_OnCollectButton();
        popup.Signal_OnCollectButton();
        Reply(reward.Id);
        Reply(reward.Id, paid: false);
        // The goods are in the air at this point, so the back button must not close the popup
        // under them.
        popup.OnBackButton();
        Assert.Same(popup, UIWrapper.CurrentPopup);
        Host.Steps(25, 0.1f);
        // After 2.5 seconds the feedback is over. The league reward takes off twice and the others
        // once; the refused attempt before has added nothing to the count.
        Assert.Equal((null, kind == "league" ? 2 : 1, false), (UIWrapper.CurrentPopup, flights, isHeld()));
    }

    [Theory]
    [InlineData("match"), InlineData("league"), InlineData("cup"), InlineData("career"), InlineData("training"), InlineData("tier")]
    public void A_reward_that_is_paid_after_its_popup_has_closed_is_no_longer_offered(string kind)
    {
        var (popup, reward, isHeld) = OpenEmpty(kind);
        Push(reward);
        popup.Signal_OnCollectButton();
        // With its popup gone, the reward has to be removed by the reply itself. A refusal keeps
        // it, and the later confirmation takes it away.
        UIWrapper.CloseAllPopups();
        Reply(reward.Id, paid: false);
        Assert.True(isHeld());
        Reply(reward.Id);
        Assert.False(isHeld());
    }

    [Theory]
    [InlineData(24, 17, "herons", "match_victory"), InlineData(24, 17, "anvils", "match_lost")]
    [InlineData(3, 17, "herons", "match_lost"), InlineData(3, 17, "anvils", "match_victory"), InlineData(7, 7, "herons", "match_tie")]
    public void The_match_title_is_that_of_the_team_that_earned_the_reward(uint away, uint home, string team, string title)
    {
        var reward = Match("match", away, home);
        // The herons are the away side: 24 to 17 is their victory and the anvils' defeat. The
        // title has to follow the reward's team and not a fixed side.
        reward.Match.TeamId = team;
        Fetch(reward);
        // The reward has been fetched before, so this popup opens filled and its title can be read
        // at once.
        Assert.Equal(title, OpenEmpty("match").Popup.frame.TitleId);
    }

    [Theory]
    [InlineData(2, 3, 2, "finished the season in 2nd place", "Promoted to division II")]
    [InlineData(11, 2, 3, "finished the season in 11th place", "Relegated to division III")]
    [InlineData(23, 2, 2, "finished the season in 23rd place", "Staying in division II")]
    public void The_league_popup_tells_the_place_and_the_move(uint place, uint from, uint to, string description, string result)
    {
        Push(League(place, from, to));
        var popup = Open<UILeagueRewardPopup>();
        // The previous division is shown just for a move, that is when the two divisions differ.
        // Place 11 also checks the ordinal, which is 11th although 1 alone would give 1st.
        Assert.Equal((description, result, from != to), (Read(popup.description1), Read(popup.resultText), popup.prevDivisionItem.Node.Active));
    }

    [Theory]
    [InlineData(Position.Fourth, "title_effort", "finished the Gridora Cup in 4th place")]
    [InlineData(Position.Quarter, "title_congrats", "reached the semi-finals of the Gridora Cup")]
    public void A_cup_popup_that_is_closed_comes_again_on_the_home_page(Position position, string title, string message)
    {
        Push(Cup(position));
        var popup = (UICupRewardPopup)OpenEmpty("cup").Popup;
        Assert.Equal((title, message), (popup.frame.TitleId, Read(popup.message)));
        // Closing does not collect, so the reward stays in the store and can be offered again.
        popup.OnCloseButton();
        Assert.Null(UIWrapper.CurrentPopup);
        // Another page comes in between, because it is the opening of the home page that brings
        // the popup back.
        UIWrapper.OpenPage<Gridora.MatchPlay.UIActionsPage>();
        UIWrapper.OpenPage<UIMainPage>();
        Assert.Same(popup, UIWrapper.CurrentPopup);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_cup_popup_follows_its_match_but_waits_for_a_level_up(bool levelsUp)
    {
        Push(Match("match"));
        // This cup reward names the match whose popup is open, and so has to wait its turn behind
        // it.
        Push(Cup(Position.First, "match", LeagueId));
        OpenEmpty("match").Popup.Signal_OnCollectButton();
        if (levelsUp)
        {
            Make<GR_UILevelProgressionInitializer>();
            // The level-up is announced while the match popup is still open. It is held back until
            // the header's bar reports that it is full.
            PlayerData.OnUserLevelUp!(new ClientLevelUp(new() { Level = 28 }));
        }

        Reply("for match");
        Host.Steps(10, 0.1f);
        // The experience arrives in the header before the popup closes.
        UIHeaderAnimationEvent.OnBarFilled!();
        // The new list no longer has the match reward but still has the cup's, so the refresh must
        // neither lose the waiting popup nor open it twice.
        Fetch(Cup(Position.First, "match", LeagueId));
        Host.Steps(30, 0.1f);
        if (levelsUp)
        {
            // The level-up goes first. The cup popup has to follow when it closes, within two
            // short steps.
            Assert.IsType<UILevelProgressionPopup>(UIWrapper.CurrentPopup);
            UIWrapper.ClosePopup<UILevelProgressionPopup>();
            Host.Steps(2, 0.1f);
        }

        Assert.IsType<UICupRewardPopup>(UIWrapper.CurrentPopup);
    }

    [Fact]
    public void The_career_popup_waits_for_all_replies_and_keeps_what_was_refused()
    {
        Fetch(Career("main_league", 3), Career("gridora_cup", 1), Career("other", 4));
        IReadOnlyList<LeagueCareerInfo> reported = [];
        Store.OnCareerRewardsCollected += leagues => reported = leagues;
        var popup = Open<UICareerRewardPopup>();
        // Three career rewards of 40 each are added up in one tile.
        Assert.Equal("+120", popup.tiles[0].quantity.Text);

        popup.Signal_OnCollectButton();
        Reply("career in main_league");
        Reply("career in gridora_cup", paid: false);
        // Two of three replies are in, one of them a refusal. The goods wait for the last reply,
        // so that they fly together.
        Assert.Equal(0, flights);
        Reply("career in other");
        Host.Steps(20, 0.1f);
        // The tile now counts what was really paid: 2 x 40, without the refused cup.
        Assert.Equal("+80", popup.tiles[0].quantity.Text);
        // Only paid leagues are reported. Third place still counts as a trophy, fourth does not.
        Assert.Equal([("main_league", true), ("other", false)], reported.Select(league => (league.League, league.HasWonTrophy)));
        Assert.Equal("gridora_cup", Assert.Single(Store.GetCareerRewards()).League);
    }

    [Fact]
    public void The_career_popup_celebrates_a_title_although_a_poor_season_waits_too()
    {
        // Both rewards are from the same league, so the added id keeps them apart. The ninth place
        // comes first in the list, and the title must still follow the first place.
        Fetch(Career("main_league", 9, id: " before"), Career("main_league", 1));
        Assert.Equal("title_congrats", Open<UICareerRewardPopup>().frame.TitleId);
    }

    [Fact]
    public void Passed_stadiums_are_counted_from_the_points_and_collected_with_three_sounds()
    {
        HomeRowSamples.Fill();
        // The player has dropped to a lower stadium since.
        var reward = Training(TrainingType.TierPassed, Good("season_track_points", 250));
        reward.Training.Result.Tier = 5;
        Push(reward);
        var popup = UIWrapper.Show<UITrainingSeasonPassRewardPopup>()!;
        // 250 points at 100 for each stadium make two whole stadiums, and the remaining 50 count
        // for nothing. Going back from the reward's stadium 5 gives 3 and 4.
        popup.ShowPassedTiers(pointsPerTier: 100);
        Assert.Equal(("Stadium 5", "You have passed stadiums 3, 4."), (Read(popup.title), Read(popup.message)));

        var sounds = 0;
        VXEventDispatcher.Get().Subscribe(UITrainingSeasonPassRewardPopup.Event.OnSeasonPointsCollect, () => sounds++);
        // Closing is what asks for the payment in this popup, so the reply comes after it and the
        // popup stays until the sounds have played.
        popup.OnCloseButton();
        Reply("TierPassed");
        Host.Steps(25, 0.1f);
        Assert.Equal((3, false, null), (sounds, popup.IsActive, Store.GetTrainingTierPassedReward()));
    }

    [Theory]
    [InlineData(50, 1), InlineData(-1, 0)]
    public void A_reward_link_flies_its_goods_once_and_leaves_the_wallet_to_the_server(int quantity, int expectedFlights)
    {
        Managers.Get<AppLinksManager>()!.SetRewardLinkData(new(RewardLinkStatus.Claimable, "energy", quantity));
        UIWrapper.CurrentPopup!.OnCloseButton();
        // The first press may already have closed the popup, hence the null check. Where it is
        // still open, a second press must not let the goods fly again.
        UIWrapper.CurrentPopup?.OnCloseButton();
        Host.Steps(25, 0.1f);
        // The wallet stays at 36 in both cases, since the link's 50 must not be added by the
        // client. A quantity of -1 closes without a flight.
        Assert.Equal((36u, expectedFlights, null), (PlayerData.UserWallet.Energy, flights, UIWrapper.CurrentPopup));
    }

    [Fact]
    public void A_reward_link_that_a_page_closes_opens_again_with_its_goods()
    {
        Managers.Get<AppLinksManager>()!.SetRewardLinkData(new(RewardLinkStatus.Claimable, "energy", 50));
        Host.Steps(10, 0.1f);
        // Opening a page closes the popup before the player has pressed anything. The link must
        // survive that and show its popup again, and the goods fly when it is closed by hand.
        UIWrapper.OpenPage<Gridora.Competitions.UILeaguesPage>();
        Host.Steps(10, 0.1f);
        UIWrapper.CurrentPopup!.OnCloseButton();
        Assert.Equal(1, flights);
    }

    [Fact]
    public void A_level_up_waits_for_the_bar_and_never_shows_the_previous_level()
    {
        Make<GR_UILevelProgressionInitializer>();
        UILevelProgressionPopup LevelUp(Varnu.Lobby.LevelUp message)
        {
            // Clears the popup of the previous call, so that the null check below proves the new
            // level-up is really waiting for the bar.
            UIWrapper.CloseAllPopups();
            PlayerData.OnUserLevelUp!(new ClientLevelUp(message));
            Assert.Null(UIWrapper.CurrentPopup);
            UIHeaderAnimationEvent.OnBarFilled!();
            return Assert.IsType<UILevelProgressionPopup>(UIWrapper.CurrentPopup);
        }

        var popup = LevelUp(new() { Level = 28, Rewards = { FakeServer.Item("xp", 1), FakeServer.Item("energy", 20), FakeServer.Item("hard_currency", 5) } });
        // Experience is left out of the tiles, and gold comes before energy although the message
        // lists them the other way round.
        Assert.Equal(["hard_currency", "energy"], popup.rewards.Select(tile => tile.ProductId));
        LevelUp(new() { Level = 29 });
        // The popup is reused for the second level, which has no rewards. The star must be the new
        // one and the tiles of level 28 must be hidden.
        Assert.Equal(new LevelStar(29), popup.currentLevel.Sprite!.Picture);
        Assert.DoesNotContain(popup.rewards, tile => tile.Node.ActiveSelf);
    }

    [Fact]
    public void A_level_up_waits_until_the_cup_reward_has_closed()
    {
        Make<GR_UILevelProgressionInitializer>();
        var cup = Open<UICupRewardPopup>();
        PlayerData.OnUserLevelUp!(new ClientLevelUp(new() { Level = 28 }));
        UIHeaderAnimationEvent.OnBarFilled!();
        // The bar is full, but the cup popup is open and keeps its place. The level-up is
        // remembered and opens after the cup has closed.
        Assert.Same(cup, UIWrapper.CurrentPopup);
        cup.OnCloseButton();
        Host.Steps(5, 0.1f);
        Assert.IsType<UILevelProgressionPopup>(UIWrapper.CurrentPopup);
    }

    [Fact]
    public void The_leaderboard_ranks_by_level_with_the_players_own_current_one()
    {
        RewardSamples.JoinTeam(("A", 7), ("B", 30), ("C", 7), ("D", 27));
        var rows = Open<UILevelLeaderboardPopup>().leaderboardList.Data!.Cast<LevelLeaderboardData>();
        // The player's row stands between levels 30 and 27, as its current level demands. A and C
        // share level 7 and keep the order in which they were given.
        Assert.Equal(["B", "Juno", "D", "A", "C"], rows.Select(row => row.PlayerName));
    }
}
