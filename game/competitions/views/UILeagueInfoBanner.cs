/*
 * Fills a banner with a match's icon, its league title or division and its day, and optionally
 * with an online count for each team. SetLeague sets the heading and the match whose league the
 * info button opens, while SetOnlinePlayer separately sets the match whose teams are counted. The
 * counters start from the team data at hand; SetOnlinePlayer also requests both teams, and
 * OnTeamDataUpdated refreshes the matching counter while the banner is enabled.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;
using UpdateCase = Gridora.Teams.TeamsManager.TeamUpdateCase;
using DayType = Varnu.Tournaments.Day.Types.Type;

namespace Gridora.Competitions;

/// <summary>
/// Shows the competition that a match belongs to, and its day or round. On the match page it also shows how many members of each
/// team are online.
/// </summary>
public sealed class UILeagueInfoBanner : Component
{
    public UIButtonWrapper infoButton = null!;
    public Image icon = null!;
    public LocalizedRichText leagueName = null!;
    public LocalizedRichText day = null!;
    public UIOnlineUsersCountContainer? leftTeamOnline;
    public UIOnlineUsersCountContainer? rightTeamOnline;

    MatchData? match;
    /// <summary>
    /// Team updates are compared with this match's team ids, independently of the match in the
    /// heading.
    /// </summary>
    MatchData? online;

    /// <summary>Builds the variant shown below a scoreboard.</summary>
    public static UILeagueInfoBanner Build(Node parent, float x, float y)
    {
        const float width = 1016, height = 74;
        var ground = parent.Plate(new Well(24), x, y, width, height, "League");
        RightToLeftMirror.Exclude(ground);
        return ground.Add<UILeagueInfoBanner>(banner =>
        {
            // Each node holds one side's marker and label. The counter sits on the label's node,
            // so SetOnlinePlayer can hide both by switching off the counter's parent; keep the
            // label a direct child.
            var (left, right) = (ground.At(0, 0, width, height, "Left online"), ground.At(0, 0, width, height, "Right online"));
            left.Picture(new Badge(Palette.Green.Light) { Ring = default }, 26, 27, 20);
            banner.leftTeamOnline = Counter(left.Label("match_online", Styles.Line.Sized(34), 60, 20, 230));
            right.Picture(new Badge(Palette.Green.Light) { Ring = default }, 906, 27, 20);
            banner.rightTeamOnline = Counter(right.Label("match_online", Styles.Line.Sized(34).AtRight(), 662, 20, 230));
            var line = ground.At(240, 10, 470, 54, "Heading");
            line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (14, new(0.5f)));
            banner.icon = line.Icon("league", Palette.Yellow.Light, 0, 0, 36);
            banner.leagueName = line.Fill(name: "League").Write("", Styles.Heading.Sized(42)).ShrinkingTo(28).Taking("$");
            banner.day = line.Fill(name: "Day").Write("", Styles.Heading.Sized(42), Palette.SecondText).ShrinkingTo(28).Taking("$");
            banner.infoButton = ground.IconButton(ButtonKind.Quiet, "info", 948, 9, 56, 18);
        });
    }

    public void SetLeague(MatchData shown)
    {
        match = shown;
        var league = shown.MatchLeagueDetails;
        // The tutorial match belongs to no configured league, and has no day.
        var config = LeaguesManager.GetLeagueConfigInfo(league.LeagueTranslationId);
        // A match without a configuration is treated as a league match, which gives it the league
        // icon. Its day text is set as well but stays hidden.
        var isLeague = league.LeagueDayType == DayType.League || config is null;
        icon.Sprite = new Icon(isLeague ? "league" : "trophy", SkiaSharp.SKColors.White);
        // Division 3 is shown as "III" in the division text. With 0, the league's own title is
        // used, or a general one if there is no configuration.
        if (GetDivision(shown) is > 0 and var division)
        {
            leagueName.SetLocalizationId("league_division");
            leagueName.GenericTextReplacement(GrammaticalUtils.ConvertToRomanFormula(division));
        }
        else
            leagueName.SetLocalizationId(config?.LeagueTitleId ?? "league_game");

        day.Node.SetActive(config is not null);
        day.SetLocalizationId(isLeague ? "league_match_day" : LeagueExtensions.GetDayTranslationId(league.LeagueDayType.ToString()));
        if (isLeague)
            day.GenericTextReplacement(league.GetLeagueDayString());
    }

    /// <summary>Shows each team's number of online members and keeps it current. Null hides both markers.</summary>
    public void SetOnlinePlayer(MatchData? shown)
    {
        // Stored before the requests below, so that an answer is compared with the new match even
        // if it arrives at once.
        online = shown;
        foreach (var (counter, teamId) in new[] { (leftTeamOnline, shown?.FirstTeamId), (rightTeamOnline, shown?.SecondTeamId) })
        {
            counter?.Node.Parent!.SetActive(shown is not null);
            // Uses the member list known now, which may be null. The answer to the request below
            // arrives through OnTeamDataUpdated.
            counter?.Initialize(Managers.Get<TeamsManager>()?.GetTeamData(teamId)?.GetAllPlayerIDs);
            Managers.Get<TeamsManager>()?.RequestTeamData(teamId);
        }
    }

    static UIOnlineUsersCountContainer Counter(LocalizedRichText label) =>
        label.Node.Add<UIOnlineUsersCountContainer>(counter => counter.onlineText = label.Taking("$"));

    /// <summary>Returns 0 for a cup, and for a match of an earlier season or a former club, which may have been in another division.</summary>
    static uint GetDivision(MatchData match)
    {
        if (match.MatchLeagueDetails.LeagueTranslationId != LeagueConfigData.MainLeague)
            return 0;
        var league = Managers.Get<LeaguesManager>()?.GetLeague(match.MatchLeagueDetails.LeagueId);
        // A league that lists this match supplies the division itself, whoever plays in it.
        if (league?.GetLeagueMatchData(match.Id) is not null)
            return league.Division;
        // The player's own division stands in only if the league is unknown or the match is a
        // scheduled one, and the player's team takes part. With a known league that does not list
        // the match, any other kind of match gives 0.
        var isCurrent = league is null || match is MatchScheduleData;
        return isCurrent && Managers.Get<TeamsManager>()?.JoinedTeam is { } own && match.IsPlayedBy(own.Id) ? own.Division : 0;
    }

    protected override void OnCreated() => infoButton.AddListener(OnInfo);

    /// <summary>
    /// Paired with OnDisabled. While disabled, the banner misses updates, and its counters keep
    /// their last members until the next update or SetOnlinePlayer call.
    /// </summary>
    protected override void OnEnabled() => Managers.Get<TeamsManager>()?.OnTeamDataUpdated += OnTeamDataUpdated;

    protected override void OnDisabled() => Managers.Get<TeamsManager>()?.OnTeamDataUpdated -= OnTeamDataUpdated;

    void OnInfo()
    {
        // The league is selected before the popup opens, because the popup is not given an id.
        // Without a match, the selection is empty.
        Managers.Get<GR_NavigationManager>()?.SetSelectedLeagueID(match?.MatchLeagueDetails.LeagueId ?? "");
        UIWrapper.OpenPopup<UILeaguesDetailPopup>();
    }

    void OnTeamDataUpdated(TeamData team, UpdateCase updateCase)
    {
        // An update for a team outside the match finds no counter and is ignored. The kind of
        // update is not checked, so each one for a shown team sets its counter up again.
        var counter = team.Id == online?.FirstTeamId ? leftTeamOnline : team.Id == online?.SecondTeamId ? rightTeamOnline : null;
        counter?.Initialize(team.GetAllPlayerIDs);
    }
}
