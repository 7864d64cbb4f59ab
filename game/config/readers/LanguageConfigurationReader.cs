using Gridora.Core;

namespace Gridora.Config;

/// <summary>A language that the game offers.</summary>
public sealed class LanguageConfigData(IEntryParser row)
{
    public string ID { get; } = row.GetString("id");

    public string Countrycode { get; } = row.GetString("countryCode");

    public string RegionCode { get; } = row.GetString("regionCode");

    /// <summary>The text id of the language's name.</summary>
    public string LanguageName { get; } = row.GetString("languageName");

    /// <summary>The English name of the corresponding system language.</summary>
    public string SystemLanguageEquivalent { get; } = row.GetString("systemLanguageEquivalent");

    /// <summary>The country whose flag represents the language.</summary>
    public string LanguageIcon { get; } = row.GetString("languageIcon");

    /// <summary>Older clients do not offer the language.</summary>
    public int MinClientVersion { get; } = row.GetInt("minClientVersion");

    /// <summary>Whether players who could use the language are notified that it is available.</summary>
    public bool ShowNotificationWhenAvailable { get; } = row.GetBool("showNotificationWhenAvailable");
}

/// <summary>The languages that the game offers. The last row of the sheet comes first.</summary>
public sealed class LanguageConfigurationReader : IConfigurationReader
{
    public PrioritySortingOrder Priority => PrioritySortingOrder.VeryHigh;

    public IReadOnlyList<LanguageConfigData> LanguageConfigDataList { get; private set; } = [];

    public void OnConfigFileParsed(IFileParser parser) =>
        LanguageConfigDataList =
        [
            .. parser.GetEntries("languageConfig").Select(row => new LanguageConfigData(row))
                .Where(language => language.MinClientVersion <= Utils.General.ClientVersion).Reverse(),
        ];
}
