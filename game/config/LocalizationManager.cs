using System.Collections;
using System.Globalization;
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

    /// <summary>Every visible text subscribes. A plain event would copy all subscribers whenever a text appears or disappears.</summary>
    readonly List<Action<string>?> subscribers = [];

    Dictionary<string, string> currentLanguageStrings = [];
    string currentLanguageId = "";
    int currentVersion;
    Routine? loading;

    /// <summary>Parses language files on a background thread; the texts then change a few frames later.</summary>
    public bool multiThreadParsing;

    /// <summary>Raised with the language's id each time its texts have been loaded.</summary>
    public event Action<string>? OnLanguageDataLoaded
    {
        add => subscribers.Add(value);
        remove
        {
            if (subscribers.LastIndexOf(value) is >= 0 and var index)
                subscribers.RemoveAt(index);
        }
    }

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
    public string GetLocalizedText([Names(NamesAttribute.Text)] string id) => ChooseForms(TryGetLocalizedText(id, out var text) ? text : id);

    /// <summary>Returns the text for an id with its placeholder "$" replaced by a number.</summary>
    public string GetNumberedText([Names(NamesAttribute.Text)] string id, long number) =>
        ChooseForms((TryGetLocalizedText(id, out var text) ? text : id).Replace("$", number.ToString(CultureInfo.CurrentCulture)));

    /// <summary>Chooses the word forms of a text whose placeholders have been filled in.</summary>
    public string ChooseForms(string text) => WordForms.Choose(text, ShortForm(currentLanguageId));

    /// <summary>Returns the text as it is stored, with its placeholders and word forms.</summary>
    public bool TryGetLocalizedText(string? id, out string text)
    {
        text = string.IsNullOrEmpty(id) ? "" : currentLanguageStrings.GetValueOrDefault(id, "");
        return text.Length > 0;
    }

    /// <summary>Switches the language and saves the choice.</summary>
    public void ChangeLanguage(string id)
    {
        id = Resolve(id);
        if (id == currentLanguageId && !loading.IsRunning())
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

    static ConfigurationDownloadManager Downloads => Managers.Get<ConfigurationDownloadManager>()!;

    static string ShortForm(string id) => id.Length > 2 ? id[..2] : id;

    /// <summary>The file of the language or else of its base language, such as "pt" for "pt_BR".</summary>
    static string? FileOf(string id) => new[] { id, ShortForm(id) }.Select(name => name + "_text.json").FirstOrDefault(Downloads.DoesFileExist);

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
        Stop(loading);
        if (id == currentLanguageId && Downloads.CurrentConfigVersion == currentVersion)
            return;
        var path = Downloads.PathOf(FileOf(id)!);
        if (multiThreadParsing)
            loading = StartRoutine(LoadInBackground(id, path));
        else
            Apply(id, Parse(path));
    }

    IEnumerator LoadInBackground(string id, string path)
    {
        Dictionary<string, string>? texts = null;
        var parsing = BackgroundWork.RunAfter(Task.CompletedTask, () => texts = Parse(path));
        yield return Wait.Until(() => parsing.IsCompleted);
        Apply(id, texts);
    }

    /// <summary>A value that is not a string is taken in its printed form.</summary>
    static Dictionary<string, string>? Parse(string path) =>
        Json.DeserializeMap(Files.ReadText(path), JsonNumbers.Long)?
            .Where(entry => entry.Value is not null)
            .ToDictionary(entry => entry.Key, entry => SpreadsheetEntryParser.TextOf(entry.Value) ?? Json.Serialize(entry.Value));

    void Apply(string id, Dictionary<string, string>? texts)
    {
        if (texts is null)
        {
            Log.Error($"The text file of language {id} is missing or invalid");
            return;
        }

        currentLanguageStrings = texts;
        currentLanguageId = id;
        currentVersion = Downloads.CurrentConfigVersion;
        Fonts.Language = ShortForm(id);
        foreach (var subscriber in subscribers.ToArray())
            subscriber?.Invoke(id);
        Log.Info($"The language is {id}");
        Network.GetMessage<UpdateLocaleInfoMessage>()?.Send(id, Utils.General.LocaleLanguage);
    }
}
