using Gridora.Engine;
using Gridora.Teams;

namespace Gridora.Player;

public class TeamNameData(string id, string name = "", string fallbackName = "", string userId = "") : TeamDetailData(id, userId)
{
    public string Name { get; } = name;

    /// <summary>The text id to show when there is no team.</summary>
    public string FallbackName { get; } = fallbackName;
}

/// <summary>Identifies the team of a given player.</summary>
public sealed class UserTeamNameData(string userId, string teamId, string teamName = "") : TeamNameData(teamId, teamName, userId: userId);

/// <summary>A team's name, or a fallback text when there is no team.</summary>
public sealed class UITeamName : UITeamDetail
{
    public UILoadableLabel label = null!;

    protected override void Wait() => label.Wait();

    protected override bool ShowKnown(TeamDetailData data)
    {
        if (data is not TeamNameData { Name.Length: > 0 } known)
            return false;
        label.Show(RichText.Plain(known.Name));
        return true;
    }

    protected override bool ShowNoTeam(TeamDetailData data)
    {
        if (data is TeamNameData { FallbackName: { Length: > 0 } fallback })
            label.ShowText(fallback);
        else if (data.UserId.Length > 0)
            label.ShowText("profile_no_team");
        else
            return false;
        return true;
    }

    protected override void ShowTeam(TeamData found) => label.Show(RichText.Plain(found.Name));
}
