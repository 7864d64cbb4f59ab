using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;

namespace Gridora.Rewards;

/// <summary>The crest, and optionally the name, of the club that earned a reward.</summary>
[Data]
public sealed class TeamBadge
{
    public UITeamPic icon = null!;
    public UITeamName? name;

    public void Show(CompetitionRewardData reward) => Show(reward.TeamId, reward.TeamName, reward.TeamLogo?.Bg);

    /// <summary>A name or logo that is not given is requested from the server.</summary>
    public void Show(string teamId, string teamName = "", uint? logo = null)
    {
        icon.Setup(new TeamPicData(teamId, logoSprite: logo is { } index ? TeamUtils.GetCrest(index, teamName) : null));
        name?.Setup(new TeamNameData(teamId, teamName));
    }
}
