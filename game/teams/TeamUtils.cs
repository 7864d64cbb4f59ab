using System.Globalization;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Teams;

/// <summary>A team chooses its crest by a number, and the crest's picture is named by it.</summary>
public static class TeamUtils
{
    public static string GetLogoName(uint index) => "sp_TeamLogo_" + index.ToString("00", CultureInfo.InvariantCulture);

    /// <summary>0, the crest of those who have not chosen any, for a picture that is no crest.</summary>
    public static int GetLogoIndex(Sprite? logo) =>
        logo?.Name.Split('_') is [_, _, var number] && int.TryParse(number, CultureInfo.InvariantCulture, out var index) ? index : 0;

    /// <summary>The crest with the team's letter on it: that of the last word, which tells teams of one town apart.</summary>
    public static Sprite? GetCrest(uint index, string teamName)
    {
        var logo = DatabaseRequester.TeamLogoRequest.RequestLogo(index) ?? DatabaseRequester.TeamLogoRequest.RequestDefaultLogo();
        return logo?.Picture is Crest crest ? crest with { Letter = StringInfo.GetNextTextElement(teamName.Split(' ')[^1]).ToUpperInvariant() } : logo;
    }
}
