using Gridora.Competitions;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Competitions;

public class ScoreboardTest : UiTest
{
    [Theory]
    [InlineData(1, "date_st")]
    [InlineData(2, "date_nd")]
    [InlineData(3, "date_rd")]
    [InlineData(4, "date_th")]
    [InlineData(11, "date_th")]
    [InlineData(12, "date_th")]
    [InlineData(21, "date_st")]
    [InlineData(111, "date_th")]
    public void Numbers_of_plays_get_their_ending(int number, string id) => Assert.Equal(id, UIGenericScoreboard.GetOrdinalId(number));

    [Fact]
    public void The_board_shows_whoever_plays()
    {
        UIWrapper.OpenPage<UIMainPage>();
        var column = UIWrapper.CurrentPage!.Node.Child("Board").Column();
        var board = UIGenericScoreboard.Build(column, 32, 164);
        var banner = UILeagueInfoBanner.Build(column, 32, 364);
        HomeRowSamples.Fill();
        var match = Gridora.Core.Managers.Get<MatchesManager>()!.GetMatches()[1];
        board.SetTeams(match);
        board.UpdateScore(new MatchScore(17, 10));
        board.SetPhaseLabel(8);
        board.UpdateTimeCounter("03:42");
        banner.SetLeague(match);
        banner.SetOnlinePlayer(match);
        Host.Steps(10);
        Shot("board");
    }
}
