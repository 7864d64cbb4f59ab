using System.Collections;
using System.Globalization;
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

    const string StoredVersion = "ConfigVersion";

    static readonly string builtIn = Path.Combine(Files.Shipped, "configuration");

    string[] files = [];

    public int CurrentConfigVersion { get; private set; } = LocalConfigVersion;

    static string Downloads => Path.Combine(Files.Data, "Configurations");

    string Folder => CurrentConfigVersion == LocalConfigVersion ? builtIn : FolderOf(CurrentConfigVersion);

    /// <summary>Selects the version that the last run used. If its files are invalid, falls back to the shipped ones.</summary>
    [Callable]
    public void Configure()
    {
        files = [.. Directory.EnumerateFiles(builtIn, "*.json").Select(file => Path.GetFileName(file)!)];
        var stored = Preferences.GetInt(StoredVersion);
        if (stored <= LocalConfigVersion)
            return;
        if (IsValid(stored))
            CurrentConfigVersion = stored;
        else
            Preferences.Delete(StoredVersion);
    }

    public bool DoesFileExist(string file) => files.Contains(file);

    /// <summary>Reads a file of the active version.</summary>
    public string? ReadFileContent(string file) => Files.ReadText(PathOf(file));

    public string PathOf(string file) => Path.Combine(Folder, file);

    /// <summary>Downloads all files of a version in parallel, and activates the version if all of them arrived and are valid.</summary>
    public IEnumerator Download(int version)
    {
        var folder = BuildConfigurationHandling.GetConfiguration(ConfigID.ConfigurationData)?.GetCurrentValue() ?? "";
        folder = folder.Replace("$", version.ToString(CultureInfo.InvariantCulture));
        var downloads = files.Select(file => StartRoutine(VXDownloader.WaitForDownloadedFile(
            Path.Combine(FolderOf(version), file), $"{folder}/{file}", problem => LogDownloadProblem(file, problem)))).ToList();
        foreach (var download in downloads)
            yield return download;

        if (!IsValid(version))
        {
            Clear(except: CurrentConfigVersion);
            yield break;
        }

        Preferences.SetInt(StoredVersion, version);
        Preferences.Save();
        CurrentConfigVersion = version;
        Clear(except: version);
    }

    static void LogDownloadProblem(string file, ErrorReason? problem)
    {
        if (problem is not null)
            Log.Warning($"Error in download: {problem} from {file}");
    }

    static string FolderOf(int version) => Path.Combine(Downloads, version.ToString(CultureInfo.InvariantCulture));

    static void Clear(int except)
    {
        try
        {
            if (Directory.Exists(Downloads))
                foreach (var folder in Directory.GetDirectories(Downloads))
                    if (folder != FolderOf(except))
                        Directory.Delete(folder, true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Leftover files only waste disk space.
            Log.Warning(e.Message);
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
