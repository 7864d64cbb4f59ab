using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>
/// Keeps the game's settings current. The server announces versions: one that comes with the session is fetched at once,
/// one announced later waits until the player can be shown that something changes.
/// </summary>
public sealed class ConfigurationManager : BaseManager
{
    /// <summary>A developer's switch in the stored preferences: 1 keeps the version that is there.</summary>
    const string ForcedConfig = "ForcedConfig";

    int lastRemoteVersion;

    /// <summary>A newer version was announced. Whoever hears it chooses the time for <see cref="CheckForUpdates"/>.</summary>
    public Action? OnConfigurationUpdateMessageReceived { get; set; }

    public Action? OnConfigurationUpdateStarted { get; set; }

    /// <summary>All readers have the file that counts now, which may be the same as before.</summary>
    public Action? OnConfigurationUpdateEnded { get; set; }

    /// <summary>Whether the readers have a file.</summary>
    public bool IsReady { get; private set; }

    public bool UpdateIsInProgress { get; private set; }

    public ConfigurationAbTests ConfigurationAbTests { get; } = new();

    static ConfigurationDownloadManager Files => Managers.Get<ConfigurationDownloadManager>()!;

    /// <summary>The one reader of that class. It is always there; before the first file it gives the defaults.</summary>
    public static T Handler<T>() where T : class, IConfigurationReader => ConfigurationReaders.Get<T>();

    public int GetLocalVersion() => Files.CurrentConfigVersion;

    /// <summary>Gives the readers their first file.</summary>
    [Callable]
    public void Configure() => CheckForUpdates();

    /// <summary>Fetches the version announced last, if it is newer, and gives the readers the file that counts then.</summary>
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
        // The first update begins before everybody has subscribed.
        yield return Wait.EndOfFrame;
        if (lastRemoteVersion > GetLocalVersion())
            yield return Files.Download(lastRemoteVersion);

        var text = Files.ReadFileContent(ConfigurationDownloadManager.ConfigurationFile);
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
