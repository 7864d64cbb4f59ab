using System.Globalization;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Teams;

/// <summary>Maps between a crest's index and its sprite, whose name contains the index.</summary>
public static class TeamUtils
{
    public static string GetLogoName(uint index) => "sp_TeamLogo_" + index.ToString("00", CultureInfo.InvariantCulture);

    /// <summary>Returns 0, the default crest's index, for a sprite that is not a crest.</summary>
    public static int GetLogoIndex(Sprite? logo) =>
        logo?.Name.Split('_') is [_, _, var number] && int.TryParse(number, CultureInfo.InvariantCulture, out var index) ? index : 0;

    public static Sprite? GetCrest(TeamData team) => GetCrest(team.Logo?.Bg ?? 0, team.Name);

    /// <summary>Returns the crest with the initial of the name's last word, which distinguishes teams of the same town.</summary>
    public static Sprite? GetCrest(uint index, string teamName)
    {
        var logo = index == TeamCrests.TutorialNumber ? TeamCrests.Tutorial
            : DatabaseRequester.TeamLogoRequest.RequestLogo(index) ?? DatabaseRequester.TeamLogoRequest.RequestDefaultLogo();
        return logo?.Picture is Crest crest ? crest with { Letter = StringInfo.GetNextTextElement(teamName.Split(' ')[^1]).ToUpperInvariant() } : logo;
    }
}
