using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;

namespace Gridora.Player;

public class TeamPicData(string id, uint logoId = 0, Sprite? logoSprite = null) : TeamDetailData(id)
{
    /// <summary>The number of its crest; 0 when it is not known.</summary>
    public uint LogoId { get; } = logoId;

    public Sprite? LogoSprite { get; } = logoSprite;
}

/// <summary>The team of that player.</summary>
public sealed class UserTeamPicData(string userId, string teamId) : TeamDetailData(teamId, userId);

/// <summary>A team's crest, or a place for one.</summary>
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
