/*
 * Shows a team in two steps. Setup needs only the id: it sets the name and crest, hides the
 * details and starts the loading display if the team's data isn't at hand. UpdateTeamData ends the
 * loading and fills and reveals the details; Setup doesn't call it, so the details stay hidden
 * until the owner does.
 */
using System.Globalization;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>A team's crest, name, figures and description.</summary>
public sealed class UIClubGeneralInfo : Component
{
    public UITeamPic teamPic = null!;
    public UITeamName teamName = null!;
    public UILoadingPanel infoLoading = null!;

    /// <summary>Contains the elements below; hidden until the team has arrived.</summary>
    public Node details = null!;
    public Image flag = null!;
    public LocalizedRichText rank = null!;
    public LocalizedRichText membersCount = null!;
    public LocalizedRichText level = null!;
    public LocalizedRichText description = null!;

    public void Setup(string teamId)
    {
        details.SetActive(false);
        teamName.Setup(new TeamNameData(teamId));
        teamPic.Setup(new TeamPicData(teamId));
        if (TeamsManager.TeamIdIsValid(teamId) && Managers.Get<TeamsManager>()?.GetTeamData(teamId) is null)
            infoLoading.EnableLoading(true);
    }

    public void UpdateTeamData(TeamData team)
    {
        infoLoading.ForceStop();
        details.SetActive(true);
        flag.ShowFlag(team.Country);
        description.Text = RichText.Plain(team.Description.Trim());
        // A division number beyond the lowest division is shown as the lowest: with 10 as the
        // lowest, 12 becomes 10. Without a divisions manager the number stays as it is.
        rank.ShowDivision(Math.Min(team.Division, (uint?)Managers.Get<DivisionsManager>()?.GetLowerDivision() ?? team.Division));
        membersCount.Text = $"{team.MembersCount}/{team.MaxTeamSize}";
        level.GenericTextReplacement(team.TeamLevel.ToString(CultureInfo.CurrentCulture));
    }
}
