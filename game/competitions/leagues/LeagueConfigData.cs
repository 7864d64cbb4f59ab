using Gridora.Config;
using Gridora.Core;
using SkiaSharp;

namespace Gridora.Competitions;

/// <summary>The configuration of a league or cup, keyed by the server's name for it.</summary>
public sealed class LeagueConfigData
{
    /// <summary>The league that every team plays in.</summary>
    public const string MainLeague = "main_league";

    public LeagueConfigData(IEntryParser row)
    {
        LeagueId = row.GetString("league_id");
        LeagueType = row.GetString("league_type") switch
        {
            nameof(LeagueType.bowl) => LeagueType.bowl,
            nameof(LeagueType.ranking) => LeagueType.ranking,
            _ => LeagueType.league,
        };
        LeagueTitleId = row.GetString("league_title_id");
        LeagueTrophyId = row.GetString("league_trophy_id");
        LeagueTextId = row.GetString("league_text_id");
        LeagueMainDescriptionId = row.GetString("league_main_description");
        IsOneShot = row.GetBool("is_oneshot");

        var types = row.GetStringList("league_info_descriptions_type");
        LeagueInfoDescriptions = [.. row.GetStringList("league_info_descriptions").Select((text, i) => (text, types.ElementAtOrDefault(i) ?? ""))];
        if (row.GetStringList("league_color") is [var colour, var alpha, ..]
            && ParserUtils.TryParseColor(colour, out var parsed) && byte.TryParse(alpha, out var opacity))
            LeagueColor = parsed.WithAlpha(opacity);
    }

    public string LeagueId { get; }

    public LeagueType LeagueType { get; }

    [Names(NamesAttribute.Text)]
    public string LeagueTitleId { get; }

    public string LeagueTrophyId { get; }

    /// <summary>The text id of the short name.</summary>
    public string LeagueTextId { get; }

    public string LeagueMainDescriptionId { get; }

    /// <summary>Each description with its type: promotion, relegation, reward or none.</summary>
    public IReadOnlyList<(string Text, string Type)> LeagueInfoDescriptions { get; }

    public SKColor LeagueColor { get; } = SKColors.White;

    /// <summary>Only the first place wins a trophy.</summary>
    public bool IsOneShot { get; }
}
