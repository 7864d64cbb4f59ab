/*
 * Tests the season manager and its screens against states sent through FakeSeasonPass, with time
 * moved on by Host.Steps in tenths of a second. The cases cover the arithmetic of ranks, the
 * countdown of an extension, experience prizes, claims that fail, the rank-up animation and a
 * start without art.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;
using Gridora.SeasonPass;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using static Gridora.Tests.SeasonPass.FakeSeasonPass;

namespace Gridora.Tests.SeasonPass;

public sealed class SeasonManagerTest : UiTest
{
    /// <summary>
    /// Rank is the one being worked towards, and the step counts from the threshold before it. With
    /// thresholds 100, 250 and 500, 499 points are rank 3 at 499 - 250 = 249 of 250. Past the last
    /// threshold, 900 points give rank 4 with 900 - 250 = 650 when the last rank has the flag, and
    /// zeros otherwise.
    /// </summary>
    [Theory]
    [InlineData(0, true, 1, 0, 100)]
    [InlineData(100, true, 2, 0, 150)]
    [InlineData(499, true, 3, 249, 250)]
    [InlineData(900, true, 4, 650, 250)]
    [InlineData(900, false, 0, 0, 0)]
    public void Points_give_the_rank_and_the_step_in_it(int points, bool hasMaxRank, int rank, int step, int cap)
    {
        var progress = ProgressionData.Of(points, [new(1, 100, false, [], []), new(2, 250, false, [], []), new(3, 500, hasMaxRank, [], [])]);
        Assert.Equal((rank, step, cap), (progress.Rank, progress.ProgressionStep, progress.ProgressionStepCap));
    }

    [Fact]
    public void An_extension_counts_down_to_the_coming_season_or_else_to_its_own_end()
    {
        STState extended = new() { Id = "1", Status = STStatus.Extended, SecondsToEndExtended = 7200 }, coming = new() { Id = "2", SecondsToStart = 3600 };
        Begin(coming, extended);
        Assert.Equal(("1", 3600), (Manager.SeasonId, Manager.SecondsToStart));
        Send(extended);
        Assert.Equal(7200, Manager.SecondsToStart);
        // A reply without seasons must not end the extension.
        Send();
        Assert.True(Manager.IsOnExtendedPeriod);
    }

    [Fact]
    public void Experience_follows_the_level_and_survives_a_disconnection()
    {
        Begin(State(0));
        Network.Tcp!.OnDisconnection!("lost");
        Assert.Equal(0u, PlayerData.UserSkill.Level);
        // The level is 0 while disconnected, and counting the prizes must get through that without
        // an exception.
        Manager.GetNumberOfClaimablePrizes();
        UiHost.Welcome();
        var cap = (int)PlayerData.UserSkill.MaxExperience;
        Assert.Equal(new PrizeData("xp", cap / 4), new SeasonPassData(Manager.Ranks[3]).Shown.PrizeData.Single());
        Assert.Equal((2, cap * 3 / 4), (Manager.GetStackedSPPrizes(PrizeType.PREMIUM1)[Product.Level], Manager.GetStackedSPPrizes(PrizeType.PREMIUM1)[Product.Experience]));
    }

    [Theory]
    [InlineData(true, 0.5f)]
    [InlineData(false, 10.5f)]
    public void A_refused_or_unanswered_claim_closes_the_popup_and_keeps_the_prize(bool isAnswered, float seconds)
    {
        Begin(State(30));
        Managers.Get<GR_NavigationManager>()!.SetSeasonPassRewardData(new(Manager.Ranks[1]));
        UIWrapper.OpenPopup<UISeasonPassCollectPopup>(popup => popup.Collect());
        // Answered: 5 - 2 = 3 steps with the popup open, then the reply and 2 more steps.
        // Unanswered: 105 - 2 - 5 = 98 steps, so it is still open after 9.8 seconds and must be
        // closed at 10.5.
        Host.Steps((int)(seconds * 10) - 2 - (isAnswered ? 0 : 5), 0.1f);
        Assert.NotNull(UIWrapper.CurrentPopup);
        if (isAnswered)
            FakeServer.Send<SeasonTrackClaimMessage>(new() { SeasonTrackClaimResponse = new() { Failure = STFailure.NotEligible } });
        Host.Steps(isAnswered ? 2 : 7, 0.1f);
        Assert.Null(UIWrapper.CurrentPopup);
        Assert.True(Manager.IsPrizeClaimable(1, PrizeType.FREE));
    }

    /// <summary>Rank 3 is passed at 120 points and rank 4 at 200.</summary>
    [Theory]
    [InlineData(120, 0, 0)]
    [InlineData(140, 0.5f, 0)]
    [InlineData(190, 1, 0.75f)]
    public void The_rank_up_fills_the_track_to_the_points_and_gives_the_input_back(int points, float upper, float nextLower)
    {
        // The stretch from 120 to 200 points is split over two rows, 40 points each. At 140, 20 of
        // 40 fill the upper half of rank 3's row to 0.5. At 190 that half is full and the
        // remaining 30 of 40 fill the lower half of rank 4's row to 0.75.
        Begin(State(100));
        Manager.OnSeasonPoints(points - 100);
        UIWrapper.OpenPage<UISeasonPassPage>();
        var page = (UISeasonPassPage)UIWrapper.CurrentPage!;
        var (reached, next) = (page.listAdapter.RowAt(27)!, page.listAdapter.RowAt(26)!);
        Host.Steps(4, 0.1f);
        Assert.Equal((true, false), (page.inputBlocker.Active, reached.balloon.Active));
        Host.Steps(45, 0.1f);
        Assert.Equal((false, true, true), (page.inputBlocker.Active, reached.balloon.Active, page.seasonPointTag.Node.Active));
        Assert.Equal((upper, nextLower), (reached.seasonItemFeedbacks.barSegmentToNextItem.Amount, next.seasonItemFeedbacks.currentItemBar.Amount));
    }

    [Fact]
    public void The_start_goes_on_after_twelve_seconds_without_art()
    {
        var isDone = false;
        Manager.OnSetupCompleted += _ => isDone = true;
        // Send is used instead of Begin, so no art arrives. Setup is still open after 100 steps,
        // or 10 seconds, and done by 12.5, with the season left invisible.
        Send(State(0));
        Host.Steps(100, 0.1f);
        Assert.False(isDone);
        Host.Steps(25, 0.1f);
        Assert.Equal((true, false), (isDone, Manager.IsVisible));
    }
}
