using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;

namespace Gridora.Player;

public class TeamPicData(string id, uint logoId = 0, Sprite? logoSprite = null, string? name = null, string userId = "")
    : TeamDetailData(id, userId)
{
    /// <summary>The crest's index; 0 if unknown.</summary>
    public uint LogoId { get; } = logoId;

    public Sprite? LogoSprite { get; } = logoSprite;

    /// <summary>The team's name, for the letter on the crest. Without it, the team is looked up.</summary>
    public string? Name { get; } = name;

    /// <summary>Shows the default crest for an empty id, instead of the placeholder.</summary>
    public bool UseFallbackSprite { get; init; }
}

/// <summary>Identifies the team of a given player.</summary>
public sealed class UserTeamPicData(string userId, string teamId, uint logoId = 0, Sprite? logoSprite = null)
    : TeamPicData(teamId, logoId, logoSprite, userId: userId);

/// <summary>A team's crest, or a placeholder when there is no team.</summary>
public sealed class UITeamPic : UITeamDetail
{
    public UILoadablePic picture = null!;

    protected override bool FollowsTeamWhenKnown => true;

    /// <summary>Shows the placeholder instead if the widget was set up for a player who is not a member.</summary>
    public void SetSprite(TeamData team) => Show(team);

    public void SetSprite(uint logoIndex) => SetSprite(TeamUtils.GetCrest(logoIndex, ""));

    public void SetSprite(Sprite? sprite) => SetSprite(sprite, hasTeam: true);

    public void SetDefaultTeamSprite() => SetSprite(DatabaseRequester.TeamLogoRequest.RequestDefaultLogo(), hasTeam: false);

    public void SetNoTeamSprite() => SetSprite(DatabaseRequester.TeamLogoRequest.RequestNoTeamLogo(), hasTeam: false);

    protected override void Wait() => picture.Wait();

    protected override bool ShowKnown(TeamDetailData data)
    {
        if (data is not TeamPicData known || (known.LogoSprite is null && known.LogoId == 0 && known.Name is null))
            return false;
        picture.Show(known.LogoSprite ?? TeamUtils.GetCrest(known.LogoId, known.Name ?? ""), atOnce: true);
        // With only the index, the letter follows from the team's data.
        return known.LogoSprite is not null || known.Name is not null || known.Id.Length == 0;
    }

    protected override bool ShowNoTeam(TeamDetailData data)
    {
        var usesDefault = data is TeamPicData { Id: "", UseFallbackSprite: true };
        picture.Show(usesDefault ? DatabaseRequester.TeamLogoRequest.RequestDefaultLogo() : DatabaseRequester.TeamLogoRequest.RequestNoTeamLogo(), atOnce: true);
        return true;
    }

    protected override void ShowTeam(TeamData found) => picture.Show(TeamUtils.GetCrest(found), atOnce: IsSettingUp);

    void SetSprite(Sprite? sprite, bool hasTeam)
    {
        if (sprite is null)
            return;
        picture.Show(sprite, atOnce: false);
        Complete(hasTeam);
    }
}
