/*
 * Builds a scoreboard on the home page and checks its texts and the colours of its two sides.
 * SetTeams picks the colours from the current session, so the test calls it again after each
 * change of session. The player's team gets the "own" colour whichever side it is on.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Home;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Competitions;

public class ScoreboardTest : UiTest
{
    [Fact]
    public void The_board_shows_both_teams_with_the_players_side_in_blue()
    {
        FakeSeason.Session(FakeSeason.Own);
        FakeServer.Matches(FakeSeason.Match("now", -30));
        var match = Managers.Get<MatchesManager>()!.GetMatch("now")!;
        UIWrapper.OpenPage<UIMainPage>();
        var column = UIWrapper.CurrentPage!.Node.Child("Board").Column();
        var board = UIGenericScoreboard.Build(column, 32, 164);
        UILeagueInfoBanner.Build(column, 32, 364).SetLeague(match);
        board.SetTeams(match);
        board.UpdateScore(new MatchScore(17, 10));
        board.SetPhaseLabel(8);
        board.UpdateTimeCounter("03:42");
        Host.Steps(10);
        Assert.Equal(["Quarry Anvils", "17", "8th play", "10", "Saltmarsh Herons"], 
            [board.left.teamName.label.text.Text, board.left.score.Text, board.date.LocalizedRichTextComponent.Text, board.right.score.Text, board.right.teamName.label.text.Text]);
        Assert.Equal((TeamPlate.Other, TeamPlate.Own), Sides(board));

        FakeSeason.Session(FakeSeason.Other);
        board.SetTeams(match);
        Assert.Equal((TeamPlate.Own, TeamPlate.Other), Sides(board));

        // Here neither team belongs to the player, and the right side gets the "own" colour, just
        // as in the first case.
        FakeSeason.Session("a spectator's team");
        board.SetTeams(match);
        Assert.Equal((TeamPlate.Other, TeamPlate.Own), Sides(board));
    }

    /// <summary>
    /// Yields a default pair if the background is not a TeamPlate, so a missing plate fails the
    /// comparison instead of throwing a cast error.
    /// </summary>
    static (Ramp, Ramp) Sides(UIGenericScoreboard board) => board.teamBg.Sprite!.Picture is TeamPlate plate ? (plate.Left, plate.Right) : default;
}
