using System.Collections;
using System.Globalization;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>
/// Provides the configuration and language files: the shipped ones, or a newer downloaded version. Each version has its own
/// folder and a stored number selects the active one, so an update is atomic even if the game exits in the middle of it.
/// </summary>
public sealed class ConfigurationDownloadManager : BaseManager
{
    public const string ConfigurationFile = "configuration.json";

    /// <summary>The version of the shipped files. Server versions are higher.</summary>
    const int LocalConfigVersion = 999;

    static readonly string builtIn = Path.Combine(Files.Shipped, "configuration");

    /// <summary>A <see cref="DefaultLogProvider"/> shows every version decision and every file.</summary>
    public ILogProvider logProvider = new ConfigurationLogProvider();

    public IPersistenceProvider persistenceProvider = new DefaultPersistenceProvider();

    string[] files = [];
    string versionKey = "";
    string downloadsFolder = "";

    public int CurrentConfigVersion { get; private set; } = LocalConfigVersion;

    /// <summary>Selects the version that the last run used. If its files are invalid, falls back to the shipped ones.</summary>
    [Callable]
    public void Configure()
    {
        // Each server numbers its own versions, and its prices and texts must not apply on another one.
        versionKey = "ConfigVersion" + GameAddresses.ServerSuffix;
        downloadsFolder = Path.Combine(Files.Data, "Configurations" + Uri.EscapeDataString(GameAddresses.ServerSuffix));
        files = [.. Directory.EnumerateFiles(builtIn, "*.json").Select(file => Path.GetFileName(file)!)];
        var stored = persistenceProvider.Read(versionKey, 0);
        if (stored <= LocalConfigVersion)
            return;
        if (IsValid(stored))
            CurrentConfigVersion = stored;
        else
            persistenceProvider.Write(versionKey, 0);
    }

    public bool DoesFileExist(string file) => files.Contains(file);

    /// <summary>Reads a file of the active version.</summary>
    public string? ReadFileContent(string file) => Files.ReadText(PathOf(file));

    public string PathOf(string file) => Path.Combine(FolderOf(CurrentConfigVersion), file);

    /// <summary>
    /// Downloads all files of a newer version in parallel, and activates the version if all of them arrived and are valid. Does
    /// nothing for any other version.
    /// </summary>
    public IEnumerator Download(int version)
    {
        var versions = $"client: {LocalConfigVersion} remote: {version}";
        if (version <= LocalConfigVersion)
        {
            logProvider.Info($"LOCAL: {versions}");
            yield break;
        }

        var isNewer = version > CurrentConfigVersion;
        logProvider.Info($"{(isNewer ? "REMOTE" : "NONE")}: {versions} local: {persistenceProvider.Read(versionKey, 0)}");
        if (!isNewer)
            yield break;

        foreach (var download in files.Select(file => StartRoutine(DownloadFile(version, file))).ToList())
            yield return download;

        if (IsValid(version))
        {
            CurrentConfigVersion = version;
            persistenceProvider.Write(versionKey, version);
            // The number must be on disk before the previous version's files are deleted.
            Preferences.Save();
        }

        DeleteUnusedVersions();
    }

    IEnumerator DownloadFile(int version, string file)
    {
        var folder = BuildConfigurationHandling.GetConfiguration(ConfigID.ConfigurationData)?.GetCurrentValue() ?? "";
        var remote = $"{folder.Replace("$", version.ToString(CultureInfo.InvariantCulture)).TrimEnd('/')}/{file}";
        var local = Path.Combine(FolderOf(version), file);
        return VXDownloader.WaitForDownloadedFile(local, remote, error =>
        {
            if (error is null)
                logProvider.Info($"Download successful\nfrom: {remote}\nto: {local}");
            else
                logProvider.Warning($"Error in download: {error} from: {remote} to: {local}");
        });
    }

    string FolderOf(int version) =>
        version == LocalConfigVersion ? builtIn : Path.Combine(downloadsFolder, version.ToString(CultureInfo.InvariantCulture));

    void DeleteUnusedVersions()
    {
        if (!Directory.Exists(downloadsFolder))
            return;
        try
        {
            foreach (var folder in Directory.GetDirectories(downloadsFolder).Except([FolderOf(CurrentConfigVersion)]))
                Directory.Delete(folder, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Leftover files only waste disk space.
            logProvider.Warning(e.Message);
        }
    }

    /// <summary>Whether every file of the version exists and is valid, and not, for example, an error page.</summary>
    bool IsValid(int version)
    {
        var bad = Array.Find(files, file => !IsValid(file, Files.ReadText(Path.Combine(FolderOf(version), file))));
        if (bad is not null)
            Log.Warning($"Configuration {version} is not used: {bad} is missing or damaged");
        return bad is null;
    }

    static bool IsValid(string file, string? text) =>
        Json.DeserializeMap(text) is { } content
        && (file != ConfigurationFile || content.GetValueOrDefault("gameConfig") is Dictionary<string, object?>);
}
