using System.Collections;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>
/// The base of the game's content managers. It finds the category on the content server by the manager's identifier, and retries a failed
/// set-up while the game is connected.
/// </summary>
public abstract class BundlesDownloadManager : VXAssetBundlesManager
{
    const string LocalPathMarker = "$PATH";

    /// <summary>Without this pause, a failure of a quarter of a second would use up all attempts.</summary>
    const float SecondsBeforeRetry = 2;

    public int initializationMaxAttempts = 10;

    /// <summary>Null while no renewal is requested.</summary>
    List<string>? bundlesToRenew;
    string cachedCategorySuffix = "";
    int attemptsCounter;
    bool manifestInitialized;

    public event Action? OnBundlesRenewStarted;

    public event Action? OnBundlesRenewEnded;

    public event Action? OnManifestInitializationCompletedCallback;

    public bool ManifestReinitializationIsInProgress { get; private set; }

    public static string GetPlatform() => Device.Platform;

    /// <summary>The address of a category. A base path that begins with "$PATH" is relative to the program's folder.</summary>
    public static string GetBundlePath(string categorySuffix)
    {
        var basePath = BuildSetting(ConfigID.AssetBundlePath);
        var postfix = Preferences.GetText("LastRequestedPostfix") is { Length: > 0 } stored ? stored : BuildSetting(ConfigID.AssetBundlePostFix);
        if (basePath.StartsWith(LocalPathMarker, StringComparison.Ordinal))
            (basePath, postfix) = (VXAssetBundlesConfigurationData.SystemPathPrefix + basePath.Replace(LocalPathMarker, AppContext.BaseDirectory), "");
        return $"{basePath}/{(postfix.Length > 0 ? postfix + "/" : "")}{GetPlatform()}{(categorySuffix.StartsWith('_') ? "" : "_")}{categorySuffix}";

        static string BuildSetting(ConfigID id) => BuildConfigurationHandling.GetConfiguration(id)?.GetCurrentValue() ?? "";
    }

    /// <summary>Sets the category up. An empty suffix means the manager's identifier.</summary>
    public void InitializeManifest(string categorySuffix = "")
    {
        if (categorySuffix.Length == 0)
            categorySuffix = IdentifierName;
        if (cachedCategorySuffix.Length == 0)
            cachedCategorySuffix = categorySuffix;
        attemptsCounter++;
        Setup(GetBundlePath(categorySuffix));
    }

    /// <summary>In percent.</summary>
    public float GetDownloadsProgress() => GetDownloadProgress() * 100;

    /// <summary>In percent.</summary>
    public float GetLoadsProgress() => GetLoadProgress() * 100;

    /// <summary>
    /// Stops all downloads, deletes the named bundles and refreshes the manifests. Without a manifest, the names wait for the next call.
    /// </summary>
    public void OnUpdateBundlesServerRequest(IEnumerable<string> bundleNames)
    {
        var names = bundlesToRenew = [.. (bundlesToRenew ?? []).Union(bundleNames)];
        if (!manifestInitialized || ManifestReinitializationIsInProgress)
            return;
        bundlesToRenew = null;
        OnBundlesRenewStarted?.Invoke();
        SetAllBundlesAsDownloadable(false);
        SetAllBundlesPriority(PriorityLayer.Low);
        ResetCurrentDownload();
        RequestClearBundles(names, clearAllDependentBundle: true);
        StartRoutine(WaitForRenewal(names.FindAll(IsBundleInCache)));
    }

    protected internal override void OnManifestInitializationCompleted()
    {
        manifestInitialized = true;
        OnManifestInitializationCompletedCallback?.Invoke();
    }

    protected internal override void OnManifestInitializationFailed()
    {
        if (!ManifestReinitializationIsInProgress && attemptsCounter < initializationMaxAttempts)
            StartRoutine(RetryWhenConnected());
    }

    protected internal override void OnNewBundleDownloadFailed(string bundleName) => RequestClearBundle(bundleName, clearAllDependentBundle: false);

    IEnumerator RetryWhenConnected()
    {
        ManifestReinitializationIsInProgress = true;
        yield return Wait.Seconds(SecondsBeforeRetry);
        yield return Wait.Until(() => Network.Tcp is { IsConnected: true });
        // Cleared first, because the set-up can fail before it returns.
        ManifestReinitializationIsInProgress = false;
        InitializeManifest(cachedCategorySuffix);
    }

    IEnumerator WaitForRenewal(List<string> cached)
    {
        while (cached.Count > 0 && GetDeleteProgress(cached) < 1)
            yield return Wait.EndOfFrame;
        VXAssetBundlesControl.SynchRemoteAssetBundles();
        OnBundlesRenewEnded?.Invoke();
    }
}
