using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>
/// Provides the texts in the player's language. Each language has a file that maps ids to texts; the language id is the prefix of
/// the file name, such as "de".
/// </summary>
public sealed class LocalizationManager : BaseManager, ITexts
{
    /// <summary>The language id that selects the device's language.</summary>
    public const string SystemLanguageTag = "system";

    const string DefaultLanguageId = "en";
    const string ChosenLanguage = "language";

    Dictionary<string, object?> currentLanguageStrings = [];
    string currentLanguageId = "";
    int currentVersion;

    /// <summary>Raised with the language's id each time its texts have been loaded.</summary>
    public event Action<string>? OnLanguageDataLoaded;

    public string GetCurrentLanguageId() => currentLanguageId;

    /// <summary>The language of the device, if the game offers it.</summary>
    public string GetSystemLanguageId()
    {
        var device = ShortForm(Utils.General.LocaleLanguage);
        var offered = GetAvailableLanguageData();
        return offered.Count == 0 || offered.Any(l => l.ID == device) ? device : DefaultLanguageId;
    }

    public IReadOnlyList<LanguageConfigData> GetAvailableLanguageData() =>
        ConfigurationManager.Handler<LanguageConfigurationReader>().LanguageConfigDataList;

    /// <summary>Returns the text for an id, or the id itself if there is none.</summary>
    public string GetLocalizedText([Names(NamesAttribute.Text)] string id) => TryGetLocalizedText(id, out var text) ? text : id;

    public bool TryGetLocalizedText(string? id, out string text)
    {
        text = id is not null && currentLanguageStrings.GetValueOrDefault(id) is string found ? found : "";
        return text.Length > 0;
    }

    /// <summary>Switches the language and saves the choice.</summary>
    public void ChangeLanguage(string id)
    {
        id = Resolve(id);
        if (id == currentLanguageId)
            return;
        PlayerPrefWrapper.SaveSharedString(ChosenLanguage, id);
        PlayerPrefWrapper.SaveSharedData();
        Load(id);
    }

    /// <summary>Loads the texts, and reloads them when the stored preferences are loaded or the configuration is updated.</summary>
    [Callable]
    public void Configure()
    {
        LoadChosenLanguage();
        PlayerPrefWrapper.OnSharedDataLoaded += LoadChosenLanguage;
        Managers.Get<ConfigurationManager>()!.OnConfigurationUpdateEnded += LoadChosenLanguage;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PlayerPrefWrapper.OnSharedDataLoaded -= LoadChosenLanguage;
    }

    static ConfigurationDownloadManager Files => Managers.Get<ConfigurationDownloadManager>()!;

    static string ShortForm(string id) => id.Length > 2 ? id[..2] : id;

    /// <summary>The file of the language or else of its base language, such as "pt" for "pt_BR".</summary>
    static string? FileOf(string id) => new[] { id, ShortForm(id) }.Select(name => name + "_text.json").FirstOrDefault(Files.DoesFileExist);

    void LoadChosenLanguage() => Load(Resolve(PlayerPrefWrapper.GetSharedString(ChosenLanguage, SystemLanguageTag)));

    /// <summary>Maps an id to a language that has a text file.</summary>
    string Resolve(string id)
    {
        if (id == SystemLanguageTag)
            id = GetSystemLanguageId();
        return FileOf(id) is null ? DefaultLanguageId : id;
    }

    void Load(string id)
    {
        if (id == currentLanguageId && Files.CurrentConfigVersion == currentVersion)
            return;
        if (Json.DeserializeMap(Files.ReadFileContent(FileOf(id)!)) is not { } texts)
        {
            Log.Error($"The text file of language {id} is missing or invalid");
            return;
        }

        currentLanguageStrings = texts;
        currentLanguageId = id;
        currentVersion = Files.CurrentConfigVersion;
        Fonts.Language = ShortForm(id);
        OnLanguageDataLoaded?.Invoke(id);
        Log.Info($"The game speaks {id}");
        Network.GetMessage<UpdateLocaleInfoMessage>()?.Send(id, Utils.General.LocaleLanguage);
    }
}
