/*
 * Gathers the wishes for one bundle and turns them into the yes-or-no answers that the worker's
 * election asks for: download, delete or keep in memory. Requestors, dependants, defaults and the
 * cache criteria are separate inputs, so withdrawing one leaves the others in force. The two
 * request times and the borrowed priority last only until the worker starts a matching operation,
 * which resets them.
 */
using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>What the game and the other bundles want of a bundle.</summary>
public sealed class PackageUsage
{
    const float Unset = -1;

    readonly AssetBundleState state;
    readonly List<IBundleRequestor> useRequests = [];
    bool shouldBeInRamByDefaultOverridden;

    internal PackageUsage(AssetBundleState state) => this.state = state;

    public enum CacheCriteria
    {
        Keep,
        Add,
        Remove,
    }

    public CacheCriteria Criteria { get; private set; }

    public bool ShouldBeInRamByDefault { get; private set; }

    public IReadOnlyList<IBundleRequestor> Requestors => useRequests;

    /// <summary>A priority borrowed from a dependant that waits for this bundle.</summary>
    public BundlePriority? PriorityModifier { get; private set; }

    /// <summary>
    /// The second half serves bundles that were not asked for directly: a dependant, or a refresh
    /// whose old file is already deleted, makes an absent bundle wanted even without Add.
    /// </summary>
    public bool ShouldBeDownloaded =>
        Criteria == CacheCriteria.Add || (state.StoringState == StoringState.NotPresent && (ReDownloadRequired || CacheDependentBundles.Count > 0));

    /// <summary>
    /// A required refresh deletes a cached file even under Add, and the download follows because
    /// the flag outlives the deletion. Under Remove, a cached bundle stays as long as a dependant
    /// still needs it.
    /// </summary>
    public bool ShouldBeDeleted =>
        (ReDownloadRequired && state.InCache) || (Criteria == CacheCriteria.Remove && (CacheDependentBundles.Count == 0 || !state.InCache));

    public bool ShouldBeInRam => ShouldBeInRamByDefault || useRequests.Count > 0 || RamDependentBundles.Count > 0;

    internal HashSet<AssetBundleState> RamDependentBundles { get; } = [];

    internal HashSet<AssetBundleState> CacheDependentBundles { get; } = [];

    internal bool ReDownloadRequired { get; set; }

    internal float FirstCacheChangeRequestTime { get; private set; } = Unset;

    internal float FirstRequestorChangeTime { get; private set; } = Unset;

    internal void ReSetup(DefaultBehaviours behaviours)
    {
        // Only Keep is raised, so an explicit Remove survives. Switching AutoDownload off later
        // withdraws nothing.
        if (behaviours.AutoDownload && Criteria == CacheCriteria.Keep)
            Criteria = CacheCriteria.Add;
        if (!shouldBeInRamByDefaultOverridden)
            ShouldBeInRamByDefault = behaviours.AutoLoad;
    }

    /// <summary>Returns whether anything changed.</summary>
    internal bool SetShouldBeDownloaded(bool value) => SetCriteria(CacheCriteria.Add, value);

    internal bool SetShouldBeDeleted(bool value) => SetCriteria(CacheCriteria.Remove, value);

    internal void SetShouldBeInRamByDefault(bool value) => (ShouldBeInRamByDefault, shouldBeInRamByDefaultOverridden) = (value, true);

    internal bool AddRequestor(IBundleRequestor requestor)
    {
        if (useRequests.Contains(requestor))
            return false;
        useRequests.Add(requestor);
        NoteRequestorChange();
        return true;
    }

    internal void RemoveRequestor(IBundleRequestor requestor)
    {
        if (useRequests.Remove(requestor) && useRequests.Count == 0)
            NoteRequestorChange();
    }

    internal void ClearRequestors()
    {
        if (useRequests.Count > 0)
            NoteRequestorChange();
        useRequests.Clear();
    }

    internal void AddPriorityModifier(BundlePriority modifier)
    {
        // A stored modifier can only rise: (Standard, 5) followed by (High, -1) gives (High, 5),
        // since a negative grade leaves the old one.
        if (state.Priority < modifier)
            PriorityModifier = PriorityModifier?.Set(modifier, promoteOnly: true) ?? modifier;
    }

    internal void NotifyCacheOperationStarted() => (FirstCacheChangeRequestTime, PriorityModifier) = (Unset, null);

    internal void NotifyRamOperationStarted() => FirstRequestorChangeTime = Unset;

    bool SetCriteria(CacheCriteria criteria, bool wanted)
    {
        // SetShouldBeDeleted(false) under Add returns false and leaves Add in place, because only
        // the criteria being withdrawn may fall back to Keep.
        if (wanted == (Criteria == criteria))
            return false;
        Criteria = wanted ? criteria : CacheCriteria.Keep;
        // The oldest unanswered request keeps its time, because IsBetter puts earlier requests
        // first.
        if (FirstCacheChangeRequestTime < 0)
            FirstCacheChangeRequestTime = Time.Now;
        return true;
    }

    void NoteRequestorChange()
    {
        if (FirstRequestorChangeTime < 0)
            FirstRequestorChangeTime = Time.Now;
    }
}
