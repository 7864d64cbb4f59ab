/*
 * Checks how the training page and its ranking draw a board that changes, closes or arrives late.
 * Each test opens a screen through TrainingSamples.Open, feeds it with fake messages and advances
 * the interface with Pass. The expected places and tiers follow from Board, which puts ten players
 * in each stadium.
 */
using Gridora.Competitions;
using Gridora.Tests.Ui;
using Gridora.Ui;
using static Gridora.Tests.Competitions.TrainingSamples;

namespace Gridora.Tests.Competitions;

public class TrainingScreenTest : UiTest
{
    [Fact]
    public void An_overtaking_pin_glides_and_the_field_follows_it_into_the_next_stadium()
    {
        var training = Open(21, 100, 200, 300, 400).training;
        var field = training.scrimmage;
        Pass(1);
        // Taken before the update, because the two pins are expected to trade exactly these
        // positions.
        var (from, to, scrolled) = (field.ownPin.Rect.Position, field.Pins[19].Rect.Position, field.pinsContainer.Rect.Position.X);
        Assert.Equal((null, "rival 20"), (field.previousGhost.PlayerId, field.nextGhost.PlayerId));

        // Places 20 and 21 lie on both sides of a stadium border, so overtaking also swaps the
        // tiers. The player's row is sent first and takes place 20.
        var board = Board(21);
        (board[19].Tier, board[20].Tier) = (2, 3);
        FakeTrainings.Push(21, board[20], board[19]);
        Pass(0.1f);
        Assert.InRange(field.ownPin.Rect.Position.X, from.X + 1, to.X - 1);
        Pass(1.5f);
        Assert.Equal((to, from, 20u), (field.ownPin.Rect.Position, field.Pins[20].Rect.Position, field.ownPin.CurrentContent.Rank));
        Assert.True(field.pinsContainer.Rect.Position.X < scrolled - 500);
        Assert.Equal(("rival 20", 0.45f, 0f), (field.previousGhost.PlayerId, field.previousGhost.group.Alpha, field.nextGhost.group.Alpha));
        // Stadium 3 closes after 300 seconds and about 2.6 have passed, which gives 04:57.
        // Comparing four characters leaves the last digit open.
        Assert.Equal(("3", "04:5"), (training.scoreboard.stadium.Text, training.scoreboard.timeCounter.Text[..4]));

        // Places beyond the board and unknown players move nothing.
        FakeTrainings.Push(60, board[0]);
        FakeTrainings.Push(1, FakeTrainings.Row("stranger", 9000));
        Assert.Equal("rival 1", field.Pins[0].CurrentContent.PlayerId);
    }

    [Fact]
    public void Closing_stadiums_are_announced_one_at_a_time_and_the_own_one_ends_play()
    {
        // Place 28 belongs to stadium 2, which closes after 15 seconds; stadium 1 closes after 8.
        // The checks fall at 7, 11 and 16 seconds, and the slots flow stays active at the end,
        // which blocks further spins.
        var page = Open(28, 8, 15, 300, 400);
        Pass(7);
        Assert.Equal(("Stadium 1 is closing", false), (page.training.stadiumEndingText.Text, page.IsSlotsFlowActive));
        Pass(4);
        Assert.Equal(("Stadium 2 is closing", true), (page.training.stadiumEndingText.Text, page.training.warning.Active));
        Pass(5);
        Assert.Equal(("00:00", true), (page.training.scoreboard.timeCounter.Text, page.IsSlotsFlowActive));
    }

    [Fact]
    public void A_training_without_closing_times_has_ended()
    {
        var page = Open(28);
        Pass(1);
        Assert.Equal(("00:00", true), (page.training.scoreboard.timeCounter.Text, page.IsSlotsFlowActive));
    }

    [Fact]
    public void The_ranking_gives_up_without_a_reply_and_still_shows_a_late_one_by_stadium()
    {
        Open(13, 100, 200, 300, 400);
        UIWrapper.OpenPopup<UITrainingRankPopup>();
        var popup = (UITrainingRankPopup)UIWrapper.CurrentPopup!;
        Pass(9);
        Assert.Equal((false, true), (popup.loadingPanel.IsLoading, popup.unavailable.Active));

        SendScoreboard(13);
        Pass(0.2f);
        // A heading and ten players take 11 rows, hence 0, 11, 22 and 33. The player at 13 stands
        // below the first two headings.
        var headings = popup.listAdapter.Data!.Index().Where(entry => entry.Item is TrainingStadiumLeaderboardData)
            .Select(entry => (entry.Index, ((TrainingStadiumLeaderboardData)entry.Item).IsAboveUserRank));
        Assert.Equal([(0, true), (11, true), (22, false), (33, false)], headings);
        // Row 14 is place 13, because two headings come before it.
        var own = popup.listAdapter.VisibleRow(14)!.Root.Get<UITrainingRankUserItem>()!;
        Assert.Equal(("13", "+49 <sprite name=energy>", false), (own.rank.Text, own.firstReward.Text, popup.unavailable.Active));
    }

    /// <summary>
    /// Advances in steps of 0.05, 20 for a second, so that animations and timers run through their
    /// intermediate states.
    /// </summary>
    void Pass(float seconds)
    {
        for (var i = 0; i < seconds * 20; i++)
            Host.Step(0.05f);
    }
}
