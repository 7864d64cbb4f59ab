/*
 * Tests the small shared league and team views by placing them straight on a bare area of the
 * canvas, without opening a screen. The constructor prepares that area and signs in the own team;
 * xUnit creates a new instance for each case, so a view added by one case is not carried in the
 * page field of another. The checks read texts, active flags and pictures right after setup,
 * without stepping the host, so a view has to be complete as soon as its setup call returns.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Info = Varnu.Tournaments.LeagueInfo.InfoOneofCase;

namespace Gridora.Tests.Competitions;

/// <summary>The small views that many screens share: descriptions, banners, trophies and crests.</summary>
public class LeagueViewsTest : UiTest
{
    readonly Node page;

    public LeagueViewsTest()
    {
        page = World.Find<CanvasData>()!.elementsContainer.At(0, 0, 1080, 500);
        FakeSeason.Session(FakeSeason.Own);
    }

    [Fact]
    public void A_description_shows_a_rank_under_its_heading_and_a_final_status_without_one()
    {
        var view = page.Add<UILeagueDescription>(made => (made.leagueTitle, made.leagueInfoHeader, made.leagueInfoBody) = (Label(), Label(), Label()));
        // The first call passes a title id, the second a league id whose title is looked up in the
        // configuration. A rank has a heading and upper case; the winner case has neither.
        view.SetupWithLocalizedTitle(WorldLeagueData.DivisionsTitle, Info.CurrentRanking, 4, TextAlign.Right);
        Assert.Equal((WorldLeagueData.DivisionsTitle, true, "#4", true, TextAlign.Right), Read());
        view.Setup("gridora_cup", Info.Winner, "ended_label", false, TextAlign.Left);
        Assert.Equal((LeaguesManager.GetLeagueConfigInfo("gridora_cup")!.LeagueTitleId, false, "Ended", false, TextAlign.Left), Read());

        Gridora.Config.LocalizedRichText Label() => page.Label("", Styles.Line, 0, 0, 400);

        (string?, bool, string, bool, TextAlign) Read() => (view.leagueTitle.localizationId, view.leagueInfoHeader.Node.Active,
            view.leagueInfoBody.Text, view.leagueInfoBody.GetTMP().Style.UpperCase, view.leagueTitle.GetTMP().Style.Align);
    }

    [Fact]
    public void The_tutorial_match_has_no_day_and_no_online_markers()
    {
        var banner = UILeagueInfoBanner.Build(page, 0, 0);
        banner.SetLeague(Managers.Get<MatchesManager>()!.GetTutorialFakeMatchData());
        banner.SetOnlinePlayer(null);
        Assert.Equal(("league_game", false, false), (banner.leagueName.localizationId, banner.day.Node.Active, banner.leftTeamOnline!.Node.Active));
    }

    /// <summary>
    /// The trophy's name must be the id followed by its number, so "main_league" with 1 gives
    /// "main_league_1".
    /// </summary>
    [Theory]
    [InlineData("main_league")]
    [InlineData("gridora_cup")]
    [InlineData("rankings_world")]
    public void Every_competition_has_an_icon_and_a_trophy(string id)
    {
        Assert.True(DatabaseRequester.CupsPrefabsRequest.TryGetCupIcon(id, out _));
        Assert.Equal(id + "_1", DatabaseRequester.CupsPrefabsRequest.GetCupGameObject(id, 1)!.Name);
    }

    /// <summary>
    /// The cached team has background 5. Whatever index comes with the request, 0, the right 5 or
    /// 500, the cached value must win, and the picture must be fully opaque without a frame
    /// passing.
    /// </summary>
    [Theory]
    [InlineData(0u)]
    [InlineData(5u)]
    [InlineData(500u)]
    public void A_cached_team_has_the_same_crest_at_once_however_it_is_given(uint knownIndex)
    {
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Own, team => team.Logo = new() { Bg = 5 }));
        var (pic, own) = (page.TeamPic(0, 0, 100), page.LocalTeamPic(0, 0, 100));
        pic.Setup(new TeamPicData(FakeSeason.Own, knownIndex));
        Assert.Equal((TeamCrests.Create(5, "H"), 1), (pic.picture.image.Sprite!.Picture, pic.picture.group.Alpha));
        Assert.Equal(TeamCrests.Create(5, "H"), own.TeamPic.Sprite!.Picture);
    }

    [Fact]
    public void The_tutorials_team_and_players_have_their_own_pictures()
    {
        // The same name with index 0 and 87 must yield different crests.
        Assert.NotEqual(TeamUtils.GetCrest(0, "Angel Wing")!.Picture, TeamUtils.GetCrest(87, "Angel Wing")!.Picture);
        Assert.True(DatabaseRequester.TutorialAvatarRequest.TryGetTutorialAvatar("Mika", out _));
    }
}
