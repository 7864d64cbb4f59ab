using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;
using Wire = Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>One of the two teams of a match.</summary>
public sealed record MatchTeam(string TeamId, string TeamName, uint Logo)
{
    Sprite? sprite;

    public uint Logo { get; private set; } = Logo;

    public Sprite? TeamLogo => sprite ?? TeamUtils.GetCrest(Logo, TeamName);

    public string LogoName => TeamUtils.GetLogoName(Logo);

    /// <summary>The team as it is now: the player's team may have been edited since the match was fetched.</summary>
    public MatchTeam Current => Managers.Get<TeamsManager>()?.JoinedTeam is { } own && own.Id == TeamId ? new(own.Id, own.Name, own.Logo?.Bg ?? 0) : this;

    /// <summary>Without a sprite, the crest with that number is shown.</summary>
    public void UpdateTeamLogo(uint bg, Sprite? logo) => (Logo, sprite) = (bg, logo);

    /// <summary>Returns null if the team is not determined yet.</summary>
    public static MatchTeam? Read(Wire.Team? team) => team is { Id.Length: > 0 } ? new(team.Id, team.Name, team.Logo?.Bg ?? 0) : null;
}
