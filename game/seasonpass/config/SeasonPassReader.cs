/*
 * Turns the season rows of a config file into objects keyed by id. Each parse refills the
 * dictionary and only then raises OnSeasonPassConfigParsed, so subscribers see the full set.
 * Progression is left empty here.
 */
using System.Text.Json;
using Gridora.Config;
using Gridora.Core;

namespace Gridora.SeasonPass;

/// <summary>Reads the seasons. Their ranks are read on demand, by <see cref="SeasonRanksReader"/>.</summary>
public sealed class SeasonPassReader : IConfigurationReader
{
    /// <summary>Each column's name in snake case is its text id.</summary>
    static readonly string[] pointsColumns =
        ["touchdownScorePoints", "fieldGoalScorePoints", "assistPoints", "missPoints", "matchWinPoints", "blockPoints", "trainingTierPassedPoints"];

    readonly Dictionary<string, GR_SeasonConfigData> seasonPassDict = [];

    public event Action? OnSeasonPassConfigParsed;

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    /// <summary>The seasons by id. It is the same instance after every parse.</summary>
    public IReadOnlyDictionary<string, GR_SeasonConfigData> Seasons => seasonPassDict;

    public void OnConfigFileParsed(IFileParser parser)
    {
        seasonPassDict.Clear();
        // A repeated id overwrites the earlier row. The objects are new after each parse, so a
        // Progression set on an old one does not carry over.
        foreach (var season in parser.GetEntries("seasonTracks").Select(ReadRow).Where(season => season.MinClientVersion <= Utils.General.ClientVersion))
            seasonPassDict[season.ID] = season;
        OnSeasonPassConfigParsed?.Invoke();
    }

    /// <summary>
    /// PointsRules keeps the order of pointsColumns and derives each text id from the column, for
    /// example "assist_points" from "assistPoints".
    /// </summary>
    static GR_SeasonConfigData ReadRow(IEntryParser row) => new()
    {
        ID = row.GetString("id"),
        MinClientVersion = row.GetInt("minClientVersion"),
        LevelLock = row.GetInt("userLevelToUnlock"),
        PassPurchase = row.GetString("passPurchase"),
        PointsRules = [.. pointsColumns.Select(column => (JsonNamingPolicy.SnakeCaseLower.ConvertName(column), row.GetInt(column)))],
        SeasonRankConfigurationId = row.GetString("ranksId"),
        Package = row.GetString("package"),
        SeasonNameId = row.GetString("nameId"),
        UpsellTiers = row.GetIntList("upsellTiers", "0"),
        EnergyRefillMultiplier = row.GetInt("energyRefillMultiplier", 1),
    };
}
