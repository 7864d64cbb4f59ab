/*
 * Keeps the list of live bundle managers and one shared pause flag, and forwards refreshes to the
 * operator, which is skipped if there is no instance. Managers register when they are created and
 * unregister when they are destroyed, so the lookups see them only in between. The lookups read
 * this list, while offline mode and the cache are handled by other static classes.
 */
using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>The registry of all bundle managers, and the operations that concern all of them.</summary>
public static class VXAssetBundlesControl
{
    static readonly List<VXAssetBundlesManager> allAssetBundleManagers = [];
    static bool pauseState;

    /// <summary>
    /// Empties both fields on a reset, so neither managers nor the pause flag carry over.
    /// </summary>
    static VXAssetBundlesControl() => Statics.OnReset(() =>
    {
        allAssetBundleManagers.Clear();
        pauseState = false;
    });

    public static void RegisterManager(VXAssetBundlesManager manager)
    {
        // Registering twice adds no duplicate, but the shared pause flag is applied again each
        // time.
        if (!allAssetBundleManagers.Contains(manager))
            allAssetBundleManagers.Add(manager);
        manager.SetPause(pauseState);
    }

    public static void UnregisterManager(VXAssetBundlesManager manager) => allAssetBundleManagers.Remove(manager);

    /// <summary>Fetches the manifests of all categories again.</summary>
    /// <param name="onlyIfLocalBundlesAreLoadedForOfflineMode">Only if the server has failed to deliver one of them.</param>
    public static void SynchRemoteAssetBundles(bool cleanInUseBundles = false, bool onlyIfLocalBundlesAreLoadedForOfflineMode = false) =>
        VXAssetBundlesOperator.Instance?.RefreshAllManifests(cleanInUseBundles, onlyIfLocalBundlesAreLoadedForOfflineMode);

    public static void SynchRemoteAssetBundlesForCategory(string category, bool cleanInUseBundles = false) =>
        VXAssetBundlesOperator.Instance?.RefreshManifestForCategory(category, cleanInUseBundles);

    /// <summary>
    /// A manager's own flag only stops its updates, so the operator is paused as well. The flag is
    /// kept for managers that register later.
    /// </summary>
    public static void PauseAllAssetBundleManagers(bool pause)
    {
        pauseState = pause;
        if (pause)
            VXAssetBundlesOperator.Instance?.Pause();
        else
            VXAssetBundlesOperator.Instance?.Unpause();
        foreach (var manager in allAssetBundleManagers)
            manager.SetPause(pause);
    }

    /// <summary>
    /// An empty identifier finds nothing. Of several managers with the same identifier, the one
    /// registered first is returned.
    /// </summary>
    public static VXAssetBundlesManager? GetManager(string identifier) =>
        allAssetBundleManagers.Find(manager => manager.IdentifierName.Length > 0 && manager.IdentifierName == identifier);

    public static List<VXAssetBundlesManager> GetManagerByCategory(string category) =>
        allAssetBundleManagers.FindAll(manager => manager.Category?.Category == category);

    /// <summary>
    /// This is the live list, not a copy: creating or destroying a manager while enumerating it
    /// makes the enumeration throw.
    /// </summary>
    public static IReadOnlyList<VXAssetBundlesManager> GetAllManagers() => allAssetBundleManagers;

    public static void EnableOfflineMode() => VXAssetBundlesConfigurationData.OfflineModeIsEnabled = true;

    public static void DisableOfflineMode() => VXAssetBundlesConfigurationData.OfflineModeIsEnabled = false;

    /// <summary>Deletes all cached bundles. Refused once the cache has been used in this run.</summary>
    public static bool ClearCache()
    {
        if (VXAssetBundlesCaching.ClearCache())
            return true;
        Log.Warning("VXAssetBundle: can't clear cache because is in use, please retry at application startup!");
        return false;
    }
}
