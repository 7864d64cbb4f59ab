using System.Globalization;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Player;

/// <summary>A player's season with one team, and the cups won in it.</summary>
public sealed class UIProfileCareerItem : UIBaseItem
{
    public Image bg = null!;
    public UIButtonWrapper teamButton = null!;
    public UITeamPic icon = null!;
    public LocalizedRichText teamName = null!;
    public LocalizedRichText info = null!;
    public LocalizedRichText points = null!;
    public List<UICareerTrophyContainer> trophies = [];

    string teamId = "";

    public override void Setup(IListItemData item, int index)
    {
        var career = (UserCareerData)item;
        var division = Math.Min(career.Division, DivisionLookup.Lowest);
        teamId = career.TeamId;
        bg.Sprite = Parts.RowGround(Node.Above<GenericListAdapter>()!.TypeIndexOf(index));
        teamButton.Interactable = teamId.Length > 0;
        icon.Setup(new TeamPicData(teamId));
        if (teamId.Length > 0)
            teamName.Text = RichText.Plain(career.TeamName);
        else
            teamName.SetLocalizationId("profile_no_team");
        info.ShowDivision(division);
        points.Text = career.PointsScored.ToString(CultureInfo.CurrentCulture);

        var leagueIds = LeaguesManager.LeagueCupIdList;
        foreach (var (i, slot) in trophies.Index())
        {
            slot.Node.SetActive(i < leagueIds.Count);
            if (i >= leagueIds.Count)
                continue;

            var won = career.Trophies.Find(trophy => trophy.Contains(leagueIds[i]));
            slot.Setup(leagueIds[i], won is null ? 1 : LeaguesManager.ConvertTrophyInPlacement(won), division, won is not null);
        }
    }

    protected override void OnCreated() => teamButton.AddListener(() => UIWrapper.OpenClubInfo(teamId));
}
