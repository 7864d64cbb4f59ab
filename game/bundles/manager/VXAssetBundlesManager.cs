using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>
/// The game's access to one category of bundles: declare a bundle, allow its download, and request it with an
/// <see cref="IBundleRequestor"/>. Nothing can be declared before the set-up, and names that are not declared are skipped.
/// </summary>
public partial class VXAssetBundlesManager : Component
{
    public string identifierName = "";

    /// <summary>Placed with a static manager; otherwise filled by <see cref="Setup(string, DefaultBehaviours, SetupWebOperationCriteria)"/>.</summary>
    public VXAssetBundlesCategoryDefinition? category;

    /// <summary>A static manager sets itself up when it is created.</summary>
    public bool isStatic;
    public int defaultImportanceLevel;
    public DefaultBehaviours defaultBehaviours = new();
    public TestEmulationParameters testEmulationParameters = new();

    /// <summary>If false, the manager works only one tick for each call of <see cref="CanWork"/>.</summary>
    public bool debugAutoWork = true;

    readonly VXAssetBundlesWorker myWorker;
    bool pause;

    public VXAssetBundlesManager() => myWorker = new VXAssetBundlesWorker(this);

    /// <summary>Decides among the downloads of all managers that wait for a free slot.</summary>
    public int ImportanceLevel { get; set; }

    public string IdentifierName => identifierName;

    public CategoryDefinitionData? Category => category?.MyDefinition;

    /// <summary>The active behaviours.</summary>
    public DefaultBehaviours DefaultBehaviours { get; private set; } = new();

    public float EmulatedDiskDelay => testEmulationParameters.EnableTestEmulation ? Math.Max(0, testEmulationParameters.DiskDelayPerBundle) : 0;

    public float EmulatedNetworkDelay => testEmulationParameters.EnableTestEmulation ? Math.Max(0, testEmulationParameters.NetworkDelayPerPackage) : 0;

    /// <summary>Starts fetching the category's manifest. A static manager ignores the path.</summary>
    public void Setup(string categoryPath, DefaultBehaviours? newDefaultBehaviours = null, SetupWebOperationCriteria? setupWebOperationCriteria = null)
    {
        DefaultBehaviours = newDefaultBehaviours ?? defaultBehaviours;
        if (VXAssetBundlesOperator.Instance is not { } bundleOperator || VXAssetBundlesCategoriesHandler.Instance is not { } handler
            || (isStatic ? Category is null : categoryPath.Length == 0))
            return;
        if (isStatic)
            handler.Subscribe(category!);
        else
            category = handler.Subscribe(this, new CategoryDefinitionData(categoryPath), identifierName);
        myWorker.Initialize(bundleOperator, Category!, DefaultBehaviours, setupWebOperationCriteria ?? new());
    }

    public void ConfigureDefaultBehaviours(DefaultBehaviours newDefaultBehaviours) => myWorker.Configure(DefaultBehaviours = newDefaultBehaviours);

    public void SetPause(bool value) => pause = value;

    public bool IsPaused() => pause;

    public void ForceToWork() => myWorker.HasSomethingToDo = true;

    public void CanWork() => myWorker.DebugWorkThisFrame = true;

    /// <summary>The listener is notified through each of the bundle listener interfaces that it implements.</summary>
    public void AddListener(object listener)
    {
        if (!myWorker.Listeners.Contains(listener))
            myWorker.Listeners.Add(listener);
    }

    public void RemoveListener(object listener) => myWorker.Listeners.Remove(listener);

    /// <summary>A managed bundle is loaded with all its assets. Declaring a known bundle again can only make it managed.</summary>
    public void DeclareBundle(string bundleName, bool managed) => myWorker.Declare(bundleName.Trim(), managed);

    /// <summary>Unlike <see cref="DeclareBundle"/>, neither trims the names nor changes known bundles.</summary>
    public void DeclareBundles(IEnumerable<string> bundleNames, bool managed)
    {
        foreach (var name in bundleNames.Where(name => !BundleExists(name)).ToList())
            myWorker.Declare(name, managed);
    }

    /// <param name="silentDeclare">Declares an unknown bundle as managed.</param>
    public void SetBundlePriority(string bundleName, PriorityLayer layer, int grade = -1, bool promoteOnly = false, bool silentDeclare = false) =>
        SetBundlesPriority([bundleName], layer, grade, promoteOnly, silentDeclare);

    /// <summary>Stops at the first unknown name, unless <paramref name="silentDeclare"/> is set.</summary>
    public void SetBundlesPriority(IEnumerable<string> bundleNames, PriorityLayer layer, int grade = -1, bool promoteOnly = false, bool silentDeclare = false)
    {
        foreach (var name in bundleNames)
        {
            if (silentDeclare && !BundleExists(name))
                myWorker.Declare(name, managed: true);
            if (myWorker.Find(name) is not { } state)
                return;
            state.Priority = state.Priority.Set(new BundlePriority(layer, grade), promoteOnly);
        }
    }

    public void SetAllBundlesPriority(PriorityLayer layer, int grade = -1, bool promoteOnly = false) =>
        SetBundlesPriority(GetDeclaredBundles(), layer, grade, promoteOnly);

    /// <summary>All other bundles get the low priority.</summary>
    public void SetBundlePriorityLists(IEnumerable<string> highPriorityBundles, IEnumerable<string> standardPriorityBundles)
    {
        SetAllBundlesPriority(PriorityLayer.Low);
        SetBundlesPriority(standardPriorityBundles, PriorityLayer.Standard, promoteOnly: true);
        SetBundlesPriority(highPriorityBundles, PriorityLayer.High, promoteOnly: true);
    }

    protected override void OnCreated()
    {
        ImportanceLevel = defaultImportanceLevel;
        VXAssetBundlesControl.RegisterManager(this);
        Device.MemoryLow += ApplicationOnLowMemory;
        if (isStatic)
            Setup("");
    }

    protected override void OnUpdate()
    {
        if (!pause)
            myWorker.Work();
    }

    protected override void OnDestroyed()
    {
        VXAssetBundlesControl.UnregisterManager(this);
        Device.MemoryLow -= ApplicationOnLowMemory;
        myWorker.Unsubscribe();
    }

    protected virtual void ApplicationOnLowMemory() => myWorker.FreeMemory();

    protected internal virtual void OnManifestInitializationStarted() { }

    protected internal virtual void OnManifestInitializationCompleted() { }

    /// <summary>Called after the last attempt of the <see cref="SetupWebOperationCriteria"/>.</summary>
    protected internal virtual void OnManifestInitializationFailed() { }

    protected internal virtual void OnNewBundleDownloadSucceeded(string bundleName) { }

    /// <summary>The download was given up.</summary>
    protected internal virtual void OnNewBundleDownloadFailed(string bundleName) { }

    protected internal virtual void OnBundleLoadInRamSucceeded(string bundleName) { }

    /// <summary>The load was given up.</summary>
    protected internal virtual void OnBundleLoadInRamFailed(string bundleName) { }

    protected internal virtual void OnBundleUnloadFromRam(string bundleName) { }

    /// <summary>Called each time the manager runs out of work.</summary>
    protected internal virtual void OnCurrentWorkDone() { }

    List<AssetBundleState> StatesOf(IEnumerable<string> bundleNames) => [.. bundleNames.Select(myWorker.Find).OfType<AssetBundleState>()];
}
