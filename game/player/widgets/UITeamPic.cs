using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;

namespace Gridora.Player;

public class TeamPicData(string id, uint logoId = 0, Sprite? logoSprite = null) : TeamDetailData(id)
{
    /// <summary>The crest's index; 0 if unknown.</summary>
    public uint LogoId { get; } = logoId;

    public Sprite? LogoSprite { get; } = logoSprite;
}

/// <summary>Identifies the team of a given player.</summary>
public sealed class UserTeamPicData(string userId, string teamId) : TeamDetailData(teamId, userId);

/// <summary>A team's crest, or a placeholder when there is no team.</summary>
public sealed class UITeamPic : UITeamDetail
{
    public LoadablePicture picture = null!;

    protected override void Wait() => picture.Wait();

    protected override bool ShowKnown(TeamDetailData data)
    {
        if (data is not TeamPicData known || (known.LogoSprite is null && known.LogoId == 0))
            return false;
        picture.Show(known.LogoSprite ?? DatabaseRequester.TeamLogoRequest.RequestLogo(known.LogoId), atOnce: true);
        return true;
    }

    protected override bool ShowNoTeam(TeamDetailData data)
    {
        picture.Show(DatabaseRequester.TeamLogoRequest.RequestNoTeamLogo(), atOnce: true);
        return true;
    }

    protected override void ShowTeam(TeamData found) => picture.Show(TeamUtils.GetCrest(found.Logo?.Bg ?? 0, found.Name), atOnce: false);
}
