using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>
/// Keeps the configuration up to date. A version that the server announces at login is fetched at once; one announced later waits
/// until the player can be shown the update popup.
/// </summary>
public sealed class ConfigurationManager : BaseManager
{
    /// <summary>A developer option in the stored preferences: 1 keeps the current version.</summary>
    const string ForcedConfig = "ForcedConfig";

    int lastRemoteVersion;

    /// <summary>Raised when a newer version is announced. The subscriber decides when to call <see cref="CheckForUpdates"/>.</summary>
    public Action? OnConfigurationUpdateMessageReceived { get; set; }

    public event Action? OnConfigurationUpdateStarted;

    /// <summary>Raised when all readers have parsed the active file, which may be unchanged.</summary>
    public Action? OnConfigurationUpdateEnded { get; set; }

    /// <summary>Whether the readers have been given a file.</summary>
    public bool IsReady { get; private set; }

    public bool UpdateIsInProgress { get; private set; }

    public ConfigurationAbTests ConfigurationAbTests { get; } = new();

    static ConfigurationDownloadManager Downloads => Managers.Get<ConfigurationDownloadManager>()!;

    /// <summary>
    /// Returns the single instance of a reader. It is never null; until the first file is parsed it has default values.
    /// </summary>
    public static T Handler<T>() where T : class, IConfigurationReader => ConfigurationReaders.Get<T>();

    public int GetLocalVersion() => Downloads.CurrentConfigVersion;

    /// <summary>Loads the initial configuration.</summary>
    [Callable]
    public void Configure() => CheckForUpdates();

    /// <summary>Downloads the last announced version if it is newer, then passes the active file to the readers.</summary>
    public void CheckForUpdates()
    {
        if (!UpdateIsInProgress)
            StartRoutine(Update());
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<CreateSessionMessage>(OnCreateSessionMessageReceived);
        Network.SubscribeToResponse<ConfigurationInfoMessage>(OnConfigurationInfoMessageReceived);
    }

    IEnumerator Update()
    {
        UpdateIsInProgress = true;
        IsReady = false;
        OnConfigurationUpdateStarted?.Invoke();
        // The first update starts before all subscribers are registered.
        yield return Wait.EndOfFrame;
        yield return Downloads.Download(lastRemoteVersion);

        var text = Downloads.ReadFileContent(ConfigurationDownloadManager.ConfigurationFile);
        if (SpreadsheetFileParser.Read(text, ConfigurationAbTests) is { } parser)
            ConfigurationReaders.ProcessData(parser);
        else
            Log.Error("Game Configuration is in the wrong format!");
        UpdateIsInProgress = false;
        IsReady = true;
        OnConfigurationUpdateEnded?.Invoke();
    }

    void OnCreateSessionMessageReceived(FromServer message)
    {
        if (Preferences.GetInt(ForcedConfig) == 1)
            return;
        if (IsNewer(message.CreateSessionResponse.ConfigurationInfo.Select(info => info.Version).DefaultIfEmpty().Max()))
            CheckForUpdates();
    }

    void OnConfigurationInfoMessageReceived(FromServer message)
    {
        if (IsNewer(message.ConfigurationInfo.Version))
            OnConfigurationUpdateMessageReceived?.Invoke();
    }

    bool IsNewer(uint version)
    {
        lastRemoteVersion = (int)Math.Min(version, int.MaxValue);
        return lastRemoteVersion > GetLocalVersion();
    }
}
