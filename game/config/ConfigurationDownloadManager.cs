using System.Collections;
using System.Globalization;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>
/// The configuration file and the language files: those that ship with the game, or a newer version that was downloaded.
/// Each version has a folder of its own and a stored number says which one counts, so a version is taken over whole or
/// not at all, whenever the game is ended.
/// </summary>
public sealed class ConfigurationDownloadManager : BaseManager
{
    public const string ConfigurationFile = "configuration.json";

    /// <summary>Servers count their versions from here.</summary>
    const int LocalConfigVersion = 999;

    const string StoredVersion = "ConfigVersion";

    static readonly string builtIn = Path.Combine(Files.Shipped, "configuration");

    string[] files = [];

    /// <summary>The version in use.</summary>
    public int CurrentConfigVersion { get; private set; } = LocalConfigVersion;

    static string Downloads => Path.Combine(Files.Data, "Configurations");

    string Folder => CurrentConfigVersion == LocalConfigVersion ? builtIn : FolderOf(CurrentConfigVersion);

    /// <summary>Finds the files of the last run. Those that make no sense are forgotten, and the game's own are used.</summary>
    [Callable]
    public void Configure()
    {
        files = [.. Directory.EnumerateFiles(builtIn, "*.json").Select(file => Path.GetFileName(file)!)];
        var stored = Preferences.GetInt(StoredVersion);
        if (stored <= LocalConfigVersion)
            return;
        if (IsWhole(stored))
            CurrentConfigVersion = stored;
        else
            Preferences.Delete(StoredVersion);
    }

    public bool DoesFileExist(string file) => files.Contains(file);

    /// <summary>The text of a file in the version in use.</summary>
    public string? ReadFileContent(string file) => Files.ReadText(Path.Combine(Folder, file));

    /// <summary>Fetches all files of a version at once, and uses them if every one has come and can be read.</summary>
    public IEnumerator Download(int version)
    {
        var folder = BuildConfigurationHandling.GetConfiguration(ConfigID.ConfigurationData)?.GetCurrentValue() ?? "";
        folder = folder.Replace("$", version.ToString(CultureInfo.InvariantCulture));
        var downloads = files.Select(file => StartRoutine(VXDownloader.WaitForDownloadedFile(
            Path.Combine(FolderOf(version), file), $"{folder}/{file}", problem => TellProblem(file, problem)))).ToList();
        foreach (var download in downloads)
            yield return download;

        if (!IsWhole(version))
        {
            Clear(except: CurrentConfigVersion);
            yield break;
        }

        Preferences.SetInt(StoredVersion, version);
        Preferences.Save();
        CurrentConfigVersion = version;
        Clear(except: version);
    }

    static void TellProblem(string file, ErrorReason? problem)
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
            // What is left over takes room and does no harm.
            Log.Warning(e.Message);
        }
    }

    /// <summary>Whether every file of the version is there and holds what it should. An error's page, say, does not.</summary>
    bool IsWhole(int version)
    {
        var bad = Array.Find(files, file => !IsWhole(file, Files.ReadText(Path.Combine(FolderOf(version), file))));
        if (bad is not null)
            Log.Warning($"Configuration {version} is not used: {bad} is missing or damaged");
        return bad is null;
    }

    static bool IsWhole(string file, string? text) =>
        Json.DeserializeMap(text) is { } content
        && (file != ConfigurationFile || content.GetValueOrDefault("gameConfig") is Dictionary<string, object?>);
}
